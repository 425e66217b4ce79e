/*
 * Applies the first pair once and the later pair at three tiers, on a new run only: (0.5, 30) and
 * (0.15, 15) come to 0.95 health and 75 attack.
 */
namespace Game;

/// <summary>Adds health and attack with each tier.</summary>
public abstract class SturdySpirit((float Health, float Attack) first, (float Health, float Attack) later) : SpiritEffectScript
{
    protected override Task DoBasicEffect() => SpiritGifts.Stats(first.Health, first.Attack);

    protected override Task DoThreeLevelEffect() => SpiritGifts.Stats(later.Health, later.Attack);

    protected override Task DoSixLevelEffect() => SpiritGifts.Stats(later.Health, later.Attack);

    protected override Task DoNineLevelEffect() => SpiritGifts.Stats(later.Health, later.Attack);
}
