using Engine.Testing;

namespace Game;

/// <summary>At the stall: buys what it can pay and hold, tries some of the keeper's services and a sale, and leaves.</summary>
public sealed class ShopPlay : ScreenPlay
{
    private const int ErrandsAVisit = 8;
    private const int LeastMarksKept = 8;

    private RunningShopPanelCtrl? visited;
    private int errandsLeft;

    public override PlayPriority Priority => PlayPriority.Panel;

    public override bool TryPlay(AutoPlayer player)
    {
        if (RunningShopPanelCtrl.ActiveInstance is not { IsRunning: true } stall || DungeonShopManager.Instance.IsDealing)
            return false;
        if (player.TryTap(ShopActionConfirmGate.PillName))
            return true;
        if (!Finger.CanTap(RunningShopPanelCtrl.CloseName))
            return false;
        if (RunningShopPanelCtrl.IsSellMode)
            return Sell(player);

        if (visited != stall)
        {
            visited = stall;
            errandsLeft = ErrandsAVisit;
        }

        if (errandsLeft-- <= 0)
            return player.TryTap(RunningShopPanelCtrl.CloseName);

        // An errand that can't be run is a look around, not a reason to let another screen play.
        _ = player.TryTap(RunningProductSlotUICtrl.BuyName) || RunErrand(player, stall);
        return true;
    }

    private static bool RunErrand(AutoPlayer player, RunningShopPanelCtrl stall) => player.Whims.Range(0, 8) switch
    {
        0 => player.TryTap(RunningShopPanelCtrl.ModeName),
        1 => DungeonShopManager.GetShopOrbCount() > 0 && player.TryTap(RunningShopPanelCtrl.RefreshName),
        2 => player.TryTap(EnergyToCrystalButtonCtrl.ButtonName),
        3 => GamePlayInfo.Current.RunMarkEntities.Count > LeastMarksKept && player.TryTap(DungeonShopSealActionBtnCtrl.ButtonName),
        _ => player.TryTapAny(stall.productSlots.Where(slot => slot.Offer is { avaliable: true } offer
            && DungeonShopManager.CanAffordPurchase(offer) && DungeonShopManager.CanFulfillPurchase(offer))),
    };

    private static bool Sell(AutoPlayer player) =>
        player.Whims.Chance(0.5f) && player.TryTap(SellTicket.ButtonName) || player.TryTap(RunningShopPanelCtrl.ModeName);
}
