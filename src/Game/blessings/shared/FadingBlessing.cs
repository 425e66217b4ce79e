namespace Game;

/// <summary>Multiplies every attack by a hundredth less than the one before, and is spent at ×1.</summary>
public abstract class FadingBlessing(string key, int steps) : HookedBlessing
{
    protected const float CounterUnit = 0.01f;

    public float BonusLeft => ToMultiplier(StepsLeft);

    protected sealed override (int Done, int Needed) Progress => (StepsLeft, steps);

    protected sealed override bool IsSpent => StepsLeft == 0;

    // Counted in whole steps, so that no rounding gathers over the attacks.
    private int StepsLeft => ToCounter(GetParam(key, ToMultiplier(steps)));

    public sealed override async Task ApplyDamageContribution(DamageContext context)
    {
        if (IsSpent)
            return;
        await ContributeBonus(BonusLeft);
        Store(key, ToMultiplier(StepsLeft - 1));
        SayStep(-CounterUnit).Forget();
    }

    protected sealed override void PrepareParams() => SetParam(key, BonusLeft);

    private static float ToMultiplier(int counter) => counter * CounterUnit;

    private int ToCounter(float bonus) => Math.Clamp(Nearest(bonus / CounterUnit), 0, steps);
}
