namespace Engine;

/// <summary>
/// Rich text in its object's rectangle. Tags: b, i, color, size, align, link, nobr, voffset, line-height, sprite, br;
/// unknown ones are dropped.
/// </summary>
public partial class Label : Graphic, ILayoutElement
{
    private readonly TextLayout layout = new();

    public string Text
    {
        get;
        set => Set(ref field, value);
    } = "";

    public TextStyle Style
    {
        get;
        set
        {
            bool takesSameRoom = field.SetsLike(value);
            field = value;
            if (!takesSameRoom)
                Layout.MarkDirty(Object);
        }
    } = new();

    /// <summary>Whether tags count. Turn it off for what players typed.</summary>
    public bool RichText
    {
        get;
        set => Set(ref field, value);
    } = true;

    public TextAlign Align { get; set; }

    public VerticalAlign VerticalAlign { get; set; } = VerticalAlign.Middle;

    /// <summary>Lines end at the width of the box.</summary>
    public bool Wrap
    {
        get;
        set => Set(ref field, value);
    } = true;

    public TextOverflow Overflow { get; set; }

    /// <summary>Pixels kept free in the box.</summary>
    public Edges Margins
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>The pictures that sprite tags name or count.</summary>
    public IReadOnlyList<Sprite> Sprites
    {
        get;
        set => Set(ref field, value);
    } = [];

    /// <summary>Characters after so many are laid out but not shown.</summary>
    public int MaxVisibleCharacters { get; set; } = int.MaxValue;

    /// <summary>Length of a pixel of the style in the object's space.</summary>
    protected virtual float Pixel => 1;

    /// <summary>Stores what decides how much room the text takes.</summary>
    private void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Layout.MarkDirty(Object);
    }
}
