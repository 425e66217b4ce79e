namespace Game;

public enum CatalogEntryState
{
    /// <summary>Not shown at all.</summary>
    Unknown = 0,

    /// <summary>Seen, but not yet collected.</summary>
    Locked = 1,
    Unlocked = 2,
}
