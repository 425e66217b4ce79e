using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>Soft light in the shape of a picture. Show it behind that picture, in a colour and with an adding material.</summary>
public static class Glow
{
    /// <summary>Light has no detail, so it is drawn small.</summary>
    private const float Detail = 0.25f;

    private static readonly GameLocal<ConditionalWeakTable<Sprite, Dictionary<float, Sprite>>> known = new(() => []);

    /// <summary>The white halo of a sprite, larger by <paramref name="reach"/> of its pixels on each side and lying as it does.</summary>
    public static Sprite Of(Sprite sprite, float reach)
    {
        Dictionary<float, Sprite> halos = known.Value.GetOrCreateValue(sprite);
        if (!halos.TryGetValue(reach, out Sprite? halo))
            halos[reach] = halo = Make(sprite, reach);
        return halo;
    }

    private static Sprite Make(Sprite sprite, float reach)
    {
        var inner = new Vector2(sprite.Width, sprite.Height);
        Vector2 outer = inner + new Vector2(2 * reach);
        return new Sprite($"{sprite.Name} glow", (int)(outer.X * Detail), (int)(outer.Y * Detail), Draw, sprite.PixelsPerUnit * Detail)
        {
            Pivot = (inner * sprite.Pivot + new Vector2(reach)) / outer,
        };

        void Draw(SKCanvas canvas)
        {
            // A blur fades out within three times its spread.
            using SKImageFilter blur = SKImageFilter.CreateBlur(reach / 3, reach / 3);
            using SKColorFilter white = SKColorFilter.CreateBlendMode(SKColors.White, SKBlendMode.SrcIn);
            using var paint = new SKPaint { ImageFilter = blur, ColorFilter = white };
            canvas.Scale(Detail);
            canvas.DrawImage(sprite.Image, SKRect.Create(reach, reach, inner.X, inner.Y), Painter.Smooth, paint);
        }
    }
}
