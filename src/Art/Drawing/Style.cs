namespace Art;

internal enum Face { Sans, SansMedium, SansBold, SansBlack, Serif, SerifBlack, Brush }
internal enum Align { Left, Center }

/// <summary>A way to set text. Change a part with "with": Style.Number with { Size = 84 }.</summary>
internal sealed record Style(Face Face, float Size, float Line)
{
    public Tint Colour { get; init; } = Palette.Body;
    /// <summary>Second colour at the foot of the letters.</summary>
    public Tint? Foot { get; init; }
    public float Outline { get; init; }
    public Tint OutlineColour { get; init; } = Palette.Ink950;
    /// <summary>Drop of the shadow in pixels; 0 is none.</summary>
    public float Shadow { get; init; }
    public Tint? Glow { get; init; }
    public float Spacing { get; init; }
    /// <summary>Light edge below letters cut into metal.</summary>
    public bool Engraved { get; init; }

    public static readonly Style
        Label = new(Face.SansMedium, 34, 44),
        Number = new(Face.SansBlack, 64, 72) { Outline = 5 };

    /// <summary>Letters that run from cream to brass.</summary>
    public Style Gilded() => this with { Colour = "#FFF1CF", Foot = Palette.Brass400 };
    public Style In(Tint colour) => this with { Colour = colour };
    public Style At(float size) => this with { Size = size, Line = Line * size / Size };

    public float Width(string line) => Setter.Letters(line, this).Sum(letter => letter.Width);
}
