/*
 * Prepares a healing potion with three charges and a NeverUseOut tag, then gives it.
 */
namespace Game;

/// <summary>没底的药瓶</summary>
public sealed class VoidSpring : ItemGivingPrayer
{
    private const int Charges = 3;

    public override string GetDescription() => "获得一个带有“用之不竭”标签的初级恢复药水";

    public override Task OnApplyEffect()
    {
        ItemSO potion = AddressableResourceLoader<ItemSO>.Instance.GetResource(GiftOids.HealPotion)!;
        potion.useable = true;
        potion.collapseNum = Charges;
        potion.maxNum = Charges;
        potion.AddTag(new NeverUseOut());
        // The potion is complete before it is offered; without room it becomes crystals.
        return OweItemAsync(potion);
    }
}
