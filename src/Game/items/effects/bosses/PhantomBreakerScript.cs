namespace Game;

/// <summary>幻影破阵符: wasted on any enemy but the last guardian.</summary>
public sealed class PhantomBreakerScript : OperationScript
{
    public override Task DoEffectAsync(ItemUseContext context) =>
        BattleController.Instance.CallEnemyWithSpecialAction(BossEnemy830008.PhantomBreaker);
}
