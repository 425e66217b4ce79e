namespace Game;

/// <summary>镜子数钱</summary>
public sealed class LatticeReplicate : BlessingScript
{
    private const int MostGain = 500;

    private static int Gain => Math.Min(Crystals, MostGain);

    public override string GetDescription() => $"当前持有的奇物水晶翻倍，最高不超过{MostGain}。预计获得：{Gain}";

    public override bool IsOfUseFor(int price) => Crystals > price;

    public override Task OnApplyEffect() => GainNormalCrystalAsync(Gain);
}
