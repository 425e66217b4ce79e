namespace Game;

/// <summary>The shop of a run.</summary>
public sealed class DungeonShopManager : GameManagerBase<DungeonShopManager>
{
    public readonly EventTriggerPool<ItemSO, int> OnBuyItemAction = new();

    // TODO: discounts and scents come with the shop.
    public static int getRogueBuffBoughtPrice(RogueBuffBase buff, bool discountEnable, bool applyMagicScent) =>
        (buff.rogueLogicType, buff.buffRarity) switch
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

    public static bool IsSellableItem(ItemSO? item) => item is { oId: not DungeonInventoryManager.ShopOrbOid, collapseNum: > 0 };

    // TODO: all below comes with the shop.
    public void AddSpecialItemListToShopList() { }
    public ShopRuntimeDTO? ExportShopRuntime() => null;
    public bool RestoreShopRuntime(ShopRuntimeDTO runtime) => false;
}
