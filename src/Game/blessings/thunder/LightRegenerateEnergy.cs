/*
 * Passes its key and threshold to YellowCountingBlessing, and gives an orb as the reward.
 */
namespace Game;

/// <summary>天上掉球</summary>
public sealed class LightRegenerateEnergy() : YellowCountingBlessing("yellowMarkCount", Threshold)
{
    private const int Threshold = 10;

    public override string GetDescription() =>
        $"攻击时，累计使用{Number(Threshold)}次刻印，命运变换球{NumberChange(1)}；黄色刻印额外计{Number(1)}次。{Standing}。";

    protected override Task RewardAsync() => GiveOrbAsync();
}
