/*
 * Takes one purchase from tap to delivery or refund. buyItem checks the offer, marks it sold and
 * runs PurchaseAsync through DealAsync; that takes the crystals, shows their flight and calls
 * DeliverAsync, which hands over a blessing, a bag item, a material or an item used on the spot. A
 * delivery answers with null for success or with the text for the refund. Checks are repeated
 * after the flight, because the player's bag and blessings can change while it runs.
 */
namespace Game;

// The player buys. Whatever does not reach them is paid back.
public sealed partial class DungeonShopManager
{
    /// <summary>
    /// Plain items from 300000 to 399999, both ends included, are materials: they skip the
    /// consumable check and enter the bag by another call.
    /// </summary>
    private const int FirstMaterialOid = 300000;
    private const int LastMaterialOid = 399999;
    private const string BagIsFull = "消耗品已满";
    private const string BarIsFull = "祝福槽已满";

    public static bool CanAffordPurchase(DungeonShopItemModel offer) => Run.CrystalCount >= offer.price;

    /// <summary>Whether the player has room for it.</summary>
    public static bool CanFulfillPurchase(DungeonShopItemModel? offer) => offer?.shopItemType switch
    {
        DungeonShopItemType.BUFF => !IsBlockedDuplicateShopBuff(offer.buff) && HasPlaceFor(offer)
            && offer.buff!.rogueLogic.IsOfUseFor(offer.price),
        DungeonShopItemType.ITEM or DungeonShopItemType.SPACE_STONE => HasPlaceFor(offer),
        DungeonShopItemType.ITEM_ONUSE => HasPlaceFor(offer) && offer.item?.onUseEffect?.CanUse() == true,
        _ => false,
    };

    /// <param name="flyStartPos">Where in the world the offer is shown: the crystals fly there, and the goods from there.</param>
    /// <returns>True when the player has paid and received.</returns>
    public async Task<bool> buyItem(DungeonShopItemModel? offer, Vector3? flyStartPos = null)
    {
        if (offer is not { avaliable: true })
            return false;

        // A refusal here costs nothing, since no crystal has been taken yet.
        if (ObjectionTo(offer) is { } objection)
        {
            Refuse(objection);
            return false;
        }

        // Marked before the first wait, so that a second tap during the flight is turned away
        // above and cannot pay twice.
        offer.avaliable = false;
        return await DealAsync(RunCheckpointReason.ShopPurchased, () => PurchaseAsync(offer, flyStartPos));
    }

    private static bool IsMaterial(DungeonShopItemModel offer) =>
        offer is { shopItemType: DungeonShopItemType.ITEM, item.oId: >= FirstMaterialOid and <= LastMaterialOid };

    /// <summary>
    /// The gift check comes first for every type, so a blessing can fail for want of a bag slot
    /// although the blessing bar has room.
    /// </summary>
    private static bool HasPlaceFor(DungeonShopItemModel offer) => !LacksRoomForGift(offer) && offer.shopItemType switch
    {
        DungeonShopItemType.BUFF => RogueManager.Instance.CanAddRogueBuff(offer.buff),
        DungeonShopItemType.ITEM_ONUSE => true,
        _ => IsMaterial(offer) || Bag.CanObtainConsumable(offer.item),
    };

    /// <summary>
    /// These goods put something into the bag themselves, so they need a free slot besides their
    /// own place.
    /// </summary>
    private static bool LacksRoomForGift(DungeonShopItemModel offer) => DungeonInventoryManager.FreeSlots == 0
        && (offer.buff?.rogueLogic is ItemGivingPrayer || offer.item?.onUseEffect is WheelBall);

    /// <summary>
    /// The order decides which reason is shown: with 100 crystals and a price of 120 the player
    /// hears about crystals even if the bag is full. The branches after the null one search for
    /// what made CanFulfillPurchase false; a blessing that is no duplicate and has a place can only
    /// have failed IsOfUseFor.
    /// </summary>
    private static string? ObjectionTo(DungeonShopItemModel offer) =>
        !CanAffordPurchase(offer) ? "水晶不足"
        : CanFulfillPurchase(offer) ? null
        : LacksRoomForGift(offer) ? BagIsFull
        : offer.shopItemType == DungeonShopItemType.ITEM_ONUSE ? offer.item?.onUseEffect?.RefusalText ?? "购买失败"
        : offer.shopItemType != DungeonShopItemType.BUFF ? BagIsFull
        : IsBlockedDuplicateShopBuff(offer.buff) ? "已拥有该祝福"
        : HasPlaceFor(offer) ? "这个祈愿现在起不了作用"
        : BarIsFull;

    private static void Refuse(string reason)
    {
        AudioManager.PlaySfx("UI_Error");
        UiPresentTool.showSystemToast(reason).Forget();
    }

