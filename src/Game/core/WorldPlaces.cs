namespace Game;

/// <summary>Where things stand in the world of a run, in world units.</summary>
public static class WorldPlaces
{
    /// <summary>Of the space in which the rewards stand.</summary>
    public const float RewardScale = 1.5f;

    public static Vector3 Enemy => new(0, 4.5f, 0);

    public static Vector3 Rewards => new(0, -4.1f, 0);
}
