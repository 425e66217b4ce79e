using System.Diagnostics.CodeAnalysis;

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

    /// <summary>What the player has made of a spirit.</summary>
    public static bool TryGet(int oid, [NotNullWhen(true)] out UserSpiritDO? record)
    {
        // TODO: merging in the spirit's table row comes with the collection of spirits.
        record = UserSpiritDataApi.GetAll().Find(owned => owned.oid == oid);
        return record is not null;
    }
}
