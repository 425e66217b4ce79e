namespace HourGlassSpace;

/// <summary>Enemies strike a share harder, and grow by as much more once their chains are broken.</summary>
public sealed class MonsterAtkBonusHandler : IMagicScentEffectHandler
{
    public MagicScentEffectTiming Timing => MagicScentEffectTiming.OnEnemyGenerated;

    public MagicScentEffectType EffectType => MagicScentEffectType.MonsterAtkBonus;

    public void ApplyToEnemy(EnemyBasicData enemy, float effectValue)
    {
        float multiplier = 1 + effectValue;
        enemy.attackPower = Raised(enemy.attackPower);
        enemy.chainReleaseAttackIncrement = Raised(enemy.chainReleaseAttackIncrement);
        Log.Info($"[魔香] 锋锐之香: 敌人ATK x{multiplier:F2}");

        // A blow is rounded up when it falls, so that a small one must keep its fraction or it would be weaker than without the scent.
        float Raised(float value) => MathF.Max(effectValue > 0 ? value : 0, MathF.Floor(value * multiplier + 0.5f));
    }
}
