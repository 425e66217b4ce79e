namespace Game;

/// <summary>
/// Where a thing lies in its parent. Written as the designs give it: <c>(x, y, width, height)</c>, in pixels from the upper left corner.
/// </summary>
public readonly record struct Zone(float X, float Y, float Width, float Height)
{
    /// <summary>All of the parent, whatever its size.</summary>
    public static readonly Zone Whole = Inset(0);

    private Edges? Margins { get; init; }

    /// <summary>False for one that follows its parent.</summary>
    public bool HasOwnSize => Margins is null;

    public static implicit operator Zone((float X, float Y, float Width, float Height) box) => new(box.X, box.Y, box.Width, box.Height);

    /// <summary>The parent less a margin all round; a negative one reaches beyond it.</summary>
    public static Zone Inset(float margin) => Inset(margin, margin, margin, margin);

    public static Zone Inset(float left, float top, float right, float bottom) => new() { Margins = new Edges(left, top, right, bottom) };

    public static Zone Around(float x, float y, float width, float height) => new(x - width / 2, y - height / 2, width, height);

    public RectNode ApplyTo(RectNode rect) =>
        Margins is { } free ? rect.Fill(free.Left, free.Top, free.Right, free.Bottom) : rect.Place(X, Y, Width, Height);
}
