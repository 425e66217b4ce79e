/*
 * Uses the chaos sigil directly, then adds stats, a war blessing and chaos weight by tier; only
 * the weight is given again to a restored run.
 */
namespace Game;

/// <summary>打翻的墨水</summary>
public sealed class ChaosEntropyMaster : SpiritEffectScript
{
    private const int ChaosSigilOid = 210018;

    protected override Task DoBasicEffect() => SpiritGifts.Use(ChaosSigilOid);

    protected override Task DoThreeLevelEffect() => SpiritGifts.Stats(0.1f, 10);

    protected override Task DoSixLevelEffect() => SpiritGifts.Grace(BuffType.WAR);

    protected override Task DoNineLevelEffect() => SpiritGifts.Weight(BuffType.CHAOS, 2);
}
