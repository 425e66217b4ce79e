/*
 * Lets the player pick a bottle from a carousel and shows what the equipped one holds. Build lays
 * out the sheet and fills the fields; OnStart then adds the tiles and shows the current bottle. A
 * tap only scrolls: the carousel reports its choice to SelectMarkByIndex, SetCurrentMark tries to
 * equip it, and Show redraws highlights, texts and marks if that succeeds. OnStep brings the
 * equipped bottle back to the middle, and the world stays blocked while the panel is enabled.
 */
namespace Game;

/// <summary>The shelf of bottles. The one in the middle is equipped; below it lie its marks and its rule for a lack of energy.</summary>
public sealed class SelectMarkUIPanelCtrl : BasePanel
{
    private const float MarkCell = 220;
    private const float MarkSize = 190;

    public CarouselScrollController carouselScrollController = null!;
    public Label currentContainerInfoText = null!;
    public Label currentContainerShortageHintText = null!;
    public SceneObject currentMarkEntityRoot = null!;

    /// <summary>
    /// Holds the unlocked bottles only, in the order of the shelf, so that an index here is also
    /// the carousel's index.
    /// </summary>
    private readonly List<MarkUIItem> items = [];

    public IReadOnlyList<MarkUIItem> Items => items;

    public void SelectMarkByIndex(int index)
    {
        // An index outside the list, or a tile that is no longer alive, is passed over without a
        // sound.
        if (items.ElementAtOrDefault(index).IfAlive() is not { } item)
            return;
        Log.Info($"<color=cyan>已选中第 {index} 个可见物体</color>");
        AudioManager.PlaySfx("UI_Click_Confirm");
        SetCurrentMark(item.ContainerData);
    }

    public void SetCurrentMark(MarkContainerData bottle)
    {
        // After a refusal the old texts, marks and badge stay, and by that badge OnStep finds the
        // way back.
        if (EquipmentSelectionToast.TryEquip(bottle.containerSO))
            Show(bottle);
    }

    /// <summary>A bottle that was tapped goes along, though it has not come to the middle yet.</summary>
    public override void ClosePanel()
    {
        carouselScrollController.Arrive();
        base.ClosePanel();
    }

    protected override void OnEnabled()
    {
        RuntimeMemoryProbe.Log("SelectMark open start");
        World.Block(this);
    }

    protected override void OnDisabled() => World.Unblock(this);

    // A refused bottle must not stay in the middle, above the marks of another.
    protected override void OnStep()
    {
        // The badge serves as the record of what is equipped, as Show sets it from the stored
        // choice. Without one the index is -1 and nothing snaps; waiting for rest keeps this from
        // pulling against a scroll under way.
        int equipped = items.FindIndex(item => item.equippedBadge.Active);
        if (equipped >= 0 && carouselScrollController.IsAtRest)
            carouselScrollController.SnapToIndex(equipped);
    }

    // Marks are sorted above the canvas that they lie on, which is known by now.
    protected override void OnStart()
    {
        List<MarkContainerData> bottles = MarkContainerSelectionService.BuildContainerDataList();
        SceneObject shelf = carouselScrollController.scrollRect.Content.Object;
        // Index counts after the filter: of an open, a locked and an open bottle, the third gets
        // 1, which is its place among the tiles. Numbering before the filter would make taps
        // scroll to the wrong one.
        foreach ((int index, MarkContainerData bottle) in bottles.Where(bottle => bottle.isUnlocked).Index())
            items.Add(MarkUIItem.AddTo(shelf, bottle, () => carouselScrollController.SnapToIndex(index)));
        MarkContainerData? current = MarkContainerSelectionService.GetCurrentOrDefaultData(bottles);
        // Needs the tiles to be there already, since it sets the glow and badge of each.
        Show(current);
        carouselScrollController.SetInitialIndex(items.FindIndex(item => item.ContainerData == current));
    }

