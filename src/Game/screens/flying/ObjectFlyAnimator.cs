namespace Game;

/// <summary>Flies gains to where they are counted.</summary>
public sealed partial class ObjectFlyAnimator : GameManagerBase<ObjectFlyAnimator>
{
    public readonly DropAnimationConfig enemyFlyToBag = new(SpreadRadius: 1.6f, StayDuration: 0.4f, DropCount: 5, DropScale: 0.3f)
    {
        UseLimitedFinalRotation = true,
    };

    // What is stolen falls out of the counter and lands between it and the thief.
    public readonly DropAnimationConfig playerFlyToEnemy = new(SpreadRadius: 0.8f, StayDuration: 0.15f, DropCount: 3, DropScale: 0.3f)
    {
        BurstCenter = new Vector3(-2.4f, 7, 0),
    };

    /// <summary>Where drops come from unless the caller knows better: the enemy.</summary>
    public static Vector3 SpawnPosition => WorldPlaces.Enemy;

    /// <summary>And where they go: the top of the bag.</summary>
    public static Vector3 CollectTargetPosition => Sprites.WorldPoint(1118, 498);
}
