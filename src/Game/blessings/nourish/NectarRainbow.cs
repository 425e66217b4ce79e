namespace Game;

/// <summary>留碗夜宵: it pays back before a death is looked for, so it can save the player.</summary>
public sealed class NectarRainbow : HookedBlessing
{
    private const string ParamOverflow = "storedOverflow";

    private bool _reacting;

    private float Overflow => GetParam(ParamOverflow, 0f);

    /// <summary>What enlarges healing makes a payment run over. That fills no bowl, or some would never be empty again.</summary>
    private static bool IsAnyPaying => Run.OwnedBuffs.Any(owned => owned.rogueLogic is NectarRainbow { _reacting: true });

    public override string GetDescription() =>
        $"生命值恢复溢出时，记录溢出量。下次生命值降低时，立刻恢复等同于溢出量的生命值，并清空记录的溢出量。当前：{InHealthColor((int)Overflow)}";

    protected override void Listen(BlessingHooks on)
    {
        on.Overheal(OnOverheal);
        on.HealthChanged(OnHealthChangeEnd);
    }

    private Task OnOverheal(float excess)
    {
        if (IsAnyPaying)
            return Task.CompletedTask;
        SetParam(ParamOverflow, Overflow + excess);
        return Say($"记录 {excess:F2}");
    }

    // It pays only what is missing: the rest would run over, be recorded again and be rewarded by other blessings at each scratch.
    private async Task OnHealthChangeEnd(float change)
    {
        float payment = MathF.Min(Overflow, Player.maxHealthPoints - Player.healthPoints);
        if (_reacting || change >= 0 || payment <= 0)
            return;
        SetParam(ParamOverflow, Overflow - payment);
        _reacting = true;
        try
        {
            await Player.ModifyHealthPoints(payment);
        }
        finally
        {
            _reacting = false;
        }
        await Say(BuffEffectType.HealthAddition, payment, "F2");
    }
}
