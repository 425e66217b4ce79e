namespace HourGlassSpace;

/// <summary>Hands the selected scents to their handlers, in the order of the list.</summary>
public static class MagicScentEffectRegistry
{
    private static readonly GameLocal<Dictionary<MagicScentEffectType, IMagicScentEffectHandler>> handlers = new(() =>
        new IMagicScentEffectHandler[]
        {
            new MonsterHpBonusHandler(),
            new MonsterAtkBonusHandler(),
            new PlayerMaxHpPenaltyHandler(),
            new PassiveScentHandler(MagicScentEffectType.ShopPriceIncrease),
            new PassiveScentHandler(MagicScentEffectType.RewardChoicesReduction),
            new PassiveScentHandler(MagicScentEffectType.EngravingSlotReduction),
            new PassiveScentHandler(MagicScentEffectType.ShopRefreshPenalty),
            new DeckPollutionHandler(),
            new PassiveScentHandler(MagicScentEffectType.EnergyCostIncrease),
            new BlessingSlotReductionHandler(),
        }.ToDictionary(handler => handler.EffectType));

    public static void RegisterHandler(IMagicScentEffectHandler handler) => handlers.Value[handler.EffectType] = handler;

    public static IMagicScentEffectHandler? GetHandler(MagicScentEffectType type) => handlers.Value.GetValueOrDefault(type);

    /// <summary>A scent that fails is logged, and the others still act.</summary>
    public static async Task ApplyAllOnEntry(IEnumerable<MagicScentData> selectedScents)
    {
        foreach (MagicScentData scent in selectedScents)
        {
            if (GetHandler(scent.effectType) is { Timing: MagicScentEffectTiming.OnDungeonEntry } handler)
                await Guard.RunAsync(() => handler.ApplyOnEntry(scent.currentEffectValue));
        }
    }

    /// <summary>Health and marks come back from the save, but the number of blessing slots is worked out anew at each load.</summary>
    public static Task ApplyRestoreSafeOnEntry(IEnumerable<MagicScentData> selectedScents) =>
        ApplyAllOnEntry(selectedScents.Where(scent => scent.effectType == MagicScentEffectType.BlessingSlotReduction));

    public static void ApplyAllToEnemy(EnemyBasicData enemy, IEnumerable<MagicScentData> selectedScents)
    {
        foreach (MagicScentData scent in selectedScents)
        {
            if (GetHandler(scent.effectType) is { Timing: MagicScentEffectTiming.OnEnemyGenerated } handler)
                handler.ApplyToEnemy(enemy, scent.currentEffectValue);
        }
    }
}
