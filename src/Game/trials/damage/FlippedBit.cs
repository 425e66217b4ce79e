namespace Game;

/// <summary>One flipped bit in a late save, and what came of it.</summary>
/// <param name="IsNoticed">The game said so in its log.</param>
/// <param name="Lost">What the files hold no longer after the next start: nothing, as a rule.</param>
public sealed record FlippedBit(ulong Seed, string File, bool IsNoticed, IReadOnlyList<string> Lost)
{
    /// <summary>The statistics are not the player's: a damaged event is left out, and that is all.</summary>
    public bool IsSpared => IsNoticed && Lost.All(thing => thing.Contains("statistics"));

    public override string ToString() => $"One flipped bit in {File}{(IsNoticed ? "" : " went unnoticed")}; lost: {string.Join(", ", Lost)}";
}
