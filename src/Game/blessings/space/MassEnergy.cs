/*
 * Pays the summed crystal value of the owned graces and divines, up to a cap.
 */
namespace Game;

/// <summary>连影子都算</summary>
public sealed class MassEnergy : BlessingScript
{
    private const int MostGain = 750;

    public override string GetDescription() => $"获得等同于已拥有祝福总价值的奇物水晶。最高不超过{MostGain}。当前预计：{CalculateTotal()}";

    public override bool IsOfUseFor(int price) => CalculateTotal() > 0;

    public override Task OnApplyEffect() => GainNormalCrystalAsync(CalculateTotal());

    /// <summary>
    /// Values of 400 and 500 pay 750; owning nothing sums to 0.
    /// </summary>
    private static int CalculateTotal() => Math.Min(GracesAndDivines.Sum(owned => owned.crysTalValue), MostGain);
}
