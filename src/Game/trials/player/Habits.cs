namespace Game;

/// <summary>In what an <see cref="AutoPlayer"/> differs from the sensible one, to measure what that is worth.</summary>
public sealed record Habits
{
    public bool PicksBlessingsBlindly { get; init; }

    public bool LeavesScentsAlone { get; init; }
}
