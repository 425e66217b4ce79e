namespace Game;

/// <summary>An owned item that can be chosen, and that shows whether it is worn. It goes when none of the item is left.</summary>
public sealed class ItemSlotUICtrl : ItemSlotShowUICtrl
{
    public SceneObject isEquippedIcon = null!;
    public SceneObject highlight = null!;
    public Button button = null!;

    /// <summary>It answers taps once it holds an item.</summary>
    public static ItemSlotUICtrl AddTo(SceneObject parent, Action<ItemSlotUICtrl> clicked) => AddTo<ItemSlotUICtrl>(parent, slot =>
    {
        slot.isEquippedIcon = slot.Object.Picture("Equipped", (8, Size - 60, 52, 52), "ui/checkbox/on").Object;
        slot.highlight = slot.Object.Trim("Highlight", Zone.Inset(-6), "ui/glowing-frame/#F6DC9A").Object;
        slot.isEquippedIcon.Active = slot.highlight.Active = false;
        slot.button = slot.Object.Add<Image>(touch => touch.Show(null)).Object.AsButton(() => clicked(slot));
        slot.button.Enabled = false;
    });

    public override void InitItemSlot(ItemSO? item)
    {
        if (item is null)
            return;
        base.InitItemSlot(item);
        SetEquipStateIcon(item.isEquipped);
        button.Enabled = true;
        if (item.collapseNum < 1)
            Object.Destroy();
    }

    public void SyncThisSlot() => InitItemSlot(currentItem);

    public void SetEquipStateIcon(bool isEquipped) => isEquippedIcon.Active = isEquipped;

    public void OpenHighlight() => highlight.Active = true;

    public void CloseHighlight() => highlight.Active = false;
}
