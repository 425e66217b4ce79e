namespace Game;

/// <summary>Can be used only while one of these guardians stands and it would change anything, and tells him so by the name of an action.</summary>
public abstract class BossItem(string action, params int[] bossOids) : OperationScript
{
    public override bool CanUse() => BattleController.InstanceOrNull is { } battle && battle.currentEnemy != null
        && bossOids.Contains(battle.currentEnemy.BasicData.oid) && battle.currentEnemy.BasicData.healthPoint > 0
        && (battle.currentEnemy.UniqueScript is not IFearsItems guardian || guardian.LossesLeftTo(action) > 0);

    public override Task DoEffectAsync(ItemUseContext context) =>
        CanUse() ? BattleController.Instance.CallEnemyWithSpecialAction(action) : Task.CompletedTask;
}
