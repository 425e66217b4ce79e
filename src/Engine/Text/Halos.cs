using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// Blurred letters as pictures. Skia blurs large letters anew in every frame, and small ones for every scale that they pass
/// through; a picture is blurred once, and small, since light has no detail.
/// </summary>
internal sealed class Halos
{
    /// <summary>The widest blur in pixels of a picture: a wider one is drawn smaller.</summary>
    private const float WidestBlur = 3;

    private readonly ConditionalWeakTable<SKTextBlob, Dictionary<float, Halo>> known = [];

    public static bool Suit(float blur) => blur >= WidestBlur;

    public Halo Of(SKTextBlob letters, float blur)
    {
        Dictionary<float, Halo> halos = known.GetOrCreateValue(letters);
        if (!halos.TryGetValue(blur, out Halo halo))
            halos[blur] = halo = Make(letters, blur);
        return halo;
    }

    private static Halo Make(SKTextBlob letters, float blur)
    {
        // A blur fades out within three times its spread.
        SKRect area = SKRect.Inflate(letters.Bounds, 3 * blur, 3 * blur);
        float detail = WidestBlur / blur;
        var size = new SKImageInfo((int)(area.Width * detail) + 1, (int)(area.Height * detail) + 1, SKColorType.Alpha8);
        using SKSurface surface = SKSurface.Create(size);
        using SKMaskFilter filter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur);
        using var paint = new SKPaint { IsAntialias = true, MaskFilter = filter };
        surface.Canvas.Scale(detail);
        surface.Canvas.DrawText(letters, -area.Left, -area.Top, paint);
        return new Halo(surface.Snapshot(), SKRect.Create(area.Left, area.Top, size.Width / detail, size.Height / detail));
    }

    /// <param name="Image">Opacity alone: the paint gives the colour.</param>
    public readonly record struct Halo(SKImage Image, SKRect Area);
}
