namespace Game;

/// <summary>Lets its object breathe, whatever the game's speed; it marks the summoned unit that is hit first.</summary>
public sealed class RedCornerPulse : Component
{
    private const float CornerGap = 0.32f;

    public float amplitude = 0.07f;
    public float period = 1.4f;

    private Vector2 baseScale;
    private float phase;

    /// <summary>Puts pulsing red corners around a picture.</summary>
    public static SceneObject Around(SpriteRenderer icon)
    {
        Rect bounds = icon.LocalBounds!.Value;
        SpriteRenderer corners = icon.Object.At("RedCornerTarget", bounds.Center.X, bounds.Center.Y)
            .Show(Sprites.Get("ui/corners"), icon.Order + 1);
        (corners.Mode, corners.Size, corners.SortingLayer) = (SpriteMode.Sliced, bounds.Size + new Vector2(CornerGap), icon.SortingLayer);
        return corners.Object.Add<RedCornerPulse>().Object;
    }

    public void Configure(float amp, float per) => (amplitude, period) = (amp, MathF.Max(per, 0.05f));

    protected override void OnCreated()
    {
        baseScale = Object.LocalScale;
        // Neighbours pulse out of step.
        phase = (Object.Position.X + Object.Position.Y) * 1.3f;
    }

    protected override void OnStep() =>
        Object.LocalScale = baseScale * (1 + amplitude * MathF.Sin(phase + Time.UnscaledNow / period * MathF.Tau));

    protected override void OnDisabled() => Object.LocalScale = baseScale;
}
