namespace Game;

/// <summary>Each stack doubles the next attack and adds a point of armour break.</summary>
public sealed class StrongAttackEffect(ColorType colorType, int stacks) : StatusEffect(ActionStatus.StrongAttack, colorType, stacks)
{
    public override bool ClearedOnAttack => true;

    public override void ApplyEffect(PlayerStatusController player)
    {
        player.ModifyArmorBreak(Stacks);
        DoubleAttackPerStack(player);
    }

    public override void RemoveEffect(PlayerStatusController player) => player.ModifyArmorBreak(-Stacks);
}
