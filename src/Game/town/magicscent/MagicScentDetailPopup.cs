/*
 * Keeps one hidden sheet per page and refills it from scratch for each scent shown. Show writes
 * the head, adds a row per level, fits the height, places the sheet beside the source card and
 * then opens the keyword glossary next to it. Hide closes both together.
 */
namespace Game;

/// <summary>All levels of a scent with their heat, beside its card while that is held.</summary>
public sealed class MagicScentDetailPopup : Component
{
    private const float Width = 860;
    private const float HeadHeight = 170;
    private const float RowHeight = 100;
    private const float FootHeight = 24;

    private static readonly Color ChosenRow = new(1, 0.8f, 0.2f);

    public static MagicScentDetailPopup AddTo(SceneObject page)
    {
        SceneObject body = page.Trim("Detail", (0, 0, Width, HeadHeight), "ui/sheet").Object;
        body.Active = false;
        return body.Add<MagicScentDetailPopup>();
    }

    public void Show(MagicScentData scent, RectNode source)
    {
        AudioManager.PlaySfx("UI_Popup");
        Object.Clear();
        Object.Trim("Rim", Zone.Whole, "ui/card/#E7B252");
        Object.Picture("Icon", (36, 30, 110, 110), scent.iconPath);
        Object.Label("Title", (170, 28, 650, 62), Lettering.Heading.At(48), scent.name);
        string level = scent.isSelected ? $"当前等级: {MagicScentPieceUI.NumeralOf(scent.selectedLevel)}" : "未选择";
        Object.Label("Level", (170, 94, 650, 46), Lettering.Note, level);
        Object.Rule(36, HeadHeight - 12, Width - 72);
        for (int index = 0; index < scent.levelDescriptions.Count; index++)
            AddRow(scent, index);
        // The sheet grows with the number of levels: three give 170 + 300 + 24 = 494.
        Object.Rect!.Height = HeadHeight + RowHeight * scent.levelDescriptions.Count + FootHeight;
        Object.Active = true;

        // Placing works from the sheet's rect, so the final height must be set first. The result
        // is ignored: the sheet stays shown whether or not a fitting place was found.
        PopupPositionUtility.TryPlace(
            Object.Rect, source, PopupPlacementOptions.Default with { expandMode = PopupExpandMode.AbovePreferredThenSide }, out _);
        // The glossary is anchored to the sheet's rect, so it comes after the placing.
        KeywordGlossaryController.Show(
            KeywordGlossaryRegistry.ResolveFromDescription(string.Join(' ', scent.levelDescriptions), (int)scent.oid),
            GlossaryAnchor.FromRect(Object.Rect), GlossaryPlacement.Right);
    }

    public void Hide()
    {
        KeywordGlossaryController.Close();
        Object.Active = false;
    }

    private void AddRow(MagicScentData scent, int index)
    {
        // Levels count from 1 and rows from 0: at level 2 the row with index 1 is coloured. At
        // level 0 no row is.
        Lettering lettering = Lettering.Card.In(index + 1 == scent.selectedLevel ? ChosenRow : Color.White);
        SceneObject row = Object.Box($"Level{index + 1}", (36, HeadHeight + RowHeight * index, Width - 72, RowHeight));
        row.Label("LevelText", (0, 0, 140, RowHeight), lettering, $"等级 {MagicScentPieceUI.NumeralOf(index + 1)}");
        row.Label("EffectText", (150, 0, 510, RowHeight), lettering.Shrinking, scent.levelDescriptions[index]);
        row.Picture("Flame", (672, 28, 44, 44), MagicScentPieceUI.HeatIcon);
        // A level that has no heat value falls back to the default instead of throwing.
        row.Label("HeatText", (720, 0, 80, RowHeight), lettering.OnOneLine, $"+{scent.heatValues.ElementAtOrDefault(index)}");
    }
}
