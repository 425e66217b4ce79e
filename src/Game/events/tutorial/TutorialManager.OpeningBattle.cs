/*
 * Runs the opening battle from its start to its completion or calling off.
 * RunOpeningBattleIfNeededAsync starts the battle and waits on hasOpeningBattleEnded, which the
 * cancel and complete methods set. Meanwhile the battle's notifications queue runtime steps, and
 * ApplyOpeningBattlePendingTransitionsOnEnemyPrepareAsync puts them into effect. What has been
 * taught in this battle is kept in lessons, which is replaced as a whole between battles.
 */
using System.Diagnostics.CodeAnalysis;
using static KelmoroScript.Tutorial.OpeningBattleRuntimeStep;

namespace KelmoroScript.Tutorial;

// The first battle: a chained enemy, against which one rule after the other is let in.
public sealed partial class TutorialManager
{
    private const string EndTurnClicks = "end_turn_clicks";

    /// <summary>
    /// Also gives Step11_FullLock while the phase is not running, since the missing step reads as
    /// 0.
    /// </summary>
    public OpeningBattleRuntimeStep CurrentOpeningBattleRuntimeStep =>
        (OpeningBattleRuntimeStep)GetCurrentRuntimeStep(TutorialPhase.OpeningBattle);

    public static void EnsureEnemyChainGuideTarget()
    {
        if (BattleController.InstanceOrNull is { currentEnemy.EnemyEffect.ChainBadgeRoot: { } badge })
            GuideTarget.Attach(badge, "RunningEnemySlot.GuideChain");
    }

    public bool ShouldRunOpeningBattleTutorial() => !IsOpeningBattleRunning && IsOpeningBattleStageActive;

    public void EnterOpeningBattleStageIfNeeded()
    {
        // Lets the locks hold again after an earlier attempt was called off.
        isCalledOff = false;
        if (ShouldManageTutorialLocks)
            RefreshTutorialState();
    }

    /// <summary>Ends when the battle is won, called off or left with its scene.</summary>
    public async Task RunOpeningBattleIfNeededAsync()
    {
        if (!ShouldRunOpeningBattleTutorial())
            return;
        if (BattleController.InstanceOrNull is not { } battle)
        {
            Log.Warning("[TutorialManager] BattleController not found. Skip tutorial.");
            CallOff();
            return;
        }
        // The flags are set before StartBattle because TrySpawnOpeningBattleEnemy refuses while
        // the battle is not marked as running, and an old end flag would finish the wait at once.
        IsOpeningBattleRunning = true;
        hasSpawnedOpeningBattleEnemy = false;
        hasOpeningBattleEnded = false;
        battle.StartBattle();
        // The null test ends the wait when the battle goes away with its scene and nobody sets the
        // flag.
        await Time.Until(() => hasOpeningBattleEnded || battle == null);
        IsOpeningBattleRunning = false;
        // The end flag does not tell a win from a cancel; the completed phase does.
        if (!IsCompleted(TutorialPhase.OpeningBattle))
            CallOff();
    }

    public void BeginOpeningBattleRuntime()
    {
        if (IsCompleted(TutorialPhase.OpeningBattle))
            return;
        // Old lessons and seen marks go first, so that a repeated battle teaches everything from
        // the start.
        ResetTutorialReviveCount();
        ForgetStorylets(LessonStorylets.OpeningBattle);
        BeginRuntimePhase(TutorialPhase.OpeningBattle, (int)Step11_FullLock);
        EnsureOpeningTutorialPersistence();
        RefreshTutorialState();
    }

    /// <summary>
    /// Spawns at most one enemy per run. False means that the caller gets no tutorial enemy, either
    /// because none is due or because the spawn failed.
    /// </summary>
    public bool TrySpawnOpeningBattleEnemy([NotNullWhen(true)] out SceneObject? enemy)
    {
        enemy = null;
        if (!IsOpeningBattleRunning || hasSpawnedOpeningBattleEnemy)
            return false;
        enemy = GameGenerateManager.Instance.SpawnEnemy(openingBattleEnemyOid);
        if (enemy != null)
            return hasSpawnedOpeningBattleEnemy = true;
        Log.Warning($"[TutorialManager] SpawnEnemy failed. OID: {openingBattleEnemyOid}");
        // Ends the wait in RunOpeningBattleIfNeededAsync, which then calls the tutorial off.
        CancelOpeningBattleIfRunning();
        return false;
    }

    public void CancelOpeningBattleIfRunning() => hasOpeningBattleEnded = true;

    /// <summary>Its enemy is beaten.</summary>
    public void CompleteOpeningBattlePhase1()
    {
        // The win is saved on its own before the phase is completed and its locks are released.
        MarkOpeningBattleBattleCompleted();
        ReleaseOpeningBattleStage();
    }

    public void CompleteOpeningBattleIfRunning() => hasOpeningBattleEnded = true;

