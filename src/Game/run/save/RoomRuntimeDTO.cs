namespace KelmoroScript.Model;

/// <summary>The current room as the last checkpoint found it.</summary>
public sealed class RoomRuntimeDTO
{
    public int roomIndex;
    public int currentMinionEnemyIndex;
    public bool finished;
    public bool hasCombat;
    public bool prayerEligible;
    public RoomType roomType;
    public List<ResolvedDropItem>? dropItems = [];
    public List<RoomSelectParam>? toChooseRoomCategoryList = [];
    public bool finalLandBonusesApplied;
    public bool roomRewardsGenerated;
    public bool roomChoicesGenerated;
    public bool markRewardGenerated;
    public bool markRewardClaimed;
    public bool endLandHealPending;
    public RewardSelectionRuntimeData? rewardSelectionRuntime;
    public EventRoomRuntimeData? eventRuntime;
}
