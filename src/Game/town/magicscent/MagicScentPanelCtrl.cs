/*
 * Shows a card for each scent and the level and heat they add up to. OnEnabled blocks the town,
 * selects the bottle shown by the switcher, subscribes to changes and builds the cards. A tap goes
 * through CycleLevel or UnequipAll to MagicScentManager, and the panel repaints when the manager
 * or the switcher raises its change event. Nothing waits for the confirm button, which only closes
 * the panel.
 */
namespace Game;

/// <summary>The censer: how strongly each scent burns for the equipped bottle, and what that heat will pay. Every tap is stored.</summary>
public sealed class MagicScentPanelCtrl : BasePanel
{
    /// <summary>
    /// The full length of both bars and the number after the slash in HeatText. Nothing here stops
    /// a choice from going beyond it.
    /// </summary>
    public const int MAX_HEAT = 58;
    public const string HeatColor = "#FF8C42";
    public const string ConfirmButton = "Confirm";
    public const string UnequipAllButton = "UnequipAll";

    public MarkContainerSwitcher containerSwitcher = null!;
    public ScrollView list = null!;
    public Label summaryText = null!;
    public Label totalLevelText = null!;
    public Label totalHeatText = null!;
    public Label settledHeatText = null!;
    public Label pendingDustText = null!;
    public Slider heatProgressBar = null!;
    public Slider heatSettledBar = null!;
    public Toggle unlockedOnlyToggle = null!;
    public MagicScentDetailPopup detailPopup = null!;

    /// <summary>
    /// The cards now in the list, in display order. RefreshList replaces them, while
    /// RefreshAllItems repaints the same ones.
    /// </summary>
    private readonly List<MagicScentPieceUI> items = [];

    /// <summary>Of the equipped bottle; without one, of the scents chosen for the whole account.</summary>
    public static int CurrentHeat => BottleOid > 0 ? Scents.GetContainerTotalHeat(BottleOid) : Scents.GetTotalHeat();

    public IReadOnlyList<MagicScentPieceUI> Items => items;

    private static MagicScentManager Scents => MagicScentManager.Instance;

    /// <summary>
    /// Asked of the manager at each use, so it follows a change of bottle. Zero or less means that
    /// there is no bottle.
    /// </summary>
    private static int BottleOid => Scents.GetOrRestoreCurrentContainerOid();

    public static string HeatText(int heat) => $"当前热度: {heat}/{MAX_HEAT}";

    /// <summary>
    /// Builds the cards anew, which is needed when the toggle changes which of them are listed. For
    /// a change of level or bottle RefreshAllItems is enough.
    /// </summary>
    public void RefreshList()
    {
        list.Content.Object.Clear();
        items.Clear();
        // Scents with the same displayOrder fall back to their oid, so the order is the same at
        // every build.
        List<MagicScentData> all =
            [.. MagicScentService.GetAllStatic().OrderBy(row => row.displayOrder).ThenBy(row => row.oid).Select(Read)];
        summaryText.Text = $"已解锁 {all.Count(scent => scent.isUnlocked)}/{all.Count}";
        foreach (MagicScentData scent in all.Where(scent => scent.isUnlocked || !unlockedOnlyToggle.IsOn))
            items.Add(MagicScentPieceUI.AddTo(list.Content.Object, scent, detailPopup, CycleLevel));
        RefreshLevelDisplay();

        // Comes last, because it picks the unseen entries from the finished cards and hands their
        // rects and lock looks to the reveal.
        NewEntryReveal.PlayCascade(NewEntryScopes.MagicScent,
        [
            .. from card in items
               where NewEntrySeenStore.IsUnseen(NewEntryScopes.MagicScent, $"{card.DataOid}")
               select NewEntryReveal.PrepareSealBreak($"{card.DataOid}", card.Object.Rect, card.SetVisualLocked, card.SetVisualUnlocked),
        ], list);
    }

    /// <returns>Whether the level has changed.</returns>
    public bool CycleLevel(long scentOid)
    {
        if (IsRefused())
            return false;
        AudioManager.PlaySfx("Mat_Fire", volumeScale: 0.3f);
        // No card is repainted here; that is left to OnSelectionChanged.
        Scents.CycleContainerScentLevel(scentOid);
        return true;
    }

