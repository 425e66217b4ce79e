/*
 * Keeps the saved spirits in one list and repairs duplicate oids: GetMap merges them into the
 * first record, and Upsert replaces them all with the new one.
 */
namespace Persistence.TableRepo;

public sealed class UserSpiritData : ISaveObject
{
    public long version;
    public List<UserSpiritDO> spirits = [];
}

public abstract class UserSpiritDataApi : SaveStore<UserSpiritData>
{
    public static List<UserSpiritDO> GetAll() => Data.spirits;

    /// <summary>A spirit that stands twice becomes one, with the best of both.</summary>
    public static Dictionary<long, UserSpiritDO> GetMap()
    {
        Dictionary<long, UserSpiritDO> map = [];
        foreach (UserSpiritDO spirit in GetAll())
        {
            if (!map.TryAdd(spirit.oid, spirit))
                MergeDuplicate(map[spirit.oid], spirit);
        }
        // Fewer keys than records means that something was merged, so the shortened list is
        // stored. It is a new list object; one fetched earlier is no longer live.
        if (map.Count < GetAll().Count)
            ReplaceAll([.. map.Values]);
        return map;
    }

    public static void MergeDuplicate(UserSpiritDO target, UserSpiritDO source)
    {
        target.isUnlocked |= source.isUnlocked;
        target.isSelected |= source.isSelected;
        target.level = Math.Max(target.level, source.level);
        // The earliest known unlock wins. A source without a moment compares as false and so can't
        // erase the target's.
        if (target.unlockedAt is null || source.unlockedAt < target.unlockedAt)
            target.unlockedAt = source.unlockedAt;
    }

    public static void ReplaceAll(List<UserSpiritDO>? records) => Replace(ref Data.spirits, records);

    public static void Upsert(UserSpiritDO record)
    {
        List<UserSpiritDO> spirits = GetAll();
        int first = spirits.FindIndex(known => known.oid == record.oid);
        spirits.RemoveAll(known => known.oid == record.oid);
        // The index still fits after the removal, since no record before it had this oid; a new
        // spirit goes to the end.
        spirits.Insert(first < 0 ? spirits.Count : first, record);
        SaveDelay();
    }
}
