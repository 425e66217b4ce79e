/*
 * Contributes a bonus of 1.5, a factor of 2.5, while the current enemy is an elite or a boss.
 */
namespace Game;

/// <summary>专烤硬菜</summary>
public sealed class CinderApotheosis : BlessingScript
{
    private const float AttackMultiplierBonus = 1.5f;

    public override string GetDescription() => $"与精英敌人和领主敌人交战时，攻击倍率{Times(1 + AttackMultiplierBonus)}";

    public override Task ApplyDamageContribution(DamageContext context) =>
        GetCurrentEnemyCategory() is EnemyCategory.Elite or EnemyCategory.Boss
            ? ContributeBonus(AttackMultiplierBonus)
            : Task.CompletedTask;

    /// <summary>
    /// Null without a battle, an enemy or its data. Null matches neither category, so no bonus is
    /// given then.
    /// </summary>
    private static EnemyCategory? GetCurrentEnemyCategory() =>
        BattleController.InstanceOrNull is { currentEnemy.BasicData: { } enemy } ? enemy.category : null;
}
