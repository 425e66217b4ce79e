namespace Game;

/// <summary>An action on the ground that raises the player's attack.</summary>
public sealed class PlayerActionCtrl : MarkBaseController
{
    // TODO: its tap and its templates come with the running of lanes.
    public ActionStatus actionStatus;
}
