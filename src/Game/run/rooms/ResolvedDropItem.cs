namespace KelmoroScript.Model;

/// <summary>One drop of a room.</summary>
public sealed class ResolvedDropItem
{
    public DropType Type { get; set; }

    /// <summary>The god of a blessing drop.</summary>
    public BuffType BuffType { get; set; }

    /// <summary>Claiming it offers blessings of several gods.</summary>
    public bool IsRandomBuffOffer { get; set; }
}
