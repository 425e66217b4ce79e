/*
 * Shows one item as a tile with icon, rarity ground, count, level and flag. AddTo builds the
 * parts, and the Init methods fill them by way of SetItemSlot, which stores the item and clears
 * the old count and level. Derived slots add their own parts through the finish callback and
 * override InitItemSlot.
 */
namespace Game;

/// <summary>An item that is only looked at: its tile on the ground of its rarity, and its count.</summary>
public class ItemSlotShowUICtrl : Component
{
    public const float Size = 200;

    public Image itemIcon = null!;
    public Image itemBG = null!;
    public Label numText = null!;
    public SceneObject numMask = null!;
    public Label equipLevelText = null!;

    /// <summary>Marks an attachment that is still to be collected.</summary>
    public SceneObject redFlag = null!;

    /// <summary>It is meant for gear, and shows its level.</summary>
    public bool isEquipIcon;
    public ItemSO? currentItem;
    public ItemTypeEnum currentItemType;

    public static ItemSlotShowUICtrl AddTo(SceneObject parent) => AddTo<ItemSlotShowUICtrl>(parent);

    public virtual void InitItemSlot(ItemSO? item)
    {
        // Null leaves the slot as it was, including an item shown earlier.
        if (item is null)
            return;
        // Has to come first: it sets the item that SetItemNum reads, and it would wipe a count or
        // level written before.
        SetItemSlot(item);
        if (item.isStackable)
            SetItemNum();
        if (isEquipIcon && item is EquipementSO)
            equipLevelText.Text = $"等级{item.itemLevel}";
        else if (isEquipIcon)
            Log.Warning("The provided item is not an EquipementSO.");
    }

    /// <summary>A record of none hides the slot.</summary>
    public void InitItemSlot(Item record)
    {
        if (record.num == 0)
            Object.Active = false;
        else
            InitItemSlot(InventoryService.ParseToItemSO(record.oid, useable: true, record.num));
    }

    public void SetItemSlotCommon(ItemSO? item)
    {
        InitItemSlot(item);
        if (item is AttachmentSO attachment)
            redFlag.Active = !attachment.received;
    }

    /// <summary>The picture alone, without count or level.</summary>
    public void SetItemSlot(ItemSO? item)
    {
        if (item is null)
            return;
        currentItem = item;
        currentItemType = item.categeryType;
        itemBG.Show(StockUIPanelCtrl.GetItemBG(item.itemRarity));
        itemIcon.Show(item.imageUI);
        numMask.Active = false;
        equipLevelText.Text = "";
    }

    public void SetItemNum()
    {
        NumMultipliedByFactor(1);
        numMask.Active = true;
    }

    /// <summary>
    /// Changes the label, not the item: a stack of 4 with factor 3 reads 12. The product is a long,
    /// so 2,000,000,000 times 2 does not overflow, and without an item the text is empty.
    /// </summary>
    public void NumMultipliedByFactor(int factor) => numText.Text = $"{(long?)currentItem?.collapseNum * factor}";

    protected static T AddTo<T>(SceneObject parent, Action<T>? finish = null) where T : ItemSlotShowUICtrl, new()
    {
        SceneObject root = parent.Box("Item", (0, 0, Size, Size));
        return root.Add<T>(slot =>
        {
            slot.itemBG = root.Picture("Frame", Zone.Whole);
            slot.itemIcon = root.Picture("Icon", Zone.Inset(10));
            slot.numText = root.Pill("Count", (Size - 52, Size - 42, 60, 50));
            // The pill's plate is the parent of its label, so switching it off hides number and
            // ground together.
            slot.numMask = slot.numText.Object.Parent!;
            slot.equipLevelText = root.Label("Level", (16, 12, Size - 32, 42), Lettering.Number.At(32).Left);
            slot.redFlag = root.Picture("Flag", Zone.Around(Size - 10, 10, 38, 38), "ui/new-dot").Object;
            slot.redFlag.Active = false;
            // Runs last, when the common parts exist for a derived slot to build upon.
            finish?.Invoke(slot);
        });
    }
}
