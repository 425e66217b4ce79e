namespace Game;

/// <summary>Pays the heal at the end of a room when tapped.</summary>
public sealed class EndLandHealClickCtrl : Component
{
    // TODO: comes with the rewards of a room.
}
