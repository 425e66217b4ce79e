namespace Game;

/// <summary>
/// Runs the fights of a room as a chain of states. A step that fails is logged and the chain goes on,
/// so a battle only ever waits for the player.
/// </summary>
public sealed partial class BattleController : GameManagerBase<BattleController>
{
    public const int SecondTutorialEnemyOid = 810002;

    private static readonly GameLocal<MistNumber?> draggingMark = new(() => null);

    /// <summary>What the costly bottle counted in the slots last turn; nothing in a battle's first turn.</summary>
    private static readonly GameLocal<int?> previousUsedMarksSum = new(() => null);

    /// <summary>Where an enemy stands.</summary>
    public SceneObject? spawnEnemyPos;

    /// <summary>Set by an enemy that reacts to its own attacks; told whether any damage got through.</summary>
    public Func<bool, Task>? EnemyAttackAction;
    public List<Area> DangeriousAreas = [];
    public Area PlayerLocation;
    public NormalEnemyController? currentEnemy;
    public bool isCombatMapActive;

    private readonly List<Task> pendingCombatResolutions = [];
    private readonly Dictionary<int, KillCurrencyGainPresentation> pendingKillCurrencyPresentations = [];

    private BattleState _battleState = BattleState.Default;

    /// <summary>Counts the states entered: the steps of a state that was overtaken lead nowhere.</summary>
    private int stateVersion;
    private bool isHandDrawn;
    private bool isEndTurnWaiting;

    private CombatMapPanelCtrl? combatMapPanel;
    private CombatMapNode? selectedMapNode;
    private bool isMapChoiceOpen;
    private bool hasEventRoomOpened;
    private Func<Task>? pendingInitialMapCoverRelease;
    private int combatMapWatchdogVersion;

    private string telemetryCombatId = "";
    private bool telemetryCombatStarted;

    /// <summary>The mark under the player's finger; no energy count includes it.</summary>
    public static MistNumber? DraggingMark
    {
        get => draggingMark.Value;
        set => draggingMark.Value = value;
    }

    /// <summary>The enemy has prepared, the hand is dealt, and nothing happens until the turn is ended.</summary>
    public bool IsWaitingForPlayer { get; private set; }

    /// <summary>Also when its hit points were taken by something other than a hit.</summary>
    public bool IsEnemyBeaten() => currentEnemy == null || currentEnemy.SettleDeath();

    /// <summary>Nobody fights any more: the player has gone, the run is being settled, or its scene has been left.</summary>
    private bool IsCalledOff =>
        IsDestroyed || PlayerStatusController.InstanceOrNull == null || GameManager.InstanceOrNull is { IsRunTerminating: true };

    private static GamePlayInfo Run => GamePlayInfo.Current;
    private static CurrentRoomData Room => GameInfoManager.Instance.getCurrentRoomInfo();
    private static bool IsBossRoom => GameInfoManager.Instance.IsBossRoom();

    public BattleState GetCurrentState() => _battleState;

    public NormalEnemyController? getCurrentEnemys() => currentEnemy.IfAlive();

    public void StartBattle()
    {
        DraggableMarkCtrl.SetDragEnabled(true);
        DraggableMarkCtrl.SetInteractionEnabled(true);
        if (PlayerStatusController.InstanceOrNull is { } player)
            player.SetAccurate(1);
        ResetActionPointContainerRuntime();
        ChangeState(BattleState.Initial);
    }

    /// <summary>The player ends the turn.</summary>
    public void AttackEnemy()
    {
        if (IsWaitingForPlayer)
            ChangeState(BattleState.PlayerAttackTurn);
        // The button appears with the hand, a moment before the enemy is done, and is gone once pressed: the press must count.
        else if (_battleState == BattleState.EnemyPrepareTurn && isHandDrawn)
            isEndTurnWaiting = true;
    }

    /// <summary>An attack is over. That of a turn is one of its steps, which go on; any other ends the wait for the player.</summary>
    public void HandlePlayerAttackResolution()
    {
        if (IsWaitingForPlayer)
            ChangeState(BattleState.DamageResolution);
    }

    /// <summary>An enemy fell while the player was asked, of an item for instance. In any other state the battle finds that by itself.</summary>
    public void HandleEnemyFall()
    {
        if (!IsWaitingForPlayer || currentEnemy == null || !currentEnemy.BasicData.IsKilled)
            return;
        BattleViews.OnScreen(screen => screen.CloseTurn());
        // What was laid on the attack that never came must not wait for the next fight.
        if (PlayerController.InstanceOrNull is { } player)
            player.CleanupAttackResolutionState();
        ChangeState(BattleState.DamageResolution);
    }

    /// <summary>Enters the state at once; its steps go on by themselves.</summary>
    public void ChangeState(BattleState newState)
    {
        _battleState = newState;
        IsWaitingForPlayer = false;
        RunStateAsync(newState, ++stateVersion).Forget();
    }

    public BattleState DamageLogicResolution() => IsEnemyBeaten() ? BattleState.GameMoveState : BattleState.EnemyTurn;

    public BattleState AfterEnemyLogicResolution() => IsEnemyBeaten() ? BattleState.GameMoveState : BattleState.EnemyPrepareTurn;

    public static bool IsRoomCombat(CurrentRoomData? roomData) => roomData is null || roomData.HasCombat;

    public static bool IsRoomComplete(CurrentRoomData? roomData) =>
        roomData is not { HasCombat: true } || GameManager.Instance.IsFinalMinion();

    /// <summary>The battle will not move on before this has ended.</summary>
    public void RegisterCombatResolution(Task? resolutionTask)
    {
        if (resolutionTask is { IsCompletedSuccessfully: false } && !pendingCombatResolutions.Contains(resolutionTask))
            pendingCombatResolutions.Add(resolutionTask);
    }

    /// <summary>Awaits all that was registered, also meanwhile; false when the run is ending.</summary>
    public async Task<bool> AwaitCombatResolutionsAsync()
    {
        while (pendingCombatResolutions.Count > 0)
        {
            Task[] awaited = [.. pendingCombatResolutions];
            try
            {
                await Task.WhenAll(awaited.Select(Guard.OnGameThread));
            }
            catch (Exception failure)
            {
                Log.Error("[BattleController] Combat resolution failed", failure);
            }
            pendingCombatResolutions.RemoveAll(awaited.Contains);
            if (IsCalledOff)
                break;
        }
        return !IsCalledOff;
    }

    protected override void OnDestroyed()
    {
        CompleteLeftoverKillGains();
        ReleaseDungeonRunResources();
        base.OnDestroyed();
    }

    private static Task FireAsync(TriggerPoint point) => Guard.RunAsync(() => DataMgr.FireOverFightAsync(point));
}
