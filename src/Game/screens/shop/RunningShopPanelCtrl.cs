/*
 * Shows the stock that DungeonShopManager hands over in a row of slots, and switches the stall
 * between buying and selling. Enabling the panel subscribes to the crystal and discount events,
 * blocks the world, resets to buying, redraws the kept stock and lifts the player's belongings
 * above the stall; disabling takes these back. Stock comes in through SetPanel, from a caller or
 * after a refresh, and stays in offers while the panel is put aside, so the same goods return with
 * it. Other code asks the static properties whether a stall exists, is open or is selling.
 */
namespace Game;

/// <summary>
/// The stall of the black market. It shows the offers and passes the player's wishes to <see cref="DungeonShopManager"/>;
/// what the player owns stands bright beside it, and is sold from there.
/// </summary>
public sealed partial class RunningShopPanelCtrl : BasePanel
{
    public const string CloseName = "CloseShop";
    public const string ModeName = "ShopMode";
    public const string RefreshName = "RefreshShop";

    /// <summary>
    /// Added to the stall's own canvas order, so a stall at order 20 has the belongings drawn at
    /// 1020, above its goods and its mask.
    /// </summary>
    private const int LiftSortingOrderOffset = 1000;
    private const float SellMaskAlpha = 0.5f;
    private const float MaskFadeDuration = 0.3f;

    private static readonly Color DiscountPriceColor = new(0.4f, 1, 0.4f);
    /// <summary>
    /// Set on creation and not cleared here, so read it through ActiveInstance, which drops a panel
    /// that is no longer alive.
    /// </summary>
    private static readonly GameLocal<RunningShopPanelCtrl?> latest = new(() => null);

    public List<RunningProductSlotUICtrl> productSlots = [];
    public Label refreshCostText = null!;
    public ShopDiscountBanner banner = null!;
    public Image sellMask = null!;
    public Button modeButton = null!;
    public Button refreshButton = null!;

    // What the offer does whose button is up.
    private SceneObject offerPlace = null!;
    private InfoPanelElementCtrl offerCard = null!;

    // The manager's own list.
    private List<DungeonShopItemModel> offers = [];
    /// <summary>
    /// Filled anew at each enabling and restored at disabling, which puts the borrowed canvases
    /// back.
    /// </summary>
    private List<InspectTarget> lifted = [];
    private bool isSelling;
    private bool isRefreshing;

    public static RunningShopPanelCtrl? ActiveInstance => latest.Value.IfAlive();

    /// <summary>
    /// The instance outlives PutAsideAsync, so existing is not enough: the panel must also be
    /// running.
    /// </summary>
    public static bool IsShopVisible => ActiveInstance is { IsRunning: true };

    public static bool IsSellMode => ActiveInstance is { isSelling: true };

    private static DungeonShopManager Shop => DungeonShopManager.Instance;

    public void SetPanel(List<DungeonShopItemModel> stock)
    {
        // The slots are cleared first because ShowPrices fills only as many as there are offers:
        // with four offers and six slots, the last two would otherwise keep their old goods.
        offers = stock;
        productSlots.ForEach(slot => slot.ClearProductSlot());
        ShowPrices();
        RefreshRefreshCostDisplay();
    }

    public void RefreshRefreshCostDisplay()
    {
        int least = Shop.GetRefreshCostPreview();
        // A variable cost reads as a range, so 2 and 4 give "x2-4". The colour below goes by the
        // lower end: two orbs leave it white although the draw may cost more.
        refreshCostText.Text = Shop.HasVariableRefreshCostPreview() ? $"x{least}-{Shop.GetRefreshCostPreviewMax()}" : $"x{least}";
        refreshCostText.Color = DungeonShopManager.GetShopOrbCount() < least ? Palette.Loss : Color.White;
    }

    public void RefreshAffordabilityState() => productSlots.ForEach(slot => slot.RefreshAffordabilityState());

    public void CollapseAllPurchaseButton() => productSlots.ForEach(slot => slot.CollapsePurchaseButton());

    public void ShowDescription(ObjectInfoData offer)
    {
        offerPlace.Active = true;
        offerCard.SetThisPanel(offer);
        // Arranged before it is placed, since the placing reads the height that the card has by
        // then.
        offerCard.Arrange(new InformationDialogOptions { maxWidth = OfferZone.Width }, OfferZone.Height);
        offerCard.Object.Rect!.Place(0, 0, OfferZone.Width, offerCard.Object.Rect.Height);
    }

    public void HideDescription() => offerPlace.Active = false;

    public void ToggleShopMode() => SetMode(!isSelling, animated: true);

    /// <summary>A choice in front of the stall shows the bar and the bag, but must not find them on sale.</summary>
    public static void StopSelling()
    {
        // The toggle works both ways, so without this check a call during buying would start a
        // sale.
        if (IsSellMode)
            ActiveInstance!.ToggleShopMode();
    }

