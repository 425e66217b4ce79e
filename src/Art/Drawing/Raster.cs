/*
 * Builds an image by asking a delegate for the colour of each point, then premultiplying,
 * dithering and packing it into bytes.
 */
using System.Runtime.InteropServices;

namespace Art;

/// <summary>The colour of one point.</summary>
internal delegate Rgba Pixel(int x, int y);

/// <summary>Pictures computed point by point.</summary>
internal static class Raster
{
    /// <summary>
    /// Rows run in parallel, so the delegate must bear calls from several threads at once.
    /// </summary>
    public static SKImage Paint(int w, int h, Pixel pixel)
    {
        var data = new byte[w * h * 4];
        Parallel.For(0, h, y =>
        {
            for (var x = 0; x < w; x++)
            {
                var c = pixel(x, y);
                var a = Math.Clamp(c.A, 0, 1);
                var i = (y * w + x) * 4;
                // A trace of noise hides banding.
                var n = (Noise.Hash(x, y, 7) - .5f) * .9f;
                data[i] = Byte(c.R * a, n, a);
                data[i + 1] = Byte(c.G * a, n, a);
                data[i + 2] = Byte(c.B * a, n, a);
                data[i + 3] = (byte)(a * 255 + .5f);
            }
        });
        // Pinned so that the collector cannot move the array while Skia reads it; the pixels are
        // copied, so it can be released straight after.
        var handle = GCHandle.Alloc(data, GCHandleType.Pinned);
        try
        {
            return SKImage.FromPixelCopy(
                new SKImageInfo(w, h, SKColorType.Rgba8888, SKAlphaType.Premul), handle.AddrOfPinnedObject(), w * 4);
        }
        finally { handle.Free(); }
    }

    /// <summary>
    /// Noise fades out below 0.05, so pure black stays black, and no channel may exceed alpha, as
    /// premultiplied pixels require.
    /// </summary>
    private static byte Byte(float v, float noise, float a) =>
        (byte)Math.Clamp(v * 255 + .5f + noise * Math.Min(1, v * 20), 0, a * 255 + .5f);
}
