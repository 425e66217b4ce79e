/*
 * Registers a shop discount of 30 when it begins and removes it when it ends, unless another copy
 * is still owned.
 */
namespace Game;

/// <summary>战时平价: copies share one discount, which lasts until the last of them goes.</summary>
public sealed class StoreDiscount : HookedBlessing
{
    private const string DiscountKey = "StoreDiscount";
    private const int Discount = 30;

    public override string GetDescription() => $"所有商店物品价格{SignedPercent(-Discount / 100f)}";

    protected override Task BeginAsync()
    {
        Run.RegisterShopDiscount(DiscountKey, Discount);
        return Say($"所有商店折扣{Discount}%");
    }

    protected override Task EndAsync()
    {
        // If the ending copy is still in the list it must not count, or the discount would outlast
        // it.
        if (!GracesAndDivines.Exists(owned => owned != OwnerBuff && owned.rogueLogic is StoreDiscount))
            Run.UnregisterShopDiscount(DiscountKey);
        return Task.CompletedTask;
    }
}
