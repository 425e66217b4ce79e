/*
 * Describes one shop offer and converts it to and from its saved record. The Of methods build an
 * offer from a blessing or an item, and FromRecord uses them to look the goods up again by oid
 * before it restores price and availability. Exactly one of item and buff is set by these methods.
 */
namespace Game;

/// <summary>One offer of the black market: a blessing or an item, at a price in crystals.</summary>
public sealed class DungeonShopItemModel
{
    public int price;
    public DungeonShopItemType shopItemType;
    public ItemSO? item;
    public ItemRarityEnum rarity;
    public RogueBuffBase? buff;

    /// <summary>False once it is sold.</summary>
    public bool avaliable = true;

    public static DungeonShopItemModel Of(ItemSO item, DungeonShopItemType type = DungeonShopItemType.ITEM, int price = 0) =>
        new() { shopItemType = type, item = item, rarity = item.itemRarity, price = price };

    public static DungeonShopItemModel Of(RogueBuffBase buff, int price = 0) =>
        new() { shopItemType = DungeonShopItemType.BUFF, buff = buff, rarity = buff.buffRarity.ConvertExplicit(), price = price };

    /// <summary>Null when the game has no such blessing, item or kind of offer.</summary>
    public static DungeonShopItemModel? FromRecord(ShopItemDTO? saved)
    {
        // The blessing case comes first because BUFF is a defined type too, and would otherwise be
        // looked up as an item. An undefined type falls through to null.
        DungeonShopItemModel? offer = saved switch
        {
            { shopItemType: DungeonShopItemType.BUFF } =>
                saved.buff is { Oid: > 0 } record && RogueBuffBase.FromRecord(record) is { } buff ? Of(buff) : null,
            not null when Enum.IsDefined(saved.shopItemType) =>
                AddressableResourceLoader<ItemSO>.Instance.GetResource(saved.itemOid) is { } item ? Of(item, saved.shopItemType) : null,
            _ => null,
        };
        if (offer is null)
            return null;

        // A saved price below 0 becomes 0.
        offer.price = Math.Max(0, saved!.price);
        offer.avaliable = saved.available;
        // A blessing keeps the rarity of its own buff; an item takes the saved one if that is a
        // defined value.
        if (offer.buff is null && Enum.IsDefined(saved.itemRarity))
            offer.rarity = saved.itemRarity;
        return offer;
    }

    /// <summary>
    /// An offer without an item is written with item oid 0 and its own rarity.
    /// </summary>
    public ShopItemDTO ToRecord() => new()
    {
        shopItemType = shopItemType,
        price = price,
        available = avaliable,
        itemOid = item?.oId ?? 0,
        itemRarity = item?.itemRarity ?? rarity,
        buff = buff?.CreateBuffInfo(),
    };
}
