/*
 * Stores how often health was lost and turns that count into the chance that an attack with red
 * marks gains a lasting bonus. OnHealthChanged raises the count, and a successful roll in
 * OnSoulRelease sets it back to 0.
 */
namespace Game;

/// <summary>旧伤引火: only hit points that were really lost count.</summary>
public sealed class EmberRecall : HookedBlessing
{
    private const string ParamHealthLossCount = "hpLossCount";
    private const float BaseChance = 0.01f;
    private const float ChancePerHealthLoss = 0.01f;
    private const float MaxChance = 0.25f;
    /// <summary>
    /// 24 losses and the base chance make 0.24 + 0.01 = 0.25, which is MaxChance. A change to one
    /// of these numbers calls for a look at the others.
    /// </summary>
    private const int MaxHealthLossStacks = 24;
    private const float Bonus = 1;

    protected override (int Done, int Needed) Progress => (Nearest(CalcChance(Losses) * 100), Nearest(MaxChance * 100));

    private int Losses => GetParam(ParamHealthLossCount, 0);

    public override string GetDescription() =>
        $"本次攻击使用红色刻印时，有{Percent(CalcChance(Losses))}概率使攻击倍率永久{Times(1 + Bonus)}。"
        + $"每次生命值减少，前述概率+{Percent(ChancePerHealthLoss)}，最高{Percent(MaxChance)}；触发后重置为{Percent(BaseChance)}。";

    protected override void Listen(BlessingHooks on)
    {
        on.Attack(OnSoulRelease);
        on.HealthChanged(OnHealthChanged);
    }

    private static float CalcChance(int losses) => MathF.Min(MaxChance, ChancePerHealthLoss * losses + BaseChance);

    private Task OnSoulRelease(Dictionary<int, MistNumber> slots)
    {
        // An attack without red does not roll at all, and a failed roll keeps the losses for the
        // next attempt.
        if (slots.Used(ColorType.Red) == 0 || !Roll(CalcChance(Losses)))
            return Task.CompletedTask;
        Store(ParamHealthLossCount, 0);
        return MultiplyForGoodAsync(Bonus);
    }

    private Task OnHealthChanged(float change)
    {
        // Counts events, not hit points: losing 50 at once adds one, just as losing 1 does.
        // Healing adds nothing.
        if (change < 0 && Losses < MaxHealthLossStacks)
            Store(ParamHealthLossCount, Losses + 1);
        return Task.CompletedTask;
    }
}
