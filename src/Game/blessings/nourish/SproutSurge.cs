namespace Game;

/// <summary>气色不错: its one dot is lit while it would act.</summary>
public sealed class SproutSurge : HookedBlessing
{
    private const float HealthRatioThreshold = 0.9f;
    private const float MultiplierBonus = 0.4f;

    protected override (int Done, int Needed) Progress => (IsHealthHigh ? 1 : 0, 1);

    private static bool IsHealthHigh => Player.healthPoints / Player.maxHealthPoints >= HealthRatioThreshold;

    public override string GetDescription() =>
        $"生命值达到生命值上限的{InHealthColor(Percent(HealthRatioThreshold))}及以上时，攻击倍率{Times(1 + MultiplierBonus)}";

    public override Task ApplyDamageContribution(DamageContext context) =>
        IsHealthHigh ? ContributeBonus(MultiplierBonus) : Task.CompletedTask;

    protected override void Listen(BlessingHooks on) => on.HealthChanged(nourishBuff);

    private Task nourishBuff(float _)
    {
        ShowProgress();
        return Task.CompletedTask;
    }
}
