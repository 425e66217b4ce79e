/*
 * Makes one move a call at the running stall: it waits while a deal is going on or something
 * settles, answers a pending confirmation, then sells in sell mode or else spends an errand, and
 * closes the stall when no errand is left or none can start. Making room spans several calls:
 * TryRunErrand notes the blessing in toSell and switches the mode, TrySell sells it and later
 * switches back, and the offers are then weighed afresh.
 */
using Engine.Testing;

namespace Game;

/// <summary>At the stall: buys what is worth its price, sells a blessing to make room, has the shelf refreshed, thins its deck.</summary>
public sealed class ShopPlay : ScreenPlay
{
    private const int ErrandsAVisit = 20;
    private const int LeastMarksKept = 10;
    private const int CrystalsWorthARefresh = 120;
    private const int SpareEnergy = 130;

    /// <summary>Crystals that are kept buy something later, though less than they seem to be worth.</summary>
    private const float Thrift = 0.5f;

    /// <summary>
    /// The stall that errandsLeft belongs to; another instance starts the count again.
    /// </summary>
    private RunningShopPanelCtrl? visited;
    private int errandsLeft;
    /// <summary>
    /// The blessing to be given up for the purchase in view. It is not cleared after the sale;
    /// TrySell goes by whether a slot still holds it.
    /// </summary>
    private RogueBuffBase? toSell;

    public override PlayPriority Priority => PlayPriority.Panel;

    /// <summary>The merchant's bottle pays its turns from the same purse.</summary>
    private static int Budget => GamePlayInfo.Current.CrystalCount - (BattleController.IsMerchantMarkContainerActive() ? 200 : 0);

    public override bool TryPlay(AutoPlayer player)
    {
        if (RunningShopPanelCtrl.ActiveInstance is not { IsRunning: true } stall || DungeonShopManager.Instance.IsDealing
            || stall.Object.GetInChildren<Settling>() != null)
            return false;
        if (player.TryTap(ShopActionConfirmGate.PillName))
            return true;
        // Everything below needs the close button within reach, so the confirmation has to be
        // tried before this test.
        if (!Finger.CanTap(RunningShopPanelCtrl.CloseName))
            return false;
        if (RunningShopPanelCtrl.IsSellMode)
            return TrySell(player);

        if (visited != stall)
            errandsLeft = ErrandsAVisit;
        visited = stall;
        // Each call that gets here uses up an errand, even if no tap follows; confirmations and
        // sell mode use none. The limit ends a visit on which there would always be something more
        // to do, since then only closing remains.
        return errandsLeft-- > 0 && (player.TryTap(RunningProductSlotUICtrl.BuyName) || TryRunErrand(player, stall))
            || player.TryTap(RunningShopPanelCtrl.CloseName);
    }

    private bool TryRunErrand(AutoPlayer player, RunningShopPanelCtrl stall)
    {
        if (player.Habits.Wanders)
            return TryRunAnyErrand(player, stall);
        var prospects = new Prospects();
        List<RunningProductSlotUICtrl> bargains =
            [.. stall.productSlots.Where(slot => slot.Offer is { avaliable: true } offer && ProfitOf(offer, player, prospects) > 0)];
        // If the best bargain cannot be bought as things stand, the tap goes to the mode switch
        // instead of the shelf. Such an offer has a buff, because ProfitOf gives an item that does
        // not fit no gain.
        if (bargains.MaxBy(slot => ProfitOf(slot.Offer!, player, prospects)) is { Offer: { } best } shelf)
        {
            toSell = DungeonShopManager.CanFulfillPurchase(best) ? null : prospects.BestUseOf(best.buff!).GivenUp;
            return player.TryTap(toSell is null ? shelf.Object : App.Current.Scenes.Find(RunningShopPanelCtrl.ModeName));
        }

        DungeonShopManager shop = DungeonShopManager.Instance;
        // Reached only when nothing is worth buying; the first of the three that can be tapped
        // wins. Removal asks for twice its cost, so at a cost of 60 the budget must be 120, and it
        // stops when the deck is down to ten marks.
        return BattleArena.Player.actionPoint >= SpareEnergy && player.TryTap(EnergyToCrystalButtonCtrl.ButtonName)
            || Budget >= CrystalsWorthARefresh && DungeonShopManager.GetShopOrbCount() >= shop.GetRefreshCostPreviewMax()
                && player.TryTap(RunningShopPanelCtrl.RefreshName)
            || Budget >= 2 * shop.RemovalCost && GamePlayInfo.Current.RunMarkEntities.Count > LeastMarksKept
                && player.TryTap(DungeonShopSealActionBtnCtrl.ButtonName);
    }

    /// <summary>
    /// Draws of 0, 1 and 2 go to the three services, any other to some available product, without
    /// asking whether it pays.
    /// </summary>
    private static bool TryRunAnyErrand(AutoPlayer player, RunningShopPanelCtrl stall) => player.Whims.Range(0, 8) switch
    {
        0 => player.TryTap(EnergyToCrystalButtonCtrl.ButtonName),
        1 => player.TryTap(RunningShopPanelCtrl.RefreshName),
        2 => player.TryTap(DungeonShopSealActionBtnCtrl.ButtonName),
        _ => player.TryTapAny(stall.productSlots.Where(slot => slot.Offer is { avaliable: true })),
    };

    /// <summary>
    /// Gain less half of what the crystals seem worth: at a price of 100 and a CrystalWorth of 0.01
    /// the gain must exceed 0.5 × 100 × 0.01 = 0.5. What is beyond the budget or a blocked
    /// duplicate gives 0, which the caller does not take for a bargain.
    /// </summary>
    private static float ProfitOf(DungeonShopItemModel offer, AutoPlayer player, Prospects prospects)
    {
        if (offer.price > Budget || DungeonShopManager.IsBlockedDuplicateShopBuff(offer.buff))
            return 0;
        bool fits = DungeonShopManager.CanFulfillPurchase(offer);
        float gain = offer.buff switch
        {
            null => fits ? prospects.GainOf(ItemLore.Of(offer.item!)) : 0,
            _ when player.Habits.PicksBlessingsBlindly => fits ? BlessingLore.Choice : 0,
            // An overfull bar has no room even after a sale.
            { } blessing => fits || prospects.Standing.FreeSlots == 0 ? prospects.BestUseOf(blessing).Gain : 0,
        };
        return gain - Thrift * offer.price * prospects.Standing.CrystalWorth;
    }

    /// <summary>
    /// When toSell is null or no living slot holds it any more, the mode button is tapped to go
    /// back to buying. That is how selling ends after one sale.
    /// </summary>
    private bool TrySell(AutoPlayer player) =>
        RogueBuffDisplayPanel.Instance!.Slots.Living().FirstOrDefault(slot => toSell is not null && slot.LinkedBuff == toSell) is { } held
            ? player.TryTap(held.sellTicket.button.Object)
            : player.TryTap(RunningShopPanelCtrl.ModeName);
}
