namespace Game;

/// <summary>The cards from which the player picks the next room.</summary>
public sealed class RoomSelectController : Component
{
    // TODO: comes with the choice of rooms.
    public void InitializeSlots() { }
}
