using System.Text.RegularExpressions;

namespace Art;

/// <summary>What a picture is made of: a glyph and two colours, written as "ankh #F6DC9A #5A3A10" or "ankh #F6DC9A".</summary>
internal sealed partial record Motif(string Glyph, Tint A, Tint B)
{
    /// <summary>With one colour, the second is a dark form of it.</summary>
    public Motif(string glyph, Tint a) : this(glyph, a, a.Darken(.65f)) { }

    public static implicit operator Motif(string text)
    {
        var m = Written().Match(text);
        if (!m.Success) throw new FormatException($"\"{text}\" is not \"glyph #colour #colour\"");
        return m.Groups[3].Success
            ? new(m.Groups[1].Value, m.Groups[2].Value, m.Groups[3].Value)
            : new(m.Groups[1].Value, m.Groups[2].Value);
    }

    [GeneratedRegex(@"^([a-z0-9-]+(?:\+[a-z0-9-]+)?) (#[0-9A-Fa-f]{6})(?:[ /]+(#[0-9A-Fa-f]{6}))?$")]
    private static partial Regex Written();
}
