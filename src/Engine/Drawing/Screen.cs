namespace Engine;

/// <summary>What the game is shown on. The program supplies a real one; this one has a size and shows nothing.</summary>
public class Screen(int width, int height)
{
    /// <summary>The size in pixels for which screens are designed. On others the interface scales.</summary>
    public const int DesignWidth = 1200;
    public const int DesignHeight = 2670;

    public int Width { get; private set; } = width;
    public int Height { get; private set; } = height;

    /// <summary>The part that nothing covers, in pixels from the lower left.</summary>
    public virtual Rect SafeArea => new(0, 0, Width, Height);

    public virtual bool IsFullScreen { get; set; }

    /// <summary>Whether somebody watches every frame.</summary>
    public virtual bool IsWatched => false;

    public virtual float Dpi => 96;

    public void Resize(int width, int height)
    {
        Width = Math.Max(1, width);
        Height = Math.Max(1, height);
    }

    /// <summary>A picture of the game as it stands now.</summary>
    public virtual SKImage TakePicture()
    {
        using SKSurface surface = SKSurface.Create(new SKImageInfo(Width, Height));
        surface.Canvas.Clear(SKColors.Black);
        App.Current.Drawing.Draw(surface.Canvas);
        return surface.Snapshot();
    }

    /// <summary>The surface for this frame; null when nothing is shown.</summary>
    public virtual SKCanvas? BeginDrawing() => null;

    public virtual void EndDrawing() { }

    /// <summary>
    /// Draws a recorded frame without showing it, so that the graphics side has its shaders and pictures when they are needed.
    /// </summary>
    public virtual void Practise(SKPicture frame) { }

    /// <summary>Fills a smaller picture with what has been drawn on a surface so far.</summary>
    public virtual void ReadShrunk(SKSurface drawn, SKBitmap pixels)
    {
        // Shrunk where it was drawn: to fetch a whole screen from the graphics side takes several frames.
        SKImageInfo small = pixels.Info;
        using SKImage shot = drawn.Snapshot();
        using SKSurface shrunk =
            drawn.Context is { } graphics ? SKSurface.Create(graphics, budgeted: true, small) : SKSurface.Create(small);
        shrunk.Canvas.DrawImage(shot, small.Rect, new SKSamplingOptions(SKFilterMode.Linear));
        shrunk.ReadPixels(small, pixels.GetPixels(), pixels.RowBytes, 0, 0);
    }

    /// <summary>Gives back what the graphics side still holds of pictures that are gone.</summary>
    public virtual void ReleaseUnused() { }
}
