namespace Game;

/// <summary>What the player takes home, and the bottle with the marks that it held at the end.</summary>
public sealed class ItemInfoSettlementContent : SettlementContentUICtrl
{
    private const float MarkSize = 106;

    protected override string Heading => "带回镇上";

    protected override void Fill(SettleResult result)
    {
        List<Item> items = result.obtainedItems.FindAll(item => item.num > 0);
        // Small enough for all that a won run brings home to be seen at once.
        (int columns, int rowHeight, int size) = items.Count > 6 ? (5, 204, 136) : (3, 304, 204);
        AddGrid("Items", (55, 144, 969, 630), columns, rowHeight, items, (cell, item) => ShowItem(cell, item, size));
        AddBlockHeading((55, 786, 969, BlockHeadingHeight), "这一局的瓶子");
        if (Run.MarkContainerSo is { } bottle)
        {
            Object.Picture("Bottle", (32, 858, 252, 312)).Show(Sprites.Find($"bottle/{bottle.oId}/small") ?? bottle.imageUI);
            Object.Label("BottleName", (20, 1184, 276, 56), Ink.At(42), bottle.ObjectName);
        }
        if (Run.RunMarkEntities.Count > 0)
            Object.Trim("Tray", (306, 858, 718, 398), "ui/groove");
        AddGrid("Marks", (320, 868, 690, 378), columns: 6, rowHeight: 119, Run.RunMarkEntities, AddMark);
    }

    private static void ShowItem(SceneObject cell, Item item, int size)
    {
        var slot = ItemSlotUIBaseCtrl.AddTo<ItemSlotUIBaseCtrl>(cell, "Slot", (size * 0.29f, 12, size, size));
        slot.InitItemSlot(item);
        slot.Object.Get<LongPressButton>()!.enablePressTremble = true;
        cell.Label("Name", (0, size + 20, size * 1.58f, 46), Ink, slot.currentItem?.ObjectName ?? item.name);
    }

    private static void AddMark(SceneObject cell, MarkEntity mark)
    {
        SceneObject touch = cell.Picture("Mark", Zone.Whole).Object;
        ConfigureSettlementLongPress(touch, ShowMark(touch, mark, MarkSize).ShowThisMarkInfo);
    }
}
