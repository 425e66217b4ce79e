/*
 * Pays out as many crystals as are held, up to a cap.
 */
namespace Game;

/// <summary>镜子数钱</summary>
public sealed class LatticeReplicate : BlessingScript
{
    private const int MostGain = 500;

    public override string GetDescription() => GetDescriptionFor(price: 0);

    public override string GetDescriptionFor(int price) => $"当前持有的奇物水晶翻倍，最高不超过{MostGain}。预计获得：{GainAfter(price)}";

    public override bool IsOfUseFor(int price) => GainAfter(price) > 0;

    public override Task OnApplyEffect() => GainNormalCrystalAsync(GainAfter(price: 0));

    /// <summary>
    /// Holding 600 at a price of 200 gives 400, and 900 gives 500; a price above the holdings gives
    /// 0, not a loss.
    /// </summary>
    private static int GainAfter(int price) => Math.Clamp(Crystals - price, 0, MostGain);
}
