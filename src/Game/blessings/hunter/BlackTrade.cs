/*
 * Puts two more wares in the shop while it is in force.
 */
namespace Game;

/// <summary>多摆两样</summary>
public sealed class BlackTrade : HookedBlessing
{
    private const int MoreWares = 2;

    public override string GetDescription() => $"商店出售的商品数量{NumberChange(MoreWares)}";

    protected override Task BeginAsync()
    {
        Run.ShopItemNum += MoreWares;
        return Say($"商店额外商品+{MoreWares}");
    }

    protected override Task EndAsync()
    {
        // Must take back the same amount that BeginAsync added to the run's shared number.
        Run.ShopItemNum -= MoreWares;
        return Task.CompletedTask;
    }
}
