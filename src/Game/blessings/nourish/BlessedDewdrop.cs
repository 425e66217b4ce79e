/*
 * Adds the maximum health of the moment to attack power; later growth adds nothing more.
 */
namespace Game;

/// <summary>身板就是刀</summary>
public sealed class BlessedDewdrop : BlessingScript
{
    public override string GetDescription() => "增加等同于生命值上限的攻击力";

    public override Task OnApplyEffect()
    {
        Player.ModifyAttackPower(Player.maxHealthPoints);
        return Task.CompletedTask;
    }
}
