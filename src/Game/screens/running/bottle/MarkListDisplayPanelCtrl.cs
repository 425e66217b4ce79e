/*
 * Lists the deck's marks in up to three sections and lets the player hold a mark to read about it.
 * ShowAllPile fills the panel from the current deck and has to be called for each showing, since
 * enabling the panel only halts play and blocks the world. It builds the sections first, then
 * sizes the card to them, then raises everything above things already lifted. Disabling releases
 * both holds.
 */
namespace Game;

/// <summary>A look into the bottle: the marks still to be drawn, the used ones and the overloaded ones. Play halts meanwhile.</summary>
public sealed class MarkListDisplayPanelCtrl : BasePanel
{
    private const int GridColumnCount = 5;
    /// <summary>
    /// Five cells and four gaps take 5 × 164 + 4 × 18 = 892, which fits the 964 that the insets
    /// leave of the card's width.
    /// </summary>
    private const float GridCellSize = 164;
    private const float GridSpacing = 18;
    private const float PixelsPerUnit = 100;
    private const float HeadHeight = 150;
    private const float FootHeight = 36;
    private const float LeastHeight = 620;
    private const float MostHeight = 1700;
    private const int OrderAboveLifted = 100;

    public RectNode card = null!;
    public RectNode markContentRoot = null!;
    public SceneObject emptyHint = null!;

    public override bool ReleasePrefabOnClose => false;

    public void ShowAllPile()
    {
        // Walks a copy, because destroying a section changes the list of children. The panel is
        // reused after closing, so the sections of the last showing may still be here.
        foreach (SceneObject section in markContentRoot.Object.Children.ToList())
            section.DestroyNow();
        // Without an initialized deck all three lists are empty and the hint appears.
        MarkDeckManager? deck = MarkDeckService.InstanceOrNull is { IsInitialized: true } service ? service.DeckManager : null;
        IReadOnlyList<MarkEntity> waiting = deck?.DrawPile ?? [];
        IReadOnlyList<MarkEntity> used = deck?.DiscardPile ?? [];
        IReadOnlyList<MarkEntity> overloaded = deck?.OverloadZone ?? [];
        int count = waiting.Count + used.Count + overloaded.Count;
        Log.Info($"[MarkListDisplayPanelCtrl] Show marks: {count}, grouped by zone");

        AddSection(MarkZoneDisplayState.DrawPile, waiting);
        AddSection(MarkZoneDisplayState.DiscardPile, used);
        AddSection(MarkZoneDisplayState.OverloadZone, overloaded);
        emptyHint.Active = count == 0;
        // The content's height is read on the next line, so the new sections must be laid out
        // before it.
        Layout.Rebuild(markContentRoot);
        // Content 300 high would give 486 and is raised to 620; 1000 gives 1186; above 1514 the
        // card stays at 1700 and the list scrolls.
        card.Height = Math.Clamp(HeadHeight + markContentRoot.Height + FootHeight, LeastHeight, MostHeight);

        // Comes after the sections are built, because it changes the order of each mark found in
        // the panel.
        RiseAboveLiftedThings();
        if (TutorialManager.InstanceOrNull is { } tutorial)
            tutorial.TryFireMarkBottlePanelLessonAsync(hasGreyMarks: used.Count > 0).Forget();
    }

    /// <summary>
    /// The player's way out, with its sound. OnStep calls the base method instead and so closes
    /// silently.
    /// </summary>
    public override void ClosePanel()
    {
        AudioManager.PlaySfx("UI_Cancel");
        base.ClosePanel();
    }

    protected override void OnEnabled()
    {
        // The panel passes itself as the holder of the pause and the block; OnDisabled has to hand
        // back the same object to release them.
        if (GameManager.InstanceOrNull is { } flow)
            flow.PauseGame(this);
        World.Block(this);
    }

    // A choice that was on its way comes up above the list. It could not end while play is halted, nor the list be closed under it.
    protected override void OnStep()
    {
        IReadOnlyList<SceneObject> siblings = Object.Parent!.Children;
        // Goes from the topmost sibling down to this panel, so only what lies above it counts.
        // Layers that are neither a panel nor a number choice, such as floating effects, are
        // passed over.
        for (int i = siblings.Count - 1; siblings[i] != Object; i--)
        {
            if (siblings[i].Get<BasePanel>() == null && siblings[i].Get<MistNumberOperatePanelBaseCtrl>() == null)
                continue;
            base.ClosePanel();
            // Stops at once, as closing may change the list that is being walked.
            return;
        }
    }

    protected override void OnDisabled()
    {
        World.Unblock(this);
        if (GameManager.InstanceOrNull is { } flow)
            flow.ResumeGame(this);
    }

    [Template(ForestMainUIPanels.markListDisplayPanel)]
    private static void Build(SceneObject root) => root.AsPage().Add<MarkListDisplayPanelCtrl>(panel =>
    {
        root.Veil(tapped: panel.ClosePanel);
        // This height is only where the card starts; ShowAllPile fits it to the marks.
        SceneObject card = root.Glass("Card", (70, 420, 1060, MostHeight));
        card.Add<RiseIn>();
        card.Label("Title", (160, 30, 740, 84), Lettering.Heading.Centered, "容器");
        card.RoundButton("Close", (932, 20, 104, 104), "cancel", panel.ClosePanel).Sounding("");
        card.Rule(48, 134, 964);
        panel.card = card.Rect!;

        panel.markContentRoot = ScrollView.Build(card.Box("List", Zone.Inset(48, HeadHeight, 48, FootHeight)), softness: 20).Content;
        panel.markContentRoot.Object.Stacked(spacing: 36, new Padding(0, 0, 24, 24));

        panel.emptyHint = card.EmptyHint((0, 230, 1060, 260), "瓶子里暂时没有刻印");
    });