    public async Task RefreshPanel()
    {
        // A second tap while the manager is still restocking ends here, so a double click pays for
        // one refresh.
        if (isRefreshing)
            return;

        isRefreshing = true;
        AudioManager.PlaySfx("SFX_Reroll");
        // Stays false unless the manager reports success, so any other outcome that gets past the
        // guard takes the error branch.
        bool isRestocked = false;
        await Guard.RunAsync(async () => isRestocked = await Shop.RefreshShopList());
        isRefreshing = false;
        // The player may leave the room during the wait, and the slots must not be touched once
        // the panel is destroyed.
        if (IsDestroyed)
            return;

        if (isRestocked)
        {
            SetPanel(Shop.ShopPresentList);
            productSlots.ForEach(slot => slot.Pop());
            Settling.Begin(refreshButton.Object);
        }
        else
        {
            AudioManager.PlaySfx("UI_Error");
            RefreshRefreshCostDisplay();
        }
    }

    /// <summary>Unlike <see cref="BasePanel.ClosePanel"/> it keeps the stall, for its sign to bring back.</summary>
    public Task PutAsideAsync() => BattleViews.BehindFadeAsync(() =>
    {
        SetActive(false);
        return Task.CompletedTask;
    });

    protected override void OnCreated() => latest.Value = this;

    /// <summary>
    /// Runs at each opening, not just the first. OnDisabled mirrors it, so whatever is subscribed,
    /// blocked or lifted here needs its counterpart there.
    /// </summary>
    protected override void OnEnabled()
    {
        GamePlayInfo.OnCrystalObtainAfter += HandleCrystalChanged;
        GamePlayInfo.OnShopDiscountChanged += ShowPrices;
        World.Block(this);
        // OnDisabled clears only the flag. The mask, the caption and the button of a stall left
        // while selling are reset here, at once and without a fade.
        SetMode(selling: false, animated: false);
        SetPanel(offers);
        LiftBelongings();
    }

    protected override void OnDisabled()
    {
        GamePlayInfo.OnCrystalObtainAfter -= HandleCrystalChanged;
        GamePlayInfo.OnShopDiscountChanged -= ShowPrices;
        World.Unblock(this);
        // Cleared before the buttons are refreshed, so that IsSellMode already says no while the
        // bar and the bag redraw.
        isSelling = false;
        RefreshSellButtons(animated: false);
        lifted.ForEach(target => target.Restore());
        if (DungeonInventoryPanel.Instance is { } bag)
        {
            bag.ReleaseOrbLift(this);
            bag.ApplyOrbLiftState();
        }
    }

    private static void RefreshSellButtons(bool animated)
    {
        if (DungeonInventoryPanel.Instance is { } bag)
            bag.RefreshSellButtons(animated);
        if (RogueBuffDisplayPanel.Instance is { } bar)
            bar.RefreshSellButtons(animated);
    }

    private void HandleCrystalChanged(DropType type, float balance, float change) => RefreshAffordabilityState();

    private void ShowPrices()
    {
        // The run gives the percentage still to be paid: 70 means a discount of 30, which turns
        // the prices green, while 100 gives 0, white prices and no ribbon.
        int discount = 100 - GamePlayInfo.Current.GetCurrentShopPricePercent();
        // Has to precede the loop, as the slots take their prices from these same offers. Zip then
        // stops at the shorter of the two lists.
        DungeonShopManager.RecalculateOpenShopPrices(offers);
        foreach ((RunningProductSlotUICtrl slot, DungeonShopItemModel offer) in productSlots.Zip(offers))
            slot.SetProductSlot(offer, discount > 0 ? DiscountPriceColor : Color.White);
        banner.Show(discount);
    }

    private void SetMode(bool selling, bool animated)
    {
        isSelling = selling;
        CollapseAllPurchaseButton();
        modeButton.Caption().Text = selling ? "切换为购买" : "切换为售卖";
        modeButton.Arm(selling);
        // While selling, the mask catches the taps meant for the goods beneath it; while buying,
        // it must let them through.
        sellMask.RaycastTarget = selling;
        // An earlier fade may still run after a quick toggle and would pull the alpha towards the
        // wrong end.
        Tween.KillAll(sellMask);
        Tween fade = sellMask.FadeTo(selling ? SellMaskAlpha : 0, MaskFadeDuration).WithEase(Ease.InOutSine);
        if (!animated)
            fade.Complete();
        // Only the change to selling is animated here; going back to buying withdraws the price
        // buttons at once.
        RefreshSellButtons(animated && selling);
    }

    // Besides the bar and the bag: the crystals and the energy, with which the player pays, and the health that a potion restores.
    private void LiftBelongings()
    {
        Canvas own = Object.GetInParents<Canvas>()!;
        Component?[] belongings = BattleViews.Screen is { } screen
            ?
            [
                RogueBuffDisplayPanel.Instance, DungeonInventoryPanel.Instance, screen.currencyGainFeedback.crystalView, screen.health,
                screen.energy,
            ]
            : [];
        // Panels that don't exist are skipped. Each of the others needs a canvas of its own,
        // because only that can carry a separate sorting order.
        lifted = [.. belongings.Where(part => part != null)
            .Select(part => new InspectTarget(part!.Object.GetOrAdd<Canvas>(), own.Order + LiftSortingOrderOffset))];
        lifted.ForEach(target => target.Lift(own.ShownLayer));
        if (DungeonInventoryPanel.Instance is { } bag)
        {
            bag.RequestOrbLift(this);
            bag.ApplyOrbLiftState();
        }
    }
}
