namespace Game;

/// <summary>How one object flies. Each reading of a preset makes a new one, which the caller may change.</summary>
public sealed class ObjectFlyConfig
{
    public float duration = 0.5f;
    public float startDelay;
    public Curve moveCurve = Curve.EaseInOut(0, 0, 1, 1);
    public FlyPathType pathType;
    public float arcHeight = 2;

    /// <summary>From the middle of the way to the curve's control point.</summary>
    public Vector3 bezierControlOffset = new(0, 3, 0);

    public bool enableScale;

    /// <summary>The two scales are factors on the object's own.</summary>
    public bool useRelativeScale = true;
    public Vector2 startScale = Vector2.One;
    public Vector2 endScale = Vector2.One;
    public Curve scaleCurve = Curve.Line(0, 0, 1, 1);

    public bool enableRotation;

    /// <summary>Degrees a second.</summary>
    public float rotationSpeed = 360;
    public float targetRotationZ;

    /// <summary>It settles at a random angle within the range instead of the target.</summary>
    public bool useLimitedFinalRotation;
    public Vector2 limitedFinalRotationRange = new(-15, 15);

    public bool enableFade;
    public float startAlpha = 1;
    public float endAlpha = 1;
    public Curve fadeCurve = Curve.Line(0, 0, 1, 1);

    public bool destroyOnComplete;
    public bool hideOnComplete;

    public static ObjectFlyConfig Default => new();

    public static ObjectFlyConfig ItemDrop => Burst(0.6f, 1.5f, 180);

    public static ObjectFlyConfig TreasureBurst => Burst(0.8f, 3, 540);

    public static ObjectFlyConfig Steal => Collect(0.4f, 0, 0.3f);

    public static ObjectFlyConfig StealBurst =>
        new() { duration = 0.4f, pathType = FlyPathType.Parabola, arcHeight = 1, enableScale = true, startScale = new Vector2(0.5f) };

    public static ObjectFlyConfig StealCollect => Collect(0.5f, 0.3f, 0);

    public ObjectFlyConfig Clone() => (ObjectFlyConfig)MemberwiseClone();

    public float ResolveTargetRotationZ() =>
        useLimitedFinalRotation ? Chance.Looks.Range(limitedFinalRotationRange.X, limitedFinalRotationRange.Y) : targetRotationZ;

    private static ObjectFlyConfig Burst(float seconds, float height, float spin) => new()
    {
        duration = seconds, pathType = FlyPathType.Parabola, arcHeight = height,
        enableScale = true, startScale = Vector2.Zero, enableRotation = true, rotationSpeed = spin,
    };

    private static ObjectFlyConfig Collect(float seconds, float scale, float alpha) => new()
    {
        duration = seconds, pathType = FlyPathType.Bezier, bezierControlOffset = new Vector3(0, 2, 0),
        enableScale = true, endScale = new Vector2(scale), enableFade = true, endAlpha = alpha, destroyOnComplete = true,
    };
}
