namespace Art;

/// <summary>
/// An outline drawn step by step: new Pen(0, 0).LineTo(90, 0).LineTo(90, 60).Close(). It is a path wherever one is wanted.
/// </summary>
internal sealed class Pen
{
    private readonly SKPathBuilder path = new();

    public Pen() { }
    public Pen(SKPoint start) => path.MoveTo(start);
    public Pen(float x, float y) : this(new SKPoint(x, y)) { }

    public static implicit operator SKPath(Pen pen) => pen.path.Snapshot();

    public Pen MoveTo(SKPoint p) => Then(() => path.MoveTo(p));
    public Pen MoveTo(float x, float y) => MoveTo(new SKPoint(x, y));
    public Pen LineTo(SKPoint p) => Then(() => path.LineTo(p));
    public Pen LineTo(float x, float y) => LineTo(new SKPoint(x, y));

    /// <summary>A curve that is pulled towards one point, or towards two.</summary>
    public Pen QuadTo(SKPoint pull, SKPoint p) => Then(() => path.QuadTo(pull, p));
    public Pen QuadTo(float x0, float y0, float x, float y) => QuadTo(new(x0, y0), new(x, y));
    public Pen CubicTo(SKPoint pull, SKPoint pull2, SKPoint p) => Then(() => path.CubicTo(pull, pull2, p));
    public Pen CubicTo(float x0, float y0, float x1, float y1, float x, float y) => CubicTo(new(x0, y0), new(x1, y1), new(x, y));

    /// <summary>A part of an oval, in degrees clockwise from its right end.</summary>
    public Pen ArcTo(Box oval, float from, float sweep) => Then(() => path.ArcTo(oval, from, sweep, false));

    public Pen Close() => Then(path.Close);
    public Pen Add(SKPath shape) => Then(() => path.AddPath(shape));

    private Pen Then(Action step)
    {
        step();
        return this;
    }
}
