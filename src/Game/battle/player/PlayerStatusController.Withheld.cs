namespace Game;

/// <summary>Attack power that a living enemy keeps from the player.</summary>
public sealed partial class PlayerStatusController
{
    /// <summary>What the run keeps: a restart sets the enemy up anew, and it takes its share again.</summary>
    public float LastingAttackPower => attackPower + withheldAttackPower;

    /// <summary>Answers with how much there was to take.</summary>
    public float WithholdAttackPower(float amount)
    {
        float taken = attackPower - MathF.Max(LeastAttackPower, attackPower - amount);
        withheldAttackPower += taken;
        ModifyAttackPower(-amount);
        return taken;
    }

    public void ReleaseAttackPower(float taken)
    {
        withheldAttackPower -= taken;
        ModifyAttackPower(taken);
    }
}
