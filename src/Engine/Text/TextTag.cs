/*
 * Turns one parsed tag into a changed copy of a text format. Apply picks the field by the tag's
 * name and leaves the value to ReadColor, ReadSize or ReadLength, which answer null for what they
 * cannot read; that null passes on as the result. Lengths come out as multiples of the label's
 * size, not as pixels.
 */
using System.Globalization;

namespace Engine;

/// <summary>A tag of rich text, such as <c>color=#FF4242</c>, and what it makes of a format.</summary>
internal readonly record struct TextTag(string Name, string Value)
{
    /// <summary>
    /// Names match in any case, while the tag names in Apply must be lower case.
    /// </summary>
    private static readonly Dictionary<string, Color> colors = new(StringComparer.OrdinalIgnoreCase)
    {
        ["white"] = "#FFFFFF", ["black"] = "#000000", ["grey"] = "#808080", ["gray"] = "#808080",
        ["red"] = "#FF0000", ["green"] = "#00FF00", ["blue"] = "#0000FF",
        ["yellow"] = "#FFFF00", ["cyan"] = "#00FFFF", ["magenta"] = "#FF00FF",
        ["orange"] = "#FF8000", ["purple"] = "#A020F0", ["lightblue"] = "#ADD8E6",
    };

    /// <summary>The format inside the tag; null when its name or value means nothing.</summary>
    public TextFormat? Apply(TextFormat format, float size) => Name switch
    {
        "b" => format with { Bold = true },
        "i" => format with { Italic = true },
        "color" => ReadColor() is { } color ? format with { Color = color } : null,
        "size" => ReadSize(size) is { } scale and > 0 ? format with { Scale = scale } : null,
        "align" => Enum.TryParse(Value, ignoreCase: true, out TextAlign align) ? format with { Align = align } : null,
        "link" => Value.Length > 0 ? format with { Link = Value } : null,
        "nobr" => format with { IsWhole = true },
        "voffset" => ReadLength(size) is { } lift ? format with { Lift = lift } : null,
        "line-height" => ReadLength(size) is { } height and > 0 ? format with { LineHeight = height } : null,
        _ => null,
    };

    private Color? ReadColor()
    {
        // Names are tried first; a hex value counts only with its leading #.
        if (colors.TryGetValue(Value, out Color color) || Value.StartsWith('#') && Color.TryHex(Value, out color))
            return color;
        return null;
    }

    // "+4" and "-4" are steps from the label's own size.
    private float? ReadSize(float size) => Value.StartsWith('+') || Value.StartsWith('-') ? 1 + ReadLength(size) : ReadLength(size);

    /// <summary>"40", "40px", "1.5em" or "150%", in sizes of the label.</summary>
    private float? ReadLength(float size)
    {
        (int end, float unit) = Value switch
        {
            [.., '%'] => (1, 0.01f),
            [.., 'e', 'm'] => (2, 1),
            [.., 'p', 'x'] => (2, 1 / size),
            _ => (0, 1 / size),
        };
        // The invariant culture keeps "1.5em" the same on machines that write a decimal comma. The
        // suffix is cut off first: "150%" gives 150 times 0.01, and "40px" at size 80 gives 0.5.
        // In ReadSize "+4" at size 40 becomes 1.1.
        bool isNumber = float.TryParse(Value.AsSpan()[..^end], NumberStyles.Float, CultureInfo.InvariantCulture, out float number);
        // The parser also accepts words such as "NaN" and "Infinity", which would spoil the
        // layout's sums.
        return isNumber && float.IsFinite(number) ? number * unit : null;
    }
}
