namespace Art;

/// <summary>x, y, width, height in design pixels; a tuple converts by itself: (24, 60, 1152, 2550).</summary>
internal readonly record struct Box(float X, float Y, float W, float H)
{
    public static implicit operator Box((float X, float Y, float W, float H) t) => new(t.X, t.Y, t.W, t.H);
    public static implicit operator Box(SKRect r) => new(r.Left, r.Top, r.Width, r.Height);
    public static implicit operator SKRect(Box b) => new(b.X, b.Y, b.X + b.W, b.Y + b.H);

    public static Box Around(float cx, float cy, float w, float h) => new(cx - w / 2, cy - h / 2, w, h);
    public static Box Around(float cx, float cy, float size) => Around(cx, cy, size, size);

    public float Cx => X + W / 2;
    public float Cy => Y + H / 2;
    public float Right => X + W;
    public float Bottom => Y + H;

    public Box Inset(float d) => Inset(d, d);
    public Box Inset(float dx, float dy) => new(X + dx, Y + dy, W - 2 * dx, H - 2 * dy);
    public Box Move(float dx, float dy) => new(X + dx, Y + dy, W, H);

    /// <summary>A part of this box, given from its own corner.</summary>
    public Box At(float x, float y, float w, float h) => new(X + x, Y + y, w, h);
}
