/*
 * Plays through the shop at three stages of progress and checks the panel against the real
 * inventory. Visit enters the town, opens the panel and notes the money held; later checks compare
 * with those notes, so their sums hold only for deals made since the last visit. Build drives the
 * buying and leaves the selling to Sell, which relies on the purchase made just before it.
 */
namespace Game;

/// <summary>The town's shop with an empty purse, in the middle of the game and with every good on its shelves.</summary>
public sealed class TownShopScene : TownScene
{
    private const string Welcome = "720001";
    private const string Cup = "720011";
    private const int Moss = 300001;

    /// <summary>
    /// The money noted by the latest Visit, while Gold and Gems read what is held now.
    /// </summary>
    private long gold;
    private long gems;

    private static TownShopUIPanelCtrl Shop => Panel<TownShopUIPanelCtrl>();

    /// <summary>
    /// Throws when the page has no rows, so it is used while something is still left to sell.
    /// </summary>
    private static TownShopSellSlotUICtrl FirstRow => Shop.ShownPage.Rows<TownShopSellSlotUICtrl>()[0];

    private static long Gold => InventoryLocalService.CountOf(Currencies.GoldOid);

    private static long Gems => InventoryLocalService.CountOf(Currencies.SecretGemOid);

    protected override void Build()
    {
        Visit(TownProgress.New);
        Check("a guide finds the tabs", () => GuideTarget.Find("TownShopPanel.GuideTabs") != null);
        Check("gems wait for the house that takes them", () => Shop.FindGood(Welcome) == null);
        Step("try to buy without gold", () => Tap(Shop.FindGood(Cup)!.buyButton));
        Pause(0.7f);
        Check("it stays on the shelf", () => Shop.FindGood(Cup) != null);
        // Compares the slot's description with that of a fresh item of the same oid; they differ
        // because Bind gave the curio the good's own text.
        Check("a curio keeps its story", () => Shop.FindGood(Cup) is { } cup
            && cup.itemSlot.currentItem!.description != InventoryManager.CreateEmptyItem(cup.ProductOid).description);
        Choose(TownShopTab.Repeatable);
        Check("an empty shelf tells what fills it", () => Shop.ShownPage.emptyHint.Active);
        Picture("nothing in stock");
        Choose(TownShopTab.Sell);
        Check("there is nothing to sell", () => Shop.ShownPage.emptyHint.Active);

        Visit(TownProgress.Midway);
        // The second request comes while the first one's row may still be moving. It must fail on
        // the saved flag, and the change of tab must not disturb the deal.
        Step("ask for it twice, and look away", () =>
        {
            Shop.HandleBuyRequest(Welcome);
            Shop.HandleBuyRequest(Welcome);
            Tap(TownShopUIPanelCtrl.NameOf(TownShopTab.Repeatable));
        });
        Pause(1.5f);
        Picture("always in stock");
        // One sale costs 20 gold and brings 1 gem. Had both requests gone through, the gold would
        // be down by 40.
        Check("it was sold once", () => Gold == gold - 20 && Gems == gems + 1 && Shop.purse.secretGemText.Text == $"{Gems}");
        Choose(TownShopTab.OneTime);
        Check("and has left the shelf", () => Shop.FindGood(Welcome) == null);
        Sell();

        Visit(TownProgress.Everything);
    }

    /// <summary>
    /// Needs the midway visit with its one purchase behind it, because the gold is still counted
    /// from before that purchase.
    /// </summary>
    private void Sell()
    {
        Choose(TownShopTab.Sell);
        Step("sell one", () => Tap(Shop.FindMaterial(Moss)!.sellOneButton));
        Pause(0.35f);
        Picture("selling");
        // Five pieces less one leave x4. The gold is the noted sum less 20 for the earlier
        // purchase plus 3 for this piece.
        Check("four are left", () => Shop.FindMaterial(Moss)!.quantityText.Text == "x4" && Gold == gold - 20 + 3);
        Step("sell out the first row", () => Tap(Shop.FindMaterial(Moss)!.sellAllButton));
        Until("the next row takes its place", () => Shop.FindMaterial(Moss) == null);
        // Guards against a double tap that would sell the next material by accident, once its row
        // has slid under the finger.
        Check("where a second tap would sell nothing yet", () => !FirstRow.sellAllButton.CanBeUsed);
        Until("until it has been seen", () => FirstRow.sellAllButton.CanBeUsed, 1);
        Step("sell everything", () => Shop.ShownPage.Rows<TownShopSellSlotUICtrl>().ForEach(row => row.sellAllButton.Click()));
        Check("the hint waits for the rows to go", () => !Shop.ShownPage.emptyHint.Active);
        Until("then it shows", () => Shop.ShownPage.emptyHint.Active, 1);
        // The sale is already booked, so closing the panel has only the flying icons to cut short.
        Step("leave while the gold is in the air", () => Tap("Close"));
        Pause(1);
    }

    private void Visit(TownProgress progress)
    {
        EnterTown(progress);
        OpenPanel(TownUIPanels.shopPanel);
        Pause(2);
        Picture($"{progress}");
        Step("count the money", () =>
        {
            gold = Gold;
            gems = Gems;
        });
    }

    private void Choose(TownShopTab tab) => Step($"choose the tab {tab}", () => Tap(TownShopUIPanelCtrl.NameOf(tab)));
}
