/*
 * Changes the attack multiplier by 0.5 while held and 0.05 on use, which Describe shows as +50%
 * and +5%.
 */
namespace Game;

/// <summary>虚空钢铁</summary>
public sealed class VoidSteel() : HeldStatItem(BuffEffectType.AttackMultiplierAddition, WhileHeld, lasting: 0.05f)
{
    public const float WhileHeld = 0.5f;

    protected override void Change(float amount) => Player.ModifyAttackMultiplier(amount);

    protected override string Describe(float amount) => $"攻击倍率{100 * amount:+0;-0}%";
}
