/*
 * Shows four item slots side by side and checks what they display. The first step fills them, a
 * tap then chooses the owned one, and finally its count drops to zero and the slot must vanish.
 */
namespace Game;

/// <summary>The slots that show one item: a stack, a piece of gear, a mail's attachment, and a worn thing that can be chosen.</summary>
public sealed class ItemSlotsScene : ScreenScene
{
    private const int Moss = 300001;
    private const int Sword = 100026;

    private ItemSlotShowUICtrl stack = null!;
    private ItemSlotShowUICtrl gear = null!;
    private ItemSlotUICtrl owned = null!;

    protected override void Build()
    {
        Step("show four", () =>
        {
            stack = ItemSlotShowUICtrl.AddTo(Place(0));
            stack.InitItemSlot(InventoryService.ParseToItemSO(Moss, useable: true, 4));
            // Comes after InitItemSlot, which writes the plain count of 4; the label then reads
            // 12.
            stack.NumMultipliedByFactor(3);
            gear = ItemSlotShowUICtrl.AddTo(Place(1));
            // Must be set before InitItemSlot, which reads it to decide whether to show the level.
            gear.isEquipIcon = true;
            gear.InitItemSlot(InventoryService.ParseToItemSO(Sword, useable: true, 1, itemLevel: 7));
            ItemSlotShowUICtrl.AddTo(Place(2)).SetItemSlotCommon(new AttachmentSO { imageUI = stack.itemIcon.Sprite });
            owned = ItemSlotUICtrl.AddTo(Place(3), slot => slot.OpenHighlight());
            owned.InitItemSlot(InventoryService.ParseToItemSO(Sword, useable: true, 1, isEquipped: true));
        });
        Step("choose the last", () => Tap(owned));
        Check("each shows its own", () => stack.numText.Text == "12" && gear.equipLevelText.Text == "等级7" && owned.highlight.Active);
        Pause(0.2f);
        Picture("slots");
        Step("lose it", () =>
        {
            // SyncThisSlot reads the item again, and a count below 1 makes the slot destroy its
            // object.
            owned.currentItem!.collapseNum = 0;
            owned.SyncThisSlot();
        });
        Check("its slot has gone", () => owned == null);
    }

    /// <summary>
    /// Places are 200 wide and 260 apart: the four start at 110, 370, 630 and 890.
    /// </summary>
    private static SceneObject Place(int index) => Page.Box("Place", (110 + index * 260, 1200, 200, 200));
}
