/*
 * Builds one row of the list, with picture, name and description, and leaves picking and putting
 * back to the base class.
 */
namespace Game;

public sealed class ConsumablesTakeSlotUICtrl : ReadyGameSlotUICtrl<ItemSO>
{
    public static void AddTo(ConsumablesTakePanelCtrl list, Zone zone, ItemSO item)
    {
        SceneObject row = list.Object.Glass($"Item_{item.oId}", zone);
        row.Picture("Icon", (22, 22, 120, 120)).Show(item.imageUI);
        row.Label("Name", (166, 16, 660, 52), Lettering.Name, item.ObjectName);
        row.Label("Description", (166, 68, 660, 88), Lettering.Note.FromTop, item.description);
        row.Add<ConsumablesTakeSlotUICtrl>(slot =>
        {
            slot.panel = list;
            slot.currentElement = item;
            // Both buttons share one place; the base class shows one at a time and lets only that
            // one take the pointer.
            slot.useBtn = row.GlassButton("Take", (856, 32, 200, 100), "带上");
            slot.cancelBtn = row.WaxButton("PutBack", (856, 32, 200, 100), "放下");
        });
    }
}
