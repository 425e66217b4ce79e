/*
 * Gives repeatable noise without stored state: Hash scatters lattice points, At blends the four
 * around a position, and Fbm sums ever finer layers of At.
 */
namespace Art;

/// <summary>Smooth value noise, 0 to 1.</summary>
internal static class Noise
{
    public static float Hash(int x, int y, int seed = 0)
    {
        unchecked
        {
            // The products are meant to wrap around; unchecked allows that under any build
            // setting.
            var h = (uint)(x * 374761393 + y * 668265263 + seed * 974634777);
            h = (h ^ (h >> 13)) * 1274126177;
            h ^= h >> 16;
            return (h & 0xFFFFFF) / 16777215f;
        }
    }

    public static float At(float x, float y, int seed = 0)
    {
        // Floor, not a plain cast, keeps negative positions continuous: -0.3 lies in cell -1 at
        // 0.7.
        var xi = (int)MathF.Floor(x);
        var yi = (int)MathF.Floor(y);
        float fx = x - xi, fy = y - yi;
        fx = fx * fx * (3 - 2 * fx);
        fy = fy * fy * (3 - 2 * fy);
        var a = Hash(xi, yi, seed) + (Hash(xi + 1, yi, seed) - Hash(xi, yi, seed)) * fx;
        var b = Hash(xi, yi + 1, seed) + (Hash(xi + 1, yi + 1, seed) - Hash(xi, yi + 1, seed)) * fx;
        return a + (b - a) * fy;
    }

    /// <summary>
    /// Each octave roughly doubles the frequency and halves the weight. Dividing by the total,
    /// 0.9375 for four, keeps the range; octaves must be at least 1, or 0 / 0 gives NaN.
    /// </summary>
    public static float Fbm(float x, float y, int octaves = 4, int seed = 0)
    {
        float sum = 0, amp = .5f, total = 0;
        for (var i = 0; i < octaves; i++)
        {
            sum += At(x, y, seed + i) * amp;
            total += amp;
            amp *= .5f;
            (x, y) = (x * 1.9f + y * .6f + 17.3f, y * 1.9f - x * .6f + 9.1f);
        }
        return sum / total;
    }
}
