/*
 * Holds the state of one run and restores it at construction or replaces it by a fresh one. Most
 * properties pass straight through to the current document, some limiting the value on the way in,
 * so swapping the document changes what they return at once. Spirits, the bottle, unused
 * consumables and the live marks stand beside the document and have to be replaced along with it.
 * Setters and recording methods such as AddDropItem change memory alone; the file follows with a
 * later write, as SaveEndOfRun asks for.
 */
using System.Diagnostics.CodeAnalysis;

namespace KelmoroScript.Model;

/// <summary>
/// The part of a run that survives a restart. Plain values live in the document that is written; definitions and marks are
/// held in their live form and converted on the way.
/// </summary>
public sealed partial class GameSaveData
{
    /// <summary>
    /// ResetData stamps this into the fresh document, so a run begun now carries 6.
    /// </summary>
    public const int CurrentSaveSchemaVersion = 6;
    public const int MaxRoomFatigue = 4;
    public const int MaxEventOfferGap = 3;

    private static readonly GameLocal<int> autoCheckpointSuppressionDepth = new(() => 0);

    /// <summary>
    /// An entry stands for a change that is still under way; IsHalfDone asks only whether the set
    /// is empty. It is static, so it does not belong to one GameSaveData.
    /// </summary>
    private static readonly GameLocal<HashSet<IDisposable>> openChanges = new(() => []);

    /// <summary>The save of which a write has been asked for and still waits.</summary>
    private static readonly GameLocal<GameSaveData?> postponed = new(() => null);

    private readonly GamePlayInfo run;
    private readonly RunSaveFile file;
    /// <summary>
    /// Not readonly, because ResetData and the opening of a settlement put another document in its
    /// place. A list fetched through a property before ResetData belongs to the old document, and
    /// changes to it no longer reach the save.
    /// </summary>
    private SaveDataDTO document = new();

    /// <summary>Reads the file. A run that has not begun, or is over and owes nothing, leaves a fresh save.</summary>
    public GameSaveData(GamePlayInfo run, RunSaveFile file)
    {
        this.run = run;
        this.file = file;
        SaveDataDTO saved = LoadFromDisk();
        // && binds before ||, so a new game is reset whatever else it holds, while a completed run
        // is reset only without a recoverable settlement. A completed run with a pending reward
        // and a claim id is restored even if settlementRewardClaimed is already true, since that
        // flag is not asked here.
        if (saved.isNewGame || saved.isCompleted && !HasRecoverableSettlementReward(saved))
            ResetData();
        else
            Restore(saved);
    }

    /// <summary>
    /// Counts entries instead of holding a flag: with two open changes, the end of one still leaves
    /// this true.
    /// </summary>
    private static bool IsHalfDone => openChanges.Value.Count > 0;

    /// <summary>
    /// The floor of 1 works in the setter: 0 is stored as 1. A document that is put in whole keeps
    /// the version it came with.
    /// </summary>
    public int SaveSchemaVersion { get => document.saveSchemaVersion; set => document.saveSchemaVersion = Math.Max(1, value); }
    public bool IsNewGame { get => document.isNewGame; set => document.isNewGame = value; }
    public bool IsCompleted { get => document.isCompleted; set => document.isCompleted = value; }

    /// <summary>
    /// Has no setter. ResetData makes a new one of 32 hexadecimal digits, so the id changes with
    /// every reset.
    /// </summary>
    public string RunId => document.runId;
    public List<string> PaidToTown { get => document.paidToTown; set => document.paidToTown = value; }

    // The last checkpoint.
    public RunCheckpointReason CheckpointReason { get => document.checkpointReason; set => document.checkpointReason = value; }
    public RunRestorePhase RestorePhase { get => document.restorePhase; set => document.restorePhase = value; }
    public CombatMapData? CurrentCombatMap { get => document.currentCombatMap; set => document.currentCombatMap = value; }
    public RoomRuntimeDTO? CurrentRoomRuntime { get => document.currentRoomRuntime; set => document.currentRoomRuntime = value; }
    public RewardSelectionRuntimeData? FirstChest { get => document.firstChest; set => document.firstChest = value; }
    public ShopRuntimeDTO? ShopRuntime { get => document.shopRuntime; set => document.shopRuntime = value; }

