/*
 * Tries blessings and choice items at the stall: a grace is bought, the starting one sold, then a
 * ball and a sigil are used from the bag. The order carries the scene, since the sale frees the
 * grace that the sigil later offers, and the bought one fills the last slot, which forces a swap.
 * In between it checks what can be reached while a choice lies in front of the stall.
 */
using Engine.Testing;

namespace Game;

/// <summary>Blessings are bought and sold at the stall, and items that open a choice are used in front of it.</summary>
public sealed class StallChoicesScene : RunningScene
{
    private const int Grace = 530000;
    private const int ColorBall = 230009;

    /// <summary>
    /// The balance just before the sale, because the price of the bought grace isn't fixed here.
    /// </summary>
    private int crystals;

    private static GamePlayInfo Run => GamePlayInfo.Current;
    private static DungeonShopManager Shop => DungeonShopManager.Instance;
    private static RunningShopPanelCtrl Stall => RunningShopPanelCtrl.ActiveInstance!;
    private static DungeonInventoryPanel Strip => DungeonInventoryPanel.Instance!;
    private static RunningChooseBuffPanelUICtrl Choice => RunningChooseBuffPanelUICtrl.Instance!;

    protected override void Build()
    {
        StartFight(new BattlePlan { Room = 2, Items = [ItemSO.ShopOrbOid, OidOf<ThorSigil>(), ColorBall], Blessings = [Grace] });
        Step("win it", BattleArena.WinAsync);
        Step("enter a black market", () => BattleArena.EnterRoomAsync(RoomType.TRADE));
        Until("its sign stands", () => Finger.CanTap(RunningPanelNewCtrl.ShopButtonName));
        Step("roll blessings for the shelves", () =>
        {
            Run.CrystalCount = 2000;
            Screen.ShowAllNumbers();
            Shop.GenerateShopStock();
            // Replaces the generated stock by six blessings. BuyAndSell needs a grace among them,
            // as its First throws without one.
            Shop.ShopPresentList = Shop.getBuffItem(6);
        });
        Step("tap the sign", () => Tap(RunningPanelNewCtrl.ShopButtonName));
        Until("the stall stands", () => Finger.CanTap(EnergyToCrystalButtonCtrl.ButtonName));
        BuyAndSell();
        UseBall();
        UseSigil();
    }

    /// <summary>
    /// Matches the class name against the item's onUseEffect, so the two must be renamed together;
    /// without a match First throws.
    /// </summary>
    private static int OidOf<T>() where T : OperationScript => ItemEntry.All.First(item => item.onUseEffect == typeof(T).Name).id;

    /// <summary>
    /// The item must be in the bag, since a missing slot is not handled.
    /// </summary>
    private static bool CanReach(int oid) => Finger.CanTap(Strip.FindSlotByOid(oid)!.slideRoot);

    private void Use(int oid)
    {
        Step("open a slot", () => Tap(Strip.FindSlotByOid(oid)!.slideRoot));
        Step("use its item", () => Tap(DungeonInventorySlot.UseButtonName));
    }

    private void BuyAndSell()
    {
        Step("hold an offer", () => Hold(Stall.productSlots[0].Object));
        Picture("explained");
        Step("let it go", LetGo);
        Step("buy a grace", () =>
        {
            Tap(Stall.productSlots.First(slot => slot.Offer!.buff!.rogueLogicType == BuffLogicType.GraceBuff));
            Tap(RunningProductSlotUICtrl.BuyName);
        });
        // Two are the grace from the battle plan and the one just bought.
        Until("it is on the bar", () => !Shop.IsDealing && Run.OwnedBuffs.Count() == 2);
        Step("switch to selling", () => Tap(RunningShopPanelCtrl.ModeName));
        Pause(0.6f);
        Picture("selling");
        Step("sell the first", () =>
        {
            crystals = Run.CrystalCount;
            Tap(RogueBuffDisplayPanel.Instance!.Slots.First(slot => slot.LinkedBuff?.oId == Grace).sellTicket.button);
        });
        // The sale adds 50, half of a price of 100.
        Until("half its price is paid", () => !Shop.IsDealing && !Run.HasOwnedBuffOid(Grace) && Run.CrystalCount == crystals + 50);
        Pause(1);
    }

    private void UseBall()
    {
        Use(ColorBall);
        Until("its case is open", () => Finger.CanTap(MistNumberOperatePanelBaseCtrl.SubmitName));
        Picture("a case");
        // The two checks differ on purpose: with the case in front even the bag is out of reach,
        // while looking around frees the bag but still offers no sale.
        Check("nothing can be used or sold meanwhile", () => !CanReach(OidOf<ThorSigil>()) && !Finger.CanTap(SellTicket.ButtonName));
        Step("look around", () => Tap(LookAround.ToggleName));
        Check("nor while looking around", () => CanReach(OidOf<ThorSigil>()) && !Finger.CanTap(SellTicket.ButtonName));
        Step("look back", () => Tap(LookAround.ToggleName));
        Step("leave the marks as they are", () => Tap(MistNumberOperatePanelBaseCtrl.SubmitName));
        Until("the bag is back", () => CanReach(OidOf<ThorSigil>()));
    }

    private void UseSigil()
    {
        // The argument is a change, not a new size: with room for 3, 1 - 3 = -2 leaves one slot.
        // The bought grace occupies it, so taking another must lead to a swap.
        Step("leave no grace slot free", () => Run.ChangeGraceBuffCapacityAsync(1 - Run.MaxGraceBuffNum));
        Step("have the sold one offered", () => BattleArena.OfferOnly(Grace));
        Use(OidOf<ThorSigil>());
        Until("the cards are in", () => RunningChooseBuffPanelUICtrl.Instance is { IsWaitingForPlayer: true });
        Step("arm the first", () => Tap(Choice.Cards[0]));
        Step("take it", () => Tap(BuffChooseSlotUICtrl.ConfirmName));
        Pause(1);
        Picture("swapping");
        Check("the stall is out of reach", () => Choice.IsInSwapMode && !Finger.CanTap(RunningShopPanelCtrl.CloseName));
        Step("swap it in", () => Tap(RogueBuffDisplaySlot.SwapButtonName));
        // The last deal was a sale, so a reason other than ShopSold shows that a newer checkpoint
        // was written after the choice.
        Until("the choice is saved", () => Run.HasOwnedBuffOid(Grace) && Run.GameSaveData.CheckpointReason != RunCheckpointReason.ShopSold);
        Until("the stall is back", () => Finger.CanTap(RunningShopPanelCtrl.CloseName));
        Pause(1);
        Picture("back");
    }
}
