/*
 * Passes its key and threshold to YellowCountingBlessing; the reward raises every numbered mark of
 * the run, not just those used.
 */
namespace Game;

/// <summary>全瓶起立</summary>
public sealed class EternalMark() : YellowCountingBlessing("yellowCounter", Threshold)
{
    private const int Threshold = 15;
    private const int ValueIncrease = 1;

    public override string GetDescription() =>
        $"攻击中累计{Number(Threshold)}点刻印进度，瓶中所有刻印数值永久+{ValueIncrease}；普通刻印计{Number(1)}点，黄色计{Number(2)}点。{Standing}。";

    protected override Task RewardAsync() =>
        SayWhile($"刻印数值永久+{ValueIncrease}", NumberedRunMarks.Select(record => record.RaiseForGood(ValueIncrease)));
}
