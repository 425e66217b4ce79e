namespace Game;

/// <summary>What the running player's figure is doing.</summary>
public sealed class PlayerMotionController : GameManagerBase<PlayerMotionController>
{
    // TODO: comes with the running of lanes.
    public void RecoverToNormalMove() { }
}
