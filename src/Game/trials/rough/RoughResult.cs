namespace Game;

/// <summary>What a <see cref="RoughTrial"/> went through.</summary>
/// <param name="Inputs">How many random inputs each screen got, by its name.</param>
/// <param name="Takeovers">How often the simulated player went on from where random input had left the game.</param>
public sealed record RoughResult(
    ulong Seed, IReadOnlyDictionary<string, int> Inputs, int Takeovers, int SuddenEnds, int FurthestRoom, IReadOnlyList<string> Errors);
