namespace Game;

/// <summary>Hit points and their maximum.</summary>
public sealed partial class PlayerStatusController
{
    /// <summary>Every gain or loss in play. A hook that fails is logged: it neither cancels the change nor hides a death.</summary>
    /// <returns>The change itself, without what its hooks did about it.</returns>
    public Task<float> ModifyHealthPoints(float value) => ChangeHealthAsync(value, isPayment: false);

    /// <summary>For energy that is missing.</summary>
    public Task PayWithHealthAsync(int points) => ChangeHealthAsync(-points, isPayment: true);

    /// <param name="value">A fraction of the base maximum.</param>
    public void ModifyMaxHealthPoints(float value) => ChangeMaximum(maxHealthPointsBasic * value);

    public void ModifyMaxHealthPointsFlat(float value)
    {
        float applied = ChangeMaximum(value);
        if (applied > 0)
            Listeners.MaxHealthIncrease?.Invoke(maxHealthPoints, applied);
    }

    /// <summary>What a change of the maximum really applies: gains are whole, and magic scents may cut them.</summary>
    public float ApplyMaxHealthGainPenalty(float delta)
    {
        (float applied, MaxHealthGainRemainder) = CutMaxHealthGain(delta);
        return applied;
    }

    /// <summary>By how many whole points such a change would move the maximum.</summary>
    public float ForeseeMaxHealthChange(float delta) => MathF.Floor(CutMaxHealthGain(delta).Applied);

    public void NormalizeHealthPointsToWholeValues()
    {
        maxHealthPoints = MathF.Max(1, MathF.Floor(maxHealthPoints));
        healthPoints = healthPoints <= 0 ? 0 : Math.Clamp(MathF.Floor(healthPoints), 1, maxHealthPoints);
        ReportHealth(0);
    }

    private async Task<float> ChangeHealthAsync(float value, bool isPayment)
    {
        int amount = (int)value;
        foreach (Func<int, Task<int>> rewrite in HealthChangeCallbacks.ToArray())
            await Guard.RunAsync(async () => amount = await rewrite(amount));
        if (value > 0 && amount == 0)
            amount = 1;

        float before = healthPoints;
        float target = before + amount;
        healthPoints = MathF.Max(0, MathF.Min(target, maxHealthPoints));
        if (amount > 0 && target > maxHealthPoints)
            await Guard.RunAsync(() => OnOverhealAction.InvokeTriggers(target - maxHealthPoints));

        float change = healthPoints - before;
        if (healthPoints <= 0 && change < 0)
            HasFallenInDebt = isPayment;
        ReportHealth(change);
        if (amount > 0)
            await Guard.RunAsync(() => OnHealthRecoveryResolvedAction.InvokeTriggers(amount));
        await Guard.RunAsync(() => OnHealthPointChangeEndAction.InvokeTriggers(change));
        await CheckDeathAsync();
        return change;
    }

    private (float Applied, float Remainder) CutMaxHealthGain(float delta)
    {
        if (delta <= 0)
            return (delta, MaxHealthGainRemainder);
        float multiplier = MagicScentManager.Instance.GetPlayerMaxHealthGainMultiplier();
        if (multiplier >= 1)
            return (MathF.Floor(delta + 0.5f), MaxHealthGainRemainder);

        float gathered = delta * multiplier + MaxHealthGainRemainder;
        float applied = MathF.Floor(gathered);
        return (applied, gathered - applied);
    }

    private float ChangeMaximum(float delta)
    {
        float applied = ApplyMaxHealthGainPenalty(delta);
        maxHealthPoints = MathF.Max(1, maxHealthPoints + applied);
        healthPoints = MathF.Min(healthPoints, maxHealthPoints);
        ReportHealth(0);
        return applied;
    }

    private async Task ModifyMaxAndCurrentHealthPoints(float fraction)
    {
        float before = healthPoints;
        ModifyMaxHealthPoints(fraction);
        // What a falling maximum has cut off already is not lost a second time.
        float cutOff = before - healthPoints;
        float change = maxHealthPointsBasic * fraction;
        await ModifyHealthPoints(cutOff > 0 ? MathF.Min(0, change + cutOff) : change);
    }

    private void ReportHealth(float change) => Guard.Run(() => Listeners.HealthPoints?.Invoke(healthPoints, maxHealthPoints, change));
}
