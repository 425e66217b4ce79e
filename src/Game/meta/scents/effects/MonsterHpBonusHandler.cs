/*
 * Scales the maximum health of a newly generated enemy when the registry passes it on.
 */
namespace HourGlassSpace;

/// <summary>Enemies have a share more health.</summary>
public sealed class MonsterHpBonusHandler : IMagicScentEffectHandler
{
    public MagicScentEffectTiming Timing => MagicScentEffectTiming.OnEnemyGenerated;

    public MagicScentEffectType EffectType => MagicScentEffectType.MonsterHpBonus;

    public void ApplyToEnemy(EnemyBasicData enemy, float effectValue)
    {
        // The value is the added share: 0.25 gives a multiplier of 1.25.
        enemy.ApplyGeneratedMaxHealthMultiplier(1 + effectValue);
        Log.Info($"[魔香] 血煞之香: 敌人HP x{1 + effectValue:F2}");
    }
}
