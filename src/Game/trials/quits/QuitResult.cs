namespace Game;

/// <summary>What a <see cref="QuitTrial"/> went through.</summary>
/// <param name="Quits">How many fell where.</param>
public sealed record QuitResult(ulong Seed, IReadOnlyDictionary<string, int> Quits, IReadOnlyList<string> Errors);
