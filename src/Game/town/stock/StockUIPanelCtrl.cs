/*
 * Lists the player's materials of one kind in a grid and describes the tapped one on a card below.
 * Build creates the tabs, the grid, the hint and the card; the tabs register themselves, and
 * OnStart focuses the primary one. From then on a tap on a tab goes through
 * changeFocustSecondLevel to Focus, which closes the card and rebuilds the slots. A tap on a slot
 * goes to OnClickItemSlot, which swaps the hint for the card.
 */
namespace Game;

/// <summary>The cellar: all materials that the player owns, by kind. A tap on one tells its story.</summary>
public sealed class StockUIPanelCtrl : HousePanel
{
    /// <summary>
    /// A lower limit on the slots shown, empty ones included; it need not be a multiple of the row.
    /// </summary>
    private const int SlotsPerPage = 18;
    private const int SlotsPerRow = 4;
    private const float CellSize = 252;
    private const float CellGap = 18;

    public ScrollView itemList = null!;
    public ItemTabPanelCtrl materialTabPanel = null!;

    private readonly List<SecondLevelButtonScript> secondLevelButtonScripts = [];
    /// <summary>
    /// Before OnStart the tab that is to be opened first, afterwards the one whose items are
    /// listed.
    /// </summary>
    private SecondLevelButtonScript? focustSecondLevel;

    /// <summary>Lies under the details, through whose glass it would show.</summary>
    private SceneObject hint = null!;

    /// <summary>Those that show an item; the empty ones that fill the page are not among them.</summary>
    public List<ItemSlotUIBaseCtrl> ItemSlots { get; } = [];

    /// <summary>
    /// Null for a rarity that has no background here.
    /// </summary>
    public static Sprite? GetItemBG(ItemRarityEnum rarity) => rarity switch
    {
        ItemRarityEnum.Common => Picture(PlayerRoomUIImages.itemBGCommon),
        ItemRarityEnum.Good => Picture(PlayerRoomUIImages.itemBGGood),
        ItemRarityEnum.Rare => Picture(PlayerRoomUIImages.itemBGRare),
        ItemRarityEnum.Epic => Picture(PlayerRoomUIImages.itemBGEpic),
        ItemRarityEnum.Legendary => Picture(PlayerRoomUIImages.itemBGLegendary),
        _ => null,
    };

    /// <summary>The colour of an item's name.</summary>
    public static Color GetItemLine(ItemRarityEnum rarity) => rarity switch
    {
        ItemRarityEnum.Common => "#F2F2F2",
        ItemRarityEnum.Good => "#88F27A",
        ItemRarityEnum.Rare => "#7ADBFE",
        ItemRarityEnum.Epic => "#E089FF",
        ItemRarityEnum.Legendary => "#FF7A45",
        _ => Color.Clear,
    };

    /// <summary>
    /// Only remembers the primary tab. Nothing is listed until OnStart, when the whole page is
    /// built.
    /// </summary>
    public void registSecondLevelButton(SecondLevelButtonScript button)
    {
        secondLevelButtonScripts.Add(button);
        if (button.isPrimary)
            focustSecondLevel = button;
    }

    public void UnregistSecondLevelButton(SecondLevelButtonScript button) => secondLevelButtonScripts.Remove(button);

    /// <summary>
    /// The way in for taps; OnStart calls Focus directly, so that opening the cellar makes no
    /// click.
    /// </summary>
    public void changeFocustSecondLevel(SecondLevelButtonScript button)
    {
        AudioManager.PlaySfx("UI_Click_Small");
        Focus(button);
    }

    public void OnClickItemSlot(ItemSO item, ItemSlotUIBaseCtrl slot)
    {
        AudioManager.PlaySfx("UI_Click_Small");
        // Clears the previous choice first, so that one slot at most is highlighted, even if the
        // same one is tapped again.
        ItemSlots.ForEach(other => other.CloseHighlight());
        slot.OpenHighlight();
        PressFeedback.Punch(slot.Object);
        hint.Active = false;
        materialTabPanel.Object.Active = true;
        materialTabPanel.SetItemTabPanel(item);
    }

    public void CloseTabPanel()
    {
        // Focus also comes through here with the card already hidden, as on opening, and then
        // nothing should sound.
        if (materialTabPanel.Object.Active)
            AudioManager.PlaySfx("UI_Cancel");
        ItemSlots.ForEach(slot => slot.CloseHighlight());
        hint.Active = true;
        materialTabPanel.Object.Active = false;
    }

    protected override void OnEnabled()
    {
        RuntimeMemoryProbe.Log("Stock open start");
        base.OnEnabled();
    }

    // By now the tabs have made themselves known.
    protected override void OnStart()
    {
        if (focustSecondLevel != null)
            Focus(focustSecondLevel);
    }

