namespace Engine;

/// <summary>A picture with its size in the world. Its name equals its address.</summary>
public sealed class Sprite(string name, SKImage image, float pixelsPerUnit = 100)
{
    public string Name { get; } = name;
    public SKImage Image { get; } = image;
    public float PixelsPerUnit { get; } = pixelsPerUnit;

    /// <summary>Its extent in world units around its middle.</summary>
    public Rect Bounds => new(-Image.Width / PixelsPerUnit / 2, -Image.Height / PixelsPerUnit / 2, Image.Width / PixelsPerUnit, Image.Height / PixelsPerUnit);
}
