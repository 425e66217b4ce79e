/*
 * Checks the geometry of popups, information cards, dialog rows and screen bars against numbers
 * worked out by hand. Most tests put boxes on the page of a fresh game, call a placing or
 * rendering utility and compare the rectangles that come out. Box takes its y downwards from the
 * top, while anchored positions count y as negative below the top; the screen points handed to
 * TryPlace count upwards. The viewport calculation needs no game, as it works on its arguments
 * alone.
 */
using static Game.Tests.Fixtures.ScreenGame;

namespace Game.Tests.Ui;

public sealed class PlacementTests
{
    /// <summary>
    /// The source is 100 wide and high, the gap 20 and the margin to the screen edge 24. Above: 200
    /// + 50 + 20 + 150 = 420. Right: 600 + 50 + 20 + 200 = 870, with y lifted from 100 to 24 + 150
    /// = 174. A popup 1300 wide fits nowhere and is centred at 600. The 1600 high one fits on
    /// neither side; pushed to 24 + 800 = 824 its top reaches 1624 and hides 74 of the source,
    /// which spans 1550 to 1650, whereas above it would hide all of it.
    /// </summary>
    [Theory]
    [InlineData(PopupExpandMode.AllDirections, 600, 200, 400, 300, PopupPlacementDirection.Above, 600, 420)]
    [InlineData(PopupExpandMode.AllDirections, 600, 2400, 400, 300, PopupPlacementDirection.Below, 600, 2180)]
    [InlineData(PopupExpandMode.HorizontalOnly, 600, 100, 400, 300, PopupPlacementDirection.Right, 870, 174)]
    [InlineData(PopupExpandMode.AbovePreferredThenSide, 100, 1000, 400, 300, PopupPlacementDirection.Above, 224, 1220)]
    [InlineData(PopupExpandMode.AbovePreferredThenSide, 1000, 2400, 400, 300, PopupPlacementDirection.Left, 730, 2400)]
    [InlineData(PopupExpandMode.AbovePreferredThenSide, 600, 2400, 900, 300, PopupPlacementDirection.Below, 600, 2180)]
    [InlineData(PopupExpandMode.VerticalOnly, 100, 1000, 1300, 300, PopupPlacementDirection.Above, 600, 1220)]
    [InlineData(PopupExpandMode.VerticalOnly, 600, 1600, 400, 1600, PopupPlacementDirection.Below, 600, 824)]
    public void A_popup_takes_the_first_side_that_fits_or_hides_least_of_its_source(
        PopupExpandMode mode, float x, float y, float width, float height, PopupPlacementDirection side, float endX, float endY)
    {
        using var game = new ScreenGame();
        RectNode popup = Page.Box("Popup", (0, 0, width, height)).Rect!;
        // The pivot is moved to a corner to show that the result speaks of the popup's centre,
        // whatever its pivot.
        popup.Pivot = Vector2.Zero;

        Assert.True(PopupPositionUtility.TryPlace(
            popup, new Vector2(x, y), new Vector2(100), new() { expandMode = mode }, out PopupPlacementResult result));

        Assert.Equal((side, new Vector2(endX, endY)), (result.direction, Vector2.Round(result.screenCenter)));
    }

    [Theory]
    [InlineData(1200, 2670)]
    [InlineData(1080, 1920)]
    [InlineData(1600, 900)]
    [InlineData(1080, 2880)]
    public void Canvases_world_and_popups_meet_in_any_window(int width, int height)
    {
        using var game = new ScreenGame();
        App.Current.Screen.Resize(width, height);
        game.Step(2);
        // A further scene is loaded on top before anything is measured, so it must not disturb the
        // page, the camera or the popup.
        game.Await(App.Current.Scenes.Load("On top", _ => { }, onTop: true).Completion);
        SceneObject source = Page.Box("Source", Zone.Around(100, 435, 100, 100));
        RectNode popup = Panels.CanvasCamera!.Box("Popup", (0, 0, 400, 300)).Rect!;
        var options = new PopupPlacementOptions { crossAxisAlignment = PopupCrossAxisAlignment.StartEdge };

        PopupPositionUtility.TryPlaceForced(popup, source.Rect, PopupPlacementDirection.Right, options, out _);

        // The page keeps its size in units whatever the window is, which is why the numbers below
        // hold for all four windows.
        Assert.Equal(GameScreen.Size, Vector2.Round(Page.Rect!.Size));
        // The same spot reached through the page and through the world camera has to land on one
        // screen point, give or take rounding.
        Assert.Equal(0, Vector2.Distance(source.ToScreen(), Camera.Main!.WorldToScreen(new Vector2(-5, 9))), tolerance: 0.1f);
        // To the right of the source: 100 + 50 + 20 + 200 = 370. The start edge lines up the tops:
        // the source begins at 435 - 50 = 385, so the popup's centre lies 385 + 150 = 535 below
        // the top.
        Assert.Equal(new Vector2(370, -535), Vector2.Round(popup.AnchoredPosition));
    }

