namespace Game;

/// <summary>Costs one attack; each stack doubles the one after it.</summary>
public sealed class ChargeEffect(ColorType colorType, int stacks) : StatusEffect(ActionStatus.Charge, colorType, stacks)
{
    public override bool ClearedOnAttack => true;

    public override void ApplyEffect(PlayerStatusController player) => DoubleAttackPerStack(player);

    public override void RemoveEffect(PlayerStatusController player)
    {
    }
}
