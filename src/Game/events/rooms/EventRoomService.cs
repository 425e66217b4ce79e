using static Game.EventRoomRuntimeData;

namespace Game;

/// <summary>
/// Plays the event of an event room. All progress stands in the room's <see cref="EventRoomRuntimeData"/> and is saved after
/// every operation, so that a restart goes on where the player was, and pays and grants nothing twice.
/// </summary>
public sealed partial class EventRoomService
{
    private static readonly GameLocal<EventRoomService> instance = new(() => new EventRoomService());

    /// <summary>By result key: what the operations since the last start of the game have said of themselves.</summary>
    private readonly Dictionary<int, List<string>> _opResultLines = [];
    private readonly Dictionary<int, int> _randomBranchTaken = [];
    private readonly List<string> _resultLines = [];

    // Operations before these ran before the last start of the game.
    private int _sessionStartOpIndex;
    private int _sessionStartSubOpIndex;

    // Records and not flags: work that a torn-down scene has left hanging must not hold up the restored room.
    private EventRoomRuntimeData? _opening;
    private EventRoomRuntimeData? _executing;

    public static EventRoomService Instance => instance.Value;

    public RunningEventPanelCtrl? ActivePanel { get; set; }

    /// <summary>False while an option runs: it may open choices of its own.</summary>
    public bool IsAskingPlayer => ActivePanel != null && CurrentRecord is not { phase: PhaseExecuting };

    public IReadOnlyList<string> LastResultLines => _resultLines;

    public static bool IsRunTerminating => GameManager.InstanceOrNull is { IsRunTerminating: true };

    public static EventRoomRuntimeData? CurrentRecord => GamePlayInfo.CurrentOrNull?.CurrentGameData.CurrentRoomData.EventRuntime;

    private static GamePlayInfo Run => GamePlayInfo.Current;
    private static GameSaveData Save => Run.GameSaveData;
    private static GameManager Flow => GameManager.Instance;
    private static PlayerStatusController Player => PlayerStatusController.Instance;

    public static EnemyLocation GetCurrentZone() => Run.CurrentGameData.CurrentLocation;

    public static EventDefinition? GetCurrentEventDefinition() => EventConfigLoader.GetEvent(CurrentRecord?.eventId);

    public static bool IsEventContextCurrent(EventRoomRuntimeData? record) => record is not null && record == CurrentRecord;

    public void ResetRuntimeState()
    {
        ActivePanel = null;
        _opening = null;
        _executing = null;
        BeginSession(0, 0);
    }

    public void CloseActivePanel()
    {
        if (ActivePanel != null)
            ActivePanel.ClosePanel();
    }

    public bool CloseActivePanelWhenRunTerminates()
    {
        if (IsRunTerminating)
            CloseActivePanel();
        return IsRunTerminating;
    }

    /// <summary>Rolls the room's event or takes up the saved one. An event that can't be played is passed over.</summary>
    public async Task OpenOrResumeEventAsync(CurrentRoomData? room)
    {
        if (room is not { RoomType: RoomType.EVENT } || IsRunTerminating || ActivePanel != null
            || IsEventContextCurrent(_opening) || IsEventContextCurrent(_executing))
            return;

        if (room.EventRuntime is not ({ phase: PhaseResolved } or { eventId.Length: > 0 }))
            RollEvent(room);
        EventRoomRuntimeData record = room.EventRuntime!;
        if (record.phase == PhaseResolved)
            await ResumeResultAsync(record);
        else if (EventConfigLoader.GetEvent(record.eventId) is not { } definition)
            await SkipEventAsync(record, "not found in config");
        else if (record.phase == PhaseChoosing)
            await OfferOptionsAsync(record, definition);
        else
            await ResumeOpsAsync(room, record);
    }

    /// <summary>Commits the option and runs it to its result. One that can't be taken changes nothing.</summary>
    public async Task ExecuteOptionAsync(int optionIndex)
    {
        if (!CanExecuteOption(optionIndex, showFailureToast: true))
            return;
        CurrentRoomData room = GameInfoManager.Instance.getCurrentRoomInfo();
        EventRoomRuntimeData record = room.EventRuntime!;
        record.phase = PhaseExecuting;
        record.chosenOptionIndex = optionIndex;
        record.nextOpIndex = 0;
        record.unsettledResultKeys = null;
        record.ForgetOpenOperation();
        Save.SaveRunCheckpoint(RunCheckpointReason.EventChoiceCommitted);
        await RunOpsAsync(room);
    }

    public static void MarkResultShown()
    {
        if (CurrentRecord is not { phase: PhaseResolved, resultShown: false } record)
            return;
        record.resultShown = true;
        Save.SaveRunCheckpoint(RunCheckpointReason.EventResolved);
    }

