namespace Game;

/// <summary>The town's houses from inside.</summary>
public static partial class Theme
{
    /// <summary>How far a list's window reaches beyond its rows, so that their glows and badges are not cut off.</summary>
    public const int ListMargin = 20;

    /// <summary>Of a picture behind the title that leaves the sheet its full room.</summary>
    public const float LowBand = 170;

    /// <summary>
    /// A sheet whose title stands before a picture of the house, and which opens in two stages. Its close button is silent.
    /// Answers with the layer for the content, which is as large as the page.
    /// </summary>
    public static SceneObject HouseSheet(this SceneObject page, string title, string band, Action close, float bandHeight = 250)
    {
        page.BlurredVeil(0.82f);
        SceneObject sheet = page.Layer("Sheet");
        sheet.Plate("Glass", (24, 60, 1152, SheetHeight), "ui/sheet");
        sheet.Picture("Band", (27, 63, 1146, bandHeight), band);
        Lettering lettering = Lettering.Title.At(MathF.Min(122, bandHeight * 0.62f)).In("#FFF6E2").Glowing(Palette.Ink950);
        sheet.Label("Title", (200, 63, 800, bandHeight), lettering.With(style => style with { Foot = "#FFC98A" }), title);
        sheet.RoundButton("Close", Zone.Around(1094, 142, 104, 104), "cancel", close).Sounding("");
        SceneObject content = page.Layer("Content");
        page.Add<PanelOpenInRevealAnimator>(reveal =>
        {
            reveal.stage1FadeGroups = [sheet.Add<CanvasGroup>()];
            reveal.stage2FadeGroups = [content.Add<CanvasGroup>()];
            reveal.stage2SlideContents = [content.Rect!];
            reveal.slideDistance = 120;
        });
        return content;
    }

    /// <summary>A <see cref="Sheet"/> with a house's picture behind its title, for the things on the town's counter.</summary>
    public static SceneObject CounterSheet(this SceneObject page, string title, string band, Action close)
    {
        SceneObject content = page.HouseSheet(title, band, close, LowBand);
        page.GetInChildren<Button>(includeInactive: true)!.Sounding("UI_Cancel");
        return content.Box("Inner", (60, 250, 1080, 2260));
    }

    /// <summary>A scrolling column of rows, each as high as its <see cref="LayoutElement"/> says.</summary>
    public static ScrollView RowList(this SceneObject parent, string name, Zone zone, float gap)
    {
        Zone window = (zone.X - ListMargin, zone.Y - ListMargin, zone.Width + 2 * ListMargin, zone.Height + 2 * ListMargin);
        ScrollView list = ScrollView.Build(parent.Box(name, window), softness: ListMargin);
        list.Content.Object.Stacked(gap, ListMargin);
        return list;
    }

    /// <summary>For a list that shows something else now; it stops gliding too.</summary>
    public static void Rewind(this ScrollView list)
    {
        list.StopMovement();
        list.VerticalPosition = 1;
    }

    /// <summary>Lays the children one below the other, as wide as the box and as high as each prefers.</summary>
    public static VerticalLayout Stacked(this SceneObject box, float spacing, Padding padding = default) =>
        box.Add<VerticalLayout>(column =>
        {
            column.Spacing = spacing;
            column.Padding = padding;
            column.ControlsWidth = column.ControlsHeight = column.ExpandsWidth = true;
        });

    /// <summary>A cobweb over a line of text, for a list with nothing in it; 260 high.</summary>
    public static SceneObject EmptyHint(this SceneObject parent, Zone zone, string text)
    {
        SceneObject hint = parent.Box("Empty", zone);
        hint.Picture("Cobweb", Zone.Around(zone.Width / 2, 80, 160, 160), "glyph/cobweb").Color = Palette.Body.WithAlpha(0.2f);
        hint.Label("Hint", (0, 190, zone.Width, 50), Lettering.Note.Centered, text);
        return hint;
    }
}
