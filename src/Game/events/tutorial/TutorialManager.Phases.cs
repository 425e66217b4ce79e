/*
 * Keeps two kinds of progress: saved phase states in state, and steps, pending steps and counters
 * in runtimePhases, which last only as long as the manager. A phase is begun, moved on by
 * AdvanceRuntimeStep or by a queued step that is applied later, and closed by CompletePhase.
 * Methods that change saved data call state.Save themselves, except GetOrCreatePhaseState, whose
 * callers must.
 */
namespace KelmoroScript.Tutorial;

// The phases that are saved, and the steps within one that are not.
public sealed partial class TutorialManager
{
    private static string Now => $"{Time.UtcNow:yyyy-MM-ddTHH:mm:ss.fffffff}Z";

    public bool HasOpeningBattleBattleCompleted => GetPhaseState(TutorialPhase.OpeningBattle) is { BattleCompleted: true };

    public bool IsCompleted(TutorialPhase phase) => GetPhaseState(phase) is { Completed: true };

    public TutorialPhaseState? GetPhaseState(TutorialPhase phase) => state.Find(phase);

    /// <summary>
    /// Writes the found or new state back under its key, so changes made to the result are part of
    /// the next save.
    /// </summary>
    public TutorialPhaseState GetOrCreatePhaseState(TutorialPhase phase) =>
        state.Phases[TutorialState.KeyOf(phase)] = GetPhaseState(phase) ?? new TutorialPhaseState();

    /// <summary>From here on a restart resumes the tutorial.</summary>
    public void EnsureOpeningTutorialPersistence()
    {
        if (!IsOpeningBattleStageActive)
            return;
        // The mere entry is what matters: it makes HasPersistentTutorialState true, so the locks
        // are managed even when the run is no longer a first entry.
        GetOrCreatePhaseState(TutorialPhase.OpeningBattle);
        state.Save();
    }

    public void MarkCompleted(TutorialPhase phase)
    {
        TutorialPhaseState saved = GetOrCreatePhaseState(phase);
        saved.Completed = true;
        saved.CompletedAtUtc = Now;
        // Completing the phase implies that its battle is won, and both get the same time.
        if (phase == TutorialPhase.OpeningBattle)
            saved.CompleteBattle(saved.CompletedAtUtc);
        state.Save();
        RefreshTutorialState();
    }

    /// <summary>
    /// Leaves the phase itself open, so releases stored in it do not count yet.
    /// </summary>
    public void MarkOpeningBattleBattleCompleted()
    {
        GetOrCreatePhaseState(TutorialPhase.OpeningBattle).CompleteBattle(Now);
        state.Save();
    }

    public void ReleaseOpeningBattleStage() => CompletePhase(TutorialPhase.OpeningBattle);

    /// <summary>Its locks are released for good.</summary>
    public void CompletePhase(TutorialPhase phase)
    {
        // The release comes first because MarkCompleted saves and refreshes; the running step must
        // be gone by then too, or its profile would still decide the locks.
        GetOrCreatePhaseState(phase).Release(TutorialPhaseState.CompletionReleases(phase), Now);
        ClearRuntimePhase(phase);
        MarkCompleted(phase);
    }

    /// <summary>Null while the phase is not running.</summary>
    public TutorialRuntimePhaseState? GetRuntimePhaseState(TutorialPhase phase) => runtimePhases.GetValueOrDefault(phase);

    /// <summary>
    /// A result of 0 may mean the first step or no running phase; IsRuntimePhaseStep tells them
    /// apart.
    /// </summary>
    public int GetCurrentRuntimeStep(TutorialPhase phase, int otherwise = 0) => GetRuntimePhaseState(phase)?.CurrentStep ?? otherwise;

    public bool IsRuntimePhaseStep(TutorialPhase phase, int step) => GetRuntimePhaseState(phase)?.CurrentStep == step;

    /// <summary>
    /// Replaces a phase that is already running, along with its pending step and counters.
    /// </summary>
    public void BeginRuntimePhase(TutorialPhase phase, int firstStep) =>
        runtimePhases[phase] = new TutorialRuntimePhaseState { CurrentStep = firstStep };

    /// <summary>
    /// Does nothing while the phase is not running. A later call overwrites a step still waiting.
    /// </summary>
    public void QueueRuntimeStep(TutorialPhase phase, int step) => GetRuntimePhaseState(phase)?.PendingStep = step;

    public void AdvanceRuntimeStep(TutorialPhase phase, int step)
    {
        // Starts the phase if it is not running, unlike QueueRuntimeStep.
        TutorialRuntimePhaseState running = runtimePhases[phase] = GetRuntimePhaseState(phase) ?? new TutorialRuntimePhaseState();
        running.CurrentStep = step;
        // A step queued earlier is dropped, so it can't pull the phase back afterwards.
        running.PendingStep = null;
        RefreshTutorialState();
    }

    public bool TryApplyPendingRuntimeStep(TutorialPhase phase, out int applied)
    {
        int? pending = GetRuntimePhaseState(phase)?.PendingStep;
        // The 0 stands for no step here; only the returned bool tells it from a real step 0.
        applied = pending ?? 0;
        if (pending is not null)
            AdvanceRuntimeStep(phase, applied);
        return pending is not null;
    }

    /// <returns>The new count; 0 while the phase is not running.</returns>
    public int IncrementRuntimeCounter(TutorialPhase phase, string name) =>
        GetRuntimePhaseState(phase)?.Counters is { } counters ? counters[name] = counters.GetValueOrDefault(name) + 1 : 0;

    /// <summary>
    /// Does not refresh, so the caller has to.
    /// </summary>
    public void ClearRuntimePhase(TutorialPhase phase) => runtimePhases.Remove(phase);

    private bool IsDueAfterOpeningBattle(TutorialPhase phase) => IsCompleted(TutorialPhase.OpeningBattle) && !IsCompleted(phase);
}
