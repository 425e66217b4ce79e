using System.Diagnostics.CodeAnalysis;

namespace KelmoroScript.Model;

/// <summary>
/// The run that is being played. It is never written itself: <see cref="GameSaveData"/> keeps what must survive a restart.
/// </summary>
/// <param name="saveFile">Where the run is kept; without one, the file of the signed-in user.</param>
public sealed partial class GamePlayInfo(RunSaveFile? saveFile = null)
{
    public const int DefaultMaxConsumableNum = 3;
    public const int DefaultMaxGraceBuffNum = 5;
    public const int DefaultMaxDivineBuffNum = 2;
    public const int DefaultNumberMarkEffectProbability = 30;
    public const int DefaultNumberTypeProbability = 30;
    public const int DefaultOpenBuffRandNum = 3;
    public const int DefaultShopItemNum = 3;

    private const int DefaultMaxMarkNumber = 5;

    private static readonly GameLocal<Listeners> listeners = new(() => new Listeners());

    private readonly Dictionary<string, int> shopDiscountSources = [];
    private Dictionary<MagicSpellType, float> magicBasePowerLookup = [];
    private int maxConsumableNum = DefaultMaxConsumableNum;
    private int goldCount;
    private int crystalCount;

    /// <summary>The run, where there has to be one.</summary>
    public static GamePlayInfo Current => CurrentOrNull ?? throw new InvalidOperationException("There is no run: nobody has signed in.");

    /// <summary>The run, where play goes on without one.</summary>
    public static GamePlayInfo? CurrentOrNull => GameInfoManager.InstanceOrNull is { } manager ? manager.GamePlayInfo : null;

    /// <summary>There from the first <see cref="Reset"/> on, like <see cref="GameSaveData"/>.</summary>
    public CurrentGameData CurrentGameData { get; set; } = null!;
    public GameSaveData GameSaveData { get; set; } = null!;

    // Chosen before the run; a reset leaves these alone.
    public int CurrentChaosLevel { get; set; }
    public int CurrentCurseLevel { get; set; }
    public List<SpiritSO> Spirits { get; set; } = [];
    public List<BuffType> BuffTypes { get; set; } = [];
    public List<ItemSO> Consumables { get; set; } = [];
    public MarkContainerSO? SelectedMarkContainer { get; set; }
    public MarkContainerSO? MarkContainerSo { get; set; }

    // Progress.
    public bool IsFirstTimeEnterDungeon { get; set; } = true;
    public int CurrentLocationBossOid { get; set; }
    public bool HasPlayedArea3FactionReveal { get; set; }

    /// <summary>The room's fights are over; its rewards and the next rooms are on offer.</summary>
    public bool IsInFinalLand { get; set; }
    public List<SceneObject> CurrentEnemies { get; set; } = [];
    public int KilledEnemyNum { get; set; }
    public SettlementTriggerType FinalSettlementType { get; set; } = SettlementTriggerType.Completed;

    /// <summary>The deck that every room starts from.</summary>
    [AllowNull]
    public List<MarkEntity> RunMarkEntities
    {
        get;
        set => field = value ?? [];
    } = [];

    public List<MarkEntity> TempSpawnMarkEntities { get; set; } = [];
    public List<MarkEntity> TempSpawnBasicMarkEntities { get; set; } = [];
    public List<MarkEntity> TempCurrentRoomMarkEntities { get; set; } = [];

    /// <summary>The chance, 0 to 1, that a drawn mark lies face down.</summary>
    public float MarkHideProbability { get; set; }

    /// <summary>Which candidate a generated mark is: 0 any, 1 the first, 2 the last, otherwise a new one.</summary>
    public int MarkSort { get; set; }
    public bool BasicMarkMode { get; set; }
    public bool IsFirstRefresh { get; set; } = true;

    // What generated marks may get, and how often in percent.
    public int NumberMarkEffectProbability { get; set; } = DefaultNumberMarkEffectProbability;
    public List<NumberEffect> UnlockNumberEffectList { get; set; } = DefaultNumberEffects();
    public int NumberTypeProbability { get; set; } = DefaultNumberTypeProbability;
    public List<NumberType> UnlockNumberTypeList { get; set; } = DefaultNumberTypes();
    public Dictionary<ColorType, int> MaxNumberDict { get; set; } = [];

    // What blessings read of the marks that were played.
    public Dictionary<ColorType, int> ColorCounters { get; set; } = [];
    public Dictionary<NumberType, int> NumberEffectCounters { get; set; } = [];
    public Dictionary<NumberType, NumberState> NumberStates { get; set; } = [];
    public Queue<MistNumberEntity> LastMistNumbers { get; set; } = [];

    // The bag and the shop.
    public List<ItemSO> DungeonInventoryConsumables { get; set; } = [];
    public List<Item> DungeonInventoryMaterials { get; set; } = [];
    public List<ItemCount> DungeonInventoryConsumableUsage { get; set; } = [];
    public List<SubItem> DungeonCurrentRoomConsumableUsage { get; set; } = [];
    public int ShopItemNum { get; set; } = DefaultShopItemNum;
    public SpecialPoolSO? DropItemPoolListSo { get; set; }

