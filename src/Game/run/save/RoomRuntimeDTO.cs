/*
 * Takes a snapshot of the current room's progress for the save and lays it over a rebuilt room
 * later. From and ApplyTo list the members by hand, so new progress has to be added to the fields
 * and to both methods, or it is lost on restore.
 */
namespace KelmoroScript.Model;

/// <summary>The current room as the last checkpoint found it.</summary>
public sealed class RoomRuntimeDTO
{
    /// <summary>
    /// Handed to From by its caller, as it is not read from the room; ApplyTo does not put it back.
    /// </summary>
    public int roomIndex;
    public int currentMinionEnemyIndex;
    public bool finished;
    public bool hasCombat;
    public bool prayerEligible;
    public RoomType roomType;
    public List<ResolvedDropItem> dropItems = [];
    public List<RoomSelectParam> toChooseRoomCategoryList = [];
    public bool finalLandBonusesApplied;
    public bool roomRewardsGenerated;
    public bool roomChoicesGenerated;
    public bool markRewardGenerated;
    public bool markRewardClaimed;
    public bool endLandHealPending;
    public RewardSelectionRuntimeData? rewardSelectionRuntime;
    public EventRoomRuntimeData? eventRuntime;

    /// <summary>
    /// The two lists are copied and the runtimes cloned, so that entries added to or removed from
    /// the room's lists afterwards do not alter the snapshot.
    /// </summary>
    public static RoomRuntimeDTO From(CurrentRoomData room, int roomIndex) => new()
    {
        roomIndex = roomIndex,
        currentMinionEnemyIndex = room.CurrentMinionEnemyIndex,
        finished = room.Finished,
        hasCombat = room.HasCombat,
        prayerEligible = room.PrayerEligible,
        roomType = room.RoomType,
        finalLandBonusesApplied = room.FinalLandBonusesApplied,
        roomRewardsGenerated = room.RoomRewardsGenerated,
        roomChoicesGenerated = room.RoomChoicesGenerated,
        markRewardGenerated = room.MarkRewardGenerated,
        markRewardClaimed = room.MarkRewardClaimed,
        endLandHealPending = room.EndLandHealPending,
        dropItems = [.. room.DropItems],
        toChooseRoomCategoryList = [.. room.ToChooseRoomCategoryList],
        rewardSelectionRuntime = room.RewardSelectionRuntime.Clone(),
        eventRuntime = room.EventRuntime?.Clone(),
    };

    /// <summary>Puts the progress back into a room that was built anew from its card. The room cards are left to the caller.</summary>
    public void ApplyTo(CurrentRoomData room)
    {
        room.CurrentMinionEnemyIndex = currentMinionEnemyIndex;
        room.Finished = finished;
        room.HasCombat = hasCombat;
        room.PrayerEligible = prayerEligible;
        room.RoomType = roomType;
        room.FinalLandBonusesApplied = finalLandBonusesApplied;
        room.RoomRewardsGenerated = roomRewardsGenerated;
        room.RoomChoicesGenerated = roomChoicesGenerated;
        room.MarkRewardGenerated = markRewardGenerated;
        room.MarkRewardClaimed = markRewardClaimed;
        room.EndLandHealPending = endLandHealPending;
        // Trade drops are saved but not put back: of two drops, one of them TRADE, the room gets
        // one. FindAll makes a new list, so the room does not share this one.
        room.DropItems = dropItems.FindAll(drop => drop.Type != DropType.TRADE);
        // A snapshot without a reward selection gives the room an empty one, never null, whereas
        // eventRuntime may stay null.
        room.RewardSelectionRuntime = rewardSelectionRuntime?.Clone() ?? new RewardSelectionRuntimeData();
        room.EventRuntime = eventRuntime?.Clone();
    }
}
