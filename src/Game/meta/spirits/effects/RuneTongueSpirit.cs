/*
 * Widens the blessing capacity at the first and last tiers, at every load; the blessing and prayer
 * between them go to a new run only.
 */
namespace Game;

/// <summary>百格药柜</summary>
public sealed class RuneTongueSpirit : SpiritEffectScript
{
    protected override Task DoBasicEffect() => SpiritGifts.GraceSlot();

    protected override Task DoThreeLevelEffect() => SpiritGifts.Grace(BuffType.DEFAULT, RogueBuffRarity.Common);

    protected override Task DoSixLevelEffect() => SpiritGifts.Prayer();

    protected override Task DoNineLevelEffect() => SpiritGifts.GraceSlot();
}
