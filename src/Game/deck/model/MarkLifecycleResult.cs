/*
 * Records how a request to overload a mark or remove it from the run ended. MarkDeckService
 * captures the snapshot before it touches the decks, so the values can still be read once the mark
 * is gone. The reward policy decides from the status and the snapshot alone, without searching the
 * decks.
 */
namespace KelmoroScript.DeckSystem;

/// <summary>What came of asking a mark to leave play. The snapshot shows the mark as it was before.</summary>
public readonly record struct MarkLifecycleResult(
    MarkLifecycleStatus Status, int MarkUid, MarkSnapshot? MarkSnapshot, MarkLifecycleScope Scope, MarkLifecycleReason Reason)
{
    /// <summary>
    /// Derives the status: true with RoomOverload gives Overloaded, true with RunPermanent gives
    /// PermanentlyRemoved, and false gives NotFound whatever the scope.
    /// </summary>
    public MarkLifecycleResult(
        bool succeeded, int markUid, MarkSnapshot? markSnapshot, MarkLifecycleScope scope, MarkLifecycleReason reason)
        : this(StatusOf(succeeded, scope), markUid, markSnapshot, scope, reason)
    {
    }

    public bool Succeeded => Status is MarkLifecycleStatus.Overloaded or MarkLifecycleStatus.PermanentlyRemoved;

    public static MarkLifecycleResult Failed(int markUid, MarkLifecycleScope scope, MarkLifecycleReason reason) =>
        new(MarkLifecycleStatus.NotFound, markUid, null, scope, reason);

    public static MarkLifecycleResult Blocked(int markUid, MarkSnapshot? markSnapshot, MarkLifecycleReason reason) =>
        new(MarkLifecycleStatus.BlockedByEternity, markUid, markSnapshot, MarkLifecycleScope.RoomOverload, reason);

    private static MarkLifecycleStatus StatusOf(bool succeeded, MarkLifecycleScope scope) =>
        !succeeded ? MarkLifecycleStatus.NotFound
        : scope == MarkLifecycleScope.RoomOverload ? MarkLifecycleStatus.Overloaded
        : MarkLifecycleStatus.PermanentlyRemoved;
}
