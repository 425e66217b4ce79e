using SkiaSharp;

namespace Engine.Tests.Drawing;

/// <summary>A picture of the running game, read by screen points from the lower left.</summary>
internal sealed class Shot : IDisposable
{
    private readonly SKBitmap pixels;

    private Shot(SKBitmap pixels) => this.pixels = pixels;

    public static Shot Take()
    {
        Screen screen = App.Current.Screen;
        var pixels = new SKBitmap(screen.Width, screen.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(pixels);
        canvas.Clear(SKColors.Black);
        App.Current.Drawing.Draw(canvas);
        return new Shot(pixels);
    }

    /// <summary>A main camera that sees one unit for each ten pixels of a square screen, from (-5, -5) to (5, 5).</summary>
    public static Camera Stage()
    {
        App.Current.Screen = new Screen(100, 100);
        return new SceneObject("camera") { Tag = Camera.MainTag }.Add<Camera>(camera => camera.OrthographicSize = 5);
    }

    /// <summary>The colour at a point of the stage, as "#RRGGBB".</summary>
    public string At(float x, float y)
    {
        SKColor color = pixels.GetPixel((int)((x + 5) * 10), 99 - (int)((y + 5) * 10));
        return $"#{color.Red:X2}{color.Green:X2}{color.Blue:X2}";
    }

    public void Dispose() => pixels.Dispose();
}
