namespace Game;

/// <summary>What a player sets out with.</summary>
/// <param name="Spirit">0 for none.</param>
/// <param name="Gods">Whose blessings the run shall offer; empty for all.</param>
/// <param name="Heat">What the scents shall add up to.</param>
public sealed record Outfit(int Bottle, long Spirit = 0, IReadOnlyList<BuffType>? Gods = null, int Heat = 0)
{
    public IReadOnlyList<BuffType> Gods { get; init; } = Gods ?? [];
}
