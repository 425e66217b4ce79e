/*
 * Turns scent values into the numbers that shop, reward, hand, health and energy rules ask for,
 * and hands the run's scents to the registry for a new enemy. The queries go through ValuesOf and
 * work the result out at the call, so a changed selection shows at once.
 */
namespace HourGlassSpace;

// What the rules of a run ask of its scents.
public sealed partial class MagicScentManager
{
    public float GetShopPriceMultiplier() => 1 + ValuesOf(MagicScentEffectType.ShopPriceIncrease).Sum();

    /// <summary>
    /// Penalties of 0.6 and 0.7 sum to 1.3; the clamp makes the resulting -0.3 a 0.
    /// </summary>
    public float GetPlayerMaxHealthGainMultiplier() => Math.Clamp(1 - ValuesOf(MagicScentEffectType.PlayerMaxHpPenalty).Sum(), 0, 1);

    public int GetRewardChoiceReduction() => ValuesOf(MagicScentEffectType.RewardChoicesReduction).Sum(value => (int)value);

    /// <summary>How many marks fewer a hand has.</summary>
    public int GetEngravingSlotReduction() => ValuesOf(MagicScentEffectType.EngravingSlotReduction).Sum(value => (int)value);

    public float GetShopRefreshPenaltyChance() => MathF.Min(ValuesOf(MagicScentEffectType.ShopRefreshPenalty).Sum(), 1);

    /// <summary>
    /// Levels do not add up, the highest counts. The appended 0 keeps Max from throwing when no
    /// such scent is selected.
    /// </summary>
    public int GetEnergyCostIncreaseLevel() => (int)ValuesOf(MagicScentEffectType.EnergyCostIncrease).Append(0).Max();

    public void ApplyEnemyGeneratedEffects(EnemyBasicData enemy) =>
        MagicScentEffectRegistry.ApplyAllToEnemy(enemy, GetCurrentRunSelectedScentDatas());

    private IEnumerable<float> ValuesOf(MagicScentEffectType type) =>
        GetSelectedScentDatas().Where(scent => scent.effectType == type).Select(scent => scent.currentEffectValue);
}
