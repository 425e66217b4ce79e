/*
 * Counts healings, not the points healed, and pays 150 crystals at every tenth; the base class
 * keeps the count.
 */
namespace Game;

/// <summary>十汤谢礼</summary>
public sealed class VerdantBestow() : HealCountingBlessing("healCount", Threshold)
{
    private const int Threshold = 10;
    private const int CrystalReward = 150;

    public override string GetDescription() => $"每恢复{Number(Threshold)}次生命值，奇物水晶+{CrystalReward}。{Standing}";

    protected override Task RewardAsync() => GainNormalCrystalAsync(CrystalReward);
}
