namespace Game;

/// <summary>A mark in a slot, as part of a plan for the turn.</summary>
public readonly record struct Placement(SeenSlot Slot, SeenMark Mark, bool IsOverloaded = false);
