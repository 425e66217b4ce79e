/*
 * Shows the items that go home in the upper part, and the run's bottle with its marks below. Items
 * come from the result, bottle and marks from the current run. Both grids adapt to the count: item
 * cells shrink in three stages, and mark columns are added until all marks fit. The bottle is
 * drawn only if the run has one, and the tray's trim only if there are marks.
 */
namespace Game;

/// <summary>What the player takes home, and the bottle with the marks that it held at the end.</summary>
public sealed class ItemInfoSettlementContent : SettlementContentUICtrl
{
    private const int FewestMarkColumns = 6;
    private const float MarkShare = 0.92f;

    protected override string Heading => "带回镇上";

    protected override void Fill(SettleResult result)
    {
        // Entries with a count of zero or less are dropped first, so they neither take a cell nor
        // push the grid to a smaller size.
        List<Item> items = result.obtainedItems.FindAll(item => item.num > 0);
        // Small enough for all that a won run brings home to be seen at once.
        (int columns, int rowHeight, int size) = items.Count switch
        {
            <= 6 => (3, 304, 204),
            <= 15 => (5, 204, 136),
            _ => (5, 164, 100),
        };
        // Before padding, six items need two rows of 304 (608) and fifteen need three of 204
        // (612), both within the height of 686. The smallest cells give four rows, enough for 20
        // items.
        Zone table = (55, 144, 969, 686);
        AddGrid("Items", table, columns, rowHeight, items, (cell, item) => ShowItem(cell, item, size, table.Width / columns));
        AddBlockHeading((55, 830, 969, BlockHeadingHeight), "这一局的瓶子");
        if (Run.MarkContainerSo is { } bottle)
        {
            // Prefers the small sprite for this bottle and falls back to its general image.
            Object.Picture("Bottle", (32, 902, 252, 312)).Show(Sprites.Find($"bottle/{bottle.oId}/small") ?? bottle.imageUI);
            Object.Label("BottleName", (20, 1228, 276, 56), Ink.At(42), bottle.ObjectName);
        }
        if (Run.RunMarkEntities.Count > 0)
            Object.Trim("Tray", (306, 902, 718, 398), "ui/groove");
        Zone tray = (320, 912, 690, 378);
        int markColumns = ColumnsFor(Run.RunMarkEntities.Count, tray);
        float markCell = tray.Width / markColumns;
        AddGrid("Marks", tray, markColumns, markCell, Run.RunMarkEntities, (cell, mark) => AddMark(cell, mark, markCell * MarkShare));
    }

    /// <summary>As few as let all marks be seen.</summary>
    private static int ColumnsFor(int marks, Zone tray)
    {
        int columns = FewestMarkColumns;
        // Cells are square, so the rows that fit are usable height times columns over width, cut
        // to whole rows. Leaving padding aside, 6 columns give 3 rows and hold 18 marks; a 19th
        // leads to 7 columns, which hold 21. The tray must be taller than the padding, or no
        // number of columns would be enough. With no marks the loop ends at once.
        while (columns * (int)((tray.Height - GridPadding) * columns / tray.Width) < marks)
            columns++;
        return columns;
    }

    private static void ShowItem(SceneObject cell, Item item, int size, float width)
    {
        var slot = ItemSlotUIBaseCtrl.AddTo<ItemSlotUIBaseCtrl>(cell, "Slot", ((width - size) / 2, 12, size, size));
        slot.InitItemSlot(item);
        // Relies on the slot having brought its own long-press button.
        slot.Object.Get<LongPressButton>()!.enablePressTremble = true;
        // The item's own name is used when the slot holds no current item.
        cell.Label("Name", (0, size + 18, width, 46), Ink, slot.currentItem?.ObjectName ?? item.name);
    }

    private static void AddMark(SceneObject cell, MarkEntity mark, float size)
    {
        SceneObject touch = cell.Picture("Mark", Zone.Whole).Object;
        ConfigureSettlementLongPress(touch, ShowMark(touch, mark, size).ShowThisMarkInfo);
    }
}
