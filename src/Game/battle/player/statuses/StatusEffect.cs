namespace Game;

/// <summary>Stacks of something that raises the player's next attack.</summary>
public abstract class StatusEffect(ActionStatus statusType, ColorType colorType, int stacks)
{
    public ActionStatus StatusType { get; } = statusType;
    public int Stacks { get; set; } = stacks;

    /// <summary>The colour of the mark that added it.</summary>
    public ColorType ColorType { get; } = colorType;

    public virtual bool ClearedOnAttack => false;
    public virtual bool ClearedOnTurnEnd => false;

    public abstract void ApplyEffect(PlayerStatusController player);

    public abstract void RemoveEffect(PlayerStatusController player);

    protected void DoubleAttackPerStack(PlayerStatusController player) => player.ModifyTempAttackMultiplier(MathF.Pow(2, Stacks) - 1);
}
