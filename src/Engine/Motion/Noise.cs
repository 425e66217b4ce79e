/*
 * Computes gradient noise on a grid of unit cells. Perlin takes the slopes of the four corners
 * around a point and blends them first along x, then along y, while the shuffled byte table picks
 * a direction for a corner.
 */
namespace Engine;

/// <summary>Smooth random surfaces.</summary>
public static class Noise
{
    private static readonly byte[] order = ShuffledBytes();

    /// <summary>Gradient noise from 0 to 1; 0.5 at whole coordinates.</summary>
    public static float Perlin(float x, float y)
    {
        int cellX = (int)MathF.Floor(x);
        int cellY = (int)MathF.Floor(y);
        float dx = x - cellX;
        float dy = y - cellY;
        float u = Fade(dx);
        float v = Fade(dy);
        float bottom = float.Lerp(Slope(cellX, cellY, dx, dy), Slope(cellX + 1, cellY, dx - 1, dy), u);
        float top = float.Lerp(Slope(cellX, cellY + 1, dx, dy - 1), Slope(cellX + 1, cellY + 1, dx - 1, dy - 1), u);
        // At whole coordinates both offsets and weights are 0, which leaves exactly 0.5.
        return Math.Clamp(0.5f + 0.5f * float.Lerp(bottom, top, v), 0, 1);
    }

    /// <summary>
    /// This curve is flat at 0 and 1, so neighbouring cells meet without a crease.
    /// </summary>
    private static float Fade(float t) => t * t * t * (t * (t * 6 - 15) + 10);

    /// <summary>
    /// The mask wraps cells, negative ones too (-1 becomes 255), so the pattern repeats after 256
    /// cells. The eight directions are equally long.
    /// </summary>
    private static float Slope(int cellX, int cellY, float dx, float dy) =>
        (order[order[cellX & 255] + cellY & 255] & 7) switch
        {
            0 => dx + dy,
            1 => dx - dy,
            2 => -dx + dy,
            3 => -dx - dy,
            4 => dx * MathF.Sqrt(2),
            5 => -dx * MathF.Sqrt(2),
            6 => dy * MathF.Sqrt(2),
            _ => -dy * MathF.Sqrt(2),
        };

    private static byte[] ShuffledBytes()
    {
        byte[] bytes = Enumerable.Range(0, 256).Select(value => (byte)value).ToArray();
        new RandomSource(256).Shuffle(bytes);
        return bytes;
    }
}
