/*
 * Opens, moves and closes the information popup, and floats short texts over scene objects. Both
 * forms of showInformationDialog go through OpenInformation, which closes the former popup, waits
 * for the dialog to load and lets ShowInfoPanelCtrl fill it. Two shared values guard this:
 * _currentInfoPanel holds the popup that stands, and _infoPanelGeneration tells a finished load
 * whether it is still wanted. Floating texts use neither, so several may hang at once.
 */
namespace UiTool;

/// <summary>What appears beside a thing: the information popup, of which there is one at most, and floating texts.</summary>
public static partial class UiPresentTool
{
    public static RectNode? CurrentInfoPanelRect => _currentInfoPanel.Value != null ? _currentInfoPanel.Value.panelRect : null;

    public static void showInformationDialog(ObjectInfoData? infoData, InformationDialogOptions options = default)
    {
        // A null record leaves an open popup standing, since the closing happens inside
        // OpenInformation.
        if (infoData is null)
            LogMissingInfo(nameof(showInformationDialog));
        else
            OpenInformation(popup => popup.SetInfo(infoData, options)).Forget();
    }

    /// <param name="toolTipSlotPrefab">The card of one record; plain ink glass when absent.</param>
    public static void showInformationDialog(
        IReadOnlyList<ObjectInfoData>? infoDatas, Template? toolTipSlotPrefab = null, InformationDialogOptions options = default)
    {
        // An empty list is refused like a null one, because SetInfo places the column by its first
        // record.
        if (infoDatas is not { Count: > 0 })
            LogMissingInfo(nameof(showInformationDialog));
        else
            OpenInformation(popup => popup.SetInfo(infoDatas, toolTipSlotPrefab, options)).Forget();
    }

    /// <summary>The keywords of the description explain themselves beside the popup, towards the middle of the screen.</summary>
    public static void showInformationDialogWithGlossary(ObjectInfoData? infoData, int oid, InformationDialogOptions options = default)
    {
        if (infoData is null)
        {
            LogMissingInfo(nameof(showInformationDialogWithGlossary));
            return;
        }

        // Must come before the glossary: it runs closeInformationDialog before its first wait, and
        // that would close a glossary already shown.
        showInformationDialog(infoData, options);
        // The popup may still be loading, so its rect is passed as a function to be asked later.
        // On a screen 1920 wide, a thing at X 960 puts the glossary on the left, one at 959 on the
        // right.
        KeywordGlossaryController.Show(
            KeywordGlossaryRegistry.ResolveFromDescription(infoData.ObjectDescription, oid),
            GlossaryAnchor.FromRectResolver(
                static () => CurrentInfoPanelRect, infoData.ScreenPosition, new Vector2(0, infoData.SourceObjectHeight)),
            infoData.ScreenPosition.X >= App.Current.Screen.Width / 2f ? GlossaryPlacement.Left : GlossaryPlacement.Right);
    }

    public static void closeInformationDialog()
    {
        _infoPanelGeneration.Value++;
        if (_currentInfoPanel.Value != null)
            _currentInfoPanel.Value.Close();

        _currentInfoPanel.Value = null;
        KeywordGlossaryController.Close();
    }

    public static void UpdateInformationDialogPosition(Vector2 screenPosition, float sourceHeight)
    {
        // While the popup is loading this move is dropped; the popup then opens at the position in
        // its record.
        if (_currentInfoPanel.Value != null)
            _currentInfoPanel.Value.UpdateSourcePosition(screenPosition, sourceHeight);
    }

    /// <param name="offset">From the target, in pixels of the canvas; 50 upwards when absent.</param>
    public static void showFloatingPopup(
        SceneObject? target, string message, Vector2? offset = null, float duration = 1,
        FloatingPopupStyle? style = null, bool topMost = false)
    {
        // The position is read at the call, before any wait, so the text does not follow a target
        // that moves while the dialog loads.
        if (target != null)
            Float(target.ToScreen()).Forget();

        async Task Float(Vector2 source)
        {
            try
            {
                if (await OpenDialog(FloatingPopupCtrl.Address, topMost) is { } dialog)
                    Fill<FloatingPopupCtrl>(dialog, popup => popup.ShowAt(source, offset ?? new Vector2(0, 50), message, duration, style));
            }
            catch (Exception failure)
            {
                Log.Error($"[UiPresentTool] showFloatingPopup failed: {failure.Message}");
            }
        }
    }

    private static void LogMissingInfo(string caller) => Log.Error($"[UiPresentTool] {caller}: ObjectInfoData is null!");

    private static async Task OpenInformation(Action<ShowInfoPanelCtrl> fill)
    {
        closeInformationDialog();
        // Read after the close above has raised it. If A waits with 1 and B is then asked for, the
        // value becomes 2: A's dialog is destroyed on arrival and B's is kept.
        int generation = _infoPanelGeneration.Value;
        try
        {
            if (!Panels.HasScreen || await Panels.OpenDialogWithOverlayCanvas(ShowInfoPanelCtrl.Address) is not { } dialog)
                return;

            // Fill destroys the dialog and throws when it fails, so _currentInfoPanel then stays
            // null.
            if (generation == _infoPanelGeneration.Value)
                _currentInfoPanel.Value = Fill(dialog, fill);
            else
                dialog.Destroy();
        }
        catch (Exception failure)
        {
            Log.Error($"[UiPresentTool] Failed to show info dialog: {failure.Message}");
        }
    }
}
