/*
 * Trades one hit point for 0.05 attack multiplier at the first attack of a battle that overloads
 * red, at most five times in all. A stored count keeps the total, and a flag that OnEnemyGenerated
 * clears keeps it to once a battle.
 */
namespace Game;

/// <summary>押一滴血: its price may be the last hit point.</summary>
public sealed class InfernoPact : HookedBlessing
{
    private const string ParamTriggerCount = "pactTriggerCount";
    private const string ParamFiredThisBattle = "firedThisBattle";
    private const int HealthCost = 1;
    private const float MultiplierGain = 0.05f;
    private const int MaxTriggerCount = 5;

    /// <summary>
    /// Shows what is left, not what is spent: after two triggers it stands at 3 of 5.
    /// </summary>
    protected override (int Done, int Needed) Progress => (MaxTriggerCount - TriggerCount, MaxTriggerCount);

    private int TriggerCount => Math.Clamp(GetParam(ParamTriggerCount, 0), 0, MaxTriggerCount);

    public override string GetDescription() =>
        $"每场战斗首次进行含火元素的{Term.OverloadAttack}时，生命值{Health(-HealthCost)}、攻击倍率永久{Times(1 + MultiplierGain)}。"
        + $"最多{MaxTriggerCount}次，当前：{OutOf(TriggerCount, MaxTriggerCount)}。";

    /// <summary>
    /// Writes the clamped count back, so a stored number outside 0 to 5 is replaced.
    /// </summary>
    protected override void PrepareParams() => SetParam(ParamTriggerCount, TriggerCount);

    protected override void Listen(BlessingHooks on)
    {
        on.Attack(OnSoulRelease);
        on.NewEnemy(OnEnemyGenerated);
    }

    private async Task OnSoulRelease(Dictionary<int, MistNumber> slots)
    {
        if (slots.Overloaded(ColorType.Red) == 0 || GetParam(ParamFiredThisBattle, false) || TriggerCount == MaxTriggerCount)
            return;
        // Flag and count are set before the first await, so an attack handled during it already
        // finds this battle's trigger spent.
        SetParam(ParamFiredThisBattle, true);
        Store(ParamTriggerCount, TriggerCount + 1);
        Player.ModifyAttackMultiplier(MultiplierGain);
        await Player.ModifyHealthPoints(-HealthCost);
        await SayFactor(1 + MultiplierGain);
        await Say(BuffEffectType.HealthAddition, -HealthCost);
    }

    private Task OnEnemyGenerated(EnemyBasicData _)
    {
        // A new enemy starts a new battle; without this reset the blessing would work in one
        // battle and then stay silent.
        SetParam(ParamFiredThisBattle, false);
        return Task.CompletedTask;
    }
}
