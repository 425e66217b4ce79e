/*
 * Shows the shop's goods and the player's materials on three pages and turns taps into deals with
 * TownShopManager. A page is filled when its tab is first shown and again after a deal made on
 * another tab, with IsBuilt telling which pages are up to date. A deal is settled in the inventory
 * and the save first; then the rows are refreshed and the motion starts, so closing the panel or
 * changing tabs cannot undo it. Opening checks the unlocks, empties the pages and starts on the
 * one-time goods.
 */
namespace Game;

/// <summary>The town's shop: two tabs of goods and one for selling. A tap makes the deal; nothing waits for its motion.</summary>
public sealed class TownShopUIPanelCtrl : HousePanel
{
    public HouseTabs tabs = null!;
    public MoneyBalanceGemModule purse = null!;

    /// <summary>By the number of its tab.</summary>
    public List<HousePage> pages = [];

    public TownShopTab CurrentTab { get; private set; }

    /// <summary>
    /// Relies on Build adding the pages in the order of the enum's numbers: 0 repeatable, 1
    /// one-time, 2 sell.
    /// </summary>
    public HousePage ShownPage => pages[(int)CurrentTab];

    /// <summary>The name of a tab's button.</summary>
    public static string NameOf(TownShopTab tab) => $"{tab}Tab";

    /// <summary>
    /// Searches the shown page alone, so a good on another tab gives null even when it is on sale.
    /// </summary>
    public TownShopItemSlotUICtrl? FindGood(string id) => ShownPage.Rows<TownShopItemSlotUICtrl>().Find(row => row.Id == id);

    public TownShopSellSlotUICtrl? FindMaterial(int oid) => ShownPage.Rows<TownShopSellSlotUICtrl>().Find(row => row.Oid == oid);

    /// <summary>
    /// CurrentTab is set first because ShownPage follows from it. The hint comes last, when the
    /// rows that decide about it are in place.
    /// </summary>
    public void SetTabState(TownShopTab tab)
    {
        CurrentTab = tab;
        foreach (HousePage page in pages)
            page.Object.Active = page == ShownPage;
        tabs.Select((int)tab);
        if (!ShownPage.IsBuilt)
            BuildShownTab();
        ShownPage.ApplyEmptyHint();
    }

    public void HandleBuyRequest(string id)
    {
        if (TownShopManager.InstanceOrNull is not { } shop)
            return;
        // Looked up before the deal, while the good is still on the shelf. The purchase itself
        // does not depend on finding a row.
        TownShopItemSlotUICtrl? row = FindGood(id);
        bool isBought = shop.TryPurchase(id);
        AudioManager.PlaySfx(isBought ? "SFX_Reward_Get" : "UI_Error");
        if (isBought)
            RefreshAfterTransaction();
        if (row == null)
            return;
        // After a refusal nothing else has refreshed this row, so its price and button are brought
        // up to date here before the costs flash.
        row.UpdateInteractivity();
        if (isBought)
            PlayBuyFeedback(row);
        else
            row.costs.FlashInsufficientCosts();
    }

    public void HandleSellOne(int oid) => HandleSell(oid, sellsAll: false);

    public void HandleSellAll(int oid) => HandleSell(oid, sellsAll: true);

    protected override void OnEnabled()
    {
        RuntimeMemoryProbe.Log("TownShop open start");
        // Runs before a page is filled, so that goods whose conditions were met since the last
        // visit are listed at once.
        if (TownShopManager.InstanceOrNull is { } shop)
            shop.CheckUnlockConditions();
        pages.ForEach(page => page.Clear());
        SetTabState(TownShopTab.OneTime);
        base.OnEnabled();
    }

    [Template(TownUIPanels.shopPanel)]
    private static void Build(SceneObject root) => root.AsPage().Add<TownShopUIPanelCtrl>(panel =>
    {
        HouseWords.Shop words = HouseWords.All.TownShopPanel;
        SceneObject content = root.HouseSheet(words.title, "house/shop", panel.ClosePanel, Theme.LowBand);
        panel.purse = MoneyBalanceGemModule.AddTo(content, (60, 250, 1080, 76));
        panel.tabs = HouseTabs.AddTo(content, (60, 344, 1080, 96),
            Tab(TownShopTab.Repeatable, words.repeatable), Tab(TownShopTab.OneTime, words.oneTime), Tab(TownShopTab.Sell, words.sell));
        GuideTarget.Attach(panel.tabs.Object, "TownShopPanel.GuideTabs");
        // The texts must follow the order of TownShopTab, as a page is found by its index. The
        // recipe names are put in once, when the panel is built; two recipes A and B read 「A」或「B」.
        foreach (string emptyText in (string[])[words.repeatableEmpty.Replace("{recipes}", RecipesOfStock()), words.oneTimeEmpty, words.sellEmpty])
            panel.pages.Add(HousePage.AddTo(content, "Page", (60, 464, 1080, 2102), gap: 0, emptyText));

        (string, string, Action) Tab(TownShopTab tab, string text) => (NameOf(tab), text, () => panel.OnTabClicked(tab));
    });

