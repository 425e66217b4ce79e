/*
 * Ties two tutorial fights into the battle's states: the opening battle, entered through
 * EnterOpeningBattleAsync, and a forced second one, marked by the static ForcedSecondBattleActive.
 * While the enemy is locked, DealHandForLockedEnemyAsync and ExplainFirstAttackAsync stand in for
 * its preparation and its turn. Other steps reach the tutorial through AskTutorialAsync, which
 * does nothing when there is no tutorial manager.
 */
namespace Game;

/// <summary>Where the opening tutorial steps into a battle.</summary>
public sealed partial class BattleController
{
    private const int PauseAfterTutorialHandMs = 500;
    private const int PauseBeforeChainGuideMs = 200;

    /// <summary>The tutorial, while its opening battle is being fought.</summary>
    private static TutorialManager? RunningTutorial =>
        TutorialManager.InstanceOrNull is { IsOpeningBattleRunning: true } tutorial ? tutorial : null;

    /// <summary>
    /// Asked when a map node is entered: if true, the node's enemy gives way to the tutorial's.
    /// </summary>
    private static bool IsOpeningCombatDue => TutorialManager.InstanceOrNull is { } tutorial && tutorial.ShouldRunOpeningCombatTutorial();

    public static bool IsOpeningBattleEnemyLocked() => TutorialManager.Holds(TutorialLockKey.EnemyBehavior);

    public static void NotifyOpeningCombatEncounterIfNeeded(bool isTutorialEnemy)
    {
        // The opening battle's own enemy does not count as an encounter; only enemies brought in
        // otherwise are announced.
        if (!isTutorialEnemy && TutorialManager.InstanceOrNull is { } tutorial)
            tutorial.NotifyOpeningCombatEnemyEncountered();
    }

    /// <summary>
    /// The outcome of the step is not passed on: a failing tutorial step is caught by Guard and the
    /// turn continues.
    /// </summary>
    private static Task AskTutorialAsync(Func<TutorialManager, Task> step) =>
        TutorialManager.InstanceOrNull is { } tutorial ? Guard.RunAsync(() => step(tutorial)) : Task.CompletedTask;

    private async Task<BattleState?> EnterOpeningBattleAsync(TutorialManager tutorial)
    {
        tutorial.BeginOpeningBattleRuntime();
        AudioManager.PlayNormalBattleBgm();
        await Guard.RunAsync(GenerateEnemy);
        if (currentEnemy != null)
            return await TakeUpWeaponAsync();
        // EnterBattleAsync emptied currentEnemy, so null here means the spawn failed. The tutorial
        // is cancelled, as its battle cannot be fought, and the machine rests.
        tutorial.CancelOpeningBattleIfRunning();
        return null;
    }

    private Task ReplaceWithTutorialEnemy(CombatMapNode node)
    {
        // Clearing the reference alone would leave the waiting enemy in the scene next to its
        // replacement.
        if (node.PreSpawnedEnemy != null)
            node.PreSpawnedEnemy.Destroy();
        node.PreSpawnedEnemy = null;
        return GenerateSpecificEnemy(SecondTutorialEnemyOid);
    }

    private async Task DealHandForLockedEnemyAsync()
    {
        // GenerateMark marks the hand as drawn, which keeps PrepareTurnAsync from dealing another
        // after this.
        await GenerateMark();
        await Time.After(PauseAfterTutorialHandMs);
        // The tutorial is looked up after the pause, so the step that is current now decides. In
        // any other step, or with the tutorial over, only the hand is dealt.
        switch (RunningTutorial)
        {
            case { CurrentOpeningBattleRuntimeStep: OpeningBattleRuntimeStep.Step11_FullLock }:
                await FireAsync(TriggerPoint.OnTutorialOpeningBattleFullLock);
                break;
            case { CurrentOpeningBattleRuntimeStep: OpeningBattleRuntimeStep.Step12_WeaponMistUnlocked } tutorial:
                await FireAsync(TriggerPoint.OnTutorialOpeningBattleWeaponMarkReady);
                // The guiding hand is shown only when the tutorial grants the hint.
                if (tutorial.TryConsumeOpeningBattleDragHint())
                    GuideGestureHand.Show(Desk.HandGuideTarget, Desk.WeaponGuideTarget);
                break;
        }
    }

    private static async Task ExplainFirstAttackAsync()
    {
        // In other locked turns the enemy's turn passes with nothing to explain.
        if (RunningTutorial is not { CurrentOpeningBattleRuntimeStep: OpeningBattleRuntimeStep.Step11_FullLock })
            return;
        await Time.After(PauseBeforeChainGuideMs);
        // The guide's target has to exist before the trigger that may point to it is fired.
        TutorialManager.EnsureEnemyChainGuideTarget();
        await FireAsync(TriggerPoint.OnTutorialOpeningBattleAfterFirstAttack);
    }

    private static void BeginForcedSecondBattle()
    {
        // GenerateMark reads this flag to run the opening drill once a hand with at least one mark
        // is shown.
        TutorialManager.ForcedSecondBattleActive = true;
        if (TutorialManager.InstanceOrNull is { } tutorial)
            tutorial.ResetTutorialReviveCount();
        TutorialManager.PrepareForcedSecondBattleStorylets();
    }

    private static async Task EndOpeningBattleAsync(TutorialManager tutorial)
    {
        // The weapon is put away while the opening battle still counts as running; only then are
        // its phase and the battle completed.
        await HideWeaponAsync();
        tutorial.CompleteOpeningBattlePhase1();
        tutorial.CompleteOpeningBattleIfRunning();
    }

    private static async Task EndForcedSecondBattleAsync()
    {
        // Lowered before the first await, so nothing that runs meanwhile still takes this for the
        // forced battle.
        TutorialManager.ForcedSecondBattleActive = false;
        TutorialManager.PendingTutorialEscapeMessage = true;
        await HideWeaponAsync();
        // A won fight, but no kill of the maze's: the town opens nothing for it.
        Guard.Run(AchievementTrigger.OnBattleWon);
        GameManager.Instance.PlayerWin();
    }
}
