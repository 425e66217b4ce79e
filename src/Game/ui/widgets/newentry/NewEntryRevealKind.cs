namespace NewEntryRevealSystem;

public enum NewEntryRevealKind
{
    /// <summary>Fades and pops in from a smaller size.</summary>
    Materialize = 0,

    /// <summary>Is shown locked, dips, and pops up unlocked.</summary>
    SealBreak = 1,
}