    [Fact]
    public void A_popup_without_size_stays_where_it_is()
    {
        using var game = new ScreenGame();
        RectNode popup = Page.Box("Popup", (10, 10, 0, 0)).Rect!;

        Assert.False(PopupPositionUtility.TryPlace(
            popup, new Vector2(600), Vector2.Zero, PopupPlacementOptions.Default, out PopupPlacementResult result));
        // A refused popup keeps its position, and the result is left at its default.
        Assert.Equal((default, new Vector2(10, -10)), (result, popup.AnchoredPosition));
    }

    /// <summary>
    /// The picture's ratio is 9 / 19.5 = 0.46154. A 1920 high screen has 0.5625, so the width
    /// shrinks to 0.82051 and half of the rest, 0.08974, goes to either side. A 2520 high one has
    /// 0.42857, so the height shrinks to 0.92857; the rest lies wholly above when aligned to the
    /// bottom, or is halved to 0.03571. At 2340 the ratios agree and nothing is cut.
    /// </summary>
    [Theory]
    [InlineData(true, 1920, 0.08974f, 0, 0.82051f, 1)]
    [InlineData(true, 2520, 0, 0, 1, 0.92857f)]
    [InlineData(false, 2520, 0, 0.03571f, 1, 0.92857f)]
    [InlineData(true, 2340, 0, 0, 1, 1)]
    public void Bars_fill_what_the_picture_leaves(bool alignBottom, float screenHeight, float x, float y, float width, float height)
    {
        Rect viewport = UIScreenFixedHandler.ComputeViewportRect(alignBottom, 1080 / screenHeight, 9 / 19.5f);

        Assert.True(Vector2.Distance(viewport.Min, new Vector2(x, y))
            + Vector2.Distance(viewport.Size, new Vector2(width, height)) < 0.0001f, $"{viewport}");
    }

    [Fact]
    public void A_compact_card_has_its_fixed_measures_and_a_long_one_is_capped()
    {
        using var game = new ScreenGame();
        // Two thousand characters need far more height than allowed, so the limit decides the
        // height of the card.
        var record = new ObjectInfoData("名字", Sprite.White, new string('永', 2000), new Vector2(600), 0);
        UiPresentTool.showInformationDialog(
            record, new() { compactSingleInfoHeader = true, maxWidth = 600, maxHeightScreenPercent = 0.4f });

        InfoPanelElementCtrl card = Assert.Single(All<InfoPanelElementCtrl>());
        // The height is 0.4 of a screen 2670 high, which is 1068; the width is the full 600
        // allowed.
        Assert.Equal(new Vector2(600, 1068), card.Object.Rect!.Size);
        Assert.Equal(new Vector2(494, 54), card.nameText.Rect.Size);
        Assert.Equal(new Vector2(556, 968), card.descriptionText.Rect.Size);
    }

    [Fact]
    public void Several_records_share_one_width_within_the_limit_of_characters()
    {
        using var game = new ScreenGame();
        ObjectInfoData Record(string text) => new("", null, text, new Vector2(600), 0);
        UiPresentTool.showInformationDialog(
            [Record("短\r\n\r\n句"), Record(""), Record(new string('永', 30))], options: new() { maxCharsPerLine = 12 });

        IReadOnlyList<SceneObject> cards = UiPresentTool.CurrentInfoPanelRect!.Object.Children;
        // Three records give two cards, since the empty one is left out. The first text splits
        // into three children, the blank line between its two characters included.
        Assert.Equal([3, 1], cards.Select(card => card.Children.Count));
        // Twelve characters of 36 plus 20 make 452, and the card with the short text is as wide as
        // the long one.
        Assert.All(cards, card => Assert.Equal(12 * 36 + 20, card.Rect!.Width, tolerance: 1));
        // Thirty characters at twelve a line fill lines of 12, 12 and 6.
        Assert.Equal(3, cards[1].GetInChildren<Label>()!.Lines.Length);
    }

