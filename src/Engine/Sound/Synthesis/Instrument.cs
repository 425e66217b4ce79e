namespace Engine;

/// <summary>What plays in tunes. <paramref name="Lowest"/> is the lowest note it takes from a chord.</summary>
internal sealed record Instrument(Timbre Timbre, int Lowest);
