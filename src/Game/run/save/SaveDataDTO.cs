namespace KelmoroScript.Model;

/// <summary>The run save as it stands in the file: its fields are the keys, in this order.</summary>
public sealed record SaveDataDTO
{
    public int saveSchemaVersion;

    /// <summary>Empty in a run that was begun before there were ids.</summary>
    public string runId = "";

    /// <summary>What the town got from the run, whether or not its own save could be written.</summary>
    public List<string> paidToTown = [];
    public RunCheckpointReason checkpointReason;
    public RunRestorePhase restorePhase;
    public CombatMapData? currentCombatMap;
    public RoomRuntimeDTO? currentRoomRuntime;

    /// <summary>What the run's first chest offers, until the player has chosen from it.</summary>
    public RewardSelectionRuntimeData? firstChest;
    public ShopRuntimeDTO? shopRuntime;
    public int runMagicScentContainerOid;
    public bool runMagicScentSnapshotCaptured;
    public List<ContainerScentSelection> runMagicScentSelections = [];
    public string? settlementClaimId;
    public int settlementTriggerType;
    public bool settlementRewardPending;
    public bool settlementRewardClaimed;
    public List<Item> settlementInventoryRewardItems = [];
    public List<Item> settlementDisplayRewardItems = [];
    public List<Buff> selectedPrayerBuffs = [];
    public List<Buff> selectedGraceBuffs = [];
    public List<Buff> selectedDivineBuffs = [];
    public List<int> selectSpiritIds = [];
    public List<BuffType> selectedBuffTypes = [];
    public int goldCount;
    public int crystalCount;
    public bool isCompleted;
    public bool isNewGame = true;
    public int roomIndex;
    public int orbGrantedRoomIndex = -1;
    public long nextBuffInstanceId = 1;
    public int roomFatigueScore;
    public int roomPacingAppliedIndex;
    public int roomChallengeCount;
    public int roomEliteCount;
    public int roomNonCombatCount;
    public int roomEventCount;
    public int lastTradeRoomIndex = -100;
    public int lastEventRoomIndex = -100;
    public int lastWorkshopRoomIndex = -100;
    public int eventOfferZone = -1;
    public int eventOfferGap = 1;
    public int currentLocationBossOid;
    public bool hasPlayedArea3FactionReveal;
    public float attackPower;
    public float attackMultiplier = 1;
    public float healthPoints = 100;
    public float maxHealthPoints = 100;
    public float maxHealthGainRemainder;
    public float defense = 20;
    public int armorBreak;
    public ColorType lastColorType;
    public bool isCharging;
    public float accurate = 1;
    public int actionPoint = 3;
    public int selectedCurseLevel;
    public int selectedChaosLevel;
    public MarkContainerDO? selectedMarkContainer;
    public List<Item> unusedConsumableIds = [];
    public List<Item> unusedMaterialIds = [];
    public RoomSelectParam currentRoomSelectParam = new();
    public List<Item> dropItemIds = [];
    public List<MarkEntityDO> tempCurrentRoomMarkEntities = [];
    public List<MarkEntityDO>? runMarkEntities;

    /// <summary>The uids of the marks that are out of play for the rest of the room.</summary>
    public List<int> overloadedMarkUids = [];
    public List<KilledEnemyData> killedNormalEnemies = [];
    public List<KilledEnemyData> killedEliteEnemies = [];
    public List<KilledEnemyData> killedBossEnemies = [];
    public List<KilledEnemyData> killedEnforcedEnemies = [];
    public List<string> seenEventIds = [];
    public int pendingNextZoneCrystals;
    public List<ColorIntPair> colorCounters = [];
    public List<NumberIntPair> numberEffectCounters = [];
    public List<ItemCount> consumableUsage = [];

    /// <summary>With the whole seconds that each has left.</summary>
    public List<ItemCount> timedBuffs = [];
    public Dictionary<string, int> shopDiscountSources = [];
    public Dictionary<string, string> gameExtraTags = [];
}
