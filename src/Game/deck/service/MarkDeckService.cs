namespace KelmoroScript.DeckSystem;

/// <summary>Runs the deck during battles: keeps the model and the marks' objects in the scene in step, round after round.</summary>
public sealed partial class MarkDeckService : GameManagerBase<MarkDeckService>
{
    public MarkDeckConfig? config;
    public bool enableDebugLog = true;
    public float selectedLiftY = 0.3f;

    private readonly MarkRuntimeValueResolver runtimeValues = new();
    private readonly HashSet<int> pendingBoomMarkUids = [];
    private readonly HashSet<int> selectedMarkUids = [];

    // By place in the hand. A mark keeps its place while it sits in a slot; a refresh may leave one empty.
    private readonly List<SceneObject?> markObjects = [];
    private readonly Dictionary<int, SceneObject> markObjectsByUid = [];
    private List<Vector3> defaultPositions = [];

    // What the tutorial has switched off on each mark that it hides.
    private readonly Dictionary<SceneObject, List<Component>> hiddenByTutorial = [];

    public MarkDeckManager DeckManager { get; private set; } = null!;

    /// <summary>True between entering a room and leaving it.</summary>
    public bool IsInitialized { get; private set; }

    public Vector2 OriginalMarkScale { get; private set; } = Vector2.One;

    public IReadOnlyList<MarkEntity> Hand => DeckManager.Hand;
    public IReadOnlyList<MarkEntity> EquippedSlots => DeckManager.EquippedSlots;
    public IReadOnlyList<MarkEntity> DrawPile => DeckManager.DrawPile;
    public IReadOnlyList<MarkEntity> DiscardPile => DeckManager.DiscardPile;
    public IReadOnlyList<MarkEntity> OverloadZone => DeckManager.OverloadZone;

    /// <summary>A list of its own, which stays as it is while marks are removed.</summary>
    public IReadOnlyList<MarkEntity> RunMarks => [.. DeckManager.RunMarks];

    public int RefreshCount => DeckManager.CurrentRefreshCount;
    public int MaxRefreshCount => DeckManager.MaxRefreshCount;

    private static HandMarkSplineController? HandTrack =>
        BattleEffectController.InstanceOrNull is { } presenter && presenter.handMarkTrack != null ? presenter.handMarkTrack : null;

    private static bool IsHandHiddenByTutorial => TutorialManager.Holds(TutorialLockKey.MistPresentation);

    protected override void OnCreated()
    {
        base.OnCreated();
        if (IsDestroyed)
            return;
        DeckManager = new MarkDeckManager(config);
        MarkDeckEvents.MarkPermanentlyRemoved += RewardCrystalMarkAsync;
        MarkDeckEvents.OnRoomInitialized += LogRoom;
        MarkDeckEvents.OnRoomReset += LogReset;
        MarkDeckEvents.OnRoundStarted += LogRoundStart;
        MarkDeckEvents.OnRoundEnded += LogRoundEnd;
        MarkDeckEvents.OnShuffled += LogShuffle;
        MarkDeckEvents.OnCardOverloaded += LogOverload;
        MarkDeckEvents.OnHandRefreshed += LogRefresh;
        Note($"MarkDeckService 初始化完成, 刷新次数: {MaxRefreshCount}");
    }

    protected override void OnDestroyed()
    {
        MarkDeckEvents.MarkPermanentlyRemoved -= RewardCrystalMarkAsync;
        MarkDeckEvents.OnRoomInitialized -= LogRoom;
        MarkDeckEvents.OnRoomReset -= LogReset;
        MarkDeckEvents.OnRoundStarted -= LogRoundStart;
        MarkDeckEvents.OnRoundEnded -= LogRoundEnd;
        MarkDeckEvents.OnShuffled -= LogShuffle;
        MarkDeckEvents.OnCardOverloaded -= LogOverload;
        MarkDeckEvents.OnHandRefreshed -= LogRefresh;
        base.OnDestroyed();
    }

    /// <summary>Builds the room's deck from the marks of the run.</summary>
    public void OnEnterRoom()
    {
        if (GamePlayInfo.CurrentOrNull is { } run)
            OnEnterRoom(run.RunMarkEntities);
        else
            Warn("GamePlayInfo 为空，无法初始化房间");
    }

    /// <summary>The deck keeps this very list: marks that it gains or loses for good are added to it and removed from it.</summary>
    public void OnEnterRoom(List<MarkEntity>? runMarks)
    {
        pendingBoomMarkUids.Clear();
        DeckManager.InitializeRoom(runMarks);
        IsInitialized = true;
        Note($"房间初始化完成，本局刻印数量: {runMarks?.Count ?? 0}");
    }

    public void OnLeaveRoom()
    {
        pendingBoomMarkUids.Clear();
        if (!IsInitialized)
            return;
        DeckManager.ResetRoom();
        IsInitialized = false;
        Note("房间重置完成");
    }

    public MarkEntity? FindMarkByUid(int markUid) => DeckManager.FindMarkByUid(markUid);

    public int CountActiveNumberTypeInDrawAndDiscard(NumberType numberType) =>
        IsInitialized ? CountActiveNumberType(DrawPile, numberType) + CountActiveNumberType(DiscardPile, numberType) : 0;

    public static int CountActiveNumberType(IEnumerable<MarkEntity>? marks, NumberType numberType) => (marks ?? []).Count(mark =>
        mark.markType == MarkType.Number
        && NumberTypeSemantics.TryGetActiveType(mark.numberType, out NumberType active) && active == numberType);

    private void LogRoom(int drawPile) => Note($"[Event] 房间初始化，抽牌堆: {drawPile}");

    private void LogReset() => Note("[Event] 房间重置");

    private void LogRoundStart(int round) => Note($"[Event] 回合 {round} 开始");

    private void LogRoundEnd(List<MarkEntity> used) => Note($"[Event] 回合结束，使用 {used.Count} 张刻印");

    private void LogShuffle(int drawPile) => Note($"[Event] 洗牌完成，抽牌堆: {drawPile}");

    private void LogOverload(MarkEntity mark) => Note("[Event] 刻印销毁");

    private void LogRefresh(List<MarkEntity> hand, int refreshesLeft) => Note($"[Event] 手牌刷新，剩余刷新次数: {refreshesLeft}");

    private void Note(string text)
    {
        if (enableDebugLog)
            Log.Info("[MarkDeckService] " + text);
    }

    private static void Warn(string text) => Log.Warning("[MarkDeckService] " + text);
}
