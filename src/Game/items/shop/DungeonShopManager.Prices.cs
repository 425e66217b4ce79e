/*
 * Derives what goods cost and what they fetch. Purchases start from a BasePriceOf table and pass
 * through ApplyShopPriceMultipliers, which applies the run's discount and the magic scent. Sales
 * skip those multipliers: a blessing brings its crysTalValue, an item half its base price. The
 * ownership checks decide what may be sold and which blessings the stock leaves out.
 */
namespace Game;

// What things cost, and what the keeper pays for them.
public sealed partial class DungeonShopManager
{
    private const int SpecialMechanicItemPrice = 10;

    public static int getRogueBuffBoughtPrice(RogueBuffBase buff, bool discountEnable, bool applyMagicScent) =>
        ApplyShopPriceMultipliers(BasePriceOf(buff), discountEnable, applyMagicScent);

    public static int getItemPrice(ItemSO? item, bool enableDiscount, bool applyMagicScent) =>
        ApplyShopPriceMultipliers(BasePriceOf(item), enableDiscount, applyMagicScent);

    public static int getActionCrystalCost(int baseCost, bool enableDiscount) =>
        ApplyShopPriceMultipliers(baseCost, enableDiscount, applyMagicScent: true);

    /// <summary>
    /// Multiplies both factors before rounding once, towards zero: a base of 70 at a discount
    /// multiplier of 0.85, without scent, gives 59.5 and so costs 59.
    /// </summary>
    public static int ApplyShopPriceMultipliers(int baseCost, bool enableDiscount, bool applyMagicScent)
    {
        double multiplier = enableDiscount ? Run.GetShopDiscountMultiplier() : 1;
        if (applyMagicScent)
            multiplier *= MagicScentManager.Instance.GetShopPriceMultiplier();
        double price = multiplier * baseCost;
        // NaN and infinity give 0, as does a negative price; a finite price too large for an int
        // becomes int.MaxValue.
        return double.IsFinite(price) ? Math.Max(0, int.CreateSaturating(price)) : 0;
    }

    public static void RecalculateOpenShopPrices(List<DungeonShopItemModel> offers)
    {
        foreach (DungeonShopItemModel offer in offers)
        {
            // Starts from the table and not from offer.price, so that repeated calls don't stack
            // the multipliers.
            int basePrice = offer.buff is { } buff ? BasePriceOf(buff) : BasePriceOf(offer.item);
            offer.price = ApplyShopPriceMultipliers(basePrice, enableDiscount: true, applyMagicScent: true);
        }
    }

    /// <summary>Half its price, and what it has gained in value since.</summary>
    public static int GetSellPriceForBuff(RogueBuffBase? buff) => IsOwnedBuff(buff) ? buff!.crysTalValue : 0;

    /// <summary>
    /// A Rare item with a base of 170 sells for 85, whatever discount is active. Unsellable items
    /// give 0.
    /// </summary>
    public static int GetSellPriceForItem(ItemSO? item) => IsSellableItem(item) ? BasePriceOf(item) / 2 : 0;

    /// <summary>
    /// Orbs are kept out of sales, and so is an item without charges left; null fails the pattern
    /// too.
    /// </summary>
    public static bool IsSellableItem(ItemSO? item) => item is { oId: not ItemSO.ShopOrbOid, collapseNum: > 0 };

    public static bool IsOwnedBuff(int oid) => GamePlayInfo.CurrentOrNull?.HasOwnedBuffOid(oid) ?? false;

    /// <summary>This very copy; for a blessing that is no copy yet, any of its kind.</summary>
    public static bool IsOwnedBuff(RogueBuffBase? buff) => buff is not null && GamePlayInfo.CurrentOrNull is { } run
        && (buff.InstanceId < 1 ? IsOwnedBuff(buff.oId) : run.OwnedBuffs.Any(owned => owned.InstanceId == buff.InstanceId));

    /// <summary>
    /// Compares kinds, not copies: owning one copy blocks another with the same oId. Prayer
    /// blessings are exempt and may be offered again.
    /// </summary>
    public static bool IsBlockedDuplicateShopBuff(RogueBuffBase? buff) =>
        buff is { rogueLogicType: not BuffLogicType.PrayerBuff } && IsOwnedBuff(buff.oId);

    /// <summary>
    /// Logic type and rarity must both match; any other pair has a base of 0, which the multipliers
    /// leave at 0.
    /// </summary>
    private static int BasePriceOf(RogueBuffBase buff) => (buff.rogueLogicType, buff.buffRarity) switch
    {
        (BuffLogicType.GraceBuff or BuffLogicType.DivineBuff, RogueBuffRarity.Common) => 100,
        (BuffLogicType.GraceBuff or BuffLogicType.DivineBuff, RogueBuffRarity.Rare) => 200,
        (BuffLogicType.GraceBuff or BuffLogicType.DivineBuff, RogueBuffRarity.Epic) => 350,
        (BuffLogicType.GraceBuff or BuffLogicType.DivineBuff, RogueBuffRarity.Legendary) => 650,
        (BuffLogicType.PrayerBuff, RogueBuffRarity.Common) => 80,
        (BuffLogicType.PrayerBuff, RogueBuffRarity.Rare) => 160,
        (BuffLogicType.PrayerBuff, RogueBuffRarity.Epic) => 260,
        _ => 0,
    };

    /// <summary>
    /// The first arm must stay above the rarities: a Legendary item that is feared costs 10, not
    /// 620. Null matches no property pattern and gives 0.
    /// </summary>
    private static int BasePriceOf(ItemSO? item) => item switch
    {
        { oId: var oid } when oid == ItemSO.ShopOrbOid || Guardians.Fear(oid) => SpecialMechanicItemPrice,
        { itemRarity: ItemRarityEnum.Common } => 70,
        { itemRarity: ItemRarityEnum.Good } => 120,
        { itemRarity: ItemRarityEnum.Rare } => 170,
        { itemRarity: ItemRarityEnum.Epic } => 320,
        { itemRarity: ItemRarityEnum.Legendary } => 620,
        _ => 0,
    };
}
