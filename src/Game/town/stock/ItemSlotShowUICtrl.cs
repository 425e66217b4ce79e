namespace Game;

/// <summary>An item that is only looked at: its tile in the frame of its rarity, and its count.</summary>
public sealed class ItemSlotShowUICtrl : Component
{
    public const float Size = 200;

    // TODO: levels of equipment and the flag of an attachment come with the warehouse.
    public Image itemIcon = null!;
    public Image itemBG = null!;
    public Label numText = null!;
    public SceneObject numMask = null!;

    public static ItemSlotShowUICtrl AddTo(SceneObject parent)
    {
        SceneObject root = parent.Box("Item", (0, 0, Size, Size));
        return root.Add<ItemSlotShowUICtrl>(slot =>
        {
            slot.itemBG = root.Picture("Frame", Zone.Whole);
            slot.itemIcon = root.Picture("Icon", Zone.Whole);
            slot.numText = root.Pill("Count", (Size - 52, Size - 42, 60, 50));
            slot.numMask = slot.numText.Object.Parent!;
        });
    }

    public void InitItemSlot(ItemSO item)
    {
        itemBG.Sprite = ItemSlotUIBaseCtrl.FrameOf(item.itemRarity);
        itemIcon.Show(item.imageUI);
        numText.Text = item.collapseNum.ToString();
        numMask.Active = item.isStackable;
    }
}
