namespace Game;

/// <summary>
/// One blow to the camera: a shake with an optional tail, and a kick along a direction on which a zoom and a roll ride.
/// Times are seconds, lengths world units.
/// </summary>
public sealed record CameraImpactPreset
{
    /// <summary>Two blows at once are at most so much stronger than the stronger of them.</summary>
    private const float CombinedCap = 1.25f;

    private const float LowestFrequency = 0.01f;

    public bool enabled { get; init; } = true;
    public float shakeDuration { get; init; }
    public float shakeMagnitude { get; init => field = MathF.Max(0, value); }
    public float shakeFrequency { get; init => field = MathF.Max(LowestFrequency, value); }
    public bool displacementEnabled { get; init; } = true;
    public Vector2 displacementDirection { get; init; }
    public float displacementDistance { get => displacementEnabled ? field : 0; init => field = MathF.Max(0, value); }
    public float displacementOutDuration { get; init => field = MathF.Max(0, value); }
    public float displacementReturnDuration { get; init => field = MathF.Max(0, value); }
    public bool ignoreTimeScale { get; init; } = true;
    public float orthographicZoom { get; init => field = MathF.Max(0, value); }
    public float rotationDegrees { get; init; }
    public float tailDuration { get; init => field = MathF.Max(0, value); }
    public float tailMagnitude { get; init => field = MathF.Max(0, value); }
    public float tailFrequency { get; init => field = MathF.Max(LowestFrequency, value); }

    /// <summary>Seconds until the camera is at rest again.</summary>
    public float Duration => MathF.Max(shakeDuration + tailDuration, displacementOutDuration + displacementReturnDuration);

    public bool HasTail => tailDuration > 0 && tailMagnitude > 0;

    public bool HasShake => HasTail || shakeDuration > 0 && shakeMagnitude > 0;

    /// <summary>How far the camera is thrown at the peak.</summary>
    public CameraOffset Kick => new(
        displacementDirection == Vector2.Zero ? Vector2.Zero : Vector2.Normalize(displacementDirection) * displacementDistance,
        rotationDegrees,
        orthographicZoom);

    public static CameraImpactPreset Create(
        (float Duration, float Magnitude, float Frequency) shake = default,
        (Vector2 Direction, float Distance, float Out, float Return) kick = default,
        float zoom = 0,
        float rotation = 0,
        (float Duration, float Magnitude, float Frequency) tail = default) => new()
        {
            shakeDuration = shake.Duration,
            shakeMagnitude = shake.Magnitude,
            shakeFrequency = shake.Frequency,
            displacementDirection = kick.Direction,
            displacementDistance = kick.Distance,
            displacementOutDuration = kick.Out,
            displacementReturnDuration = kick.Return,
            orthographicZoom = zoom,
            rotationDegrees = rotation,
            tailDuration = tail.Duration,
            tailMagnitude = tail.Magnitude,
            tailFrequency = tail.Frequency,
        };

    public static float CombineImpactMagnitude(float current, float incoming) =>
        MathF.Min(MathF.Sqrt(current * current + incoming * incoming), MathF.Max(current, incoming) * CombinedCap);

    /// <summary>This blow with the strength of one that is still running added to it.</summary>
    public CameraImpactPreset MergedInto(CameraImpactPreset running) => StrengthenedBy(running) with
    {
        displacementEnabled = displacementEnabled || running.displacementEnabled,
        rotationDegrees = CombineRotation(running.rotationDegrees, rotationDegrees),
        tailFrequency = MathF.Min(tailFrequency, running.tailFrequency),
    };

    /// <summary>This blow when it kills an enemy that was unhurt.</summary>
    public CameraImpactPreset ApplyExecuteOverlay(CameraImpactPreset execute) => StrengthenedBy(execute) with
    {
        rotationDegrees = CombineRotation(rotationDegrees, execute.rotationDegrees),
        shakeDuration = MathF.Max(shakeDuration, execute.shakeDuration),
        tailFrequency = HasTail ? MathF.Min(tailFrequency, execute.tailFrequency) : execute.tailFrequency,
    };

    private CameraImpactPreset StrengthenedBy(CameraImpactPreset other) => this with
    {
        shakeMagnitude = CombineImpactMagnitude(shakeMagnitude, other.shakeMagnitude),
        displacementDistance = CombineImpactMagnitude(displacementDistance, other.displacementDistance),
        orthographicZoom = CombineImpactMagnitude(orthographicZoom, other.orthographicZoom),
        tailDuration = MathF.Max(tailDuration, other.tailDuration),
        tailMagnitude = CombineImpactMagnitude(tailMagnitude, other.tailMagnitude),
    };

    // The later roll decides the side.
    private static float CombineRotation(float earlier, float later) =>
        CombineImpactMagnitude(MathF.Abs(earlier), MathF.Abs(later)) * ((later != 0 ? later : earlier) < 0 ? -1 : 1);
}
