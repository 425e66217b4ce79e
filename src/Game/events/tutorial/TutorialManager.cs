using System.Diagnostics.CodeAnalysis;

namespace KelmoroScript.Tutorial;

/// <summary>Walks a new player through the first battles. Without one, no lock is held.</summary>
public sealed class TutorialManager : GameManagerBase<TutorialManager>
{
    // TODO: no scene holds one yet; all of it comes with the opening tutorial.
    private static readonly GameLocal<bool> forcedSecondBattle = new(() => false);
    private static readonly GameLocal<bool> pendingEscapeMessage = new(() => false);

    public static bool ForcedSecondBattleActive { get => forcedSecondBattle.Value; set => forcedSecondBattle.Value = value; }
    public static bool PendingTutorialEscapeMessage { get => pendingEscapeMessage.Value; set => pendingEscapeMessage.Value = value; }

    public bool IsOpeningBattleRunning => false;
    public bool IsTutorialBattleActive => false;
    public bool IsCombatHoldDrillActive => false;
    public OpeningBattleRuntimeStep CurrentOpeningBattleRuntimeStep => OpeningBattleRuntimeStep.Step11_FullLock;

    /// <summary>There is a tutorial, and it holds this lock.</summary>
    public static bool Holds(TutorialLockKey key) => InstanceOrNull is { } tutorial && tutorial.IsLockActive(key);

    public static bool IsOpeningTutorialInProgress() => InstanceOrNull is { IsTutorialBattleActive: true } or { IsOpeningBattleRunning: true };

    public static void EnsureEnemyChainGuideTarget() { }
    public static void PrepareForcedSecondBattleStorylets() { }

    public bool IsLockActive(TutorialLockKey key) => false;
    public bool ShouldRunOpeningCombatTutorial() => false;
    public bool ShouldRunOpeningRewardTutorial() => false;
    public bool TryConsumeOpeningBattleDragHint() => false;
    public bool TryConsumeOpeningCombatEnergyCostHint() => false;
    public bool ShouldKeepAllInDragHint() => false;
    public string? GetEndTurnBlockReason() => null;
    public string NextTutorialReviveLine() => "这次帮你恢复生命，下不为例。";

    public bool TrySpawnOpeningBattleEnemy([NotNullWhen(true)] out SceneObject? enemy)
    {
        enemy = null;
        return false;
    }

    public bool TryGetForcedSecondBattleMode(out bool useDefence) => useDefence = false;

    public void EnsureOpeningTutorialPersistence() { }
    public void RefreshOpeningBattleStageVisuals() { }
    public void EnterOpeningBattleStageIfNeeded() { }
    public void BeginOpeningBattleRuntime() { }
    public void CancelOpeningBattleIfRunning() { }
    public void CompleteOpeningBattleIfRunning() { }
    public void CompleteOpeningBattlePhase1() { }
    public void NotifyOpeningBattleLockedEnemyTurnCompleted() { }
    public void NotifyEndTurnAccepted() { }
    public void NotifyOpeningBattleEndTurnClicked() { }
    public void NotifyOpeningCombatEnemyEncountered() { }
    public void PrepareOpeningRewardStoryletsIfNeeded() { }
    public void ResetTutorialReviveCount() { }
    public void RefreshCombatHoldDragHint(MistNumber? mark) { }
    public void TryFireInterceptBlockResult(int slotIndex) { }

    public Task NotifyOpeningRewardClickedAsync() => Task.CompletedTask;
    public Task RunOpeningBattleIfNeededAsync() => Task.CompletedTask;
    public Task ApplyOpeningBattlePendingTransitionsOnEnemyPrepareAsync() => Task.CompletedTask;
    public Task RunOpeningCombatTurnDrillAsync() => Task.CompletedTask;
    public Task TryFireBattleAInterceptDrillAsync() => Task.CompletedTask;
    public Task TryFireMarkBottlePanelLessonAsync(bool hasGreyMarks) => Task.CompletedTask;
    public Task TryFireMarkBottleIntroAsync() => Task.CompletedTask;
}
