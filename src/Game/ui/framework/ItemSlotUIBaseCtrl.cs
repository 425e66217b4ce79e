/*
 * Builds and fills a slot that shows an item's picture, rarity frame and count. AddTo creates the
 * child objects, stores them in the slot's fields and leaves it empty; the InitItemSlot overloads
 * then fill it from an item, a record or a bare picture. They all end in ShowPicture and in
 * ShowCaption, which also hides the pill when there is no text. Only the paths that set
 * currentItem give Explain something to tell. A null item, record or picture leaves the slot as it
 * was.
 */
namespace Game;

/// <summary>One item in a list: its picture in the frame of its rarity, and its count. Holding it explains the item.</summary>
public class ItemSlotUIBaseCtrl : LongPressTooltip
{
    public Image itemBG = null!;
    public Image itemIcon = null!;
    public Label numTextTMP = null!;

    /// <summary>What is hidden with the count: the pill it stands on.</summary>
    public SceneObject numPlate = null!;
    public SceneObject? highlight;

    /// <summary>The frames by rarity.</summary>
    public List<Sprite> bgs = [];
    public ItemSO? currentItem;
    public ItemTypeEnum currentItemType;

    /// <summary>Adds an empty slot of this class or a finer one.</summary>
    public static T AddTo<T>(SceneObject parent, string name, Zone zone) where T : ItemSlotUIBaseCtrl, new()
    {
        SceneObject root = parent.Picture(name, zone).Object;
        return root.Add<T>(slot =>
        {
            // A quarter of the slot's height, kept between 40 and 50: a height of 180 gives 45,
            // 120 gives 40 and 240 gives 50.
            float countHeight = Math.Clamp(zone.Height / 4, 40, 50);
            // GetItemBG uses the rarity's number as an index into this list, so the two agree as
            // long as the enum's values count up from 0 without gaps.
            slot.bgs = [.. Enum.GetValues<ItemRarityEnum>().Select(FrameOf)];
            root.Picture("Well", Zone.Inset(zone.Width * 0.03f), "ui/well");
            slot.itemBG = root.Picture("Frame", Zone.Whole);
            slot.itemIcon = root.Picture("Icon", Zone.Whole);
            // The negative inset lets the glow reach beyond the slot, by 12 on each side at a
            // width of 200.
            slot.highlight = root.Picture("Highlight", Zone.Inset(-zone.Width * 0.06f), "ui/glowing-frame/#F6DC9A").Object;
            // The pill sticks out by 6 at the right and at the bottom. In a slot of 200 by 200 it
            // starts at (148, 156), measures 58 by 50 and ends at 206 both ways.
            slot.numTextTMP = root.Pill("Count", (zone.Width - 52, zone.Height - countHeight + 6, 58, countHeight));
            slot.numPlate = slot.numTextTMP.Object.Parent!;
            // Needs the fields above, since it writes to the frame, icon, caption, pill and
            // highlight.
            slot.SetEmptySlot();
            LongPressButton.Bind(root, slot);
        });
    }

    public static Sprite FrameOf(ItemRarityEnum rarity) => Sprites.Get($"ui/rarity/{rarity}");

    /// <summary>
    /// A rarity without a case of its own becomes Common.
    /// </summary>
    public static ItemRarityEnum ConvertSpiritRarityToItemRarity(SpiritRarity rarity) => rarity switch
    {
        SpiritRarity.Rare => ItemRarityEnum.Rare,
        SpiritRarity.Epic => ItemRarityEnum.Epic,
        SpiritRarity.Legendary => ItemRarityEnum.Legendary,
        _ => ItemRarityEnum.Common,
    };

    /// <summary>An item of which none is held takes the slot away.</summary>
    public void InitItemSlot(ItemSO? item)
    {
        if (item is null)
            return;

        // Must be set first, because SyncThisSlot reads everything from it.
        currentItem = item;
        SyncThisSlot();
        if (item.collapseNum <= 0)
            Object.Destroy();
    }

