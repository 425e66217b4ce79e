namespace Game;

/// <summary>Turns the ring of the town's buildings.</summary>
public sealed class RingRotationManager : GameManagerBase<RingRotationManager>
{
    // TODO: the ring itself comes with the town.
    public bool _isAnimating;
}
