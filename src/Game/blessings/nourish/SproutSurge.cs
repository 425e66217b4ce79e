namespace Game;

/// <summary>气色不错: its one dot is lit while it would act.</summary>
public sealed class SproutSurge : HookedBlessing
{
    private const float HealthRatioThreshold = 0.9f;
    private const float MultiplierBonus = 0.4f;

    /// <summary>Read anew each time: whatever changes hit points or their maximum may light the dot or put it out.</summary>
    public override int CounterNumerator => IsHealthHigh ? 1 : 0;

    protected override (int Done, int Needed) Progress => (CounterNumerator, 1);

    private static bool IsHealthHigh =>
        PlayerStatusController.InstanceOrNull is { } player && player.healthPoints / player.maxHealthPoints >= HealthRatioThreshold;

    public override string GetDescription() =>
        $"生命值达到生命值上限的{InHealthColor(Percent(HealthRatioThreshold))}及以上时，攻击倍率{Times(1 + MultiplierBonus)}";

    public override Task ApplyDamageContribution(DamageContext context) =>
        IsHealthHigh ? ContributeBonus(MultiplierBonus) : Task.CompletedTask;
}
