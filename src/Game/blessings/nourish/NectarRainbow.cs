namespace Game;

/// <summary>留碗夜宵: it pays back before a death is looked for, so it can save the player.</summary>
public sealed class NectarRainbow : HookedBlessing
{
    private const string ParamOverflow = "storedOverflow";

    private bool _reacting;

    private float Overflow => GetParam(ParamOverflow, 0f);

    private bool IsAnotherPaying => Run.OwnedBuffs.Any(owned => owned.rogueLogic is NectarRainbow { _reacting: true } payer && payer != this);

    public override string GetDescription() =>
        $"生命值恢复溢出时，记录溢出量。下次生命值降低时，立刻恢复等同于溢出量的生命值，并清空记录的溢出量。当前：{InHealthColor((int)Overflow)}";

    protected override void Listen(BlessingHooks on)
    {
        on.Overheal(OnOverheal);
        on.HealthChanged(OnHealthChangeEnd);
    }

    private Task OnOverheal(float excess)
    {
        if (IsAnotherPaying)
            return Task.CompletedTask;
        SetParam(ParamOverflow, Overflow + excess);
        return Say($"记录 {excess:F2}");
    }

    private async Task OnHealthChangeEnd(float change)
    {
        float stored = Overflow;
        if (_reacting || change >= 0 || stored <= 0)
            return;
        SetParam(ParamOverflow, 0f);
        float before = Player.healthPoints;
        _reacting = true;
        try
        {
            await Player.ModifyHealthPoints(stored);
        }
        finally
        {
            _reacting = false;
        }
        // What enlarges a healing must not fill the bowl that paid for it: it would never be empty again.
        SetParam(ParamOverflow, Math.Clamp(stored - (Player.healthPoints - before), 0, Overflow));
        await Say(BuffEffectType.HealthAddition, stored, "F2");
    }
}
