/*
 * Joins the static spirit rows with the user's records and writes unlocks and levels back. Find
 * and the full listing go through Merge, which may wake a spirit, so a read can store a record and
 * raise OnUnlocked. Unlock and Upgrade wake it through the same Wake, whatever its condition.
 * Events are raised after the record has been stored. The listeners, the evaluator and the source
 * of experience are kept together in Hooks.
 */
using System.Diagnostics.CodeAnalysis;

namespace Game;

/// <summary>
/// Which spirits the player has woken, and how far they have grown. One whose condition is met wakes when it is asked for.
/// </summary>
public static class SpiritCollecService
{
    private static readonly GameLocal<Hooks> hooks = new(() => new Hooks());

    public static event Action<SpiritCollecData> OnUnlocked
    {
        add => hooks.Value.Unlocked += value;
        remove => hooks.Value.Unlocked -= value;
    }

    public static event Action<SpiritCollecData> OnLevelChanged
    {
        add => hooks.Value.LevelChanged += value;
        remove => hooks.Value.LevelChanged -= value;
    }

    /// <summary>Says whether a locked spirit wakes by itself.</summary>
    public static Func<StaticSpiritDO, bool>? CustomUnlockEvaluator
    {
        get => hooks.Value.UnlockEvaluator;
        set => hooks.Value.UnlockEvaluator = value;
    }

    public static Func<long> GetCurrentExp
    {
        get => hooks.Value.CurrentExp;
        set => hooks.Value.CurrentExp = value;
    }

    public static IReadOnlyList<StaticSpiritDO> GetAllStatic() => DataMgr.StaticSpirit.All;

    public static bool TryGetStaticConfig(long oid, [NotNullWhen(true)] out StaticSpiritDO? row) =>
        DataMgr.StaticSpirit.TryGet(oid, out row);

    /// <summary>All spirits, in the order of the collection.</summary>
    public static List<SpiritCollecData> MergeStaticAndUserData() => [.. GetAllStatic().Select(Merge)];

    public static SpiritCollecData? Find(long oid) => TryGetStaticConfig(oid, out StaticSpiritDO? row) ? Merge(row) : null;

    public static bool TryGet(long oid, [NotNullWhen(true)] out SpiritCollecData? spirit) => (spirit = Find(oid)) is not null;

    public static SpiritCollecData? Unlock(long oid) => TryGetStaticConfig(oid, out StaticSpiritDO? row) ? Wake(row) : null;

    /// <summary>Costs nothing. A locked spirit is woken first, and the levels come on top of its first.</summary>
    public static SpiritCollecData? Upgrade(long oid, int deltaLevel)
    {
        // Checked before Wake, so a refused call does not wake the spirit.
        if (deltaLevel < 1 || !TryGetStaticConfig(oid, out StaticSpiritDO? row))
            return null;
        SpiritCollecData before = Wake(row);
        UserSpiritDO user = RecordOf(oid);
        // Limits the step instead of the sum, so a huge deltaLevel cannot overflow. Level 7 of 9
        // with a step of 5 gives 7 + min(5, 2) = 9.
        user.level = before.level + Math.Min(deltaLevel, before.maxLevel - before.level);
        UserSpiritDataApi.Upsert(user);
        var after = new SpiritCollecData(row, user);
        // A spirit that was already at its maximum raises no event, though its record is still
        // written.
        if (after.level != before.level)
            Guard.Run(hooks.Value.LevelChanged, after);
        return after;
    }

    /// <summary>
    /// A new record is not stored until Upsert, so merely looking at a locked spirit leaves no
    /// trace.
    /// </summary>
    private static UserSpiritDO RecordOf(long oid) => UserSpiritDataApi.GetMap().GetValueOrDefault(oid) ?? new UserSpiritDO { oid = oid };

    private static SpiritCollecData Merge(StaticSpiritDO row)
    {
        UserSpiritDO user = RecordOf(row.oid);
        // The lock is tested first, so the conditions are not evaluated for spirits that are
        // awake.
        return !user.isUnlocked && WakesByItself(row) ? Wake(row) : new SpiritCollecData(row, user);
    }

    /// <summary>
    /// The &amp;&amp; binds tighter than the ||: experience counts for the ExpReach type, while the
    /// custom evaluator can wake a spirit of any type.
    /// </summary>
    private static bool WakesByItself(StaticSpiritDO row) =>
        row.unlockType == SpiritUnlockType.ExpReach && GetCurrentExp() >= row.unlockValue || CustomUnlockEvaluator?.Invoke(row) == true;

    private static SpiritCollecData Wake(StaticSpiritDO row)
    {
        UserSpiritDO user = RecordOf(row.oid);
        // Makes waking repeatable: a spirit that is awake keeps its date and raises no second
        // event.
        if (user.isUnlocked)
            return new SpiritCollecData(row, user);
        user.isUnlocked = true;
        // A date that the record already has is kept.
        user.unlockedAt ??= Time.UtcNow;
        // Built after the flag is set, so that its constructor raises the level to at least 1. The
        // next line takes that level back into the record, which would otherwise be stored with
        // the old one.
        var woken = new SpiritCollecData(row, user);
        user.level = woken.level;
        UserSpiritDataApi.Upsert(user);
        Guard.Run(hooks.Value.Unlocked, woken);
        return woken;
    }

    private sealed class Hooks
    {
        public Action<SpiritCollecData>? Unlocked;
        public Action<SpiritCollecData>? LevelChanged;
        public Func<StaticSpiritDO, bool>? UnlockEvaluator;
        /// <summary>
        /// Until a source is set, experience is 0, so an ExpReach spirit wakes just when its
        /// unlockValue is 0 or less.
        /// </summary>
        public Func<long> CurrentExp = () => 0;
    }
}
