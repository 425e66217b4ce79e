namespace Game;

/// <summary>What a <see cref="RoughTrial"/> went through.</summary>
public sealed record RoughResult(ulong Seed, int SuddenEnds, int FurthestRoom, IReadOnlyList<string> Errors);
