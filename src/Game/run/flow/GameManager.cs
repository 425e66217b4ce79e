namespace KelmoroScript.SceneSystem;

/// <summary>Leads a run from its start through its rooms to its end, and owns the hooks of that way.</summary>
public sealed partial class GameManager : GameManagerBase<GameManager>
{
    public Action<MistNumber?>? OnReceiveMistNumberActions;
    public readonly EventTriggerPool<EnemyBasicData> OnKillEnemyActions = new();

    /// <summary>Told which blessings were on offer when the player took none.</summary>
    public Action<List<RogueBuffBase>>? OnAbandonRogueBuffActions;
    public readonly EventTriggerPool<MarkEntity> OnMarkChangedActions = new();

    /// <summary>Awaited one by one just before the run starts.</summary>
    public Func<Task>? OnStartGameActions;

    private readonly OneAtATime questions = new();
    private readonly List<Component> pauseOwners = [];
    private float speedBeforePause;
    private Task<bool>? _selectNextRoomTask;
    private bool isSettling;

    private readonly Queue<BuffSelectionRequest> buffSelectionQueue = [];
    private BuffSelectionRequest? activeBuffSelection;
    private Task buffSelectionQueueProcessingTask = Task.CompletedTask;
    private bool isBuffSelectionQueueProcessing;
    private bool isBuffSelectionPanelOpening;
    private int buffSelectionOperationCount;
    private TaskCompletionSource? buffSelectionOperationsIdleSource;
    private TaskCompletionSource<BuffSelectionOutcome>? _initialBuffSelectionTcs;

    /// <summary>The blessing that a first run is sure to be offered, by the faction of its chest.</summary>
    public static IReadOnlyDictionary<BuffType, int> InitialRunGuaranteedBuffOids { get; } = new Dictionary<BuffType, int>
    {
        [BuffType.THUNDER] = 530000,
        [BuffType.FIRE] = 530032,
        [BuffType.NOURISH] = 530069,
    };

    /// <summary>Steps all over the game stop early while this holds.</summary>
    public bool IsRunTerminating => isSettling || GameInfoManager.IsPreparingFreshRunState;

    private static GamePlayInfo Run => GamePlayInfo.Current;
    private static CurrentRoomData Room => GameInfoManager.Instance.getCurrentRoomInfo();
    private static PlayerStatusController Player => PlayerStatusController.Instance;
}
