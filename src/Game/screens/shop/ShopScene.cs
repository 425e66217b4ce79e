/*
 * Walks through one visit to the market: buying, selling, trading energy, removing a mark, buying
 * a ball, refreshing and leaving. Build lays out steps, waits and checks in order, and each builds
 * on the state left by the one before. The crystals tie them together, going 386, 379, 384, 409
 * and 339 up to the mark's removal. A changed price or a moved step therefore breaks the later
 * sums as well.
 */
using Engine.Testing;

namespace Game;

/// <summary>A visit to the black market: its signs, the stall, and all that can be done there.</summary>
public sealed class ShopScene : RunningScene
{
    private const int PotionOid = 210003;

    /// <summary>
    /// Counted while the first removal case is open and compared after the second, to show that
    /// exactly one mark went.
    /// </summary>
    private int marksBefore;

    private static GamePlayInfo Run => GamePlayInfo.Current;
    private static DungeonShopManager Shop => DungeonShopManager.Instance;
    private static RunningShopPanelCtrl Stall => RunningShopPanelCtrl.ActiveInstance!;
    private static DungeonInventorySlot Potion => DungeonInventoryPanel.Instance!.FindSlotByOid(PotionOid)!;
    /// <summary>
    /// Found by position alone: the lamp is the last filled slot after Buy, and no longer once it
    /// is sold.
    /// </summary>
    private static DungeonInventorySlot Lamp => DungeonInventoryPanel.Instance!.Slots.Last(slot => !slot.IsEmpty);
    /// <summary>
    /// Null while no case is open, which RemoveMark also uses to tell that the case has closed.
    /// </summary>
    private static MistNumberOperatePanelBaseCtrl? MarkPanel => App.Current.Scenes.Find<MistNumberOperatePanelBaseCtrl>();

    protected override void Build()
    {
        // The potion is there to be tapped during selling, the orb for the refresh near the end.
        StartFight(new BattlePlan { Room = 26, Items = [ItemSO.ShopOrbOid, PotionOid], Blessings = [530000, 530032] });
        Step("win it", BattleArena.WinAsync);
        Step("enter a black market", () => BattleArena.EnterRoomAsync(RoomType.TRADE));
        Until("both signs stand", () =>
            Finger.CanTap(RunningPanelNewCtrl.ShopButtonName) && Finger.CanTap(RunningPanelNewCtrl.GoNextButtonName));
        Pause(1);
        Picture("market");

        // Must come before the stall opens, as the later steps pick goods by their place on these
        // shelves.
        Step("fill purse and shelves", Stock);
        OpenStall();
        Picture("stall");
        Until("the whirl on the sign has turned", () =>
            App.Current.Scenes.Find<DungeonShopSealActionBtnCtrl>()!.spinTarget.LocalRotation < -90);
        Buy();
        Step("hold an offer", () => Finger.Hold(Stall.productSlots[4].Object));
        Check("it explains itself", () => UiPresentTool.CurrentInfoPanelRect != null);
        Picture("explained");
        Step("let it go", Finger.LetGo);

        Step("switch to selling", () => Tap(RunningShopPanelCtrl.ModeName));
        Pause(0.6f);
        Picture("selling");
        Step("tap an item instead of its price", () => Tap(Potion.slideRoot));
        Until("it has slid aside", () => Potion.useButton.Object.Active, 0.5f);
        // The slot does slide and its use button is active, but while the stall is selling a tap
        // must not get through to it.
        Check("a second tap does not use it", () => !Finger.CanTap(Potion.useButton.Object));
        Picture("an item tapped while selling");
        Step("push it back", () => Tap(Potion.slideRoot));
        Step("slide the lamp aside", () => Tap(Lamp.slideRoot));
        Pause(0.4f);
        Picture("price beside the lamp");
        Step("double-click its price", () => DoubleClick(Lamp.sellTicket.Object));
        // 379 + 5 = 384. The lamp cost 7 with 30 percent off, so 5 fits half of a full price of
        // 10, not half of what was paid.
        Until("half of it is paid", () => !Shop.IsDealing && Run.CrystalCount == 384);
        Check("it is still selling", () => RunningShopPanelCtrl.IsSellMode);
        Step("tap the dimmed goods", () => Tap(Stall.sellMask));
        Check("it is buying again", () => !RunningShopPanelCtrl.IsSellMode);

        Exchange();
        RemoveMark();
        BuyBall();
        Step("double-click the refresh", () => DoubleClick(App.Current.Scenes.Find(RunningShopPanelCtrl.RefreshName)!));
        // Comparing the offer itself shows that the slot was filled from the manager's new list,
        // and not merely that the counter moved.
        Until("a new stock lies there", () => Shop.refreshCount == 1 && Stall.productSlots[0].Offer == Shop.ShopPresentList[0]);
        Pause(0.5f);
        // Asked again after half a second, when a late second refresh from the double click would
        // have raised the count to 2.
        Check("only one is paid", () => Shop.refreshCount == 1);
        Picture("refreshed");

        // Both taps fall into one step, so the stall closes while the change to selling is still
        // being animated.
        Step("leave while selling", () =>
        {
            Tap(RunningShopPanelCtrl.ModeName);
            Tap(RunningShopPanelCtrl.CloseName);
        });
        Until("the stall is away", () => !RunningShopPanelCtrl.IsShopVisible && !World.IsBlocked);
        OpenStall();
        Check("it opens for buying, with the same stock", () => !RunningShopPanelCtrl.IsSellMode && Shop.refreshCount == 1);

        Step("leave the room", () => Screen.DestroyShopPanel());
        Until("the stall is gone", () => RunningShopPanelCtrl.ActiveInstance == null);
        Step("leave another while it is still opening", () =>
        {
            // The panel is destroyed before its opening has finished. Returning the task makes the
            // step last until the opening ends, so the check below sees the final state.
            Task opening = Screen.OpenShopPanel();
            Screen.DestroyShopPanel();
            return opening;
        });
        Check("it does not follow the player", () => RunningShopPanelCtrl.ActiveInstance == null);
    }