    // Owned blessings, by instance id.
    public Dictionary<long, RogueBuffBase> SelectedGraceBuffDict { get; set; } = [];
    public Dictionary<long, RogueBuffBase> SelectedDivineBuffDict { get; set; } = [];

    /// <summary>The prayers taken so far, oldest first.</summary>
    public Queue<RogueBuffBase> SelectedPreyerBuffs { get; set; } = [];
    public int MaxGraceBuffNum { get; private set; } = DefaultMaxGraceBuffNum;
    public int MaxDivineBuffNum { get; private set; } = DefaultMaxDivineBuffNum;
    public long NextBuffInstanceId { get; set; } = 1;

    // The blessing offer that is about to open.
    public BuffType OpenBuffType { get; set; }
    public BuffLogicType OpenBuffLogicType { get; set; }
    public RogueBuffRarity OpenBuffRarity { get; set; } = RogueBuffRarity.Default;
    public bool OpenBuffStrictRarity { get; set; }
    public float OpenBuffRarityBoost { get; set; }

    /// <summary>How many blessings one choice offers: at least one, whatever the balance says.</summary>
    public int OpenBuffRandNum
    {
        get => Math.Max(1, BuffOptionBalance);
        set => BuffOptionBalance = value;
    }

    /// <summary>May fall below 1, so that each blessing can give back exactly the options that it took.</summary>
    public int BuffOptionBalance { get; set; } = DefaultOpenBuffRandNum;

    /// <summary>Starts over with a fresh copy of the configuration, and reads the run save anew.</summary>
    public void Reset()
    {
        ResetConfiguration();
        ResetRuntimeData();
        Init();
        magicBasePowerLookup = MagicBasePowers().ToDictionary(entry => entry.Type, entry => entry.Power);
    }

    public void SetStartGameData(
        int chaosLevel, int curseLevel, IEnumerable<SpiritSO>? spirits, IEnumerable<BuffType>? buffTypes,
        IEnumerable<ItemSO>? consumables, MarkContainerSO? selectedMarkContainer)
    {
        CurrentChaosLevel = chaosLevel;
        CurrentCurseLevel = curseLevel;
        RestoreSpirits(spirits);
        BuffTypes = [.. buffTypes ?? []];
        Consumables = [.. consumables ?? []];
        SelectedMarkContainer = selectedMarkContainer;
    }

    public void RestoreSpirits(IEnumerable<SpiritSO>? spirits) => Spirits = [.. spirits ?? []];

    public float GetMagicPower(MagicSpellType type) => magicBasePowerLookup.GetValueOrDefault(type, 1);

    private void ResetConfiguration()
    {
        CurrentGameData = CurrentGameDataLoader.GetData();
        GameSaveData = new GameSaveData(this, saveFile ?? RunSaveFile.OfSignedInUser());
        DungeonInventoryConsumables.Clear();
        DungeonInventoryMaterials.Clear();
        CrystalCount = 0;
        GoldCount = 0;
    }

    private void ResetRuntimeData()
    {
        ResetRuntimeSlotCaps();
        ResetMarks();
        ResetBlessings();
        CurrentEnemies = [];
        DungeonInventoryConsumableUsage = [];
        DungeonCurrentRoomConsumableUsage = [];
        GoldCount = 0;
        CrystalCount = 0;
        shopDiscountSources.Clear();
        ShopItemNum = DefaultShopItemNum;
        CurrentLocationBossOid = KilledEnemyNum = 0;
        HasPlayedArea3FactionReveal = IsInFinalLand = false;
        FinalSettlementType = SettlementTriggerType.Completed;
        IsFirstTimeEnterDungeon = true;
    }

    private void Init()
    {
        ColorCounters = Enum.GetValues<ColorType>().ToDictionary(color => color, _ => 0);
        MaxNumberDict = Enum.GetValues<ColorType>().ToDictionary(color => color, _ => DefaultMaxMarkNumber);
        NumberStates = Enum.GetValues<NumberType>().ToDictionary(type => type, _ => new NumberState());
        NumberEffectCounters = Enum.GetValues<NumberType>().ToDictionary(type => type, _ => 0);
        DropItemPoolListSo = AddressableResourceLoader<SpecialPoolSO>.Instance.GetResource("MarkItemPool");
    }

    private static MagicBasePowerEntry[] MagicBasePowers() =>
    [
        new(MagicSpellType.TriElement, 3),
        new(MagicSpellType.Steam, 2), new(MagicSpellType.Storm, 2), new(MagicSpellType.FireThunder, 2),
        new(MagicSpellType.FireGuard, 1), new(MagicSpellType.WaterGuard, 1), new(MagicSpellType.ThunderGuard, 1),
    ];

    /// <summary>Who listens to the run. They outlast every reset and every model.</summary>
    private sealed class Listeners
    {
        public readonly EventTriggerPool<int, int> CapacityChanged = new();
        public OnMoneyObtain? Gold;
        public OnMoneyObtain? Crystal;
        public OnMoneyObtain? CrystalAfter;
        public Action? ShopDiscount;
        public Action? MaxConsumable;
    }
}
