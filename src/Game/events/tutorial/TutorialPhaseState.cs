/*
 * Holds one phase's saved progress: the battle flag, the completion flag and the locks let go so
 * far. TutorialState.Load finds each phase and runs Migrate on it, which either wipes the progress
 * or fills in what a completed phase must have. Lock names go through TutorialState.KeyOf for
 * reading and writing alike, so both sides meet at the same key.
 */
namespace KelmoroScript.Tutorial;

/// <summary>One phase in the save. A lock that it has released is released for good once the phase is completed.</summary>
public sealed class TutorialPhaseState
{
    public bool BattleCompleted { get; set; }

    public string? BattleCompletedAtUtc { get; set; }

    /// <summary>
    /// A null in the save becomes an empty dictionary, so the lookups below need no check.
    /// </summary>
    public Dictionary<string, TutorialLockState?> Locks { get; set => field = value ?? []; } = [];

    public bool Completed { get; set; }

    public string? CompletedAtUtc { get; set; }

    public static TutorialLockKey[] CompletionReleases(TutorialPhase phase) => phase switch
    {
        TutorialPhase.OpeningBattle =>
        [
            TutorialLockKey.WeaponPresentation, TutorialLockKey.MistPresentation, TutorialLockKey.MarkBottle, TutorialLockKey.EnemyBehavior,
        ],
        TutorialPhase.OpeningCombat => [TutorialLockKey.Energy],
        _ => [],
    };

    /// <summary>
    /// A missing entry and a null entry both count as not released.
    /// </summary>
    public bool HasReleased(TutorialLockKey key) => Locks.GetValueOrDefault(TutorialState.KeyOf(key)) is { Released: true };

    /// <summary>
    /// Keys already released are skipped, so the first release time stays. A key given twice in one
    /// call is written once, because the filter runs as the loop advances.
    /// </summary>
    public void Release(IEnumerable<TutorialLockKey> keys, string? time)
    {
        foreach (TutorialLockKey key in keys.Where(key => key != TutorialLockKey.None && !HasReleased(key)))
            Locks[TutorialState.KeyOf(key)] = new TutorialLockState(Released: true, time);
    }

    public void CompleteBattle(string? time)
    {
        BattleCompleted = true;
        BattleCompletedAtUtc = time;
    }

    /// <summary>After loading: an unfinished phase starts over, and a finished one holds nothing back.</summary>
    public void Migrate(TutorialPhase phase)
    {
        if (!Completed)
        {
            Locks.Clear();
            BattleCompleted = false;
            BattleCompletedAtUtc = null;
            return;
        }
        // The battle takes the time of the phase's completion, since no time of its own was kept.
        if (phase == TutorialPhase.OpeningBattle && !BattleCompleted)
            CompleteBattle(CompletedAtUtc);
        Release(CompletionReleases(phase), CompletedAtUtc);
    }
}
