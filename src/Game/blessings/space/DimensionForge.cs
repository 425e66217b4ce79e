/*
 * Hands over one void steel through the bag and announces it only if it arrived.
 */
namespace Game;

/// <summary>口袋里的铁</summary>
public sealed class DimensionForge : ItemGivingPrayer
{
    public override string GetDescription() =>
        $"获得{Number(1)}个消耗品\"虚空钢铁\"。持有\"虚空钢铁\"时，攻击倍率{Times(1 + VoidSteel.WhileHeld)}。（该消耗品不可叠放）";

    public override async Task OnApplyEffect()
    {
        // False means it was paid out as crystals.
        if (await OweItemAsync(GiftOids.VoidSteel))
            await Say("获得虚空钢铁1");
    }
}