    /// <summary>
    /// Two pokes with no pause between them, so the second comes before the first has played out.
    /// This is what tries the guards against paying twice.
    /// </summary>
    private void DoubleClick(SceneObject target)
    {
        Finger.Poke(target);
        Finger.Poke(target);
    }

    /// <summary>
    /// Gives the visit fixed numbers. The generated stock is replaced at once by six known offers,
    /// whose order matters: index 2 is the ball that BuyBall takes and index 5 the lamp that Buy
    /// takes.
    /// </summary>
    private static void Stock()
    {
        Run.CrystalCount = 386;
        Run.MaxConsumableNum = 4;
        Player.actionPoint = 58;
        Screen.ShowAllNumbers();
        Run.RegisterShopDiscount(nameof(ShopScene), 30);
        Shop.GenerateShopStock();
        // Looked up by its kind instead of a fixed number; First throws if no such blessing
        // exists.
        RogueBuffBase prayer = Assets.Addresses<RogueBuffBase>().Select(address => Assets.Get<RogueBuffBase>(address)!)
            .First(buff => buff.rogueLogicType == BuffLogicType.PrayerBuff);
        Shop.ShopPresentList =
        [
            DungeonShopItemModel.Of(BattleArena.Blessing(530069)), DungeonShopItemModel.Of(BattleArena.Blessing(prayer.oId)),
            Offer(230002, DungeonShopItemType.ITEM_ONUSE), Offer(210004), Offer(210005), Offer(220001),
        ];

        static DungeonShopItemModel Offer(int oid, DungeonShopItemType type = DungeonShopItemType.ITEM) =>
            DungeonShopItemModel.Of(AddressableResourceLoader<ItemSO>.Instance.GetResource(oid)!, type);
    }

    private void OpenStall()
    {
        Step("tap the sign", () => Tap(RunningPanelNewCtrl.ShopButtonName));
        // Waits for the energy sign, which Exchange taps later, and then a second more for the
        // entrances to end.
        Until("the stall stands", () => Finger.CanTap(EnergyToCrystalButtonCtrl.ButtonName));
        Pause(1);
    }

    private void Buy()
    {
        // A double click must cancel itself out: no buy button is left open, and the 386 crystals
        // are untouched.
        Step("double-click the lamp", () => DoubleClick(Stall.productSlots[5].purchaseBtn.Object));
        Pause(0.3f);
        Check("it is neither bought nor chosen", () => !Finger.CanTap(RunningProductSlotUICtrl.BuyName) && Run.CrystalCount == 386);
        Step("tap the lamp", () => Tap(Stall.productSlots[5]));
        Pause(0.3f);
        Picture("about to buy");
        Step("buy it", () => Tap(RunningProductSlotUICtrl.BuyName));
        // The price is 386 - 379 = 7. IsDealing is asked as well, so that the next step doesn't
        // start inside an unfinished deal.
        Until("it is paid and in the bag", () =>
            !Shop.IsDealing && Run.CrystalCount == 379 && Run.DungeonInventoryConsumables.Exists(item => item.oId == 220001));
    }

