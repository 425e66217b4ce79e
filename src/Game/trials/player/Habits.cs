namespace Game;

/// <summary>In what an <see cref="AutoPlayer"/> differs from the sensible one, to measure what that is worth.</summary>
public sealed record Habits
{
    public bool PicksBlessingsBlindly { get; init; }

    /// <summary>Fills its slots with whatever it gets hold of.</summary>
    public bool ThrowsMarks { get; init; }

    /// <summary>Takes any of the choices that the sensible one weighs, and so comes into every kind of room.</summary>
    public bool Wanders { get; init; }

    /// <summary>What it always takes along, in place of what it would choose.</summary>
    public Outfit? Outfit { get; init; }

    /// <summary>How high its scents always burn.</summary>
    public int? Heat { get; init; }
}
