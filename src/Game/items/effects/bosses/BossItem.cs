namespace Game;

/// <summary>Can be used only on one of these guardians and while he has something to lose to it. The action's name tells him.</summary>
public abstract class BossItem(string action, params int[] bossOids) : GuardianWeapon
{
    public override bool CanUse() => BattleController.InstanceOrNull is { } battle && battle.currentEnemy != null
        && bossOids.Contains(battle.currentEnemy.BasicData.oid) && battle.currentEnemy.BasicData.healthPoint > 0
        && (battle.currentEnemy.UniqueScript is not IFearsItems guardian || guardian.LossesLeftTo(action) > 0);

    public override Task DoEffectAsync(ItemUseContext context) =>
        CanUse() ? BattleController.Instance.CallEnemyWithSpecialAction(action) : Task.CompletedTask;
}
