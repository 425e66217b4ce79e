namespace Game;

/// <summary>A way to fill the slots, and what the player expects of it.</summary>
/// <param name="Placements">In the order of the slots, and with the marks that lie there already.</param>
/// <param name="Loss">In hit points.</param>
public sealed record TurnPlan(IReadOnlyList<Placement> Placements, bool Kills, float Loss);
