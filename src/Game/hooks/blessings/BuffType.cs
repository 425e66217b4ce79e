namespace BuffSystem;

/// <summary>The god who gives a blessing.</summary>
public enum BuffType
{
    /// <summary>No god is named: whoever asks rolls one.</summary>
    DEFAULT = 0,
    THUNDER = 1,
    WAR = 2,
    HUNTER = 3,
    FIRE = 4,
    NOURISH = 5,
    SPACE = 6,
    CHAOS = 7,
}
