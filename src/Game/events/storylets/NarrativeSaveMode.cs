/*
 * Chooses whether NarrativeDataBlackboard stores a write at once or queues it.
 */
namespace Narrative;

public enum NarrativeSaveMode
{
    Immediate = 0,
    Queued = 1,
}
