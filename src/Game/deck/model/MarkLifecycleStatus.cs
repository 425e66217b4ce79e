/*
 * Outcomes of a lifecycle request; a default result has the zero value and so hasn't succeeded.
 */
namespace KelmoroScript.DeckSystem;

public enum MarkLifecycleStatus
{
    NotFound = 0,
    Overloaded = 1,
    PermanentlyRemoved = 2,
    BlockedByEternity = 3,
}
