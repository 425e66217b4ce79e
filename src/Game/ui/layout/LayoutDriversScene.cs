/*
 * Puts each layout component to work on one page, takes a picture, then changes the room and the
 * text and takes another. The helper methods each build one sample; those that are changed or
 * checked later return the part that is needed. The checks read sizes that the layout has
 * computed, so a short pause goes before them.
 */
namespace Game;

/// <summary>The components that fit things into the room that they are given.</summary>
public sealed class LayoutDriversScene : ScreenScene
{
    protected override void Build()
    {
        SceneObject cover = Page.Box("Cover", (60, 60, 1080, 300));
        cover.Add<RectMask>();
        cover.Picture("Land", Zone.Whole, "land/Shadow").Object.Add<LoadingBackgroundCoverFitter>();
        SceneObject shelf = Shelf();
        Label rule = Rule();
        Honeycomb();
        ScrollView marks = MarkList();
        ShowDesk();

        Pause(0.1f);
        Check("the marks scroll, as they do not fit", () => marks.Vertical);
        // Halfway, marks cross the window's edges, where the picture shows whether they are cut
        // off.
        Step("scroll them half out of their window", () => marks.VerticalPosition = 0.5f);
        Step("explain a thing at the lower edge", Explain);
        Picture("fitted");
        Step("narrow the shelf and say more", () =>
        {
            // Four columns across 1080 have at most 270 each before padding and gaps; across 760
            // they have at most 190.
            shelf.Rect!.Width = 760;
            rule.Text = "回合结束时，留在手中的刻印按总数值恢复能量，放入武器的刻印按总数值消耗能量。";
        });
        Pause(0.1f);
        Check("the cells have shrunk", () => shelf.GetInChildren<GridLayout>()!.CellSize.X < 170);
        // The longer text must wrap within the driver's 900 pixels, so it can grow only in height,
        // up to 160.
        Check("the text has grown", () => rule.Rect.Height > 100);
        Picture("fitted anew");
    }

    private static SceneObject Shelf()
    {
        SceneObject shelf = Page.Glass("Shelf", (60, 400, 1080, 550));
        SceneObject grid = shelf.Layer("Grid");
        grid.Add<GridLayout>(cells =>
        {
            cells.Constraint = GridConstraint.FixedColumnCount;
            cells.ConstraintCount = 4;
        });
        // Sets the cell size from the room there is, which is why none is given to the grid above.
        grid.Add<ResponsiveGridLayoutDriver>(driver => driver.referencePadding = 24);
        for (int item = 300201; item <= 300208; item++)
            grid.Picture("Item", Zone.Whole, $"{item}");
        return shelf;
    }

    private static Label Rule()
    {
        // The height of 0 is a mere start; the SizeFitter below sets it from the text and the
        // padding.
        SceneObject card = Page.Glass("Rule", (60, 990, 1080, 0));
        // With the pivot on the top edge the card grows downwards and its top stays where it is.
        card.Rect!.Pivot = new Vector2(0.5f, 1);
        // Takes over the width given above: a reference width of 1200 yields 1200 - 120 = 1080,
        // one of 1100 is raised to the minimum of 1060.
        card.Add<ClampWidthToParent>();
        card.Add<VerticalLayout>(column =>
        {
            column.Padding = 30;
            column.ChildAlignment = Alignment.UpperCenter;
        });
        card.Add<SizeFitter>(fitter => fitter.Vertical = FitMode.PreferredSize);
        Label label = card.Label("Text", (0, 0, 0, 0), Lettering.Body, "能量不足时失去生命值。");
        label.Object.Add<LayoutElement>();
        // Limits the size that the text asks of the column, so that a long rule wraps instead of
        // widening.
        label.Object.Add<TMPMaxSizePreferredDriver>(driver => driver.maxSize = new Vector2(900, 160));
        return label;
    }

    private static void Honeycomb()
    {
        // Seven cells of 140 need 980 of the 1080 pixels before any gaps.
        SceneObject comb = Page.Glass("Honeycomb", (60, 1200, 1080, 340));
        comb.Add<StaggeredGridLayout>(cells =>
        {
            cells.cellSize = new Vector2(140);
            cells.ChildAlignment = Alignment.MiddleCenter;
        });
        for (int number = 1; number <= 7; number++)
            comb.Picture("Mark", Zone.Whole, $"mark/Yellow/{number}");
    }

    // The marks are things of the world, as in the game's lists.
    private static ScrollView MarkList()
    {
        ScrollView list = ScrollView.Build(Page.Glass("Marks", (60, 1580, 1080, 420)));
        // The marks below are sprites and not interface images, so the list gets this mask for
        // them.
        list.Object.Add<ScrollViewDepthMask>();
        list.Object.Add<ScrollRectController>(controller => controller.isVertical = true);
        list.Content.Object.Add<GridLayout>(cells =>
        {
            cells.CellSize = new Vector2(176);
            cells.ChildAlignment = Alignment.UpperCenter;
        });
        for (int i = 0; i < 18; i++)
        {
            // The grid arranges the cell, and the mark hangs below it with its own scale of 100 to
            // suit a canvas measured in pixels.
            var mark = new SceneObject("Mark", list.Content.Object.Layer("Cell")) { LocalScale = new Vector2(100) };
            SpriteRenderer face = mark.Add<SpriteRenderer>(one =>
            {
                // Sprites sort by layer and order, so they must join the canvas's layer to appear
                // among the interface.
                one.SortingLayer = CanvasOrder.Layer;
                one.Order = 1;
            });
            // Runs through the nine pictures twice: 8 gives Blue/9, and 9 starts again at Blue/1.
            face.Sprite = Sprites.Get($"mark/Blue/{i % 9 + 1}");
        }
        return list;
    }

    private static void Explain()
    {
        // Stands low on the page, so that a note below it would run out of the canvas and the one
        // above is chosen.
        RectNode potion = Page.Picture("Potion", (1000, 2440, 160, 160), "210002").Rect;
        SceneObject note = Page.Glass("Note", (0, 0, 640, 200));
        note.Label("Text", Zone.Inset(30), Lettering.Body, "恢复<color=#57DA82>20%</color>生命上限。最常见的恢复药剂，有点草味。");
        note.Add<SubCanvasSortingOverride>();
        // The fields must be filled before InitPosition reads them. With heights of 160 and 200
        // and the gap of 24, the middles end up 80 + 100 + 24 = 204 apart.
        note.Add<AdaptiveUIPosition>(place => (place.smallUI, place.largeUI, place.verticalDistancePadding) = (potion, note.Rect, 24))
            .InitPosition();
    }
}
