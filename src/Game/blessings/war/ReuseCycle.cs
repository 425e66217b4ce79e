/*
 * Pays back a quarter of the price when an item is bought, fractions cut off: 50 returns 12.
 */
namespace Game;

/// <summary>老板抹零</summary>
public sealed class ReuseCycle : HookedBlessing
{
    private const float Share = 0.25f;

    public override string GetDescription() => $"购买道具时，获得{Percent(Share)}购买所用的奇物水晶";

    protected override void Listen(BlessingHooks on) => on.ItemBought(Recycle);

    private Task Recycle(ItemSO _, int price) => GainNormalCrystalAsync((int)(price * Share));
}
