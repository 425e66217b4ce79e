namespace Game;

/// <summary>Brings all that one god has: two choices, a great weight and at last a legendary grace.</summary>
public abstract class ManifestSpirit(BuffType god, int sigilOid) : SpiritEffectScript
{
    protected override async Task DoBasicEffect()
    {
        await SpiritGifts.Use(sigilOid, times: 2);
        await SpiritGifts.Weight(god, 100);
    }

    protected override Task DoThreeLevelEffect() => SpiritGifts.Weight(god, 20);

    protected override Task DoSixLevelEffect() => SpiritGifts.Weight(god, 20);

    protected override Task DoNineLevelEffect() => SpiritGifts.Grace(god, RogueBuffRarity.Legendary);
}
