/*
 * Opens the glossary popup in place of the one before it. Show closes what is there and starts
 * OpenAsync without awaiting it; a generation count, raised by each Close, tells an opening that
 * finishes late that it is stale.
 */
namespace Game;

public enum GlossaryPlacement
{
    Right = 0,
    Left = 1,
    Above = 2,
}

/// <summary>Shows the one glossary popup.</summary>
public static class KeywordGlossaryController
{
    private static readonly GameLocal<KeywordGlossaryPanel?> _current = new(() => null);

    /// <summary>Tells an opening that was slow that it has been overtaken.</summary>
    private static readonly GameLocal<int> _generation = new(() => 0);

    public static void Show(IReadOnlyList<GlossaryEntry>? entries, GlossaryAnchor anchor, GlossaryPlacement placement) =>
        Show(entries, panel => panel.PlaceBeside(anchor, placement));

    /// <param name="place">Places the filled popup and answers with the side on which it stands.</param>
    public static void Show(IReadOnlyList<GlossaryEntry>? entries, Func<KeywordGlossaryPanel, PopupPlacementDirection> place)
    {
        // Runs before the entries are checked, so a call with null or no entries just closes the
        // popup.
        Close();
        if (entries is { Count: > 0 } && GlobalUIManager.Instance.HasScreen)
            OpenAsync(entries, place).Forget();
    }

    public static void Close()
    {
        // Raised even when no popup is up, since one may still be opening: an opening that noted 5
        // finds 6 after its await and destroys its dialog.
        _generation.Value++;
        if (_current.Value != null)
            _current.Value.Close();
        _current.Value = null;
    }

    private static async Task OpenAsync(IReadOnlyList<GlossaryEntry> entries, Func<KeywordGlossaryPanel, PopupPlacementDirection> place)
    {
        int generation = _generation.Value;
        if (await GlobalUIManager.Instance.OpenDialogWithHighestCanvas(KeywordGlossaryPanel.Address) is not { } dialog)
            return;
        if (generation != _generation.Value || dialog.Get<KeywordGlossaryPanel>() is not { } panel)
        {
            dialog.Destroy();
            return;
        }
        _current.Value = panel;
        panel.Bind(entries);
        // The argument is evaluated first, so the panel is bound, then placed, and only then
        // revealed from the side that was chosen.
        panel.Reveal(place(panel));
    }
}
