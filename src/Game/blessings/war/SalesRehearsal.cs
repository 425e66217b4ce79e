/*
 * Pays half the summed value of the owned blessings in crystals when it is applied.
 */
namespace Game;

/// <summary>空口报价</summary>
public sealed class SalesRehearsal : BlessingScript
{
    private const float Share = 0.5f;

    public override string GetDescription() => $"获得相当于已拥有祝福总价值{Percent(Share)}的奇物水晶。预计获得：{CalculateCrystal()}";

    /// <summary>
    /// The price plays no part; a sum of 1 is halved and cut to 0, so it is no use.
    /// </summary>
    public override bool IsOfUseFor(int price) => CalculateCrystal() > 0;

    public override Task OnApplyEffect() => GainNormalCrystalAsync(CalculateCrystal());

    private static int CalculateCrystal() => (int)(GracesAndDivines.Sum(owned => owned.crysTalValue) * Share);
}
