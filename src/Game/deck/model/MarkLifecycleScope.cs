namespace KelmoroScript.DeckSystem;

/// <summary>For how long a mark leaves play.</summary>
public enum MarkLifecycleScope
{
    RoomOverload = 0,
    RunPermanent = 1,
}
