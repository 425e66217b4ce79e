/*
 * Turns each healing, overheal included, into as much lasting attack power; the popup shows two
 * decimals because healings can be fractional.
 */
namespace Game;

/// <summary>化药为劲</summary>
public sealed class TealOverload : HookedBlessing
{
    public override string GetDescription() => $"每恢复{InHealthColor(1)}点生命值，攻击力永久{Power(1)}";

    protected override void Listen(BlessingHooks on) => on.Healing(nourishBuff);

    private Task nourishBuff(float amount) => ChangePowerAsync(amount, "F2");
}
