namespace Game;

/// <summary>One kind of drop: its icons burst out, lie for a moment and fly on.</summary>
/// <param name="SpreadRadius">In world units.</param>
/// <param name="StayDuration">In seconds.</param>
public sealed record DropAnimationConfig(float SpreadRadius, float StayDuration, int DropCount, float DropScale)
{
    /// <summary>Where the icons land unless the caller knows better: between the enemy's feet and the slots.</summary>
    public Vector3 BurstCenter { get; init; } = new(-0.9f, 0.3f, 0);

    /// <summary>Where they fly to unless the caller knows better: the top of the bag.</summary>
    public Vector3 CollectTarget { get; init; } = ObjectFlyAnimator.CollectTargetPosition;

    /// <summary>The icons end their spin a little askew.</summary>
    public bool UseLimitedFinalRotation { get; init; }

    /// <summary>What bursts out for a drop that is no item.</summary>
    public Template? DropPrefab { get; init; }

    /// <summary>The picture of a drop that is no item and has no template.</summary>
    public string CustomSprite { get; init; } = $"item/{Currencies.CrystalOid}";

    /// <summary>Plays once where the icons appear.</summary>
    public ParticlePreset? AdditionalVFX { get; init; }
}