    // Chosen before the run.
    public List<SpiritSO> SelectSpiritSos { get; set; } = [];
    public MarkContainerSO? MarkContainerSo { get; set; }
    public List<BuffType> SelectedBuffTypes { get => document.selectedBuffTypes; set => document.selectedBuffTypes = value; }
    public int SelectedCurseLevel { get => document.selectedCurseLevel; set => document.selectedCurseLevel = value; }
    public int SelectedChaosLevel { get => document.selectedChaosLevel; set => document.selectedChaosLevel = value; }
    public int RunMagicScentContainerOid { get => document.runMagicScentContainerOid; set => document.runMagicScentContainerOid = value; }

    public bool RunMagicScentSnapshotCaptured
    {
        get => document.runMagicScentSnapshotCaptured;
        set => document.runMagicScentSnapshotCaptured = value;
    }

    /// <summary>
    /// Null is accepted and stored as an empty list. The setter also drops null entries and copies
    /// the rest, so that later changes to the caller's objects stay out of the save. The getter
    /// hands out the stored list itself, where changes do count.
    /// </summary>
    [AllowNull]
    public List<ContainerScentSelection> RunMagicScentSelections
    {
        get => document.runMagicScentSelections;
        set => document.runMagicScentSelections = [.. (value ?? []).OfType<ContainerScentSelection>().Select(Copy)];
    }

    /// <summary>The room that the run is in; the first is 1.</summary>
    public int RoomIndex { get => document.roomIndex; set => document.roomIndex = value; }

    /// <summary>The card that the current room was built from.</summary>
    public RoomSelectParam CurrentRoomSelectParam
    {
        get => document.currentRoomSelectParam;
        set => document.currentRoomSelectParam = value;
    }

    /// <summary>The room in which the map's orb was last picked up; -1 before any.</summary>
    public int OrbGrantedRoomIndex { get => document.orbGrantedRoomIndex; set => document.orbGrantedRoomIndex = value; }
    public int CurrentLocationBossOid { get => document.currentLocationBossOid; set => document.currentLocationBossOid = value; }
    public bool HasPlayedArea3FactionReveal
    {
        get => document.hasPlayedArea3FactionReveal;
        set => document.hasPlayedArea3FactionReveal = value;
    }
    public List<string> SeenEventIds { get => document.seenEventIds; set => document.seenEventIds = value; }
    public int PendingNextZoneCrystals { get => document.pendingNextZoneCrystals; set => document.pendingNextZoneCrystals = value; }

    // What the next room cards depend on.
    public int RoomFatigueScore
    {
        get => document.roomFatigueScore;
        // Callers may add or subtract without checking the ends: at 4 another +1 stays 4, and -1
        // is stored as 0.
        set => document.roomFatigueScore = Math.Clamp(value, 0, MaxRoomFatigue);
    }

    public int RoomPacingAppliedIndex
    {
        get => document.roomPacingAppliedIndex;
        // Rooms are counted from 1, so the lowest value, 0, lies before the first room.
        set => document.roomPacingAppliedIndex = Math.Max(0, value);
    }

    /// <summary>
    /// This and the next three counts are held at 0 or above but have no upper limit, unlike
    /// RoomFatigueScore.
    /// </summary>
    public int RoomChallengeCount { get => document.roomChallengeCount; set => document.roomChallengeCount = Math.Max(0, value); }
    public int RoomEliteCount { get => document.roomEliteCount; set => document.roomEliteCount = Math.Max(0, value); }
    public int RoomNonCombatCount { get => document.roomNonCombatCount; set => document.roomNonCombatCount = Math.Max(0, value); }
    public int RoomEventCount { get => document.roomEventCount; set => document.roomEventCount = Math.Max(0, value); }
    /// <summary>
    /// The three room indexes and EventOfferZone are stored as given, negative values included.
    /// </summary>
    public int LastTradeRoomIndex { get => document.lastTradeRoomIndex; set => document.lastTradeRoomIndex = value; }
    public int LastEventRoomIndex { get => document.lastEventRoomIndex; set => document.lastEventRoomIndex = value; }
    public int LastWorkshopRoomIndex { get => document.lastWorkshopRoomIndex; set => document.lastWorkshopRoomIndex = value; }
    public int EventOfferZone { get => document.eventOfferZone; set => document.eventOfferZone = value; }
    /// <summary>
    /// Stops at MaxEventOfferGap: a gap of 3 that is raised once more remains 3.
    /// </summary>
    public int EventOfferGap { get => document.eventOfferGap; set => document.eventOfferGap = Math.Clamp(value, 0, MaxEventOfferGap); }

