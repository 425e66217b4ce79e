/*
 * Adds 200 attack power, then removes one random owned blessing. The gain comes first and does not
 * depend on the removal.
 */
namespace Game;

/// <summary>拿一个换</summary>
public sealed class SacriRite : BlessingScript
{
    private const int AttackGain = 200;

    public override string GetDescription() => $"攻击力{Power(AttackGain)}。随机摧毁{Number(1)}个已拥有的祝福";

    public override Task OnApplyEffect()
    {
        Player.ModifyAttackPower(AttackGain);
        return Blessings.removeRogueBuff(AnyOf(Graces));
    }
}