    /// <summary>A record of none hides the slot.</summary>
    public void InitItemSlot(Item? record)
    {
        // Only the slot's visibility changes here, not its contents. A later record with a count
        // does not make the slot visible again.
        if (record is { num: 0 })
            Object.Active = false;
        else if (record is not null)
            InitItemSlot(InventoryService.ParseToItemSO(record.oid, useable: true, record.num));
    }

    /// <summary>
    /// Leaves currentItem alone, so a fresh slot filled this way has nothing to explain when held.
    /// </summary>
    public void InitItemSlot(Sprite? icon, ItemRarityEnum rarity, int num)
    {
        if (icon is null)
            return;

        ShowPicture(icon, rarity);
        ShowCount(num);
    }

    /// <summary>
    /// Puts a name where the count would stand; an empty name hides the pill.
    /// </summary>
    public void InitItemSlot(Sprite? icon, ItemRarityEnum rarity, string name)
    {
        if (icon is null)
            return;

        ShowPicture(icon, rarity);
        ShowCaption(name);
    }

    public void SetBackgroundByRarity(ItemRarityEnum rarity) => itemBG.Show(GetItemBG(rarity));

    public void SetBackgroundByRarity(SpiritRarity rarity) => SetBackgroundByRarity(ConvertSpiritRarityToItemRarity(rarity));

    public Sprite? GetItemBG(ItemRarityEnum rarity)
    {
        if (bgs.Count == 0)
        {
            Log.Warning("ItemSlotUIBaseCtrl 未配置 bgs，无法根据稀有度设置背景");
            return null;
        }

        // Keeps out numbers that the enum does not name, which could otherwise fall outside the
        // list.
        if (!Enum.IsDefined(rarity))
        {
            Log.Warning("Item稀有度异常");
            return bgs[0];
        }

        if ((int)rarity < bgs.Count)
            return bgs[(int)rarity];

        Log.Warning($"ItemSlotUIBaseCtrl 的 bgs 数量不足，目标索引：{(int)rarity}，当前数量：{bgs.Count}");
        // Too few frames: a rarity numbered 4 with three frames gets the last one, bgs[2].
        return bgs[^1];
    }

    /// <summary>
    /// Writes the count whatever it is, so a single item reads "×1", whereas SyncThisSlot hides the
    /// count of a single item.
    /// </summary>
    public void SetItemNum()
    {
        if (currentItem is not null)
            ShowCaption($"×{currentItem.collapseNum}");
    }

    /// <summary>
    /// The slot does not follow its item by itself. Call this after the item's count or looks have
    /// changed.
    /// </summary>
    public void SyncThisSlot()
    {
        if (currentItem is null)
            return;

        currentItemType = currentItem.categeryType;
        ShowPicture(currentItem.imageUI, currentItem.itemRarity);
        ShowCount(currentItem.collapseNum);
    }

    public void SetEmptySlot()
    {
        currentItem = null;
        ShowPicture(null, ItemRarityEnum.Common);
        ShowCaption("");
        CloseHighlight();
    }

    public void OpenHighlight() => SetHighlight(true);

    public void CloseHighlight() => SetHighlight(false);

    protected override void Explain()
    {
        if (currentItem is not null)
            LongPressButton.Explain(currentItem.ObjectName, currentItem.description);
    }

    private void SetHighlight(bool isShown)
    {
        if (highlight != null)
            highlight.Active = isShown;
    }

    private void ShowPicture(Sprite? icon, ItemRarityEnum rarity)
    {
        SetBackgroundByRarity(rarity);
        itemIcon.Show(icon);
    }

    private void ShowCount(int count)
    {
        if (count <= 0)
            Log.Warning("Item没有数量");

        // A single item shows no number: 5 gives "×5", while 1 and anything below hide the pill.
        ShowCaption(count > 1 ? $"×{count}" : "");
    }

    private void ShowCaption(string text)
    {
        numTextTMP.Text = text;
        numPlate.Active = text != "";
    }
}
