/*
 * Each mark used in an attack may grow by half for good, and each success halves the stored
 * chance.
 */
namespace Game;

/// <summary>半信半疑</summary>
public sealed class MistConstruct : HookedBlessing
{
    private const string ParamChanceKey = "chance";
    private const float InitChance = 0.5f;
    private const float Growth = 0.5f;

    private float CurrentChance => GetParam(ParamChanceKey, InitChance);

    public override string GetDescription() =>
        $"攻击时，每使用{Number(1)}个刻印，有{Percent(CurrentChance)}概率使其数值永久提高{Percent(Growth)}（向下取整）；成功后前述概率减半。";

    protected override void PrepareParams() => SetParam(ParamChanceKey, CurrentChance);

    protected override void Listen(BlessingHooks on) => on.MarkUsed(OnSlotMarkProcessed);

    private Task OnSlotMarkProcessed(MistNumber mark, DamageContext _)
    {
        float shown = mark.RuntimeValue;
        int target = (int)MathF.Floor(shown * (1 + Growth));
        // Rounding the shown value up keeps the result within the target: 7 gains 3, while 1 and
        // 2.5 gain nothing.
        int gain = target - (int)MathF.Ceiling(shown);
        if (!Roll(CurrentChance) || gain <= 0)
            return Task.CompletedTask;

        // Reached only with a real gain, so small marks do not use up the chance. It goes from 0.5
        // to 0.25, then 0.125.
        SetParam(ParamChanceKey, CurrentChance / 2);
        return SayWhile($"刻印数值永久+{gain}", mark.RaiseForGood(gain));
    }
}
