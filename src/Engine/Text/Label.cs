namespace Engine;

/// <summary>
/// Rich text in its object's rectangle. Tags: b, i, color, size, align, link, nobr, voffset, line-height, sprite, br;
/// unknown ones are dropped.
/// </summary>
public partial class Label : Graphic
{
    private readonly TextLayout layout = new();

    public string Text { get; set; } = "";

    public TextStyle Style { get; set; } = new();

    /// <summary>Whether tags count. Turn it off for what players typed.</summary>
    public bool RichText { get; set; } = true;

    public TextAlign Align { get; set; }

    public VerticalAlign VerticalAlign { get; set; } = VerticalAlign.Middle;

    /// <summary>Lines end at the width of the box.</summary>
    public bool Wrap { get; set; } = true;

    public TextOverflow Overflow { get; set; }

    /// <summary>Pixels kept free in the box: left, bottom, right, top.</summary>
    public Vector4 Margins { get; set; }

    /// <summary>The pictures that sprite tags name or count.</summary>
    public IReadOnlyList<Sprite> Sprites { get; set; } = [];

    /// <summary>Characters after so many are laid out but not shown.</summary>
    public int MaxVisibleCharacters { get; set; } = int.MaxValue;

    /// <summary>Length of a pixel of the style in the object's space.</summary>
    protected virtual float Pixel => 1;
}
