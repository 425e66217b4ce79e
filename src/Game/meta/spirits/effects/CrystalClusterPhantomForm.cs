/*
 * Gives 200 crystals, 50 more at each of the next two tiers and finally three orbs, to a new run
 * only.
 */
namespace Game;

/// <summary>存钱猪</summary>
public sealed class CrystalClusterPhantomForm : SpiritEffectScript
{
    protected override Task DoBasicEffect() => SpiritGifts.Crystals(200);

    protected override Task DoThreeLevelEffect() => SpiritGifts.Crystals(50);

    protected override Task DoSixLevelEffect() => SpiritGifts.Crystals(50);

    protected override Task DoNineLevelEffect() => SpiritGifts.Orbs(3);
}
