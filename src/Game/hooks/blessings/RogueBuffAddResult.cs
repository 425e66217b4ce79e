namespace RogueFramework;

/// <summary>What became of a granted blessing.</summary>
public enum RogueBuffAddResult
{
    Added = 0,
    Invalid = 1,
    DuplicateOwned = 2,
    SlotFullConverted = 3,
}