    // Blessings.
    public List<Buff> SelectedPrayerBuffs { get => document.selectedPrayerBuffs; set => document.selectedPrayerBuffs = value; }
    public List<Buff> SelectedGraceBuffs { get => document.selectedGraceBuffs; set => document.selectedGraceBuffs = value; }
    public List<Buff> SelectedDivineBuffs { get => document.selectedDivineBuffs; set => document.selectedDivineBuffs = value; }
    /// <summary>
    /// Ids start at 1; setting 0 or less stores 1.
    /// </summary>
    public long NextBuffInstanceId { get => document.nextBuffInstanceId; set => document.nextBuffInstanceId = Math.Max(1, value); }

    /// <summary>Null in a save that knows only the bottle.</summary>
    public List<MarkEntity>? RunMarkEntities { get; set; }
    public List<MarkEntity> TempCurrentRoomMarkEntities { get; set; } = [];
    /// <summary>
    /// The document's own list behind a read-only type, not a snapshot, so it must be copied by
    /// whoever wants to keep its present state.
    /// </summary>
    public IReadOnlyList<int> OverloadedMarkUids => document.overloadedMarkUids;
    public List<ColorIntPair> ColorCounters { get => document.colorCounters; set => document.colorCounters = value; }
    public List<NumberIntPair> NumberEffectCounters { get => document.numberEffectCounters; set => document.numberEffectCounters = value; }

    // Belongings.
    public int GoldCount { get => document.goldCount; set => document.goldCount = value; }
    public int CrystalCount { get => document.crystalCount; set => document.crystalCount = value; }
    public List<ItemSO> UnusedConsumables { get; set; } = [];
    public List<Item> UnusedMaterials { get => document.unusedMaterialIds; set => document.unusedMaterialIds = value; }
    public List<ItemCount> ConsumableUsage { get => document.consumableUsage; set => document.consumableUsage = value; }

    /// <summary>Everything obtained in the run, one entry for each kind of item.</summary>
    public List<Item> DropItems { get => document.dropItemIds; set => document.dropItemIds = value; }

    /// <summary>
    /// Null is stored as an empty dictionary. Another dictionary is kept by reference, unlike the
    /// list in RunMagicScentSelections, so the caller's later changes to it reach the save.
    /// </summary>
    [AllowNull]
    public Dictionary<string, int> ShopDiscountSources
    {
        get => document.shopDiscountSources;
        set => document.shopDiscountSources = value ?? [];
    }

    // Beaten enemies, and what elites and bosses noted for each other.
    public Dictionary<string, string> GameExtraTags => document.gameExtraTags ??= [];
    /// <summary>
    /// The four kill lists have no setter; RecordKilledEnemy changes them in place. KillCount adds
    /// up the first three and leaves out the enforced list, whose kills are already in one of the
    /// others.
    /// </summary>
    public List<KilledEnemyData> KilledNormalEnemies => document.killedNormalEnemies;
    public List<KilledEnemyData> KilledEliteEnemies => document.killedEliteEnemies;
    public List<KilledEnemyData> KilledBossEnemies => document.killedBossEnemies;
    public List<KilledEnemyData> KilledEnforcedEnemies => document.killedEnforcedEnemies;

    // The player at the last write.
    public float AttackPower { get => document.attackPower; set => document.attackPower = value; }
    public float AttackMultiplier { get => document.attackMultiplier; set => document.attackMultiplier = value; }
    public float HealthPoints { get => document.healthPoints; set => document.healthPoints = value; }
    public float MaxHealthPoints { get => document.maxHealthPoints; set => document.maxHealthPoints = value; }
    /// <summary>
    /// Not among the values that ResetData carries over, so a fresh run takes it from the new
    /// document.
    /// </summary>
    public float MaxHealthGainRemainder
    {
        get => document.maxHealthGainRemainder;
        set => document.maxHealthGainRemainder = value;
    }

    public float Defense { get => document.defense; set => document.defense = value; }
    public int ArmorBreak { get => document.armorBreak; set => document.armorBreak = value; }
    public ColorType LastColorType { get => document.lastColorType; set => document.lastColorType = value; }
    public bool IsCharging { get => document.isCharging; set => document.isCharging = value; }
    public float Accurate { get => document.accurate; set => document.accurate = value; }
    public List<ItemCount> TimedBuffs { get => document.timedBuffs; set => document.timedBuffs = value; }
    public int ActionPoint { get => document.actionPoint; set => document.actionPoint = value; }

