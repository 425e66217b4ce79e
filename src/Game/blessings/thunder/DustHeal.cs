/*
 * Raises health and its maximum once, by the yellow marks counted in the run.
 */
namespace Game;

/// <summary>雨过天晴</summary>
public sealed class DustHeal : BlessingScript
{
    private const int HealthPerMark = 2;
    private const int MostMarks = 25;

    /// <summary>
    /// 10 marks give 20 and 30 give 50; a colour not yet counted gives 0.
    /// </summary>
    private static int Gain => HealthPerMark * Math.Min(Run.ColorCounters.GetValueOrDefault(ColorType.Yellow), MostMarks);

    public override string GetDescription() =>
        $"本局每在攻击中使用过{Number(1)}个黄色刻印，生命值与上限各{Health(HealthPerMark)}，最多计{Number(MostMarks)}个。";

    public override bool IsOfUseFor(int price) => Gain > 0;

    public override Task OnApplyEffect() => RaiseHealthAsync(Gain, Gain);
}
