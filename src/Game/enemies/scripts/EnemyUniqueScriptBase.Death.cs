namespace Game;

/// <summary>The unit's end.</summary>
public partial class EnemyUniqueScriptBase
{
    private const float UsualBossDissolveSeconds = 1;

    /// <summary>Dissolves the unit and takes it away. Scripts with a last act play it before they await this.</summary>
    public override async Task RegularDeathAction()
    {
        RuntimeMemoryProbe.Log("EnemyUniqueScriptBase.RegularDeathAction start");
        if (controller.EnemyEffect is { } view)
            await Guard.RunAsync(() => Dissolve(view));
        RuntimeMemoryProbe.Log("EnemyUniqueScriptBase.RegularDeathAction before Destroy enemy parent");
        controller.Object.Destroy();
        RuntimeMemoryProbe.Log("EnemyUniqueScriptBase.RegularDeathAction end");
    }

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
