/*
 * Adds 1 attack power on each attack until its counter, which starts at 50, is spent. The handler
 * here does not touch the counter; it only reads whether the blessing is spent.
 */
namespace Game;

/// <summary>雷后余温</summary>
public sealed class ThunderOverride() : FadingBlessing("multiplier", InitCounter)
{
    private const int InitCounter = 50;
    private const float AttackGainPerUse = 1;

    public override string GetDescription() =>
        $"攻击倍率{Times(1 + BonusLeft)}。每次攻击后，前述倍率{FactorChange(-CounterUnit)}、攻击力永久{Power(AttackGainPerUse)}；降至{Times(1)}时失效。";

    protected override void Listen(BlessingHooks on) => on.Attack(OnSoulRelease);

    private Task OnSoulRelease(Dictionary<int, MistNumber> _)
    {
        if (IsSpent)
            return Task.CompletedTask;
        // Changes the power before the popup starts, so the gain does not wait for the
        // presentation.
        Player.ModifyAttackPower(AttackGainPerUse);
        return Flow.PlayBuffPopFullAsync(BuffEffectType.AttackPowerAddition, $"+{AttackGainPerUse}", InstanceId);
    }
}
