namespace Art;

internal enum Face { Sans, SansMedium, SansBold, SansBlack, Serif, SerifBlack, Brush }
internal enum Align { Left, Center, Right }

/// <summary>A way to set text. Change a part with "with": Style.Title with { Size = 84 }.</summary>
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
    public float Slant { get; init; }
    /// <summary>Light edge below letters cut into metal.</summary>
    public bool Engraved { get; init; }

    public static readonly Style
        Title = new(Face.Brush, 108, 120) { Shadow = 6 },
        Result = new(Face.Brush, 168, 180) { Shadow = 8 },
        Heading = new(Face.SansBold, 52, 64),
        Name = new(Face.SansBold, 42, 52),
        Body = new(Face.Sans, 36, 52),
        Card = new(Face.Sans, 34, 46),
        Label = new(Face.SansMedium, 34, 44),
        Note = new(Face.Sans, 32, 42) { Colour = Palette.Hint },
        Story = new(Face.Serif, 40, 66) { Colour = Palette.Prose },
        Number = new(Face.SansBlack, 64, 72) { Outline = 5 },
        Damage = new(Face.SansBlack, 96, 110) { Outline = 9, Slant = -.18f };

    /// <summary>Letters that run from cream to brass.</summary>
    public Style Gilded() => this with { Colour = "#FFF1CF", Foot = Palette.Brass400 };
    public Style In(Tint colour) => this with { Colour = colour };
    public Style At(float size) => this with { Size = size, Line = Line * size / Size };

    /// <summary>Width of the longest line.</summary>
    public float Width(string text) => Setter.Lines(text, this, float.MaxValue).Max(l => l.Width);
    /// <summary>Height of the text set in a width.</summary>
    public float Height(string text, float width) => Setter.Lines(text, this, width).Count * Line;
}
