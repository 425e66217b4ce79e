namespace Game;

/// <summary>A way to set text: one of the roles below, varied as in <c>Lettering.Name.At(44).In(Palette.Gold).Centered</c>.</summary>
public sealed record Lettering(TextStyle Style, Color Color)
{
    public const string Sans = "NotoSansSC-Regular";
    public const string SansMedium = "NotoSansSC-Medium";
    public const string SansBold = "NotoSansSC-Bold";
    public const string SansBlack = "NotoSansSC-Black";
    public const string Serif = "NotoSerifSC-Medium";
    public const string SerifBlack = "NotoSerifSC-Black";
    public const string Brush = "MaShanZheng-Regular";

    /// <summary>Nothing that the player must read is smaller.</summary>
    public const float SmallestSize = 32;

    public static readonly Lettering Title = Role(Brush, 108, 120).Gilded.Shadowed(6).Centered;
    public static readonly Lettering BossName = Role(Brush, 84, 94).In(Color.White).Shadowed(4).Centered;
    public static readonly Lettering Result = Role(Brush, 168, 180).Gilded.Shadowed(8).Centered;
    public static readonly Lettering Heading = Role(SansBold, 52, 64);
    public static readonly Lettering Name = Role(SansBold, 42, 52);
    public static readonly Lettering Body = Role(Sans, 36, 52);
    public static readonly Lettering Card = Role(Sans, 34, 46);
    public static readonly Lettering Label = Role(SansMedium, 34, 44);
    public static readonly Lettering Note = Role(Sans, SmallestSize, 42).In(Palette.Hint);
    public static readonly Lettering Story = Role(Serif, 40, 66).In(Palette.Prose);
    public static readonly Lettering Number = Role(SansBlack, 64, 72).Outlined().Centered.OnOneLine;
    public static readonly Lettering Damage =
        Role(SansBlack, 96, 110).Outlined(9).With(style => style with { Italic = true }).Centered.OnOneLine;

    private TextAlign Align { get; init; }

    private VerticalAlign VerticalAlign { get; init; } = VerticalAlign.Middle;

    private bool Wraps { get; init; } = true;

    public Lettering Left => this with { Align = TextAlign.Left };

    public Lettering Centered => this with { Align = TextAlign.Center };

    public Lettering Right => this with { Align = TextAlign.Right };

    /// <summary>Begins at the top of its box instead of standing in the middle.</summary>
    public Lettering FromTop => this with { VerticalAlign = VerticalAlign.Top };

    public Lettering OnOneLine => this with { Wraps = false };

    /// <summary>Letters that run from cream to brass.</summary>
    public Lettering Gilded => In("#FFF1CF").With(style => style with { Foot = Palette.Brass400 });

    /// <summary>Dark letters cut into brass.</summary>
    public Lettering Engraved =>
        In(Palette.Prose).With(style => style with { Shadow = 2, ShadowColor = Color.White.WithAlpha(0.45f), ShadowSoftness = 0 });

    /// <summary>Grows smaller, down to <see cref="SmallestSize"/>, when its box is too small.</summary>
    public Lettering Shrinking => With(style => style with { MinSize = SmallestSize });

    /// <summary>The way in which a label is set at this moment.</summary>
    public static Lettering CopyFrom(Label label) =>
        new(label.Style, label.Color) { Align = label.Align, VerticalAlign = label.VerticalAlign, Wraps = label.Wrap };

    /// <summary>In one plain colour.</summary>
    public Lettering In(Color color) => new Lettering(this) { Color = color }.With(style => style with { Foot = null });

    public Lettering At(float size) => With(style => style with { Size = size, LineHeight = style.LineHeight * size / style.Size });

    public Lettering Outlined(float width = 5) => With(style => style with { Outline = width });

    public Lettering Shadowed(float fall = 2) => With(style => style with { Shadow = fall });

    public Lettering Glowing(Color light) => With(style => style with { Glow = light });

    public Lettering With(Func<TextStyle, TextStyle> change) => this with { Style = change(Style) };

    /// <summary>Sets a label, of the interface or of the world, in this way.</summary>
    public void ApplyTo(Label label)
    {
        label.Style = Style;
        label.Color = Color;
        label.Align = Align;
        label.VerticalAlign = VerticalAlign;
        label.Wrap = Wraps;
    }

    private static Lettering Role(string font, float size, float line) =>
        new(new TextStyle(font, size) { LineHeight = line, Fallback = font == Brush ? SerifBlack : "" }, Palette.Body);
}
