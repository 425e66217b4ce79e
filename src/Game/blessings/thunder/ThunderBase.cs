/*
 * Raises newly made marks by 1 until 60 marks have been used in attacks. Each attack adds its
 * marks to a stored count, and what is left of the 60 drives the progress, the description and the
 * end of the effect.
 */
namespace Game;

/// <summary>六十响</summary>
public sealed class ThunderBase : HookedBlessing
{
    private const string ParamUsedCountKey = "usedMarkCount";
    private const int MaxUsedMarks = 60;
    private const float BaseAdd = 1;

    /// <summary>
    /// The first number is what is left, so the progress runs down from 60 to 0.
    /// </summary>
    protected override (int Done, int Needed) Progress => (RemainingMarks, MaxUsedMarks);

    protected override bool IsSpent => RemainingMarks == 0;

    private int UsedCount => ClampUsedCount(GetParam(ParamUsedCountKey, 0));

    private int RemainingMarks => MaxUsedMarks - UsedCount;

    public override string GetDescription() => $"生成刻印数值+{BaseAdd}。攻击中累计使用{Number(RemainingMarks)}个刻印后失效。";

    /// <summary>
    /// Writes the clamped count back: a missing value becomes 0, one outside 0 to 60 its nearest
    /// bound.
    /// </summary>
    protected override void PrepareParams() => SetParam(ParamUsedCountKey, UsedCount);

    protected override void Listen(BlessingHooks on)
    {
        on.NewMarks(OnMarkGenerated);
        on.Attack(OnSoulRelease);
    }

    private static int ClampUsedCount(int count) => Math.Clamp(count, 0, MaxUsedMarks);

    private Task OnMarkGenerated(List<MistNumber> marks) => IsSpent
        ? Task.CompletedTask
        : SayWhile($"刻印数值+{BaseAdd}", marks.Numbered.Select(mark => mark.RaiseOnTable(RuntimeSource, BaseAdd)));

    private Task OnSoulRelease(Dictionary<int, MistNumber> slots)
    {
        // With 58 used and 5 in this attack, 63 is stored as 60, which leaves 0 and ends the
        // raises.
        Store(ParamUsedCountKey, ClampUsedCount(UsedCount + slots.Used()));
        return Task.CompletedTask;
    }
}