    /// <summary>
    /// Null gives an empty list, and null entries are left out: [a, null, b] becomes copies of a
    /// and b. The settlement lists need copies because AddDropItem raises num on items in place.
    /// </summary>
    public static List<Item> CloneItems(IEnumerable<Item?>? items) => [.. (items ?? []).OfType<Item>().Select(item => item.Copy())];

    /// <summary>Clears it for a fresh run, without writing. The player's values and the boss stay until they are set anew.</summary>
    public void ResetData()
    {
        // The initializer is evaluated before the assignment, so the properties on the right still
        // read the old document. Assigning an empty document first and filling it afterwards would
        // lose the boss and the player's values. Whatever is not named here, such as gold and
        // kills, falls back to the value of a new record, so a new member that must outlast a
        // reset has to be added.
        document = new SaveDataDTO
        {
            saveSchemaVersion = CurrentSaveSchemaVersion,
            runId = Guid.NewGuid().ToString("N"),
            roomIndex = 1,
            settlementClaimId = "",
            currentLocationBossOid = CurrentLocationBossOid,
            attackPower = AttackPower,
            attackMultiplier = AttackMultiplier,
            healthPoints = HealthPoints,
            maxHealthPoints = MaxHealthPoints,
            defense = Defense,
            armorBreak = ArmorBreak,
            lastColorType = LastColorType,
            isCharging = IsCharging,
            accurate = Accurate,
            actionPoint = ActionPoint,
        };
        // These members live outside the document, so replacing it does not clear them; without
        // these lines the last run's spirits, bottle, consumables and marks would show up in the
        // next.
        SelectSpiritSos = [];
        MarkContainerSo = null;
        UnusedConsumables = [];
        // Empty, not null: null would mark this as a save that knows only the bottle.
        RunMarkEntities = [];
        TempCurrentRoomMarkEntities = [];
    }

    /// <summary>The records of a kind of blessing; null for the kinds that are only asked for.</summary>
    public List<Buff>? GetSavedBuffList(BuffLogicType kind) => kind switch
    {
        BuffLogicType.GraceBuff => SelectedGraceBuffs,
        BuffLogicType.DivineBuff => SelectedDivineBuffs,
        BuffLogicType.PrayerBuff => SelectedPrayerBuffs,
        _ => null,
    };

    /// <summary>
    /// Kinds are told apart by oid alone: 3 added to a held 2 gives one entry of 5. The first of
    /// its kind goes in as the object itself, so later drops raise num on that very object; pass a
    /// copy if the caller goes on using it.
    /// </summary>
    public void AddDropItem(Item item)
    {
        if (DropItems.Find(held => held.oid == item.oid) is { } held)
            held.num += item.num;
        else
            DropItems.Add(item);
    }

    /// <summary>
    /// Files a kill under its category and, if the enemy was enforced, a second time among the
    /// enforced ones. An enforced elite thus raises KilledEliteEnemies and KilledEnforcedEnemies by
    /// one each, but KillCount by one in all.
    /// </summary>
    public void RecordKilledEnemy(int oid, string name, EnemyCategory category, EnemyLocation location, EnforcementLevel enforcement)
    {
        // A category other than boss or elite counts as normal, so no kill is missing from
        // KillCount.
        CountIn(category switch
        {
            EnemyCategory.Boss => KilledBossEnemies,
            EnemyCategory.Elite => KilledEliteEnemies,
            _ => KilledNormalEnemies,
        });
        if (enforcement != EnforcementLevel.None)
            CountIn(KilledEnforcedEnemies);

        void CountIn(List<KilledEnemyData> kills)
        {
            // An entry is known by oid and location together: two kills in one location and a
            // third elsewhere make two entries, counting 2 and 1. Later kills leave the name of
            // the first as it is.
            if (kills.Find(kill => kill.oid == oid && kill.location == location) is { } known)
                known.count++;
            else
                kills.Add(new KilledEnemyData { oid = oid, name = name, location = location, iconPath = $"EnemyHead-{oid}", count = 1 });
        }
    }

    /// <summary>
    /// Copies member by member, so one added to ContainerScentSelection must be named here too, or
    /// the setter of RunMagicScentSelections loses it.
    /// </summary>
    private static ContainerScentSelection Copy(ContainerScentSelection selection) =>
        new() { scentOid = selection.scentOid, selectedLevel = selection.selectedLevel };
}
