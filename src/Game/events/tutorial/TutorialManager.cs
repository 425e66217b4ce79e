namespace KelmoroScript.Tutorial;

/// <summary>
/// Walks a new player through the opening battle, the first reward and a forced second battle. It outlasts scenes.
/// Without one, no lock is held.
/// </summary>
public sealed partial class TutorialManager : GameManagerBase<TutorialManager>
{
    public const int DefaultOpeningBattleEnemyOid = 810001;

    private static readonly GameLocal<bool> forcedSecondBattle = new(() => false);
    private static readonly GameLocal<bool> pendingEscapeMessage = new(() => false);

    public int openingBattleEnemyOid = DefaultOpeningBattleEnemyOid;
    public bool keepAliveAcrossScenes = true;

    /// <summary>Holds the phases that are running.</summary>
    private readonly Dictionary<TutorialPhase, TutorialRuntimePhaseState> runtimePhases = [];
    private TutorialState state = new();
    private BattleLessons lessons = new();
    private bool hasSpawnedOpeningBattleEnemy;
    private bool hasOpeningBattleEnded;

    /// <summary>The opening battle ended unfinished. Until it is offered again, the player fights without its locks.</summary>
    private bool isCalledOff;
    private int rewardTaps;

    public static bool ForcedSecondBattleActive { get => forcedSecondBattle.Value; set => forcedSecondBattle.Value = value; }

    public static bool PendingTutorialEscapeMessage { get => pendingEscapeMessage.Value; set => pendingEscapeMessage.Value = value; }

    public static bool IsFirstTimeDungeonEntry => GamePlayInfo.CurrentOrNull is { IsFirstTimeEnterDungeon: true };

    public bool HasPersistentTutorialState => state.Phases.Count > 0;

    public bool ShouldManageTutorialLocks => IsFirstTimeDungeonEntry || HasPersistentTutorialState;

    public bool IsOpeningBattleStageActive => ShouldManageTutorialLocks && !IsCompleted(TutorialPhase.OpeningBattle);

    public bool IsOpeningBattleRunning { get; private set; }

    public bool IsTutorialBattleActive => IsOpeningBattleRunning && !IsCompleted(TutorialPhase.OpeningBattle) || ForcedSecondBattleActive;

    /// <summary>The player has been asked to open the bottle and has not yet.</summary>
    public bool IsMarkBottlePanelLessonArmed { get; private set; }

    public static TutorialManager GetOrCreate() =>
        InstanceOrNull is { } known ? known : new SceneObject(nameof(TutorialManager)).Add<TutorialManager>();

    public static bool IsOpeningTutorialInProgress() =>
        InstanceOrNull is { IsTutorialBattleActive: true } or { IsOpeningBattleStageActive: true };

    public static bool IsStoryletSeen(string id) => NarrativeDataBlackboard.Instance.HasSeen(id);

    protected override void OnCreated()
    {
        base.OnCreated();
        if (IsDestroyed)
            return;
        if (keepAliveAcrossScenes)
            Object.KeepAcrossScenes();
        if (openingBattleEnemyOid < 1)
        {
            openingBattleEnemyOid = DefaultOpeningBattleEnemyOid;
            Log.Warning($"[TutorialManager] openingBattleEnemyOid invalid, fallback to {openingBattleEnemyOid}.");
        }
        state = TutorialState.Load();
        RefreshTutorialState();
    }

    protected override void OnEnabled() => App.Current.Scenes.SceneLoaded += OnSceneLoaded;

    protected override void OnDisabled() => App.Current.Scenes.SceneLoaded -= OnSceneLoaded;

    private static void ForgetStorylets(string[] ids)
    {
        foreach (string id in ids)
            NarrativeDataBlackboard.RemoveNarrativeSeen(id);
    }

    private void OnSceneLoaded(Scene scene)
    {
        // A forced battle that was left through the menu is set up anew when its run is resumed.
        if (BattleController.InstanceOrNull == null)
            ForcedSecondBattleActive = false;
        RefreshTutorialState();
    }

    /// <summary>What has been taught, and what is being drilled, in the battle that is being fought.</summary>
    private sealed class BattleLessons
    {
        public EndTurnDrill Drill;
        public int InterceptSlot = -1;
        public int Revivals;
        public int ForcedTurns;
        public bool HasDrilledIntercept;
        public bool IsMarkBottleArmed;
        public bool HasShownDrag;
        public bool HasShownEnergyCost;
    }
}
