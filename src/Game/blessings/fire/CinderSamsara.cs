/*
 * Stores a multiplier bonus that grows by 0.05 with each loss of health, up to 2.
 */
namespace Game;

/// <summary>挨烫不亏</summary>
public sealed class CinderSamsara() : StoredBonusBlessing("appliedMult", 0, MaxMult)
{
    private const float Step = 0.05f;
    private const float MaxMult = 2;

    /// <summary>
    /// Counted in steps: a bonus of 0.35 shows as 7 of 40. Rounding is needed because float
    /// division can land just beside a whole number.
    /// </summary>
    protected override (int Done, int Needed) Progress => (Nearest(StoredBonus / Step), Nearest(MaxMult / Step));

    public override string GetDescription() =>
        $"攻击倍率{Times(1 + StoredBonus, "F2")}。受到伤害后，前述加成{FactorChange(Step)}。最高增加至{Factor(1 + MaxMult)}";

    protected override void Listen(BlessingHooks on) => on.HealthChanging(fireImplement);

    private async Task<int> fireImplement(int change)
    {
        if (change < 0)
            await GrowAsync(Step);
        // Handed back as it came, so the damage itself stays the same.
        return change;
    }
}
