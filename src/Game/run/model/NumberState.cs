namespace KelmoroScript.SceneSystem;

/// <summary>The run's state of one number type.</summary>
public sealed class NumberState
{
    public int counter;
    public int probability = 100;
    public int electroNeed = 3;
    public float deductionHealthExtraAmount;
    public float addAttackPowerExtraAmount;
    public float extraAttackPowerRate = 0.5f;
}