    public void NotifyOpeningBattleLockedEnemyTurnCompleted()
    {
        // Queued rather than advanced, so the weapon and mist stay locked until the enemy next
        // prepares.
        if (CurrentOpeningBattleRuntimeStep == Step11_FullLock)
            QueueRuntimeStep(TutorialPhase.OpeningBattle, (int)Step12_WeaponMistUnlocked);
    }

    public void NotifyOpeningBattleEndTurnClicked()
    {
        int clicks = IncrementRuntimeCounter(TutorialPhase.OpeningBattle, EndTurnClicks);
        // The first click counts 1 and queues nothing; the second counts 2 and queues Step13,
        // provided Step12 has already been applied. If it has not, a later click still qualifies.
        if (clicks > 1 && CurrentOpeningBattleRuntimeStep == Step12_WeaponMistUnlocked)
            QueueRuntimeStep(TutorialPhase.OpeningBattle, (int)Step13_EnemyUnlocked);
    }

    public async Task ApplyOpeningBattlePendingTransitionsOnEnemyPrepareAsync()
    {
        // A pending Step13 is applied here too, but only Step12 has a weapon to bring in.
        if (TryApplyPendingRuntimeStep(TutorialPhase.OpeningBattle, out int step) && step == (int)Step12_WeaponMistUnlocked)
            await BattleViews.OnPresenterAsync(presenter => presenter.ShowWeaponAsync());
    }

    /// <summary>
    /// The completed test comes first, so a refused call does not use up the one hint.
    /// </summary>
    public bool TryConsumeOpeningBattleDragHint() => !IsCompleted(TutorialPhase.OpeningBattle) && TakeFirst(ref lessons.HasShownDrag);

    public async Task TryFireBattleAInterceptDrillAsync()
    {
        if (lessons.HasDrilledIntercept || !IsOpeningBattleRunning || CurrentOpeningBattleRuntimeStep != Step13_EnemyUnlocked)
            return;
        WeaponManager weapon = WeaponManager.Instance;
        // Takes the first attacked slot. Without one the drill is not marked as done, so a later
        // turn can try again.
        if (weapon.GetDamageAttackingSlotIndices() is not [int attacked, ..] || weapon.GetSlotUIController(attacked) is not { } slot)
            return;
        // Marked before the first await, so a second call during the storylets does not start the
        // drill twice.
        lessons.HasDrilledIntercept = true;
        GuideTarget.AttachOnly(slot.Object, "RunningWeaponSlot.GuideAttackedSlot");
        GuideTarget.AttachOnly(slot.enemyActionIconContainer, "RunningWeaponSlot.GuideAttackNumber", strategy: MultiMatchStrategy.Largest);
        await DataMgr.FireOverFightAsync(TriggerPoint.OnTutorialBattleAttackForecast);
        // Set before the drill's storylet, so a mark placed from then on is judged by
        // TryFireInterceptBlockResult.
        SetEndTurnDrill(EndTurnDrill.BattleAIntercept, attacked);
        await DataMgr.FireOverFightAsync(TriggerPoint.OnTutorialBattleInterceptDrill);
    }

    /// <summary>A mark has been put into this slot.</summary>
    public void TryFireInterceptBlockResult(int slotIndex)
    {
        if (lessons.Drill != EndTurnDrill.BattleAIntercept || slotIndex != lessons.InterceptSlot
            || IsStoryletSeen(LessonStorylets.FullBlock) || IsStoryletSeen(LessonStorylets.PartialBlock))
            return;
        // A predicted damage of 0 is a full block; 2 is a partial one. Once either storylet has
        // been seen, the guard above stops both.
        bool isBlocked = WeaponManager.Instance.GetPredictedSlotDamage(slotIndex) < 1;
        DataMgr.FireAsync(isBlocked ? TriggerPoint.OnTutorialInterceptFullBlock : TriggerPoint.OnTutorialInterceptPartialBlock).Forget();
    }

    /// <summary>Forgets all that belongs to one battle.</summary>
    public void ResetTutorialReviveCount()
    {
        ClearEndTurnDrill();
        // Drops the drill, the counts and the hint flags together; the hand had to be hidden
        // separately because it lives outside lessons.
        lessons = new BattleLessons();
    }

    /// <summary>
    /// Counts the revival as it answers: the third gets the encouraging line, the others the plain
    /// one.
    /// </summary>
    public string NextTutorialReviveLine() => ++lessons.Revivals == 3 ? "别灰心，再试一次！" : "这次帮你恢复生命，下不为例。";

    /// <summary>True only the first time.</summary>
    private static bool TakeFirst(ref bool wasTaken) => !Interlocked.Exchange(ref wasTaken, true);

    private void CallOff()
    {
        // Set before the refresh, which then finds no lock active and shows everything. Only after
        // that can the points be unpinned, or the refresh would pin them again.
        isCalledOff = true;
        ClearRuntimePhase(TutorialPhase.OpeningBattle);
        ResetTutorialReviveCount();
        RefreshTutorialState();
        UnpinActionPoints();
    }
}