    private static Sprite? Picture(string address) => GlobalUIManager.Instance.GetUIImage(address);

    [Template(PlayerRoomUIPanels.stockUIPanel)]
    private static void Build(SceneObject root) => root.AsPage().Add<StockUIPanelCtrl>(panel =>
    {
        HouseWords.Cellar words = HouseWords.All.StockUIPanel;
        SceneObject content = root.HouseSheet(words.title, "house/cellar", panel.ClosePanel, Theme.LowBand);
        // The tabs share the width evenly, with a gap of 8 between them: 4 kinds give a pitch of
        // 272 and tabs 264 wide, at 60, 332, 604 and 876.
        float pitch = 1088f / words.kinds.Count;
        foreach ((int index, (SecondTypeEnum kind, string text)) in words.kinds.Index())
            SecondLevelButtonScript.AddTo(content, (60 + index * pitch, 254, pitch - 8, 90), kind, text, isPrimary: index == 0);

        panel.itemList = ScrollView.Build(content.Box("Items", (40, 350, 1120, 1400)), softness: Theme.ListMargin);
        panel.itemList.Content.Object.Add<GridLayout>(grid =>
        {
            grid.CellSize = new Vector2(CellSize);
            grid.Spacing = new Vector2(CellGap);
            // Fills the width of the list exactly: 4 cells of 252, 3 gaps of 18 and 29 on either
            // side make 1120. Changing one of these means changing another.
            grid.Padding = new Padding(29, 29, 24, 24);
            grid.Constraint = GridConstraint.FixedColumnCount;
            grid.ConstraintCount = SlotsPerRow;
        });
        // Smaller by so much that the card's rounder corners cover it.
        SceneObject well = content.Plate("Well", (64, 1794, 1072, 652), "ui/well").Object;
        panel.hint = well.Label("Hint", Zone.Whole, Lettering.Note.Centered, words.hint).Object;
        panel.materialTabPanel = ItemTabPanelCtrl.AddTo(content, (60, 1790, 1080, 660), panel.CloseTabPanel);
    });

    private void Focus(SecondLevelButtonScript button)
    {
        // Comes before the list is rebuilt, while ItemSlots still holds the old slots, and keeps
        // the card from describing an item of another kind.
        CloseTabPanel();
        focustSecondLevel = button;
        // The chosen tab is in this list too, so it is lit only after all are dimmed.
        secondLevelButtonScripts.ForEach(other => other.HideFocus());
        button.ShowFocus();
        ListItems(button.type);
    }

    private void ListItems(SecondTypeEnum kind)
    {
        // Emptied together with the objects, so that no removed slot is asked to change its
        // highlight later.
        ItemSlots.Clear();
        itemList.Content.Object.Clear();
        foreach (ItemSO item in InventoryManager.Ensure().GetInventoryItems(ItemTypeEnum.MATERIAL, kind))
        {
            ItemSlotUIBaseCtrl slot = AddSlot();
            slot.InitItemSlot(item);
            // Both variables belong to this pass of the loop, so each slot reports its own item.
            slot.Object.Get<LongPressButton>()!.onClick += () => OnClickItemSlot(item, slot);
            ItemSlots.Add(slot);
        }
        // Empty slots get no click handler and stay out of ItemSlots, so they can't be chosen.
        for (int left = CountEmptySlots(ItemSlots.Count); left > 0; left--)
            AddSlot().itemBG.Show(null);
        itemList.Rewind();
    }

    private ItemSlotUIBaseCtrl AddSlot() =>
        ItemSlotUIBaseCtrl.AddTo<ItemSlotUIBaseCtrl>(itemList.Content.Object, "Slot", (0, 0, CellSize, CellSize));

    /// <summary>Enough to fill the last row, the window and a page.</summary>
    private int CountEmptySlots(int items)
    {
        float room = itemList.Viewport.Height - itemList.Content.Object.Get<GridLayout>()!.Padding.Vertical;
        // The last row needs no gap below it, so one gap is added to the room; the 0.01 keeps a
        // row that fits exactly from being lost to rounding. A window 1400 high leaves 1352 after
        // padding, and 1370.01 / 270 gives 5 rows.
        int visibleRows = Math.Max(1, (int)((room + CellGap + 0.01f) / (CellSize + CellGap)));
        int filledRows = (items + SlotsPerRow - 1) / SlotsPerRow;
        // With 5 visible rows, no items give 20 empty slots, as 20 exceeds the page of 18; 21
        // items need 6 rows, so 3 are empty.
        return Math.Max(SlotsPerPage, SlotsPerRow * Math.Max(visibleRows, filledRows)) - items;
    }
}