    // The marks are things of the world: they keep their distance to the canvas in its order.
    private void RiseAboveLiftedThings()
    {
        // Stands for nothing lifted; if it is still negative after the search, the panel keeps its
        // usual order.
        int lifted = DungeonInventoryPanel.Instance is { } bag ? bag.CurrentOrbLiftedSortingOrder : -1;
        foreach (PanelInspectModeController choice in App.Current.Scenes.FindAll<PanelInspectModeController>())
            lifted = Math.Max(lifted, choice.HighestLiftedOrder);
        if (lifted < 0)
            return;
        new InspectTarget(Object.GetOrAdd<Canvas>(), lifted + OrderAboveLifted).Lift(CanvasOrder.Layer);
        // Adds the same amount as the canvas received: with 40 as the highest, the canvas goes to
        // 140 and a mark at 3 to 143. The amount is added, so it may be applied only once to each
        // mark; ShowAllPile makes new ones each time.
        foreach (DungeonDropNumberShow mark in Object.GetAllInChildren<DungeonDropNumberShow>())
            mark.sortingGroup.Order += lifted + OrderAboveLifted;
    }

    private void AddSection(MarkZoneDisplayState zone, IReadOnlyList<MarkEntity> marks)
    {
        // An empty zone leaves no section, and so no header, gap or guide target.
        if (marks.Count == 0)
            return;
        SceneObject section = markContentRoot.Object.Layer($"Section_{zone}");
        bool isOverloaded = zone == MarkZoneDisplayState.OverloadZone;
        section.Stacked(spacing: 8, isOverloaded ? new Padding(0, 0, 20, 30) : default);
        if (isOverloaded)
        {
            // The plate fills the whole section as its background, so the stack must not give it a
            // row of its own.
            section.Trim("Plate", Zone.Whole, "ui/card/#CF4A3F").Object.Add<LayoutElement>(element => element.Ignored = true);
            section.Label("Header_已过载", Zone.Whole, Lettering.Name.At(44).In(Palette.Secondary).Centered, "已过载");
        }
        else
        {
            // Gives tutorial hints a named place to point at; the overloaded section has a header
            // instead.
            GuideTarget.Attach(section,
                zone == MarkZoneDisplayState.DrawPile ? "MarkBottlePanel.GuideAvailableMarks" : "MarkBottlePanel.GuideUsedMarks");
        }

        SceneObject grid = section.Layer($"Grid_{zone}");
        // The column count is fixed and the rows grow: 12 marks make 3 rows, 3 × 164 + 2 × 18 =
        // 528 high, which feeds into the card's height.
        grid.Add<GridLayout>(cells =>
        {
            cells.CellSize = new Vector2(GridCellSize);
            cells.Spacing = new Vector2(GridSpacing);
            cells.Constraint = GridConstraint.FixedColumnCount;
            cells.ConstraintCount = GridColumnCount;
            cells.ChildAlignment = Alignment.UpperCenter;
        });
        foreach (MarkEntity mark in marks)
            AddMark(grid, mark, zone);
    }

    private static void AddMark(SceneObject grid, MarkEntity mark, MarkZoneDisplayState zone)
    {
        // The clear image gives the whole cell a surface to touch, so that a long press also works
        // beside the mark's drawing.
        SceneObject cell = grid.Layer("Cell").Add<Image>(touch => touch.Color = Color.Clear).Object;
        SceneObject view = Templates.Create(DungeonDropNumberShow.Address, cell)!;
        // Marks are sized in world units, so they are scaled up to the pixels of the canvas.
        view.LocalScale = new Vector2(PixelsPerUnit);
        view.Get<MistNumber>()!.Become(mark);
        DungeonDropNumberShow look = view.Get<DungeonDropNumberShow>()!;
        look.TargetSortingLayer = CanvasOrder.Layer;
        cell.Add<LongPressButton>(hold =>
        {
            hold.onLongPressStart = look.ShowThisMarkInfo;
            hold.onLongPressEnd = look.HideThisMarkInfo;
            hold.enablePressTremble = true;
        });

        // Only marks that can still be drawn keep their full colour. Used ones are also dimmed,
        // and overloaded ones dimmed further, so that the two grey groups can be told apart.
        look.SetGrayState(zone != MarkZoneDisplayState.DrawPile);
        if (zone == MarkZoneDisplayState.DiscardPile)
            MarkStateTint.ApplyToAll(view, saturation: 0.7f, brightness: 0.8f, alphaMultiplier: 0.92f);
        else if (zone == MarkZoneDisplayState.OverloadZone)
            MarkStateTint.ApplyToAll(view, saturation: 0.55f, brightness: 0.65f, alphaMultiplier: 0.9f);
    }
}
