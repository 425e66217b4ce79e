/*
 * Holds one colour and converts it between hex text, floats and Skia's bytes. Text comes in
 * through TryHex, which Hex and the implicit conversion from string both rely on; ToHex and ToSkia
 * go out through Byte, so both clamp and round alike. Multiplying does not clamp, so channels may
 * lie outside 0 to 1 until then.
 */
using System.Globalization;

namespace Engine;

/// <summary>A colour of four floats from 0 to 1, not premultiplied.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = new(0, 0, 0, 0);

    /// <summary>Reads "#RRGGBB" or "#RRGGBBAA"; white when the text is no colour.</summary>
    public static Color Hex(string text) => TryHex(text, out Color color) ? color : White;

    public static bool TryHex(string text, out Color color)
    {
        color = default;
        ReadOnlySpan<char> digits = text.AsSpan().TrimStart('#');
        // Null text gives an empty span and fails this length test, so it throws nothing.
        if (digits.Length is not (6 or 8)
            || !uint.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out uint value))
            return false;
        // Six digits get full alpha: "80FF00" becomes 0x80FF00FF, so the same shifts read both
        // lengths.
        if (digits.Length == 6)
            value = value << 8 | 0xFF;
        color = new Color((value >> 24) / 255f, (value >> 16 & 0xFF) / 255f, (value >> 8 & 0xFF) / 255f, (value & 0xFF) / 255f);
        return true;
    }

    public static implicit operator Color(string hex) => Hex(hex);

    public static Color Lerp(Color a, Color b, float t)
    {
        t = Math.Clamp(t, 0, 1);
        return new Color(a.R + (b.R - a.R) * t, a.G + (b.G - a.G) * t, a.B + (b.B - a.B) * t, a.A + (b.A - a.A) * t);
    }

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    public Color WithAlpha(float alpha) => this with { A = alpha };

    public string ToHex() => $"#{Byte(R):X2}{Byte(G):X2}{Byte(B):X2}{Byte(A):X2}";

    public SKColor ToSkia() => new(Byte(R), Byte(G), Byte(B), Byte(A));

    private static byte Byte(float value) => (byte)MathF.Round(Math.Clamp(value, 0, 1) * 255);
}
