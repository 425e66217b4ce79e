/*
 * Gives a used shop orb back with a chance of one in four.
 */
namespace Game;

/// <summary>再来一球</summary>
public sealed class InfiniteMart : HookedBlessing
{
    private const float RefundChance = 0.25f;

    public override string GetDescription() => $"使用命运变换球时，有{Percent(RefundChance)}的概率使命运变换球+1";

    protected override void Listen(BlessingHooks on) => on.ItemUsed(FiniteMart);

    private async Task FiniteMart(ItemSO item)
    {
        // The order matters: other items cause no roll, a failed roll restores nothing, and the
        // message needs an orb that really came back.
        if (item.oId == ItemSO.ShopOrbOid && Roll(RefundChance) && await Bag.RestoreConsumableCharge(item, allowTemporaryOverflow: true))
            await Say("命运变换球+1");
    }
}
