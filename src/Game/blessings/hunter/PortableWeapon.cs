/*
 * Gives one portable weapon; the attack power in the text is read from PortableArms.WhileHeld.
 */
namespace Game;

/// <summary>袖里藏锋</summary>
public sealed class PortableWeapon : ItemGivingPrayer
{
    public override string GetDescription() =>
        $"获得{Number(1)}个消耗品“便携武器”。持有“便携武器”时，攻击力{Power(PortableArms.WhileHeld)}。（该消耗品不可叠放）";

    public override Task OnApplyEffect() => OweItemAsync(GiftOids.PortableArms);
}