    /// <summary>The way out of an event whose screen has failed: tells the player, and goes on to the room cards.</summary>
    public static Task AbandonEventAsync()
    {
        UiPresentTool.showSystemToast("这段遭遇无法继续，已为你跳过").Forget();
        if (CurrentRecord is { } record && !IsContextGone(record))
            Resolve(record);
        return ProceedAsync();
    }

    internal static EventOptionDefinition? GetChosenOption(EventRoomRuntimeData record) =>
        EventConfigLoader.GetEvent(record.eventId)?.options.ElementAtOrDefault(record.chosenOptionIndex);

    private static bool IsContextGone(EventRoomRuntimeData record) =>
        GameManager.InstanceOrNull == null || IsRunTerminating || !IsEventContextCurrent(record);

    private static Task ProceedAsync() => RewardManager.Instance.ProceedToRoomChoicesAfterEventAsync();

    private static void Resolve(EventRoomRuntimeData record)
    {
        record.phase = PhaseResolved;
        Save.SaveRunCheckpoint(RunCheckpointReason.EventResolved);
    }

    private static void RollEvent(CurrentRoomData room)
    {
        EnemyLocation zone = GetCurrentZone();
        if (EventConfigLoader.RollEventIdForZone(zone, Save.SeenEventIds) is not { } id)
        {
            Log.Warning("[EventRoomService] No event available for current zone; skipping event room.");
            room.EventRuntime = new EventRoomRuntimeData { phase = PhaseResolved };
            return;
        }
        room.EventRuntime = new EventRoomRuntimeData { eventId = id };
        Save.SeenEventIds.Add(EventConfigLoader.SeenKey(zone, id));
        Save.SaveRunCheckpoint(RunCheckpointReason.EventOpened);
    }

    private static Task SkipEventAsync(EventRoomRuntimeData record, string reason)
    {
        Log.Warning($"[EventRoomService] Event '{record.eventId}' {reason}; skipping event room.");
        Resolve(record);
        return ProceedAsync();
    }

    /// <summary>The member of this name, in any case.</summary>
    private static T? Named<T>(string? name) where T : struct, Enum =>
        Enum.TryParse(name, ignoreCase: true, out T member) && Enum.IsDefined(member) ? member : null;

    private async Task OfferOptionsAsync(EventRoomRuntimeData record, EventDefinition definition)
    {
        if (EnsureOptionPreviewItems(record, definition) | EnsureStandIns(record, definition))
            Save.SaveRunCheckpoint(RunCheckpointReason.EventOpened);
        if (!HasAnyPlayableOption(definition))
            await SkipEventAsync(record, "has no playable option (locked/afford/capacity)");
        else if (await OpenPanelAsync(record) && ActivePanel == null && GlobalUIManager.Instance.HasScreen)
            await AbandonEventAsync();
    }

    private async Task ResumeOpsAsync(CurrentRoomData room, EventRoomRuntimeData record)
    {
        // Not awaited: the restore of the run must not last for as long as the player thinks about a choice.
        if (await OpenPanelAsync(record))
            RunOpsAsync(room).Forget();
    }

    private async Task ResumeResultAsync(EventRoomRuntimeData record)
    {
        if (record.resultShown || GetChosenOption(record) is not { } option)
        {
            await ProceedAsync();
        }
        else if (await OpenPanelAsync(record))
        {
            BeginSession(int.MaxValue, int.MaxValue);
            await ShowResultAsync(record, option);
        }
    }

    /// <returns>Whether the event goes on, with its panel or without.</returns>
    private async Task<bool> OpenPanelAsync(EventRoomRuntimeData record)
    {
        _opening = record;
        if (GlobalUIManager.Instance.HasScreen)
            await Guard.RunAsync(() => GlobalUIManager.Instance.OpenPanelWithCameraCanvas(ForestMainUIPanels.runningEventPanel));
        _opening = null;
        return !CloseActivePanelWhenRunTerminates() && !IsContextGone(record);
    }

    private void BeginSession(int opIndex, int subOpIndex)
    {
        _opResultLines.Clear();
        _randomBranchTaken.Clear();
        _resultLines.Clear();
        _sessionStartOpIndex = opIndex;
        _sessionStartSubOpIndex = subOpIndex;
    }

    private async Task ShowResultAsync(EventRoomRuntimeData record, EventOptionDefinition option)
    {
        BuildResultLines(record, option.ops);
        if (ActivePanel != null)
            ActivePanel.ShowResultOverlay(option, _resultLines);
        else
            await ProceedAsync();
    }

    private void HidePanelContent()
    {
        if (ActivePanel != null)
            ActivePanel.SetContentHidden(true);
    }
}
