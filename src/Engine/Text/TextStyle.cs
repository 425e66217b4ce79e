namespace Engine;

/// <summary>
/// How letters are set, all but their colour. Sizes are pixels of the interface. The roles of a design are values of it,
/// and a part is changed with "with": <c>Type.Title with { Size = 84 }</c>.
/// </summary>
public sealed record TextStyle(string Font = "NotoSansSC-Regular", float Size = 36)
{
    /// <summary>Sets the signs that the font lacks; any face that has them when empty.</summary>
    public string Fallback { get; init; } = "";

    /// <summary>Text that finds no room in its box shrinks down to this size; 0 keeps the size.</summary>
    public float MinSize { get; init; }

    public bool Bold { get; init; }
    public bool Italic { get; init; }

    /// <summary>From line to line; the face's own height when 0.</summary>
    public float LineHeight { get; init; }

    /// <summary>More room between characters, in hundredths of the size; less when negative.</summary>
    public float CharacterSpacing { get; init; }

    /// <summary>More room between lines, in hundredths of the size.</summary>
    public float LineSpacing { get; init; }

    /// <summary>More room between paragraphs, in hundredths of the size.</summary>
    public float ParagraphSpacing { get; init; }

    /// <summary>The colour at the foot of the letters: they run to it from the label's colour.</summary>
    public Color? Foot { get; init; }

    /// <summary>Width of the line around the letters.</summary>
    public float Outline { get; init; }

    public Color OutlineColor { get; init; } = "#0D1217";

    /// <summary>How far below the letters their shadow falls.</summary>
    public float Shadow { get; init; }

    public Color ShadowColor { get; init; } = "#0D1217BF";

    /// <summary>Blur of the shadow as a part of its fall; 0 gives it a hard edge.</summary>
    public float ShadowSoftness { get; init; } = 0.45f;

    /// <summary>Light around the letters; its alpha is its strength.</summary>
    public Color? Glow { get; init; }

    /// <summary>How far the light reaches; a quarter of the size when 0.</summary>
    public float GlowReach { get; init; }

    /// <summary>Whether something lies behind the letters.</summary>
    internal bool HasBacking => Glow is not null || Shadow > 0 || Outline > 0;

    /// <summary>How far letters and what lies around them may leave the lines.</summary>
    internal float Reach
    {
        get
        {
            // A blur fades out within three times its reach.
            float glow = Glow is null ? 0 : 3 * GlowWidth;
            return Size / 2 + MathF.Max(glow, Outline + Shadow * (1 + 3 * ShadowSoftness));
        }
    }

    internal float GlowWidth => GlowReach > 0 ? GlowReach : Size * 0.28f;

    /// <summary>Whether text in both takes the same room, so that only paint differs.</summary>
    internal bool SetsLike(TextStyle other) =>
        Size == other.Size && MinSize == other.MinSize && Bold == other.Bold && Italic == other.Italic
        && LineHeight == other.LineHeight && CharacterSpacing == other.CharacterSpacing
        && LineSpacing == other.LineSpacing && ParagraphSpacing == other.ParagraphSpacing
        && Font == other.Font && Fallback == other.Fallback;
}
