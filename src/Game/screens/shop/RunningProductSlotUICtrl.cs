/*
 * Shows one offer of the shop and carries its purchase. The panel fills the slot with
 * SetProductSlot and empties it with ClearProductSlot; RefreshAffordabilityState then derives
 * every look of it from the offer, the player's means and whether a purchase is running. A tap
 * closes all the buy buttons and opens this one with a description, and the buy button runs
 * DoPurchase. Because a purchase is awaited, the slot may hold another offer by the time it ends.
 */
namespace Game;

/// <summary>One offer on the shelf. A tap brings up the button that buys it and says what it does; a hold explains its keywords, too.</summary>
public sealed class RunningProductSlotUICtrl : LongPressTooltip
{
    public const string BuyName = "Buy";

    private const float SoldAlpha = 0.45f;

    private static readonly Color OutOfReach = new(0.5f, 0.5f, 0.5f);

    public RunningShopPanelCtrl panel = null!;
    public ItemSlotUIBaseCtrl thisSlot = null!;
    public Image light = null!;
    public Label nameText = null!;
    public Label priceText = null!;
    public SceneObject soldStamp = null!;
    public SceneObject prayerTag = null!;
    public Button purchaseBtn = null!;

    /// <summary>
    /// True from the tap on the buy button until its purchase has ended or the slot has been
    /// cleared.
    /// </summary>
    private bool purchaseInFlight;

    /// <summary>Null while its place on the shelf is empty.</summary>
    public DungeonShopItemModel? Offer { get; private set; }

    public static RunningProductSlotUICtrl AddTo(SceneObject page, Zone zone, RunningShopPanelCtrl panel)
    {
        SceneObject root = page.Picture("Product", zone).Object;
        return root.Add<RunningProductSlotUICtrl>(slot =>
        {
            // The panel is set first, as collapsing the buy button calls on it.
            slot.panel = panel;
            slot.LayOut(root);
            LongPressButton.Bind(root, slot).enablePressTremble = true;
        });
    }

    /// <summary>
    /// An offer with neither blessing nor item is passed over, and the slot keeps what it showed
    /// before.
    /// </summary>
    public void SetProductSlot(DungeonShopItemModel offer, Color priceColor)
    {
        if (GoodsOf(offer) is not { } goods)
            return;

        Offer = offer;
        Object.Active = true;
        // A blessing has no item and counts as one; a count below one is raised to one.
        thisSlot.InitItemSlot(goods.imageUI, offer.rarity, Math.Max(1, offer.item?.collapseNum ?? 1));
        prayerTag.Active = offer.buff is { rogueLogicType: BuffLogicType.PrayerBuff };
        light.Color = Palette.Of(offer.rarity).WithAlpha(0.2f);
        nameText.Text = goods.ObjectName;
        nameText.Color = Palette.Of(offer.rarity);
        // A price below 1 is shown as a question mark.
        priceText.Text = offer.price < 1 ? "?" : $"×{offer.price}";
        priceText.Color = priceColor;
        RefreshAffordabilityState();
    }

    public void ClearProductSlot()
    {
        Offer = null;
        // Frees the slot for its next offer even while the old purchase is still awaited.
        // DoPurchase notices the change and leaves the new offer alone.
        purchaseInFlight = false;
        CollapsePurchaseButton();
        Object.Active = false;
    }

    /// <summary>
    /// Call this whenever the offer's state or the player's means change. A sold offer is faded and
    /// stamped but keeps its colours; one that is too dear is greyed.
    /// </summary>
    public void RefreshAffordabilityState()
    {
        if (Offer is not { } offer)
            return;

        // During a purchase the button is locked and the icon greyed, while caption and price
        // still go by affordability alone.
        bool canBuy = offer.avaliable && !purchaseInFlight && DungeonShopManager.CanAffordPurchase(offer);
        purchaseBtn.Interactable = canBuy;
        purchaseBtn.Caption().Text = !offer.avaliable ? "已售出" : DungeonShopManager.CanAffordPurchase(offer) ? "购买" : "余额不足";
        thisSlot.itemIcon.Color = canBuy || !offer.avaliable ? Color.White : OutOfReach;
        // The tint is set apart from the colour, so the price keeps the colour given to
        // SetProductSlot.
        priceText.Tint = offer.avaliable && DungeonShopManager.CanAffordPurchase(offer) ? Color.White : OutOfReach;
        thisSlot.Object.Get<CanvasGroup>()!.Alpha = offer.avaliable ? 1 : SoldAlpha;
        soldStamp.Active = !offer.avaliable;
        if (!offer.avaliable)
            CollapsePurchaseButton();
    }

    public void CollapsePurchaseButton()
    {
        // Without this, a slot whose button is already closed would hide the description that
        // belongs to another slot.
        if (!purchaseBtn.Object.Active)
            return;
        purchaseBtn.Object.Active = false;
        panel.HideDescription();
    }