    /// <summary>Any of these brings the first goods that are always in stock.</summary>
    private static string RecipesOfStock() => string.Join('或', TownTables.Current.Goods.Values
        .Where(good => good.Repeatable).Select(good => good.UnlockConditions?.PrerequisiteRecipe).Distinct()
        .Select(id => AlchemyWorkshopManager.GetStaticData(id ?? "")).OfType<RecipeStaticData>().Select(recipe => $"「{recipe.Name}」"));

    private static void PunchCounter(SceneObject counter)
    {
        // Finishes a running punch first, so that two icons landing close together do not leave
        // two tweens writing the same scale.
        Tween.KillAll(counter, complete: true);
        Tween.Punch(new Vector2(0.2f), 0.25f, swell => counter.LocalScale = Vector2.One + swell, swings: 2).BoundTo(counter);
    }

    private void OnTabClicked(TownShopTab tab)
    {
        AudioManager.PlaySfx("UI_Click_Small");
        SetTabState(tab);
    }

    private void BuildShownTab()
    {
        // Drops the rows of an earlier build, which would otherwise stand beside the new ones.
        ShownPage.Clear();
        ShownPage.IsBuilt = true;
        if (TownShopManager.InstanceOrNull is not { } shop)
            return;
        if (CurrentTab == TownShopTab.Sell)
            BuildSellTab(shop);
        else
            BuildBuyTab(shop, repeatable: CurrentTab == TownShopTab.Repeatable);
    }

    /// <summary>
    /// Goods not on sale get no row at all. The reveal of unseen entries follows the loop because
    /// it needs the rows.
    /// </summary>
    private void BuildBuyTab(TownShopManager shop, bool repeatable)
    {
        foreach (BuyItemStatus good in shop.GetAllBuyStatuses().Where(good => good.StaticData.Repeatable == repeatable && good.IsOnSale))
            TownShopItemSlotUICtrl.AddTo(ShownPage.Content).Bind(good, HandleBuyRequest);
        RuntimeMemoryProbe.Log($"TownShop after build ({(repeatable ? "repeatable" : "oneTime")})");
        ShownPage.RevealUnseen(NewEntryScopes.TownShop);
    }

    private void BuildSellTab(TownShopManager shop)
    {
        foreach (SellableItem material in shop.GetSellableItems())
            TownShopSellSlotUICtrl.AddTo(ShownPage.Content).Bind(material, HandleSellOne, HandleSellAll);
        RuntimeMemoryProbe.Log("TownShop after build (sell)");
    }

    private void PlayBuyFeedback(TownShopItemSlotUICtrl row)
    {
        // Held in a local because the callback runs after the pop, when the player may have
        // changed tabs and ShownPage would be another page.
        HousePage page = ShownPage;
        Tween pop = row.PlayPopAnim();
        // A repeatable good can be bought again, so its row stays.
        if (!row.IsRepeatable)
            pop.OnComplete(() => row.RemoveAnimated(page.ApplyEmptyHint));
        FlyToCounter(row.ProductSprite, row, row.ProductOid);
    }

    private void HandleSell(int oid, bool sellsAll)
    {
        // The sale happens inside this condition. A result below 1 means nothing was sold, and
        // then there is neither sound nor motion.
        if (TownShopManager.InstanceOrNull is not { } shop || (sellsAll ? shop.TrySellAll(oid) : shop.TrySell(oid)) < 1)
            return;
        AudioManager.PlaySfx("SFX_Reward_Get");
        RefreshAfterTransaction();
        if (FindMaterial(oid) is not { } row)
            return;
        FlyToCounter(InventoryManager.CreateEmptyItem(Currencies.GoldOid).imageUI, row, Currencies.GoldOid);
        // Asks the inventory anew: with 5 pieces, selling one finds 4 and updates the row, while
        // selling all finds no offer and the row goes.
        if (shop.GetSellableItems().Find(material => material.Data.Oid == oid) is { } left)
        {
            row.RefreshCount(left.OwnedCount);
            row.PlayPopAnim();
        }
        else
        {
            // The method is bound to the page shown now, so a later change of tab does not
            // redirect the hint.
            row.RemoveAnimated(ShownPage.ApplyEmptyHint);
        }
    }

    private void FlyToCounter(Sprite? icon, TownShopRow from, int oid)
    {
        // Without a picture there is no flight, and the counter does not swell either.
        if (icon is null)
            return;
        SceneObject counter = ResolveFlyTarget(oid);
        UIIconFlyEffect.Fly(icon, from.IconWorldPosition, counter.Position2, Object.GetInParents<Canvas>(), () => PunchCounter(counter));
    }

    /// <summary>What has no counter of its own flies to the gold.</summary>
    private SceneObject ResolveFlyTarget(int oid) => oid switch
    {
        Currencies.SecretGemOid => purse.secretGemRoot,
        Currencies.OpenGemOid => purse.openGemRoot,
        _ => purse.goldenRoot,
    };

    /// <summary>
    /// A deal can change what the other tabs list, for goods may cost materials and sales remove
    /// them. Those pages are marked for rebuilding when next shown; the shown one is kept, since
    /// its rows are about to move.
    /// </summary>
    private void RefreshAfterTransaction()
    {
        ShownPage.Rows<TownShopItemSlotUICtrl>().ForEach(row => row.UpdateInteractivity());
        foreach (HousePage page in pages)
            page.IsBuilt = page == ShownPage;
    }
}
