namespace Engine;

/// <summary>What happens to lines that find no room in the box.</summary>
public enum TextOverflow
{
    /// <summary>They are shown all the same.</summary>
    Show,

    /// <summary>The text ends in "…" where the room ends.</summary>
    Ellipsis,

    /// <summary>They are left out.</summary>
    Cut,
}
