/*
 * Raises the numbered marks used in attacks for good, by a stored bonus that shrinks with each.
 * Counter, text and end all follow from that one parameter.
 */
namespace Game;

/// <summary>五雷散场</summary>
public sealed class ArcaneFlow : HookedBlessing
{
    private const string ParamBonusKey = "baseBonus";
    private const int InitBonus = 5;
    private const int StepDecrease = 1;
    private const int YellowExtra = 1;

    protected override (int Done, int Needed) Progress => (Bonus, InitBonus);

    protected override bool IsSpent => Bonus < 1;

    private int Bonus => GetParam(ParamBonusKey, InitBonus);

    public override string GetDescription() =>
        $"攻击时，每使用{Number(1)}个刻印，数值永久+{Bonus}，黄色刻印额外+{YellowExtra}；随后前述加成{Signed(-StepDecrease)}，降至0时失效。";

    protected override void PrepareParams() => SetParam(ParamBonusKey, Bonus);

    protected override void Listen(BlessingHooks on) => on.MarkUsed(OnSlotMarkProcessed);

    private Task OnSlotMarkProcessed(MistNumber mark, DamageContext _)
    {
        // A mark without a number gains nothing and costs no bonus.
        if (IsSpent || !mark.IsNumbered)
            return Task.CompletedTask;
        // Taken before the decrease: successive marks gain 5, 4, 3, 2 and 1, yellow ones 1 more.
        int gain = Bonus + (mark.colorType == ColorType.Yellow ? YellowExtra : 0);
        Store(ParamBonusKey, Bonus - StepDecrease);
        return SayWhile($"刻印数值永久+{gain}", mark.RaiseForGood(gain));
    }
}
