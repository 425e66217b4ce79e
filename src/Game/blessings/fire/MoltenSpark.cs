/*
 * Moves health to 65% of its maximum and, where that is a loss, turns the loss into a permanent
 * attack bonus.
 */
namespace Game;

/// <summary>六分半熟</summary>
public sealed class MoltenSpark : BlessingScript
{
    private const float HealthLevel = 0.65f;
    private const float Step = 0.01f;
    private const float MaxBonus = 0.35f;

    /// <summary>
    /// Negative when health stands above the level, positive when below it; the cast drops any
    /// fraction.
    /// </summary>
    private static int HealthChange => (int)(HealthLevel * Player.maxHealthPoints - Player.healthPoints);

    /// <summary>
    /// Only whole percents count: a loss of 15 from a maximum of 120 is 12.5%, which gives 0.12.
    /// </summary>
    private static float Bonus => PlayerStatusController.InstanceOrNull != null && HealthChange < 0
        ? MathF.Min(MaxBonus, MathF.Floor(-HealthChange / Player.maxHealthPoints * 100) / 100)
        : 0;

    public override string GetDescription() =>
        $"设置当前生命值为生命值上限的{InHealthColor(Percent(HealthLevel))}，同时攻击倍率永久{Times(1)}。此过程中每损失{InHealthColor(Percent(Step))}生命值，"
        + $"前述加成{FactorChange(Step)}，最高生效{Number(Nearest(MaxBonus / Step))}次。当前为：{Factor(1 + Bonus, "F2")}";

    public override bool IsOfUseFor(int price) => PlayerStatusController.InstanceOrNull != null && (HealthChange > 0 || Bonus > 0);

    public override async Task OnApplyEffect()
    {
        // Read before health moves, since afterwards no loss would be left to measure.
        float bonus = Bonus;
        if (HealthChange != 0)
            await Player.ModifyHealthPoints(HealthChange);
        if (bonus > 0)
            Player.ModifyAttackMultiplier(bonus);
    }
}
