namespace Game;

/// <summary>Moves the running player from lane to lane.</summary>
public sealed class PlayerMoveController : GameManagerBase<PlayerMoveController>
{
    // TODO: comes with the running of lanes.
    public void resetlineIndex() { }

    public void goLeft(int lanes) { }

    public void goRight(int lanes) { }
}
