namespace KelmoroScript.Model;

/// <summary>The room that the player is in. One object serves all rooms of a run.</summary>
public sealed class CurrentRoomData
{
    public int MinionEnemyCount { get; set; }
    public int NormalEnemyCount { get; set; }
    public int EliteEnemyCount { get; set; }
    public int EnemyInitHealthPoint { get; set; }
    public int EnemyInitAttackPower { get; set; }

    /// <summary>The enemy being fought, counted from 1: first the normal ones, then the elites.</summary>
    public int CurrentMinionEnemyIndex { get; set; }
    public bool Finished { get; set; }
    public bool HasCombat { get; set; } = true;
    public bool PrayerEligible { get; set; }
    public bool FinalLandBonusesApplied { get; set; }
    public bool RoomRewardsGenerated { get; set; }
    public bool RoomChoicesGenerated { get; set; }
    public bool MarkRewardGenerated { get; set; }
    public bool MarkRewardClaimed { get; set; }
    public bool EndLandHealPending { get; set; }
    public List<RoomSelectParam> ToChooseRoomCategoryList { get; set; } = [];

    /// <summary>A drop is named by its index here.</summary>
    public List<ResolvedDropItem> DropItems { get; set; } = [];

    public RewardSelectionRuntimeData RewardSelectionRuntime
    {
        get;
        set => field = value ?? new RewardSelectionRuntimeData();
    } = new();

    public EventRoomRuntimeData? EventRuntime { get; set; }
    public CombatMapData? CombatMap { get; set; }
    public RoomType RoomType { get; set; }
    public bool IsRandomRoom { get; set; }

    /// <summary>Makes it a new room; whoever holds its lists sees them emptied.</summary>
    public void ResetRoomData()
    {
        MinionEnemyCount = NormalEnemyCount = EliteEnemyCount = 0;
        EnemyInitHealthPoint = EnemyInitAttackPower = CurrentMinionEnemyIndex = 0;
        Finished = false;
        HasCombat = true;
        PrayerEligible = FinalLandBonusesApplied = RoomRewardsGenerated = RoomChoicesGenerated = false;
        MarkRewardGenerated = MarkRewardClaimed = EndLandHealPending = false;
        ToChooseRoomCategoryList.Clear();
        DropItems.Clear();
        RewardSelectionRuntime.Clear();
        EventRuntime = null;
        CombatMap = null;
        RoomType = RoomType.NORMAL;
        IsRandomRoom = false;
    }
}
