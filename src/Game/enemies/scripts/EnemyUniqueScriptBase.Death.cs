namespace Game;

/// <summary>The unit's end.</summary>
public partial class EnemyUniqueScriptBase
{
    private const float UsualBossDissolveSeconds = 1;

    /// <summary>Plays the death rattle, dissolves the unit and takes it away. A rattle that fails is logged and the rest goes on.</summary>
    public override async Task RegularDeathAction()
    {
        RuntimeMemoryProbe.Log("EnemyUniqueScriptBase.RegularDeathAction start");
        await Guard.RunAsync(DeathRattle);
        Undo();
        if (controller.EnemyEffect is { } view)
            await Guard.RunAsync(() => Dissolve(view));
        RuntimeMemoryProbe.Log("EnemyUniqueScriptBase.RegularDeathAction before Destroy enemy parent");
        controller.Object.Destroy();
        RuntimeMemoryProbe.Log("EnemyUniqueScriptBase.RegularDeathAction end");
    }

    /// <summary>Its last act, after the drops of the kill and while it is still to be seen.</summary>
    protected virtual Task DeathRattle() => Task.CompletedTask;

    private async Task Dissolve(RunningEnemySlotUICtrl view)
    {
        await view.WaitForHitPresentationCompleteAsync();
        float? seconds = null;
        if (Stats.category == EnemyCategory.Boss)
        {
            seconds = UsualBossDissolveSeconds;
            if (BattleEffectController.InstanceOrNull is { } effects)
            {
                seconds = effects.bossDissolveDuration;
                await effects.PlayBossDefeatImpactAsync(view.spriteRenderer, view.FigureColor);
            }
        }
        await view.AnimDie(seconds);
    }
}
