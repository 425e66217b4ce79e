/*
 * Gives screens a text or icon to show when a spirit's own is missing. SetText and ApplyIcon put
 * the result straight on the control, and the icon is drawn by DrawIcon instead of being loaded.
 */
using SkiaSharp;

namespace Game;

/// <summary>What the spirits' screens show where a spirit has no text or picture.</summary>
public static class SpiritUiFallback
{
    public const string UnknownName = "未知精灵";
    public const string EmptyDescription = "暂无描述";
    public const string EmptyEffect = "暂无效果";
    public const string LockedText = "尚未解锁";

    /// <summary>
    /// Serves as pixels per unit too, which makes the icon one unit wide.
    /// </summary>
    private const int IconPixels = 64;

    private static readonly GameLocal<Sprite> fallbackIcon =
        new(() => new Sprite("SpiritFallbackIcon", IconPixels, IconPixels, DrawIcon, pixelsPerUnit: IconPixels));

    public static Sprite FallbackIcon => fallbackIcon.Value;

    /// <summary>
    /// Blank text counts as missing, and only the value is trimmed, not the fallback.
    /// </summary>
    public static string TextOrFallback(string? value, string fallback) => string.IsNullOrWhiteSpace(value) ? fallback : value.Trim();

    public static void SetText(Label label, string? value, string fallback) => label.Text = TextOrFallback(value, fallback);

    public static void ApplyIcon(Image image, Sprite? sprite, bool unlocked)
    {
        image.Show(sprite ?? FallbackIcon);
        // Set in both cases, so an image reused for an unlocked spirit loses its grey.
        image.Color = unlocked ? Color.White : new Color(0.6f, 0.6f, 0.6f);
    }

    // A slate disc, and on it a light one with the four stubs of a cross.
    private static void DrawIcon(SKCanvas canvas)
    {
        // Moves the origin to the centre, so the shapes below are measured from 0.
        canvas.Translate(IconPixels / 2f, IconPixels / 2f);
        using var paint = new SKPaint { ColorF = new SKColorF(0.32f, 0.39f, 0.48f), IsAntialias = true };
        canvas.DrawCircle(0, 0, 26.88f, paint);
        paint.ColorF = new SKColorF(0.78f, 0.84f, 0.92f);
        canvas.DrawCircle(0, 0, 10.24f, paint);
        // Reaches 14.784 from the centre against the disc's 10.24, so about 4.5 pixels stick out
        // on each side.
        canvas.DrawRect(new SKRect(-14.784f, -3, 14.784f, 3), paint);
        canvas.DrawRect(new SKRect(-3, -14.784f, 3, 14.784f), paint);
    }
}
