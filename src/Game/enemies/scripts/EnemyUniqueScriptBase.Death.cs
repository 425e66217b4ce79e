namespace Game;

/// <summary>The unit's end.</summary>
public partial class EnemyUniqueScriptBase
{
    private const float UsualBossDissolveSeconds = 1;

    /// <summary>Dissolves the unit and takes it away. Scripts with a last act play it before they await this.</summary>
    public override async Task RegularDeathAction()
    {
        RuntimeMemoryProbe.Log("EnemyUniqueScriptBase.RegularDeathAction start", this); //N
        if (controller.EnemyEffect is { } view)
            await Guard.RunAsync(() => Dissolve(view)); //N
            await Dissolve(view); //X
        RuntimeMemoryProbe.Log("EnemyUniqueScriptBase.RegularDeathAction before Destroy enemy parent", this); //N
        controller.Object.Destroy();
        RuntimeMemoryProbe.Log("EnemyUniqueScriptBase.RegularDeathAction end", this); //N
    }

    private async Task Dissolve(RunningEnemySlotUICtrl view)
    {
        await view.WaitForHitPresentationCompleteAsync();
        float? seconds = null;
        if (Stats.category == EnemyCategory.Boss)
        {
            seconds = UsualBossDissolveSeconds;
            if (BattleEffectController.InstanceOrNull is { } effects) //N
            { //N
                seconds = effects.bossDissolveDuration; //N
                await effects.PlayBossDefeatImpactAsync(view.spriteRenderer, view.defaultSpriteColor); //N
            } //N
        }
        await view.AnimDie(seconds);
    }
}
