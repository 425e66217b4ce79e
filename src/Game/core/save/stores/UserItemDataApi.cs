/*
 * Holds the live list of owned items and the ids of paid settlements. Entries are found by guid,
 * which Insert assigns, and SaveOrUpdateUserItem picks between inserting and updating by whether
 * the guid is set. Marking a claim asks for a save by itself.
 */
namespace Persistence.TableRepo;

public sealed class UserItemData : ISaveObject
{
    public long version;
    public List<UserItemDO> userItemList = [];
    public List<string> claimedSettlementRewardIds = [];
}

/// <summary>The owned items and the settlements that have been paid. Changes of items leave SaveDelay to the caller.</summary>
public abstract class UserItemDataApi : SaveStore<UserItemData>
{
    public static List<UserItemDO> GetUserItemList() => Data.userItemList;

    public static Dictionary<long, UserItemDO> GetUniqueIdItemMap() => MapOf(GetUserItemList(), item => item.guid);

    public static UserItemDO? Get(long guid) => GetUserItemList().Find(item => item.guid == guid);

    /// <summary>
    /// Any guid already in the record is overwritten, and the record itself, not a copy, becomes
    /// the live entry.
    /// </summary>
    public static void Insert(UserItemDO item)
    {
        item.guid = ItemIdUtil.NewId();
        GetUserItemList().Add(item);
    }

    /// <summary>
    /// An entry whose guid is not in the list is ignored, not added.
    /// </summary>
    public static void Update(UserItemDO item)
    {
        if (IndexOf(item) is >= 0 and var index)
            GetUserItemList()[index] = item;
    }

    public static void Delete(UserItemDO item)
    {
        if (IndexOf(item) is >= 0 and var index)
            GetUserItemList().RemoveAt(index);
    }

    public static void SaveOrUpdateUserItem(UserItemDO item)
    {
        if (item.guid < 1)
            Insert(item);
        else
            Update(item);
    }

    public static bool HasClaimedSettlementReward(string? claimId) =>
        !string.IsNullOrEmpty(claimId) && Data.claimedSettlementRewardIds.Contains(claimId);

    public static void MarkSettlementRewardClaimed(string? claimId)
    {
        // Keeps each id in the list once, and asks for no save when nothing changes.
        if (string.IsNullOrEmpty(claimId) || HasClaimedSettlementReward(claimId))
            return;
        Data.claimedSettlementRewardIds.Add(claimId);
        SaveDelay();
    }

    private static int IndexOf(UserItemDO item) => GetUserItemList().FindIndex(known => known.guid == item.guid);
}
