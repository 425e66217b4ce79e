namespace Engine;

/// <summary>Shows a sprite in the world.</summary>
public sealed class SpriteRenderer : Visual
{
    public Sprite? Sprite { get; set; }

    public override void Draw(Painter painter)
    {
        if (Sprite is not null)
            painter.Draw(Sprite.Image, Sprite.Bounds, Color);
    }
}
