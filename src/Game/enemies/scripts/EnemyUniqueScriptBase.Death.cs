namespace Game;

/// <summary>The unit's end.</summary>
public partial class EnemyUniqueScriptBase
{
    private const float UsualBossDissolveSeconds = 1;

    /// <summary>Dissolves the unit and takes it away. Scripts with a last act play it before they await this.</summary>
    public override async Task RegularDeathAction()
    {
        if (controller.EnemyEffect is { } view)
            await Dissolve(view);
        controller.Object.Destroy();
    }

    private async Task Dissolve(RunningEnemySlotUICtrl view)
    {
        await view.WaitForHitPresentationCompleteAsync();
        float? seconds = null;
        if (Stats.category == EnemyCategory.Boss)
        {
            seconds = UsualBossDissolveSeconds;
        }
        await view.AnimDie(seconds);
    }
}
