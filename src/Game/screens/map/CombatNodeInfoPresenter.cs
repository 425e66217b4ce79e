namespace Game;

/// <summary>The popup beside a held node. Only the latest request keeps its panel.</summary>
public static class CombatNodeInfoPresenter
{
    private const float FingerGap = 70;

    private static readonly GameLocal<KeywordGlossaryPanel?> panel = new(() => null);
    private static readonly GameLocal<int> generation = new(() => 0);

    public static async Task Show(IReadOnlyList<GlossaryEntry> entries, GlossaryAnchor anchor)
    {
        Hide();
        int request = generation.Value;
        if (await GlobalUIManager.Instance.OpenDialogWithHighestCanvas(KeywordGlossaryPanel.Address) is not { } dialog)
            return;
        if (request != generation.Value || dialog.Get<KeywordGlossaryPanel>() is not { } opened)
        {
            dialog.Destroy();
            return;
        }
        panel.Value = opened;
        opened.Bind(entries);
        opened.Reveal(opened.PlaceAboveOrBeside(anchor, FingerGap));
    }

    public static void Hide()
    {
        generation.Value++;
        if (panel.Value != null)
            panel.Value.Close();
        panel.Value = null;
    }
}