    [Template(HallUIPanels.SelectMarkPanel)]
    private static void Build(SceneObject root) => root.AsPage().Add<SelectMarkUIPanelCtrl>(panel =>
    {
        HatchWords.Shelf words = HatchWords.All.SelectMarkPanel;
        SceneObject sheet = root.CounterSheet(words.title, "house/bottles", panel.ClosePanel);
        ScrollView shelf = ScrollView.Build(sheet.Box("Shelf", (0, 30, 1080, 660)), Axis.Horizontal, softness: 60);
        shelf.Content.Object.Add<HorizontalLayout>(row =>
        {
            row.Spacing = 80;
            row.ChildAlignment = Alignment.MiddleLeft;
        });
        panel.carouselScrollController = shelf.Object.Add<CarouselScrollController>(carousel =>
        {
            carousel.scrollRect = shelf;
            carousel.scaleOffset = 0.45f;
            carousel.onItemSelected = panel.SelectMarkByIndex;
        });

        panel.currentContainerInfoText = sheet.Label("Info", (30, 710, 1020, 170), Lettering.Body.At(40).Centered.Shrinking);
        // The label lies inside the red strip, and Show hides the strip as the label's parent;
        // another layer between them would break that.
        panel.currentContainerShortageHintText = sheet.Trim("Shortage", (0, 900, 1080, 130), "ui/card/#CF4A3F").Object
            .Label("Text", Zone.Inset(30, 8, 30, 8), Lettering.Label.At(38).Centered.Shrinking);
        SceneObject tray = sheet.Trim("Tray", (0, 1080, 1080, 1140), "ui/well").Object;
        tray.Label("Heading", (0, 36, 1080, 64), Lettering.Heading.Gilded.Centered, words.marks);
        tray.Rule(60, 124, 960);
        sheet.Label("Hint", (0, 2246, 1080, 56), Lettering.Note.Centered, words.hint);
        panel.currentMarkEntityRoot = ScrollView.Build(tray.Box("Marks", Zone.Inset(0, 140, 0, 20)), softness: 20).Content.Object;
        panel.currentMarkEntityRoot.Add<GridLayout>(cells =>
        {
            cells.CellSize = new Vector2(MarkCell);
            cells.Spacing = new Vector2(28, 60);
            cells.Padding = new Padding(0, 0, 90, 30);
            cells.Constraint = GridConstraint.FixedColumnCount;
            // Four cells and three gaps take 4 * 220 + 3 * 28 = 964 of the tray's 1080.
            cells.ConstraintCount = 4;
            cells.ChildAlignment = Alignment.UpperCenter;
        });
    });

    private void Show(MarkContainerData? current)
    {
        foreach (MarkUIItem item in items)
        {
            // The glow follows the bottle passed in, the badge the stored choice. With null no
            // tile glows.
            item.SetSelected(item.ContainerData.oid == current?.oid);
            item.SetEquipped(MarkContainerSelectionService.IsSelectedContainer(item.ContainerData.oid));
        }
        MarkContainerSO? bottle = current?.containerSO;
        // Two fallbacks: one for no bottle at all, one for a bottle whose description is blank
        // once trimmed.
        currentContainerInfoText.Text = bottle is null ? "暂无瓶子信息" : bottle.description.Trim() is { Length: > 0 } text ? text : "暂无瓶子描述";
        currentContainerShortageHintText.Text = bottle?.resourceShortageHint.Trim() ?? "";
        currentContainerShortageHintText.Object.Parent!.Active = currentContainerShortageHintText.Text != "";
        // The marks of the bottle shown before must go first, or the new ones would be added
        // behind them.
        currentMarkEntityRoot.Clear();
        bottle?.MarkEntities?.ForEach(AddMark);
    }

    private void AddMark(MarkEntity mark)
    {
        // The clear image draws nothing, but gives the long press a surface over the whole cell.
        SceneObject cell = currentMarkEntityRoot.Layer("Cell").Add<Image>(touch => touch.Color = Color.Clear).Object;
        DungeonDropNumberShow look = SettlementContentUICtrl.ShowMark(cell, mark, MarkSize);
        cell.Add<LongPressButton>(hold =>
        {
            hold.onLongPressStart = look.ShowThisMarkInfo;
            hold.onLongPressEnd = look.HideThisMarkInfo;
            hold.enablePressTremble = true;
        });
    }
}
