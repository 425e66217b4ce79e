namespace Engine;

/// <summary>A sprite, or plain colour without one, in a rectangle of the interface.</summary>
public sealed class Image : Graphic
{
    public Sprite? Sprite { get; set; }

    /// <summary>Shown in place of <see cref="Sprite"/> while it is set.</summary>
    [NotCopied]
    public Sprite? OverrideSprite { get; set; }

    /// <summary>Keeps the sprite's shape: the picture is as large as fits.</summary>
    public bool PreserveAspect { get; set; }

    // TODO: sliced, tiled and filled pictures come with the routine that sprites and images share.
    public override void Draw(Painter painter)
    {
        if ((OverrideSprite ?? Sprite) is { } sprite)
            painter.Draw(sprite.Image, PreserveAspect ? Fit(Rect.Local, sprite.Bounds.Size) : Rect.Local, ShownColor);
        else
            painter.Fill(Rect.Local, ShownColor);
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
