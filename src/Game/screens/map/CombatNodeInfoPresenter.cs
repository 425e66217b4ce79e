/*
 * Shows the given entries in the glossary, a finger's gap from the anchor, and closes it when the
 * hold ends.
 */
namespace Game;

/// <summary>The popup beside a held node.</summary>
public static class CombatNodeInfoPresenter
{
    private const float FingerGap = 70;

    public static void Show(IReadOnlyList<GlossaryEntry> entries, GlossaryAnchor anchor) =>
        KeywordGlossaryController.Show(entries, panel => panel.PlaceAboveOrBeside(anchor, FingerGap));

    public static void Hide() => KeywordGlossaryController.Close();
}
