/*
 * Checks the cellar panel with a new save and with a full one. The second part buys the curios
 * before it opens the panel, then follows the choice of an item through two taps and a change of
 * tab.
 */
namespace Game;

/// <summary>The cellar, from nearly empty to fuller than its window.</summary>
public sealed class CellarScene : TownScene
{
    private static StockUIPanelCtrl Cellar => Panel<StockUIPanelCtrl>();

    /// <summary>
    /// Counts the empty filler cells as well, while ItemSlots holds the items: 22 items plus 2
    /// fillers make 24.
    /// </summary>
    private static int Cells => Cellar.itemList.Content.Object.Children.Count;

    protected override void Build()
    {
        EnterTown(TownProgress.New);
        OpenPanel(PlayerRoomUIPanels.stockUIPanel);
        Check("empty cells fill the window", () => Cells == 20);
        Picture("new");

        EnterTown(TownProgress.Everything);
        // The range runs from 300201 to 300208, the eight that the tab for curios must list below.
        Step("buy all curios", () => Enumerable.Range(300201, 8).ToList().ForEach(oid => InventoryManager.Ensure().ObtainItem(oid, 1)));
        OpenPanel(PlayerRoomUIPanels.stockUIPanel);
        Check("and the last row", () => Cellar.ItemSlots.Count == 22 && Cells == 24);
        Step("tap two things", () =>
        {
            Tap(Cellar.ItemSlots[0]);
            Tap(Cellar.ItemSlots[2]);
        });
        Pause(0.4f);
        // The list pattern matches exactly one highlighted slot, so the first must have lost its
        // highlight; the details must name that same item.
        Check("the second is told of", () => Cellar.ItemSlots.Where(slot => slot.highlight!.Active).ToList() is [var chosen]
            && Cellar.materialTabPanel.itemName.Text == chosen.currentItem!.ObjectName && chosen == Cellar.ItemSlots[2]);
        Picture("everything");
        Step("look at the curios", () => Tap($"Tab_{SecondTypeEnum.USE}"));
        Check("only they are listed, none chosen", () => Cellar.ItemSlots.Count == 8 && !Cellar.materialTabPanel.Object.Active);
        Step("tap the last", () => Tap(Cellar.ItemSlots[^1]));
        Pause(0.4f);
        Picture("curios");
    }
}
