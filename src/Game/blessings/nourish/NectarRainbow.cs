namespace Game;

/// <summary>留碗夜宵: it pays back before a death is looked for, so it can save the player.</summary>
public sealed class NectarRainbow : HookedBlessing
{
    private const string ParamOverflow = "storedOverflow";

    private bool _reacting;

    private float Overflow => GetParam(ParamOverflow, 0f);

    public override string GetDescription() =>
        $"生命值恢复溢出时，记录溢出量。下次生命值降低时，立刻恢复等同于溢出量的生命值，并清空记录的溢出量。当前：{InHealthColor((int)Overflow)}";

    protected override void Listen(BlessingHooks on)
    {
        on.Overheal(OnOverheal);
        on.HealthChanged(OnHealthChangeEnd);
    }

    private Task OnOverheal(float excess)
    {
        SetParam(ParamOverflow, Overflow + excess);
        return Say($"记录 {excess:F2}");
    }

    // Only what is missing is taken out: healing past the maximum would be recorded again, enlarged, and rewarded each time.
    private async Task OnHealthChangeEnd(float change)
    {
        float helping = MathF.Min(Overflow, Player.maxHealthPoints - Player.healthPoints);
        if (_reacting || change >= 0 || helping <= 0)
            return;
        SetParam(ParamOverflow, Overflow - helping);
        _reacting = true;
        try
        {
            await Player.ModifyHealthPoints(helping);
        }
        finally
        {
            _reacting = false;
        }
        await Say(BuffEffectType.HealthAddition, helping, "F2");
    }
}
