namespace Game;

/// <summary>How dropped icons burst out and fly on.</summary>
public sealed class DropAnimationConfig
{
    // TODO: times and shapes of the flight come with the flying gains.
    public bool useCustomPositions;
    public Vector3 burstCenterPosition;
}

public enum FlyRenderTier
{
    Gameplay = 0,
    RewardFx = 1,
}
