/*
 * Counts kills up to five and, when this blessing itself is lost, pays them out as a permanent
 * gain in the attack multiplier.
 */
namespace Game;

/// <summary>临别一炬</summary>
public sealed class StellarCinder : HookedBlessing
{
    private const string ParamKillCount = "killCount";
    private const float MultPerKill = 0.1f;
    private const int MaxKillCount = 5;

    /// <summary>
    /// Clamped on reading, so a stored count outside 0 to 5 reaches neither the text nor the
    /// payout.
    /// </summary>
    private int KillCount => Math.Clamp(GetParam(ParamKillCount, 0), 0, MaxKillCount);

    public override string GetDescription() =>
        $"失去本祝福时，攻击倍率永久{Times(1 + MultPerKill * KillCount, "F2")}。"
        + $"每击败{Number(1)}个敌人，前述加成永久{FactorChange(MultPerKill)}，最多叠加至{Factor(1 + MultPerKill * MaxKillCount)}";

    protected override void PrepareParams() => SetParam(ParamKillCount, KillCount);

    protected override void Listen(BlessingHooks on)
    {
        on.Kill(OnEnemyKilled);
        on.BlessingLost(OnBuffLost);
    }

    private Task OnEnemyKilled(EnemyBasicData _)
    {
        SetParam(ParamKillCount, Math.Min(KillCount + 1, MaxKillCount));
        return Task.CompletedTask;
    }

    private Task OnBuffLost(RogueBuffBase lost)
    {
        // The loss of another blessing pays nothing, and neither does a count of zero.
        if (lost != OwnerBuff || KillCount == 0)
            return Task.CompletedTask;

        // Its slot dissolves at once, and the popup with it.
        float bonus = KillCount * MultPerKill;
        // The text shows the whole factor, the call below takes the bonus: three kills give ×1.3
        // and 0.3.
        Tell($"攻击倍率永久×{1 + bonus:0.##}");
        return MultiplyForGoodAsync(bonus);
    }
}
