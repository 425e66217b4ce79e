namespace Game;

/// <summary>How one fight of a trial went. A fight that is neither won nor lost has an error that says why.</summary>
/// <param name="Seconds">How long it would have taken a player who never thinks.</param>
public sealed record FightResult(
    ulong Seed, int Room, int EnemyOid, bool IsWon, bool IsLost, int Turns, float DamageTaken, float Seconds, IReadOnlyList<string> Errors)
{
    /// <summary>The items that the player was dealt, in the bag or as marks.</summary>
    public IReadOnlyList<int> Items { get; init; } = [];

    /// <summary>Those that were owned or had been prayed when the first hand was dealt.</summary>
    public IReadOnlyList<int> Blessings { get; init; } = [];
}
