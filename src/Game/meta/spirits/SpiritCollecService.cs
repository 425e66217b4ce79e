namespace Game;

/// <summary>Which spirits the player has woken.</summary>
public static class SpiritCollecService
{
    // TODO: the collection of spirits, which asks this rule.
    private static readonly GameLocal<Func<StaticSpiritDO, bool>?> customUnlockEvaluator = new(() => null);

    /// <summary>Says whether a locked spirit wakes by itself.</summary>
    public static Func<StaticSpiritDO, bool>? CustomUnlockEvaluator
    {
        get => customUnlockEvaluator.Value;
        set => customUnlockEvaluator.Value = value;
    }
}
