namespace Game;

/// <summary>How far a sample save has come.</summary>
public enum TownProgress
{
    New,

    /// <summary>All houses open; two bottles, some spirits, gear and things; money for a few more.</summary>
    Midway,

    /// <summary>Every recipe done, all spirits and gear at their highest level, every achievement and entry open, a full purse.</summary>
    Everything,
}
