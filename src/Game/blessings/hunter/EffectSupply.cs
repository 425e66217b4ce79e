/*
 * Gives one charge back to an item used from the bag, at a chance of 25%.
 */
namespace Game;

/// <summary>瓶底还有</summary>
public sealed class EffectSupply : HookedBlessing
{
    private const float Chance = 0.25f;

    public override string GetDescription() => $"使用背包中的消耗品时，有{Percent(Chance)}的概率补充{Number(1)}次该消耗品";

    protected override void Listen(BlessingHooks on) => on.ItemUsedFromBag(GreatSupply);

    private async Task GreatSupply(ItemSO item)
    {
        if (!Roll(Chance))
            return;
        // Overflow is allowed here, so the bag's usual limit need not stop the refund.
        await Bag.RestoreConsumableCharge(item, allowTemporaryOverflow: true);
        await Say("补充消耗品");
    }
}
