namespace Game;

/// <summary>How one run of the <see cref="AutoPlayer"/> went.</summary>
/// <param name="Unlocked">Recipes, levels of spirits and gear, and achievements that are new since the run before began.</param>
public sealed record RunReport(int Number, int Room, bool IsWon, int Fights, int Turns, float Seconds, int Unlocked)
{
    public override string ToString() =>
        $"run={Number} room={Room} won={(IsWon ? 1 : 0)} fights={Fights} turns={Turns} minutes={(int)MathF.Round(Seconds / 60)}"
        + $" unlocked={Unlocked}";
}
