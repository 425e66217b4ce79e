/*
 * Pays 50 crystals for every 20 healings; it is their number that counts, not the health restored.
 */
namespace Game;

/// <summary>药渣换钱</summary>
public sealed class NectarPiggybank() : HealCountingBlessing("recoveryCount", Threshold)
{
    private const int Threshold = 20;
    private const int CrystalReward = 50;

    public override string GetDescription() => $"每恢复{Number(Threshold)}次生命值，奇物水晶+{CrystalReward}。{Standing}";

    protected override Task RewardAsync() => GainNormalCrystalAsync(CrystalReward);
}