    /// <returns>What the player is told with the refund; null when the goods have arrived.</returns>
    private static async Task<string?> DeliverAsync(DungeonShopItemModel offer, Vector3? from)
    {
        const string NotDelivered = "购买失败，水晶已退回";
        // Another purchase may have taken the last place while the crystals flew.
        if (!HasPlaceFor(offer))
            return $"{(offer.buff is null || LacksRoomForGift(offer) ? BagIsFull : BarIsFull)}，水晶已退回";

        // Taken before delivery, so that the catch below can tell whether the goods came through.
        int heldBefore = CountHeld(offer);
        try
        {
            if (offer.shopItemType == DungeonShopItemType.BUFF)
                return await DeliverBlessingAsync(offer.buff, from);

            return offer.item is { } item && await DeliverItemAsync(offer, item, from) ? null : NotDelivered;
        }
        catch (Exception failure)
        {
            Log.Error("[DungeonShopManager] Delivering a purchase failed.", failure);
            // A failure may come after the goods have arrived, for instance in their animation.
            // With 2 held before and 3 now the purchase stands; refunding it would give the item
            // away.
            return CountHeld(offer) > heldBefore ? null : NotDelivered;
        }
    }

    /// <summary>
    /// Blessings are counted among the owned and the prayer ones, items by the sum of their stacks.
    /// </summary>
    private static int CountHeld(DungeonShopItemModel offer) => offer.buff is { } buff
        ? Run.OwnedBuffs.Concat(Run.SelectedPreyerBuffs).Count(held => held.oId == buff.oId)
        : Run.DungeonInventoryConsumables.Where(held => held.oId == offer.item?.oId).Sum(held => held.collapseNum);

    /// <summary>
    /// A result other than the two named ones counts as delivered and brings no refund.
    /// </summary>
    private static async Task<string?> DeliverBlessingAsync(RogueBuffBase? buff, Vector3? from) =>
        await RogueManager.Instance.AddRogueBuff(buff, allowDuplicate: false, from) switch
        {
            RogueBuffAddResult.DuplicateOwned => "已拥有该祝福，水晶已退回",
            RogueBuffAddResult.Invalid => "祝福购买失败，水晶已退回",
            _ => null,
        };

    private static async Task<bool> DeliverItemAsync(DungeonShopItemModel offer, ItemSO item, Vector3? from)
    {
        if (offer.shopItemType == DungeonShopItemType.ITEM_ONUSE)
            return await UseAtOnceAsync(item, from);
        // No checkpoint is written here, as the purchase is still open and could yet be refunded.
        if (!IsMaterial(offer))
            return await Bag.ObtainItemByOid(item.oId, 1, from, isWorldPosition: false, saveCheckpoint: false);

        // The material is added before its flight; without an animator or a screen it is still
        // received.
        Bag.ObtainSpecialMaterial(item.oId, 1);
        if (ObjectFlyAnimator.InstanceOrNull is { } flights)
        {
            await BattleViews.OnScreenAsync(screen => flights.PlayDropAnimationWithConfigAsync(
                flights.enemyFlyToBag, item.oId, from, overrideTargetPos: screen.playerSpeMaterialPos.Position,
                overrideCount: 1, displayAmount: 1));
        }

        return true;
    }

    private static async Task<bool> UseAtOnceAsync(ItemSO item, Vector3? from)
    {
        // Asked again because the effect may have become unusable since the tap; false leads to
        // the refund.
        if (item.getUseEffect() is not { } effect || !effect.CanUse())
            return false;

        // Shared static state that lends the shelf's position to the effect for this one use. The
        // finally clears it, even after a failure, so that a later use does not start from the
        // shelf.
        DungeonInventoryPanel.LastUseFlyStartPos = from;
        try
        {
            // Unguarded on purpose of the refund: a failure here reaches DeliverAsync, while one
            // in the after-effect below is held back and the item counts as used.
            await DungeonInventoryManager.ApplyUnheldAsync(item);
            await Guard.RunAsync(effect.doAfterEffect);
        }
        finally
        {
            DungeonInventoryPanel.LastUseFlyStartPos = null;
            if (DungeonInventoryPanel.Instance is { } strip)
                await Guard.RunAsync(strip.FlushItemBurstAsync);
        }

        // The purchase is saved once the marks are chosen: a game that is closed before that has not paid.
        await MistNumberOperatePanelBaseCtrl.WaitForAllAsync();
        return true;
    }

    private async Task<bool> PurchaseAsync(DungeonShopItemModel offer, Vector3? from)
    {
        // A blessing that is bought may change the prices before the purchase has ended.
        int price = offer.price;
        using IDisposable unsaved = Bag.SuppressAutoCheckpoints();
        // The crystals go before delivery, so a second purchase during the flight is measured
        // against what is left.
        Bag.LostCrystal(price);
        // The flight is for show: without a position it is skipped, and its failure does not stop
        // the purchase.
        if (from is { } shelf)
            await Guard.RunAsync(() => ObjectFlyAnimator.PlayUiCurrencyFlyAsync(shelf, fromCounter: true));
        if (IsDestroyed)
            return false;

        if (await DeliverAsync(offer, from) is { } apology)
        {
            // Returns the amount noted above, not the offer's present price, which may differ by
            // now.
            Bag.RefundCrystal(price);
            // The offer goes back on sale, unless it is a blessing that now counts as a blocked
            // duplicate.
            offer.avaliable = !IsBlockedDuplicateShopBuff(offer.buff);
            Refuse(apology);
            return false;
        }

        // Runs after delivery with the price really paid. It is guarded, so a failing trigger does
        // not undo a finished purchase; blessings do not come here.
        if (offer.item is { } item)
            await Guard.RunAsync(() => OnBuyItemAction.InvokeTriggers(item, price));
        return true;
    }
}
