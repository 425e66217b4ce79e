namespace Narrative;

/// <summary>One bubble for everybody, or one for each speaker.</summary>
public enum DialogueDisplayMode { Single, MultiBubble }
