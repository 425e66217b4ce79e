namespace Game;

/// <summary>One kind of stream of icons. Times are seconds.</summary>
public sealed record FloatingParticleConfig(PoolTag poolTag)
{
    public float animationDuration { get; init; } = 3;

    /// <summary>The tint over the screen, and the shares of the duration in which it comes and goes.</summary>
    public Color BGColor { get; init; } = Color.Clear;
    public float bgFadeInRatio { get; init; } = 0.02f;
    public float bgFadeOutRatio { get; init; } = 0.5f;

    public float spawnInterval { get; init; } = 0.1f;

    /// <summary>Counted over all streams.</summary>
    public int maxActiveParticles { get; init; } = 50;
    public float minParticleLifetime { get; init; } = 1;
    public float maxParticleLifetime { get; init; } = 2;
    public float minScale { get; init; } = 1;
    public float maxScale { get; init; } = 1;

    /// <summary>How far an icon rises, in heights of the screen.</summary>
    public float minHeightRatio { get; init; } = 0.5f;
    public float maxHeightRatio { get; init; } = 0.8f;

    public bool randomRotation { get; init; }

    /// <summary>Degrees a second.</summary>
    public float maxRotationSpeed { get; init; } = 30;
    public bool fadeOut { get; init; } = true;
    public bool scaleDown { get; init; } = true;
    public float minEndScale { get; init; } = 0.2f;
}
