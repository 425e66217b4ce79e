/*
 * Decides which locks hold and makes the scene agree. IsLockActive combines the saved releases
 * with the profiles that LocksAt gives for the running phases' current steps. RefreshTutorialState
 * then applies the answer to bind points, action points and the hand's marks, so it has to run
 * after any change to phases, steps or isCalledOff.
 */
using static KelmoroScript.Tutorial.TutorialLockKey;

namespace KelmoroScript.Tutorial;

// What is held back until it has been explained.
public sealed partial class TutorialManager
{
    /// <summary>There is a tutorial, and it holds this lock.</summary>
    public static bool Holds(TutorialLockKey key) => InstanceOrNull is { } tutorial && tutorial.IsLockActive(key);

    /// <summary>
    /// These two panels are never held, whatever a profile or the saved state says.
    /// </summary>
    public static bool IsAlwaysUnlocked(TutorialLockKey key) => key is BuffPanel or InventoryPanel;

    public static List<TutorialBindPoint> GetBindPoints(TutorialBindTarget target) =>
        FindBindPoints().FindAll(point => point.target == target);

    /// <summary>While the tutorial lasts every lock holds, unless a running step lifts it or a completed phase has released it.</summary>
    public bool IsLockActive(TutorialLockKey key)
    {
        if (key == None || IsAlwaysUnlocked(key) || isCalledOff || !ShouldManageTutorialLocks || IsPermanentlyReleased(key))
            return false;
        // Pairs unknown to LocksAt yield null and drop out here, so they neither hold nor lift
        // anything.
        List<TutorialLockKey[]> profiles =
            [.. runtimePhases.Select(running => LocksAt(running.Key, running.Value.CurrentStep)).OfType<TutorialLockKey[]>()];
        // With no profile left, everything holds. With the opening battle at step 1, Energy is in
        // the profile and holds, while MistPresentation is not and is lifted. With several phases
        // running, one profile that contains the key is enough.
        return profiles.Count == 0 || profiles.Exists(profile => profile.Contains(key));
    }

    /// <summary>
    /// A release counts only once the phase that recorded it is completed; until then it is merely
    /// stored.
    /// </summary>
    public bool IsPermanentlyReleased(TutorialLockKey key) =>
        state.Phases.Values.Any(phase => phase is { Completed: true } && phase.HasReleased(key));

    /// <summary>Takes effect when the opening battle is completed.</summary>
    public void ReleaseLocks(params TutorialLockKey[] keys)
    {
        GetOrCreatePhaseState(TutorialPhase.OpeningBattle).Release(keys, Now);
        state.Save();
        RefreshTutorialState();
    }

    /// <summary>Makes the screen, the energy and the hand agree with the locks.</summary>
    public void RefreshTutorialState()
    {
        if (IsOpeningBattleRunning && BattleViews.Screen != null)
            ValidateRequiredBindPoints();
        foreach (TutorialBindPoint point in FindBindPoints())
            point.ApplyTutorialHidden(point.ShouldBeHiddenByTutorial);
        // Every refresh sets the points back to the locked value while Energy holds, so points
        // spent in between return.
        if (IsLockActive(Energy))
            SetActionPoints(PlayerStatusController.TutorialLockedActionPoint);
        if (MarkDeckService.InstanceOrNull is { } deck)
            deck.ApplyOpeningBattleMarkPresentation(hidden: IsLockActive(MistPresentation));
    }

    /// <summary>
    /// Each opening battle step drops locks from the one before: step 1 the weapon and mist, step 2
    /// the enemy, step 3 the bottle.
    /// </summary>
    private static TutorialLockKey[]? LocksAt(TutorialPhase phase, int step) => (phase, step) switch
    {
        (TutorialPhase.OpeningBattle, 0) => [Energy, WeaponPresentation, MistPresentation, MarkBottle, EnemyBehavior],
        (TutorialPhase.OpeningBattle, 1) => [Energy, MarkBottle, EnemyBehavior],
        (TutorialPhase.OpeningBattle, 2) => [Energy, MarkBottle],
        (TutorialPhase.OpeningBattle, 3) or (TutorialPhase.OpeningReward, 0 or 1) => [Energy],
        _ => null,
    };

    private static List<TutorialBindPoint> FindBindPoints() => App.Current.Scenes.FindAll<TutorialBindPoint>(includeInactive: true);

    private static void ValidateRequiredBindPoints()
    {
        // None is appended because no object needs to carry it; otherwise it would be reported as
        // missing.
        IEnumerable<TutorialBindTarget> bound = FindBindPoints().Select(point => point.target).Append(TutorialBindTarget.None);
        foreach (TutorialBindTarget missing in Enum.GetValues<TutorialBindTarget>().Except(bound))
            Log.Warning($"[TutorialManager] Missing TutorialBindPoint for target: {missing}");
    }

    private static void SetActionPoints(int points)
    {
        if (PlayerStatusController.InstanceOrNull is { } player)
            player.SetActionPoint(points);
    }
}
