/*
 * Hands a sprite to the painter with the rectangle it fills and the way it fits. LocalBounds works
 * out that rectangle in the object's own space, and Draw uses the same one, so what is reported
 * and what is painted agree.
 */
namespace Engine;

/// <summary>Shows a sprite in the world.</summary>
public sealed class SpriteRenderer : Visual
{
    public Sprite? Sprite { get; set; }

    public SpriteMode Mode { get; set; }

    /// <summary>World size when sliced or tiled; the sprite's own when absent.</summary>
    public Vector2? Size { get; set; }

    public FillMethod Fill { get; set; }

    public float FillAmount { get; set; } = 1;

    public bool FlipX { get; set; }

    public bool FlipY { get; set; }

    public override Rect? LocalBounds
    {
        get
        {
            if (Sprite is null)
                return new Rect(0, 0, 0, 0);
            // Size counts only for sliced and tiled sprites; simple and filled ones keep the
            // sprite's own bounds.
            if (Size is not { } size || Mode is not (SpriteMode.Sliced or SpriteMode.Tiled))
                return Sprite.Bounds;
            // Puts the pivot at the origin: size (4, 2) with pivot (0.5, 0.5) starts at (-2, -1).
            Vector2 corner = -size * Sprite.Pivot;
            return new Rect(corner.X, corner.Y, size.X, size.Y);
        }
    }

    public override void Draw(Painter painter)
    {
        if (Sprite is null)
            return;
        var shape = new SpriteShape
        {
            Mode = Mode,
            Fill = Fill,
            FillAmount = FillAmount,
            FlipX = FlipX,
            FlipY = FlipY,
            PixelSize = 1 / Sprite.PixelsPerUnit,
        };
        painter.Draw(Sprite, LocalBounds!.Value, Color, shape);
    }
}
