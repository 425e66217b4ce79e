/*
 * Holds an eight-bit colour that passes freely between hex text, SKColor and Tint. Mixing and
 * fading return new values, rounded to the nearest byte.
 */
using System.Globalization;

namespace Art;

/// <summary>A colour that can be written as "#RRGGBB" or an SKColor.</summary>
public readonly record struct Tint(SKColor Value)
{
    public static implicit operator Tint(string hex)
    {
        // "#FFE2A0" parses to one number whose bytes are 255, 226 and 160; text that is not hex
        // throws.
        var v = uint.Parse(hex.AsSpan().TrimStart('#'), NumberStyles.HexNumber, CultureInfo.InvariantCulture);
        return new SKColor((byte)(v >> 16), (byte)(v >> 8), (byte)v);
    }

    public static implicit operator Tint(SKColor c) => new(c);
    public static implicit operator SKColor(Tint t) => t.Value;

    /// <summary>
    /// Replaces the old alpha and does not multiply it; .5 gives 128.
    /// </summary>
    public Tint Alpha(float a) => Value.WithAlpha((byte)Math.Clamp(a * 255f + .5f, 0, 255));

    public Tint Mix(Tint other, float t)
    {
        t = Math.Clamp(t, 0, 1);
        // Adding .5 makes the cast round; t is clamped first so the result fits a byte.
        byte M(byte a, byte b) => (byte)(a + (b - a) * t + .5f);
        return new SKColor(M(Value.Red, other.Value.Red), M(Value.Green, other.Value.Green),
            M(Value.Blue, other.Value.Blue), M(Value.Alpha, other.Value.Alpha));
    }

    /// <summary>
    /// White takes this colour's own alpha, so Mix leaves the transparency as it was.
    /// </summary>
    public Tint Lighten(float t) => Mix(SKColors.White.WithAlpha(Value.Alpha), t);
    public Tint Darken(float t) => Mix(SKColors.Black.WithAlpha(Value.Alpha), t);

    /// <summary>Red, green and blue from 0 to 1.</summary>
    public (float R, float G, float B) Floats => (Value.Red / 255f, Value.Green / 255f, Value.Blue / 255f);
}

internal static class Tints
{
    /// <summary>A written colour made transparent: "#FFD142".Fade(.5f).</summary>
    public static Tint Fade(this string hex, float alpha) => ((Tint)hex).Alpha(alpha);
}