    [Fact]
    public void Texts_in_a_narrowed_row_share_what_its_picture_leaves()
    {
        using var game = new ScreenGame();
        Label template = Page.Label("Template", (0, 0, 100, 50), Lettering.Body.At(50));
        SceneObject root = Page.Box("Root", (0, 0, 100, 100));
        DialogContent[] content =
            [new() { dialogContent = "一二三四五六七八" }, new() { dialogType = DialogType.Image }, new() { dialogContent = "一二三四" }];

        Vector2 size = CompositeContentRenderer.Render(root, content, template, new Vector2(64), new Padding(30, 30, 0, 0));
        // Padding 60, eight characters of 50, a gap of 8, the picture of 64, another gap of 8 and
        // four characters of 50: 740.
        Assert.Equal(60 + 400 + 8 + 64 + 8 + 200, size.X);

        float height = CompositeContentRenderer.ConstrainRenderedRows(root, 400);
        // Of the 400 allowed, the picture and two gaps leave 320. Shared two to one, that is about
        // 213 and 107, which hold four and two whole characters. Both texts then need two lines,
        // so the row doubles in height.
        Assert.Equal([200, 64, 100], root.Children[0].Children.Select(element => element.Rect!.Width));
        Assert.Equal(2 * size.Y, height, tolerance: 1);
    }

    [Fact]
    public void A_named_way_of_placing_overrules_the_one_in_the_options()
    {
        using var game = new ScreenGame();
        RectNode popup = Page.Box("Popup", (0, 0, 400, 300)).Rect!;
        RectNode source = Page.Box("Source", Zone.Around(200, 2000, 100, 100)).Rect!;
        var sideways = new PopupPlacementOptions { expandMode = PopupExpandMode.HorizontalOnly };

        // The options ask for a horizontal placing, but the method's name wins and the popup goes
        // above.
        PopupPositionUtility.TryPlaceVertical(popup, source, sideways, out PopupPlacementResult vertical);
        PopupPositionUtility.TryPlaceHorizontal(popup, source, new(), out PopupPlacementResult horizontal);
        // Moves the source near the bottom edge before the adaptive call; the two earlier results
        // have already been stored and are not affected.
        source.Place(550, 2400, 100, 100);
        PopupPositionUtility.TryPlaceAdaptive(popup, source, sideways, out PopupPlacementResult adaptive);

        Assert.Equal(
            [PopupPlacementDirection.Above, PopupPlacementDirection.Right, PopupPlacementDirection.Above],
            [vertical.direction, horizontal.direction, adaptive.direction]);
    }

    /// <summary>
    /// A maximum of 0 means no limit. The widest row then decides: 8 * 50 + 60 of padding = 460.
    /// With 300 the text has to wrap and the full 300 is reported.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(300)]
    public void Content_is_measured_as_large_as_it_is_rendered(float maxWidth)
    {
        using var game = new ScreenGame();
        Label template = Page.Label("Template", (0, 0, 100, 50), Lettering.Body.At(50));
        DialogContent[] content = [DialogContent.Text("一二三四五六七八"), DialogContent.NewLine(), DialogContent.Picture(null)];
        var picture = new Vector2(64);
        var padding = new Padding(30, 30, 0, 0);

        Vector2 size = CompositeContentRenderer.MeasurePreferredSize(content, template, picture, padding, maxWidth);

        Assert.Equal(maxWidth > 0 ? maxWidth : 460, size.X);
        // Measuring builds nothing on the page here, so it has to agree with a real rendering of
        // the same content, or space reserved by it would not fit.
        Assert.Equal(CompositeContentRenderer.Render(Page.Box("Root", (0, 0, 9, 9)), content, template, picture, padding, maxWidth), size);
        Assert.Equal(Vector2.Zero, CompositeContentRenderer.MeasurePreferredSize(null, template, picture));
    }
}
