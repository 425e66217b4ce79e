namespace Game;

/// <summary>Makes one god's blessings come more often, and more so with each tier.</summary>
public abstract class HeraldSpirit(BuffType god, int first, int later, BuffLogicType kind = BuffLogicType.GraceBuff)
    : SpiritEffectScript
{
    protected override Task DoBasicEffect() => SpiritGifts.Weight(god, first, kind);

    protected override Task DoThreeLevelEffect() => SpiritGifts.Weight(god, later, kind);

    protected override Task DoSixLevelEffect() => SpiritGifts.Weight(god, later, kind);

    protected override Task DoNineLevelEffect() => SpiritGifts.Weight(god, later, kind);
}
