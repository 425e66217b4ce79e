namespace Engine;

/// <summary>
/// Shows a blurred picture of all that is drawn before it, tinted by its colour. The picture is taken once, when it is first
/// seen after it began to run: blurring every frame would cost more than the whole screen.
/// </summary>
public sealed class BlurBehind : Graphic
{
    /// <summary>In pixels of the picture. With less, as in a small window, those pixels would show as blocks.</summary>
    private const float LeastSpread = 1.6f;

    private Sprite? picture;
    private SKSizeI takenOf;

    /// <summary>How far a point is spread, in its own units.</summary>
    public float Reach { get; set; } = 16;

    /// <summary>The picture is at most so many times smaller than the screen.</summary>
    public int Shrink { get; set; } = 4;

    public override Rect? LocalBounds => Rect.Local;

    internal override bool IsOpaque => IsTaken && ShownColor.A >= 1;

    private static SKSizeI ScreenSize => new(App.Current.Screen.Width, App.Current.Screen.Height);

    private bool IsTaken => picture is not null && takenOf == ScreenSize;

    /// <summary>Drops the picture; a new one is taken when it is seen next.</summary>
    public void Retake()
    {
        picture?.Release();
        picture = null;
    }

    public override void Draw(Painter painter)
    {
        SKCanvas canvas = painter.Canvas;
        if (canvas.Surface is not { } surface)
            return;
        SKSizeI size = ScreenSize;
        if (!IsTaken)
            Take(surface, size, Reach * MathF.Abs(canvas.TotalMatrix.ScaleX));
        canvas.Save();
        canvas.ClipRect(Rect.Local.ToSkia());
        canvas.SetMatrix(new SKMatrix(1, 0, 0, 0, -1, size.Height, 0, 0, 1));
        painter.Draw(picture!, new Rect(0, 0, size.Width, size.Height), ShownColor);
        canvas.Restore();
    }

    internal override void CeasedRunning() => Retake();

    private void Take(SKSurface surface, SKSizeI size, float reachInPixels)
    {
        Retake();
        takenOf = size;
        int shrink = Math.Clamp((int)MathF.Round(reachInPixels / LeastSpread), 1, Math.Max(1, Shrink));
        var small = new SKImageInfo(Math.Max(1, size.Width / shrink), Math.Max(1, size.Height / shrink));
        using SKImage sharp = Shrunk(surface, small);
        using SKImageFilter blur =
            SKImageFilter.CreateBlur(reachInPixels / shrink, reachInPixels / shrink, SKShaderTileMode.Clamp, null, small.Rect);
        using var paint = new SKPaint { ImageFilter = blur };
        using SKSurface blurred = SKSurface.Create(small);
        blurred.Canvas.DrawImage(sharp, 0, 0, SKSamplingOptions.Default, paint);
        picture = new Sprite("Blurred screen", blurred.Snapshot());
    }

    private static SKImage Shrunk(SKSurface surface, SKImageInfo small)
    {
        using var pixels = new SKBitmap(small.WithColorType(SKColorType.Rgba8888));
        App.Current.Screen.ReadShrunk(surface, pixels);
        pixels.SetImmutable();
        return SKImage.FromBitmap(pixels);
    }
}
