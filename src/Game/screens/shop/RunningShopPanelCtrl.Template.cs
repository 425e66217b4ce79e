/*
 * Builds the shop page once from its template and keeps its changing parts in the panel's fields.
 * LayOut sets up the stall and its product slots first, then the mask for selling, then the
 * controls and the place for an offer's description. Captions left empty here have to be written
 * later.
 */
namespace Game;

// What stands where.
public sealed partial class RunningShopPanelCtrl
{
    public const string StallPicture = "market/stall";

    private const int ProductsPerShelf = 3;

    /// <summary>Between the counter and the bars of energy and health.</summary>
    private static readonly Zone OfferZone = (120, 1896, 960, 336);

    [Template(ForestMainUIPanels.runningShopPanel)]
    private static void Build(SceneObject root) => root.AsPage().Add<RunningShopPanelCtrl>(panel => panel.LayOut(root));

    private void LayOut(SceneObject page)
    {
        page.BlurredVeil(0.3f);
        page.Piece(StallPicture);
        for (int place = 0; place < DungeonShopManager.StallPlaces; place++)
        {
            // Places fill the shelves from left to right, three to a shelf: place 4 is the middle
            // of the second shelf, at x 480 and y 1074.
            Zone bay = (222 + 258 * (place % ProductsPerShelf), 668 + 406 * (place / ProductsPerShelf), 240, 350);
            productSlots.Add(RunningProductSlotUICtrl.AddTo(page, bay, this));
        }

        // Added after the goods and before the buttons, so it covers the stall while the controls
        // stay within reach.
        sellMask = page.Piece("market/dusk", "SellMask");
        sellMask.Object.Add<LongPressButton>(press => press.onClick = () =>
        {
            // The second half of a double click on a price lands here, since the price has gone with the goods.
            if (DungeonShopManager.Instance.IsDealing)
                return;
            AudioManager.PlaySfx("UI_Click_Small");
            ToggleShopMode();
        });
        banner = ShopDiscountBanner.AddTo(page);
        page.RoundButton(CloseName, (1070, 266, 104, 104), "cancel", () => PutAsideAsync().Forget()).Sounding("UI_Cancel");
        modeButton = page.GlassButton(ModeName, (160, 1498, 430, 124), "", ToggleShopMode).WithCaptionAt(42);

        refreshButton = page.GlassButton(RefreshName, (610, 1498, 430, 124), "", () => RefreshPanel().Forget()).Sounding("");
        // Words and number are separate labels, so a new cost changes only the number.
        var cost = new PriceLine(refreshButton.Object, Zone.Whole);
        cost.Words("刷新 ", Lettering.Name.Shadowed());
        refreshCostText = cost.Amount($"item/{ItemSO.ShopOrbOid}", 68, Lettering.Name.Shadowed());

        // The merchant's bottle holds crystals in place of energy.
        bool hasEnergy = !BattleController.IsMerchantMarkContainerActive();
        // Without the energy trade this button stands alone, at 385, midway between the two usual
        // places 160 and 610.
        ShopActionButton.AddTo<DungeonShopSealActionBtnCtrl>(page, DungeonShopSealActionBtnCtrl.ButtonName, hasEnergy ? 160 : 385);
        if (hasEnergy)
            ShopActionButton.AddTo<EnergyToCrystalButtonCtrl>(page, EnergyToCrystalButtonCtrl.ButtonName, 610);

        offerPlace = page.Box("Offer", OfferZone);
        offerPlace.Add<RiseIn>(rise => rise.distance = 24);
        // Hidden at first, since no offer has been tapped yet.
        offerPlace.Active = false;
        offerCard = InfoPanelElementCtrl.AddTo(offerPlace, "Card", withIcon: false);
    }
}
