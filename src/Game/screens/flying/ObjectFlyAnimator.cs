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

    public readonly DropAnimationConfig dropToMarkContainer = new(SpreadRadius: 1.2f, StayDuration: 0.3f, DropCount: 3, DropScale: 0.4f)
    {
        CollectTarget = Sprites.WorldPoint(1075, 2305),
    };

    public readonly DropAnimationConfig energyFlyToBar = new(SpreadRadius: 0.9f, StayDuration: 0.2f, DropCount: 5, DropScale: 0.25f)
    {
        CollectTarget = Sprites.WorldPoint(264, 2296),
        CustomSprite = "flat/fire #6CB6FF",
    };

    public readonly DropAnimationConfig crystalFlyToBar = new(SpreadRadius: 1.4f, StayDuration: 0.35f, DropCount: 5, DropScale: 0.3f)
    {
        CollectTarget = Sprites.WorldPoint(680, 92),
        UseLimitedFinalRotation = true,
    };

    private readonly DropAnimationConfig plainDrop = new(SpreadRadius: 2, StayDuration: 1, DropCount: 5, DropScale: DropItemScale);

    /// <summary>Where drops come from unless the caller knows better: the enemy.</summary>
    public static Vector3 SpawnPosition => WorldPlaces.Enemy;

    /// <summary>And where they go: the top of the bag.</summary>
    public static Vector3 CollectTargetPosition => Sprites.WorldPoint(1118, 498);
}
