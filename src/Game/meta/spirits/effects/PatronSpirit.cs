namespace Game;

/// <summary>Brings two choices among one god's blessings, and later two more of them.</summary>
public abstract class PatronSpirit(BuffType god, int sigilOid) : SpiritEffectScript
{
    protected override Task DoBasicEffect() => SpiritGifts.Use(sigilOid, times: 2);

    protected override Task DoThreeLevelEffect() => SpiritGifts.Grace(god);

    protected override Task DoSixLevelEffect() => SpiritGifts.Grace(god);

    protected override Task DoNineLevelEffect() => SpiritGifts.Weight(god, 4);
}