    private void BuyBall()
    {
        Step("buy a ball", () =>
        {
            Tap(Stall.productSlots[2]);
            Tap(RunningProductSlotUICtrl.BuyName);
        });
        Until("its case is open", () => Finger.CanTap(MistNumberOperatePanelBaseCtrl.SubmitName));
        // Paying alone doesn't complete this purchase. Until a mark is chosen a checkpoint must be
        // refused, or a reload could find the run between payment and effect.
        Check("nothing is saved before the choice", () => !Run.GameSaveData.SaveRunCheckpointIfSafe(RunCheckpointReason.AppPauseSafe));
        Step("choose a mark", () =>
        {
            Tap(MarkPanel!.Slots[0]);
            Tap(MistNumberOperatePanelBaseCtrl.SubmitName);
        });
        Until("the purchase is saved", () => Run.GameSaveData.CheckpointReason == RunCheckpointReason.ShopPurchased);
        Check("the ball has its card", () =>
            CatalogService.TryGet(230002, out CatalogEntryData? card) && card.state == CatalogEntryState.Unlocked);
        // The list pattern matches only a mark with exactly one type, Electro.
        Check("with the mark changed", () => Run.RunMarkEntities.Exists(mark => mark.numberType is [NumberType.Electro]));
    }

    private void Exchange()
    {
        Step("offer energy", () => Tap(EnergyToCrystalButtonCtrl.ButtonName));
        Pause(0.4f);
        Picture("asked again");
        Step("confirm", () => Tap(ShopActionConfirmGate.PillName));
        // 384 + 25 = 409 crystals, and of 58 energy fewer than 50 are left. That is too little for
        // a second trade, which the following tap relies on.
        Until("it has become crystals", () => !Shop.IsDealing && Run.CrystalCount == 409 && Player.actionPoint < 50);
        Step("offer energy that is not there", () => Tap(EnergyToCrystalButtonCtrl.ButtonName));
        Check("it is refused", () => !Finger.CanTap(ShopActionConfirmGate.PillName));
    }

    private void RemoveMark()
    {
        int[] offered = [];
        OpenRemoval();
        Step("think again", () =>
        {
            marksBefore = Run.RunMarkEntities.Count;
            offered = Uids();
            // Submitting with no mark chosen leaves the case without a removal.
            Tap(MistNumberOperatePanelBaseCtrl.SubmitName);
        });
        // Registered under a name of its own, so it joins the 30 percent from Stock instead of
        // replacing it.
        Step("deepen the discount", () => Run.RegisterShopDiscount(nameof(RemoveMark), 50));
        Check("the sign keeps the price that will be taken", () =>
            Stall.Object.GetAllInChildren<DungeonShopSealActionBtnCtrl>().Single().costLabel.Text == "70");
        OpenRemoval();
        // Same marks in the same order: leaving and asking again must not be a free way to draw
        // others.
        Check("the same marks are offered, and nothing is paid", () => Uids().SequenceEqual(offered) && Run.CrystalCount == 409);
        Step("choose one", () => Tap(MarkPanel!.Slots[1]));
        Pause(0.3f);
        Picture("removal");
        Step("have it removed", () => Tap(MistNumberOperatePanelBaseCtrl.SubmitName));
        // 409 - 339 = 70, the price that the sign showed before the discount grew.
        Until("it is gone and paid", () => MarkPanel == null && Run.RunMarkEntities.Count == marksBefore - 1 && Run.CrystalCount == 339);

        static int[] Uids() => [.. MarkPanel!.Slots.Select(slot => slot.Mark.uid)];
    }

    private void OpenRemoval()
    {
        Step("ask for a removal", () =>
        {
            Tap(DungeonShopSealActionBtnCtrl.ButtonName);
            Tap(ShopActionConfirmGate.PillName);
        });
        Until("the case is open", () => Finger.CanTap(MistNumberOperatePanelBaseCtrl.SubmitName));
    }
}
