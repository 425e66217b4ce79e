/*
 * Widens the blessing capacity by one at every load, while the orb, common blessing and prayer of
 * the later tiers go to a new run only.
 */
namespace Game;

/// <summary>针线篓</summary>
public sealed class RuneMarkEnvoy : SpiritEffectScript
{
    protected override Task DoBasicEffect() => SpiritGifts.GraceSlot();

    protected override Task DoThreeLevelEffect() => SpiritGifts.Orbs(1);

    protected override Task DoSixLevelEffect() => SpiritGifts.Grace(BuffType.DEFAULT, RogueBuffRarity.Common);

    protected override Task DoNineLevelEffect() => SpiritGifts.Prayer();
}
