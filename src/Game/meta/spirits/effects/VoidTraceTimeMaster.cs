/*
 * Uses the space sigil at the first and third tiers with stats between; the last tier's prayer
 * weight alone is given again to a restored run.
 */
namespace Game;

/// <summary>折叠屏风</summary>
public sealed class VoidTraceTimeMaster : SpiritEffectScript
{
    private const int SpaceSigilOid = 210017;

    protected override Task DoBasicEffect() => SpiritGifts.Use(SpaceSigilOid);

    protected override Task DoThreeLevelEffect() => SpiritGifts.Stats(0.1f, 10);

    protected override Task DoSixLevelEffect() => SpiritGifts.Use(SpaceSigilOid);

    protected override Task DoNineLevelEffect() => SpiritGifts.Weight(BuffType.SPACE, 2, BuffLogicType.PrayerBuff);
}