    public void UnequipAll()
    {
        if (IsRefused())
            return;
        AudioManager.PlaySfx("UI_Click_Confirm");
        // Clears the same choice that CurrentHeat reads: the bottle's if there is one, otherwise
        // the account's.
        if (BottleOid > 0)
            Scents.ClearContainerSelection(BottleOid);
        else
            Scents.ClearSelection();
    }

    public void RefreshAllItems()
    {
        // Each card finds its row again by oid, so the oids must be unique and every card's row
        // must still be in the static data. Keeping the cards spares the list a rebuild.
        Dictionary<long, StaticMagicScentDO> rows = MagicScentService.GetAllStatic().ToDictionary(row => row.oid);
        items.ForEach(card => card.Show(Read(rows[card.DataOid])));
        RefreshLevelDisplay();
    }

    public void RefreshLevelDisplay()
    {
        int bottle = BottleOid;
        int settled = bottle > 0 ? Scents.GetContainerRewardLevel(bottle) : 0;
        totalLevelText.Text = $"等级: {(bottle > 0 ? Scents.GetContainerTotalLevel(bottle) : Scents.GetTotalLevel())}";
        totalHeatText.Text = HeatText(CurrentHeat);
        heatProgressBar.Value = CurrentHeat;
        heatSettledBar.Value = settled;
        // With nothing settled the band is hidden altogether.
        heatSettledBar.Object.Active = settled > 0;
        // Rewards are counted per bottle, so without one the two texts below keep what they last
        // said.
        if (bottle < 1)
            return;
        settledHeatText.Text = $"已获得奖励热度: {settled}";
        pendingDustText.Text = Scents.CalculatePendingDust(bottle) is > 0 and var dust ? $"预计获得: {dust} 粉尘" : "无可获得粉尘";
    }

    protected override void OnEnabled()
    {
        RuntimeMemoryProbe.Log("MagicScent open start");
        World.Block(this);
        // The bottle is selected before the panel subscribes and before the cards exist.
        // RefreshList then draws everything for that bottle in one go.
        if (containerSwitcher.RefreshCurrent() is { } bottle)
            MarkContainerSelectionService.SelectContainer(bottle.oId);
        MagicScentManager.OnSelectionChanged += OnSelectionChanged;
        containerSwitcher.OnContainerChanged += OnContainerChanged;
        RefreshList();
    }

    protected override void OnDisabled()
    {
        World.Unblock(this);
        // The event is static and outlives the panel, so a handler left on it would go on
        // repainting a closed panel.
        MagicScentManager.OnSelectionChanged -= OnSelectionChanged;
        containerSwitcher.OnContainerChanged -= OnContainerChanged;
    }

    // Every scent may be lit as soon as the censer stands.
    private static MagicScentData Read(StaticMagicScentDO row) =>
        new(row, isUnlocked: true, BottleOid > 0 ? UserContainerMagicScentDataApi.GetScentLevel(BottleOid, row.oid) : 0);

    /// <summary>
    /// A refusal also plays the error sound and shows a message, so ask only in answer to a tap,
    /// and once per tap.
    /// </summary>
    private static bool IsRefused()
    {
        if (Scents.CanModifySelection())
            return false;
        AudioManager.PlaySfx("UI_Error");
        UiPresentTool.showSystemToast("当前有未完成冒险，暂不能调整魔香").Forget();
        return true;
    }

