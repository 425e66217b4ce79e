/*
 * Holding adds 30 attack; a use takes that back and adds 3, a net change of -27.
 */
namespace Game;

/// <summary>便携武器</summary>
public sealed class PortableArms() : HeldStatItem(BuffEffectType.AttackPowerAddition, WhileHeld, lasting: 3)
{
    public const float WhileHeld = 30;

    protected override void Change(float amount) => Player.ModifyAttackPower(amount);

    protected override string Describe(float amount) => $"攻击力{amount:+0;-0}";
}
