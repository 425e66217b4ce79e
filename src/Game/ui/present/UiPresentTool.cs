/*
 * Opens panels for gains, errors, storylets and told lines, and holds the helpers and state that
 * the information popup and floating texts also use. Panels go through OpenOnTop, which answers
 * null without a screen; callers test the answer for the type they expect, so a missing panel and
 * a wrong one both end quietly. The ShowRepeat methods meet in ShowLines, which waits for the
 * panel to play and then calls onComplete. Dialogs go through OpenDialog and Fill instead.
 */
namespace UiTool;

/// <summary>
/// The one way from the rules to passing messages, popups and notices. Where the game has no screen nothing is shown,
/// and every wait still ends.
/// </summary>
public static partial class UiPresentTool
{
    /// <summary>What an achievement's toast takes to come and go.</summary>
    public const float TOAST_ANIMATION_DURATION = 0.6f;

    private const float SlotSpacing = 86;

    private static readonly GameLocal<ShowingQueue> _achievementQueue = new(() => new ShowingQueue("[UiPresentTool] 显示成就 Toast 失败: "));
    private static readonly GameLocal<ShowingQueue> _oneLineQueue = new(() => new ShowingQueue("[UiPresentTool] Failed to show banner: "));
    /// <summary>
    /// Null also while a popup is loading: OpenInformation stores it after it has been filled.
    /// </summary>
    private static readonly GameLocal<ShowInfoPanelCtrl?> _currentInfoPanel = new(() => null);

    /// <summary>Raised by each close of the information popup, so that one that is still loading knows it has come too late.</summary>
    private static readonly GameLocal<int> _infoPanelGeneration = new(() => 0);

    private static GlobalUIManager Panels => GlobalUIManager.Instance;

    public static async Task showObtain(IReadOnlyList<ItemSO>? items, ObtainType obtainType)
    {
        // A null list opens nothing, but an empty one still opens the panel. The wait ends once
        // the panel is filled, not when the player closes it.
        if (items is not null && await OpenOnTop(UniversalUIPanels.purchaseResultPanel) is PurchaseResultPanelCtrl panel)
            panel.SetPanel(items, obtainType);
    }

    /// <summary>Silent when either text is blank.</summary>
    public static void showError(string? errMessage, string? errCode)
    {
        if (!string.IsNullOrWhiteSpace(errMessage) && !string.IsNullOrWhiteSpace(errCode))
            Show(errMessage, errCode).Forget();

        static async Task Show(string message, string code)
        {
            if (await OpenOnTop(UniversalUIPanels.errorPanel) is ErrorPanelCtrl panel)
                panel.SetPanel(message, code);
        }
    }

    /// <returns>False when the panel was taken away before its last line.</returns>
    public static async Task<bool> ShowNarrativeDetailAsync(StoryletDef? chosen)
    {
        // Having nothing to play counts as played through: no storylet, no dialogue or no screen
        // answers true, so a caller can go on.
        if (chosen?.dialogue is not { } dialogue || !Panels.HasScreen)
            return true;
        BasePanel? opened = await Panels.OpenPanelWithNarrativeCanvas(UniversalUIPanels.narrativeDetailPanel);
        // A panel that did not open, or is of another type, also gives true; false can come from
        // PlayAndWait alone.
        return opened is not NarrativeDetailPanel panel || await panel.PlayAndWait(dialogue);
    }

    public static async Task ShowRepeatInfoAsync(RepeatInfoData? data)
    {
        // The task ends at once here, so ShowLines still reaches its onComplete.
        if (data is null || DataMgr.HasToldEverything)
            return;
        if (await OpenOnTop(UniversalUIPanels.repeatInfoPanel) is RepeatInfoPanelCtrl panel)
            await panel.PlayAndWait(data);
    }

    public static Task ShowRepeatSimpleInfo(Action? onComplete, params string[] texts) =>
        ShowLines(RepeatInfoDisplayMode.Narration, "", texts, onComplete);

    public static Task ShowRepeatSimpleDialog(string actorName, Action? onComplete, params string[] texts) =>
        ShowLines(RepeatInfoDisplayMode.Dialogue, actorName, texts, onComplete);

    /// <summary>
    /// The actor's name is passed on in both modes, unlike the narration form above, which sends an
    /// empty one.
    /// </summary>
    public static Task ShowRepeatSimpleInfo(string text, string actor, bool isNarration, Action? onComplete = null) =>
        ShowLines(isNarration ? RepeatInfoDisplayMode.Narration : RepeatInfoDisplayMode.Dialogue, actor, [text], onComplete);

    public static Task showEnemySpeech(string line, SceneObject speaker, float second, float awaitSecond) =>
        EnemySpeechBubbleService.ShowBubble(speaker, line, second, awaitSecond);

    public static Task showDungeonProgressRecorder(int roomIndex, int location)
    {
        string? locationName = RoomConfigLoader.GetEnemyLocationConfig((EnemyLocation)location)?.locationName;
        return Panels.HasScreen
            ? DungeonProgressRecorderCtrl.ShowOrRefreshAsync("进度已记录", FormatDungeonProgressText(roomIndex, location, locationName))
            : Task.CompletedTask;
    }

    public static string FormatDungeonProgressText(int roomIndex, int location, string? configuredLocationName)
    {
        // A blank name falls back to the enum's own name, or to the bare number when no member has
        // that value. With the name " North ", room 3 in its zone and 10 rooms per zone, the
        // result is "North 3/10".
        string label = string.IsNullOrWhiteSpace(configuredLocationName) ? $"{(EnemyLocation)location}" : configuredLocationName.Trim();
        return $"{label} {RoomConfigLoader.GetRoomInZone(roomIndex)}/{RoomConfigLoader.RoomsPerZone}";
    }

    private static async Task<BasePanel?> OpenOnTop(string name) => Panels.HasScreen ? await Panels.OpenPanelWithHighestCanvas(name) : null;

    private static async Task<SceneObject?> OpenDialog(string name, bool topMost)
    {
        // Callers must expect null: OpenDialog gives it without a screen, and they then skip Fill.
        if (!Panels.HasScreen)
            return null;

        return await (topMost ? Panels.OpenDialogWithHighestCanvas(name) : Panels.OpenDialogWithLowestCanvas(name));
    }

    /// <summary>Lets its component fill a dialog. A dialog that cannot be filled is taken away again.</summary>
    private static T Fill<T>(SceneObject dialog, Action<T> fill) where T : Component
    {
        // The dialog is already on screen when this starts, so a failure must remove it or an
        // empty one would stay. The exception goes on to the caller, which logs it.
        try
        {
            T? view = dialog.Get<T>();
            if (view == null)
                throw new InvalidOperationException($"{typeof(T).Name} component not found on {dialog.Name}!");

            fill(view);
            return view;
        }
        catch
        {
            dialog.Destroy();
            throw;
        }
    }

    private static async Task ShowLines(RepeatInfoDisplayMode mode, string actorName, string[] texts, Action? onComplete)
    {
        await ShowRepeatInfoAsync(new RepeatInfoData
        {
            lines = [.. texts.Select(text => new RepeatInfoLine { mode = mode, actorName = actorName, content = text })],
        });
        // Runs after the lines have been played, and also when ShowRepeatInfoAsync showed nothing,
        // so game flow that hangs on it continues. An exception from the panel skips it.
        onComplete?.Invoke();
    }
}
