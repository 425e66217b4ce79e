namespace Engine;

/// <summary>A sprite, or plain colour without one, in a rectangle of the interface.</summary>
public sealed class Image : Graphic
{
    /// <summary>A sprite of 100 pixels a unit has its own size on a canvas.</summary>
    private const float CanvasPixelsPerUnit = 100;

    public Sprite? Sprite { get; set; }

    /// <summary>Shown in place of <see cref="Sprite"/> while it is set.</summary>
    [NotCopied]
    public Sprite? OverrideSprite { get; set; }

    /// <summary>Keeps the sprite's shape: the picture is as large as fits.</summary>
    public bool PreserveAspect { get; set; }

    public SpriteMode Mode { get; set; }

    public FillMethod Fill { get; set; }

    /// <summary>The part that is shown when filled, 0 to 1.</summary>
    public float FillAmount { get; set; } = 1;

    public override Rect? LocalBounds => Rect.Local;

    internal override bool IsOpaque =>
        (OverrideSprite ?? Sprite) is null && Material is null && Mode == SpriteMode.Simple && !PreserveAspect && ShownColor.A >= 1;

    public override void Draw(Painter painter)
    {
        Sprite sprite = OverrideSprite ?? Sprite ?? Sprite.White;
        var shape = new SpriteShape
        {
            Mode = Mode,
            Fill = Fill,
            FillAmount = FillAmount,
            PixelSize = CanvasPixelsPerUnit / sprite.PixelsPerUnit,
        };
        painter.Draw(sprite, PreserveAspect ? Fit(Rect.Local, sprite.Size) : Rect.Local, ShownColor, shape);
    }

    private static Rect Fit(Rect area, Vector2 shape)
    {
        if (shape.X <= 0 || shape.Y <= 0)
            return area;
        Vector2 size = shape * MathF.Min(area.Width / shape.X, area.Height / shape.Y);
        Vector2 corner = area.Center - size / 2;
        return new Rect(corner.X, corner.Y, size.X, size.Y);
    }
}
