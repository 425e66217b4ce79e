namespace Game;

/// <summary>The shapes of screen, as width by height, that a scene fills without bars.</summary>
public sealed class ScreenAdaptProfile : Component
{
    private const float PhoneAspect = 9 / 19.5f;

    public float minAspect = PhoneAspect;
    public float maxAspect = PhoneAspect;
    public Color barColor = new(0.08f, 0.08f, 0.08f);

    public float MinAspect => minAspect > 0 ? minAspect : PhoneAspect;

    public float MaxAspect => MathF.Max(maxAspect, MinAspect);

    public Color BarColor => barColor;
}
