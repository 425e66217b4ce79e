/*
 * Passes its parameter key and threshold to YellowCountingBlessing, and supplies the reward: a
 * lasting gain in attack power.
 */
namespace Game;

/// <summary>六步一雷</summary>
public sealed class CooperSync() : YellowCountingBlessing("yellowMarkCounter", Threshold)
{
    private const int Threshold = 6;
    private const float AttackGain = 10;

    public override string GetDescription() =>
        $"攻击时，累计使用{Number(Threshold)}次刻印，攻击力永久{Power(AttackGain)}；黄色刻印额外计{Number(1)}次。{Standing}。";

    protected override Task RewardAsync() => ChangePowerAsync(AttackGain);
}
