/*
 * Joins the static scent rows with the user's records into MagicScentData, and changes unlock
 * state and level in those records. Reads go through Merge, which builds a new object at each
 * call, so a scent that a caller already holds does not follow later changes. Unlock and SetLevel
 * store first and then tell their listeners, while the unlocking done by a listing is silent.
 */
using System.Diagnostics.CodeAnalysis;

namespace HourGlassSpace;

/// <summary>The scents, and one selection of them for the whole account. It counts only where no bottle is known.</summary>
public static class MagicScentService
{
    private static readonly GameLocal<Action<MagicScentData>?> unlocked = new(() => null);
    private static readonly GameLocal<Action<MagicScentData>?> levelChanged = new(() => null);

    public static event Action<MagicScentData> OnUnlocked
    {
        add => unlocked.Value += value;
        remove => unlocked.Value -= value;
    }

    public static event Action<MagicScentData> OnLevelChanged
    {
        add => levelChanged.Value += value;
        remove => levelChanged.Value -= value;
    }

    public static IReadOnlyList<StaticMagicScentDO> GetAllStatic() => DataMgr.StaticMagicScent.All;

    /// <summary>All scents, in the order in which they are shown. Listing them unlocks them.</summary>
    public static List<MagicScentData> MergeStaticAndUserData()
    {
        // Unlocking comes before the merge, so the returned scents already carry the new state. It
        // goes through StoreUnlocked and raises no OnUnlocked.
        foreach (StaticMagicScentDO row in GetAllStatic())
            StoreUnlocked(row.oid);
        return [.. GetAllStatic().Select(Merge)];
    }

    public static MagicScentData? Find(long oid) => DataMgr.StaticMagicScent.TryGet(oid, out StaticMagicScentDO? row) ? Merge(row) : null;

    public static bool TryGet(long oid, [NotNullWhen(true)] out MagicScentData? scent) => (scent = Find(oid)) is not null;

    /// <returns>True only when it was locked.</returns>
    public static bool Unlock(long oid)
    {
        // An unknown id gives null, which does not match the pattern either, so it is refused like
        // a scent that is already unlocked.
        if (Find(oid) is not { isUnlocked: false })
            return false;
        StoreUnlocked(oid);
        // The scent is looked up again because the one checked above was built before the change.
        Guard.Run(unlocked.Value, Find(oid)!);
        return true;
    }

    /// <summary>
    /// Refuses an unknown or locked scent and a level outside 0 to maxLevel. Setting the level that
    /// it already has is accepted, and raises the event again.
    /// </summary>
    public static bool SetLevel(long oid, int level)
    {
        if (Find(oid) is not { isUnlocked: true } scent || level < 0 || level > scent.maxLevel)
            return false;
        UserMagicScentDataApi.Upsert(new UserMagicScentDO { oid = oid, isUnlocked = true, selectedLevel = level });
        Guard.Run(levelChanged.Value, Find(oid)!);
        return true;
    }

    /// <returns>The next level, which after the last is 0; -1 when refused.</returns>
    public static int CycleLevel(long oid)
    {
        if (Find(oid) is not { isUnlocked: true } scent)
            return -1;
        // With a maxLevel of 3, level 2 gives 3 % 4 = 3, and level 3 gives 4 % 4 = 0.
        int next = (scent.selectedLevel + 1) % (scent.maxLevel + 1);
        SetLevel(oid, next);
        return next;
    }

    /// <summary>
    /// Goes through the listing, so even asking for a total unlocks the scents.
    /// </summary>
    public static List<MagicScentData> GetSelectedScents() => MergeStaticAndUserData().FindAll(scent => scent.isSelected);

    public static int GetTotalLevel() => GetSelectedScents().Sum(scent => scent.selectedLevel);

    public static int GetTotalHeat() => GetSelectedScents().Sum(scent => scent.currentHeatValue);

    public static void ClearAllSelections()
    {
        // Changes the records in place and then requests one save for them all. OnLevelChanged is
        // not raised.
        UserMagicScentDataApi.GetAll().ForEach(user => user.selectedLevel = 0);
        UserMagicScentDataApi.SaveDelay();
    }

    /// <summary>
    /// For a scent without a record this returns a new, locked one that is not stored yet; a change
    /// to it is lost unless it is passed to Upsert.
    /// </summary>
    private static UserMagicScentDO RecordOf(long oid) =>
        UserMagicScentDataApi.GetAll().Find(user => user.oid == oid) ?? new UserMagicScentDO { oid = oid };

    private static MagicScentData Merge(StaticMagicScentDO row)
    {
        UserMagicScentDO user = RecordOf(row.oid);
        return new MagicScentData(row, user.isUnlocked, user.selectedLevel);
    }

    private static void StoreUnlocked(long oid)
    {
        // Already unlocked records are left alone, so repeated listings write nothing.
        if (RecordOf(oid) is not { isUnlocked: false } user)
            return;
        user.isUnlocked = true;
        UserMagicScentDataApi.Upsert(user);
    }
}
