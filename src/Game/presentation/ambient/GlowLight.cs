namespace Game;

/// <summary>A round light that is added to what lies behind it.</summary>
public sealed class GlowLight : Component
{
    /// <summary>The intensity at which the glow is as bright as it gets.</summary>
    private const float Brightest = 2;

    public float intensity = 1;
    public Color color = Color.White;

    private SpriteRenderer glow = null!;

    protected override void OnCreated()
    {
        glow = Object.GetOrAdd<SpriteRenderer>();
        glow.Sprite = Sprites.Get("ui/glow");
        glow.Material = new Material(Blend.Add);
    }

    protected override void OnLateStep() => glow.Color = color.WithAlpha(color.A * MathF.Min(1, intensity / Brightest));
}