    /// <summary>New goods hop onto the shelf.</summary>
    public void Pop() => SettleFrom(thisSlot.Object, 0.6f);

    public override void OnClick()
    {
        // Must be read before all buttons are collapsed, or a second tap would open the offer
        // again instead of closing it.
        bool wasOpen = purchaseBtn.Object.Active;
        panel.CollapseAllPurchaseButton();
        AudioManager.PlaySfx("UI_Click_Small");
        if (wasOpen || Describe() is not { } description)
            return;
        purchaseBtn.Object.Active = true;
        SettleFrom(purchaseBtn.Object, 0.7f);
        // It comes up under the finger: the second half of a double click closes the offer again.
        Settling.Begin(purchaseBtn.Object, letsThrough: true);
        panel.ShowDescription(description);
    }

    public async Task DoPurchase()
    {
        // Turns away a second tap during a purchase, and a tap on an empty place.
        if (purchaseInFlight || Offer is not { } offer)
            return;

        purchaseInFlight = true;
        try
        {
            // Sound and stamp start before the purchase is awaited, so they need the same
            // conditions asked beforehand. buyItem is called in either case.
            if (offer.avaliable && DungeonShopManager.CanAffordPurchase(offer) && DungeonShopManager.CanFulfillPurchase(offer))
            {
                AudioManager.PlaySfx("SFX_Reward_Get");
                SettleFrom(soldStamp, 1.8f);
            }

            await DungeonShopManager.Instance.buyItem(offer, thisSlot.Object.Position);
        }
        finally
        {
            // Only the offer that was bought may be refreshed: the slot can be destroyed, emptied
            // or refilled during the wait.
            if (!IsDestroyed && Offer == offer)
            {
                purchaseInFlight = false;
                RefreshAffordabilityState();
            }
        }
    }

    protected override void Explain()
    {
        if (Describe() is not { } description)
            return;

        AudioManager.PlaySfx("UI_Popup");
        panel.CollapseAllPurchaseButton();
        // A description exists only when there is an offer with goods, so neither can be null
        // here.
        UiPresentTool.showInformationDialogWithGlossary(description, GoodsOf(Offer!)!.oId);
    }

    /// <summary>
    /// A blessing goes before an item; null when the offer has neither.
    /// </summary>
    private static BaseSO? GoodsOf(DungeonShopItemModel offer) => (BaseSO?)offer.buff ?? offer.item;

    /// <summary>Null while its place on the shelf is empty.</summary>
    private ObjectInfoData? Describe() => Offer is not null && GoodsOf(Offer) is { } goods
        ? new ObjectInfoData(
            goods.ObjectName, null, Offer.buff?.rogueLogic.GetDescriptionFor(Offer.price) ?? goods.description,
            LongPressButton.CurrentScreenPosition, LongPressButton.CurrentSourceHeight)
        : null;

    /// <summary>
    /// Sets the starting scale at once and settles to full size in unscaled time: 0.6 grows into
    /// place, 1.8 shrinks into it.
    /// </summary>
    private static void SettleFrom(SceneObject part, float scale)
    {
        part.LocalScale = new Vector2(scale);
        part.ScaleTo(1, 0.2f).WithEase(Ease.OutBack).Unscaled();
    }

    private void LayOut(SceneObject root)
    {
        light = root.Picture("Light", Zone.Around(120, 108, 400, 400), "ui/glow");
        thisSlot = ItemSlotUIBaseCtrl.AddTo<ItemSlotUIBaseCtrl>(root, "Tile", (20, 8, 200, 200));
        // RefreshAffordabilityState fades the tile through this group. It lets the pointer pass,
        // so that the tile does not take presses from the slot.
        thisSlot.Object.Add<CanvasGroup>(group => group.BlocksPointer = false);

        // An item's picture has its frame; a blessing's would cover it.
        thisSlot.itemIcon.Object.SiblingIndex = thisSlot.itemBG.Object.SiblingIndex;
        prayerTag = thisSlot.Object.Picture("PrayerTag", (-20, -14, 60, 93), "market/prayer").Object;

        soldStamp = root.Picture("Sold", Zone.Around(120, 108, 196, 82), "market/stamp").Object;
        soldStamp.Label("Text", Zone.Whole, Lettering.Title.At(66).In("#FFE3DA").Shadowed(0), "售罄");
        soldStamp.LocalRotation = 14;

        SceneObject label = root.Picture("Label", (0, 230, 240, 120), "market/label").Object;
        nameText = label.Label("Name", (8, 8, 224, 52), Lettering.Name.At(40).Shadowed().Centered.OnOneLine.Shrinking);
        priceText = new PriceLine(label, (0, 58, 240, 52))
            .Amount(PriceLine.CrystalPicture, 46, Lettering.Number.At(42).Outlined(0).Shadowed());
        // The caption starts empty because RefreshAffordabilityState writes it to suit the offer.
        purchaseBtn = root.BrassButton(BuyName, (12, 112, 216, 96), "", () => DoPurchase().Forget()).Sounding("");
    }
}
