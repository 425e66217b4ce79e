/*
 * Holds a dialogue as segments in playing order, each with a type, an actor and its lines; arrays
 * and entries may be null.
 */
namespace Narrative;

public enum DialogueSegmentType { Dialogue, Narration, Guide }

/// <summary>What the narrative panel plays.</summary>
public sealed class DialogueRef
{
    public DialogueSegment?[]? sequence;
}

public sealed class DialogueSegment
{
    public DialogueSegmentType type;
    public string? actor;
    public DialogueLine?[]? lines;
}