    /// <summary>
    /// Lays out the sheet and fills the fields that OnEnabled and RefreshList rely on. The order
    /// here is also the order in which the children are added.
    /// </summary>
    [Template(HallUIPanels.MagicScentPanel)]
    private static void Build(SceneObject root) => root.AsPage().Add<MagicScentPanelCtrl>(panel =>
    {
        HatchWords.Censer words = HatchWords.All.MagicScentPanel;
        SceneObject sheet = root.CounterSheet(words.title, "house/censer", panel.ClosePanel);
        panel.AddBottleRow(sheet.Plate("Bottle", (0, 0, 1080, 120), "ui/well").Object);
        panel.AddHeat(sheet.Box("Heat", (0, 136, 1080, 110)));
        panel.unlockedOnlyToggle = sheet.Checkbox("UnlockedOnly", (0, 262, 76, 76), isOn: false, _ => panel.RefreshList());
        sheet.Label("UnlockedOnlyText", (92, 262, 300, 76), Lettering.Label, words.onlyUnlocked);
        panel.totalLevelText = sheet.Label("Level", (400, 262, 280, 76), Lettering.Label.Centered);
        panel.summaryText = sheet.Label("Summary", (680, 262, 400, 76), Lettering.Note.Right);

        panel.list = ScrollView.Build(sheet.Box("List", (-20, 350, 1120, 1730)), softness: 20);
        panel.list.Content.Object.Add<VerticalLayout>(column =>
        {
            column.Spacing = 18;
            // The list is 20 wider than the sheet on either side, and this padding takes it back:
            // 1120 - 40 leaves cards 1080 wide, in line with the rest.
            column.Padding = new Padding(20, 20, 20, 20);
        });
        sheet.WaxButton(UnequipAllButton, (0, 2110, 420, 120), words.clearAll, panel.UnequipAll).Sounding("");
        sheet.BrassButton(ConfirmButton, (460, 2110, 620, 120), words.confirm, panel.ClosePanel);
        sheet.Label("Hint", (0, 2256, 1080, 56), Lettering.Note.Centered.OnOneLine, words.hint);
        // Hangs from the root and not from the list, so it is no part of the scrolling content
        // that RefreshList clears.
        panel.detailPopup = MagicScentDetailPopup.AddTo(root);
    });

    /// <summary>
    /// The two buttons get no action here. They are handed to the switcher, and the panel hears of
    /// a new bottle only through OnContainerChanged.
    /// </summary>
    private void AddBottleRow(SceneObject row) => containerSwitcher = row.Add<MarkContainerSwitcher>(switcher =>
    {
        switcher.containerIcon = row.Picture("Icon", (390, 8, 84, 104));
        switcher.containerNameText = row.Label("Name", (494, 0, 300, 120), Lettering.Heading.Gilded);
        switcher.equippedBadge = MarkUIItem.AddEquippedBadge(row, (752, 35, 200, 50));
        switcher.previousButton = row.RoundButton("PreviousBottle", (12, 12, 96, 96), "previous-button");
        switcher.nextButton = row.RoundButton("NextBottle", (972, 12, 96, 96), "next-button");
    });

    private void AddHeat(SceneObject box)
    {
        heatProgressBar = box.Bar("Bar", (0, 0, 1080, 54), HeatColor);
        heatProgressBar.Max = MAX_HEAT;

        // A narrow band along the bar's foot, so that neither of the two hides the other.
        SceneObject band = box.Box("Settled", (5, 37, 1070, 12));
        // This slider is put together by hand from a box and a fill. It shares its maximum with
        // the main bar, so a settled heat of 29 out of 58 fills half the band.
        Image fill = band.Layer("Fill").Add<Image>(image => image.Color = "#9A6A22");
        heatSettledBar = band.Add<Slider>(slider =>
        {
            slider.Fill = fill.Rect;
            slider.Interactable = false;
            slider.Max = MAX_HEAT;
        });
        // Covers the same area as the bar, so the number stands on it.
        totalHeatText = box.Label("Total", (0, 0, 1080, 54), Lettering.Number.At(36));
        settledHeatText = box.Label("SettledText", (0, 62, 540, 48), Lettering.Note);
        pendingDustText = box.Label("Dust", (540, 62, 540, 48), Lettering.Label.In(Palette.Brass300).Right);
    }

    /// <summary>
    /// The list passed in is not used: each card's level is read again from the stored data.
    /// </summary>
    private void OnSelectionChanged(List<MagicScentData> selected) => RefreshAllItems();

    /// <summary>
    /// Every bottle has the same scents and only their levels differ, so the cards can stay.
    /// </summary>
    private void OnContainerChanged(MarkContainerSO bottle) => RefreshAllItems();
}
