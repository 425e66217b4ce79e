/*
 * Does colour sums in floats for painting pixel by pixel. Hex strings and Tints convert in
 * unasked, and since nothing here clamps, callers keep shares and results in range.
 */
namespace Art;

/// <summary>A colour to calculate with: straight (not premultiplied), 0 to 1.</summary>
internal struct Rgba(float r, float g, float b, float a = 1)
{
    public static readonly Rgba White = new(1, 1, 1);

    public float R = r, G = g, B = b, A = a;

    /// <summary>
    /// Floats carries no alpha, so even a faded Tint arrives opaque.
    /// </summary>
    public static implicit operator Rgba(Tint t) { var (r, g, b) = t.Floats; return new(r, g, b); }
    public static implicit operator Rgba(string hex) => (Tint)hex;

    public readonly Rgba Mix(Rgba o, float t) => new(R + (o.R - R) * t, G + (o.G - G) * t, B + (o.B - B) * t, A + (o.A - A) * t);
    public readonly Rgba Times(float k) => new(R * k, G * k, B * k, A);
    public readonly Rgba Plus(Rgba o, float k) => new(R + o.R * k, G + o.G * k, B + o.B * k, A);

    /// <summary>This colour painted over another.</summary>
    public readonly Rgba Over(Rgba under)
    {
        var a = A + under.A * (1 - A);
        // Two clear colours give a = 0, which would divide by zero below.
        if (a <= 0) return default;
        var k = under.A * (1 - A);
        return new((R * A + under.R * k) / a, (G * A + under.G * k) / a, (B * A + under.B * k) / a, a);
    }
}
