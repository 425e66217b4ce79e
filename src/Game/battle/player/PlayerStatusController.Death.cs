namespace Game;

/// <summary>The player's death: put off during the own attack, and open to a revival until its hooks have run.</summary>
public sealed partial class PlayerStatusController
{
    private const int LongestHealthBarWaitMs = 3000;
    private const int PauseBeforeDeathHooksMs = 500;

    /// <summary>Whether the last hit points were paid for energy.</summary>
    public bool HasFallenInDebt { get; private set; }

    /// <summary>Ends when no death sequence runs any more.</summary>
    public Task DeathSequenceEnded => deathSequenceTask ?? Task.CompletedTask;

    public static bool ShouldDeferDeathForCurrentBattleState() =>
        BattleController.InstanceOrNull is { } battle
        && battle.GetCurrentState() is BattleState.PlayerAttackTurn or BattleState.DamageResolution;

    /// <summary>Settles a death that was put off; true when the player died.</summary>
    public async Task<bool> ResolvePlayerTurnDeathIfNeededAsync()
    {
        bool isDue = healthPoints <= 0 && (pendingPlayerTurnDeath || ShouldDeferDeathForCurrentBattleState());
        pendingPlayerTurnDeath = false;
        return isDue && await StartDeathSequenceAsync();
    }

    /// <summary>True when the player died, false after a revival. A second caller shares the running sequence.</summary>
    public Task<bool> StartDeathSequenceAsync()
    {
        if (IsDestroyed)
            return Task.FromResult(true);
        if (deathSequenceTask is not { IsCompleted: false })
            deathSequenceTask = RunDeathSequenceAsync();
        return deathSequenceTask;
    }

    private async Task CheckDeathAsync()
    {
        if (healthPoints > 0)
            pendingPlayerTurnDeath = false;
        else if (isRaisingDeathHooks)
            return; // A death hook that changes hit points would wait for the sequence that waits for it.
        else if (ShouldDeferDeathForCurrentBattleState())
            pendingPlayerTurnDeath = true;
        else
            await StartDeathSequenceAsync();
    }

    private async Task<bool> RunDeathSequenceAsync()
    {
        if (TutorialManager.InstanceOrNull is { IsTutorialBattleActive: true } tutorial)
        {
            await ReviveForTutorialAsync(tutorial);
            return false;
        }

        await BattleViews.OnScreenAsync(
            screen => Task.WhenAny(screen.WaitForHealthBarAnimationComplete(), Time.After(LongestHealthBarWaitMs)));
        await Pace.After(PauseBeforeDeathHooksMs);
        isRaisingDeathHooks = true;
        await Guard.RunAsync(() => OnDeathActions.InvokeTriggers(true));
        isRaisingDeathHooks = false;
        if (healthPoints > 0)
            return false;

        if (BattleController.InstanceOrNull is { currentEnemy: { EnemyEffect: { } view } })
            Guard.Run(view.StopExplaining);
        await BattleViews.OnScreenAsync(screen => screen.PlayPlayerHpDeathShatterAsync());
        if (IsDestroyed)
            return true; // Its scene has gone meanwhile: the run flow that stands now is another run's.
        if (GameManager.InstanceOrNull is { } flow)
        {
            Guard.Run(NarrativeRunContext.NoteFall);
            Guard.Run(flow.PlayerDeath);
        }
        await Guard.RunAsync(() => DataMgr.FireAsync(TriggerPoint.OnDeath, NarrativeSavePolicy.Immediately));
        Object.Destroy();
        return true;
    }

    private async Task ReviveForTutorialAsync(TutorialManager tutorial)
    {
        pendingPlayerTurnDeath = false;
        healthPoints = maxHealthPoints;
        ReportHealth(0);
        await Guard.RunAsync(() => UiPresentTool.ShowRepeatSimpleDialog(GuideCard.Speaker, null, [tutorial.NextTutorialReviveLine()]));
    }
}
