/*
 * Raises health once, on being applied, by an amount worked out from the attack multiplier of that
 * moment.
 */
namespace Game;

/// <summary>暖壶胆</summary>
public sealed class MagmaShield : BlessingScript
{
    private const int BaseGain = 5;
    private const int MostGain = 35;

    public override string GetDescription() =>
        $"生命值上限{Health(BaseGain)}，并额外增加两倍于攻击倍率的值（向上取整），最高累计{InHealthColor(MostGain)}点，并恢复等量生命值。当前：{Health(CalcBonus())}";

    public override Task OnApplyEffect() => RaiseHealthAsync(CalcBonus(), CalcBonus());

    private static int CalcBonus()
    {
        // Without a player the multiplier counts as 0 and the result is 5; at 1.3 it is 3 + 5 = 8.
        float multiplier = PlayerStatusController.InstanceOrNull is { } player ? player.attackMultiplier : 0;
        return (int)MathF.Min(MostGain, MathF.Ceiling(2 * multiplier) + BaseGain);
    }
}
