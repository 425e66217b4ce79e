/*
 * Cuts the outlines of a few named glyphs down to a region made for each, and passes all others
 * through unchanged. Glyph.Trace calls Finish before an outline is kept, so later measuring and
 * scaling see the cut shape. Each region joins an oval, which gives the new edge, with rectangles
 * over the sides that need none.
 */
namespace Art;

/// <summary>Some silhouettes run off their box. Standing free they would look sawn off, so they get an edge of their own there.</summary>
internal static class CloseUps
{
    private const float Size = Glyph.Size;

    public static SKPath Finish(string glyph, SKPath outline) => KeptOf(glyph) is { } kept ? outline.Within(kept) : outline;

    private static SKPath? KeptOf(string glyph) => glyph switch
    {
        "spider-face" => Bristly(new Box(4, 20, 504, 480), bristles: 44).Plus(Below(270)),
        "evil-tree" => Leafy(new Box(64, 66, 384, 240), tufts: 14).Plus(Shape.Rect(new Box(60, 230, 392, Size))),
        "croc-jaws" => Bristly(new Box(8, -90, 420, 630), bristles: 30).Plus(RightOf(200)),
        "charging-bull" => Shape.Oval(new Box(20, 20, 300, 330)).Plus(RightOf(170)).Plus(Below(335)),
        _ => null,
    };

    private static SKPath Below(float y) => Shape.Rect(new Box(0, y, Size, Size));

    private static SKPath RightOf(float x) => Shape.Rect(new Box(x, 0, Size, Size));

    /// <summary>
    /// Even points lie on the oval and odd ones on an oval inset by 16, so 44 bristles take 88
    /// points. The 2f keeps the division from truncating to 0.
    /// </summary>
    private static SKPath Bristly(Box oval, int bristles) =>
        Shape.Loop(2 * bristles, i => OnRim(i % 2 == 0 ? oval : oval.Inset(16), i / (2f * bristles)));

    private static SKPath Leafy(Box oval, int tufts) => Enumerable.Range(0, tufts).Select(i => OnRim(oval, (float)i / tufts))
        .Aggregate(Shape.Oval(oval), (crown, tuft) => crown.Plus(Shape.Circle(tuft.X, tuft.Y, 46)));

    /// <summary>
    /// Turns run clockwise from the right end because y grows downward: 0.25 gives the bottom.
    /// </summary>
    private static SKPoint OnRim(Box oval, float turns) =>
        new(oval.Cx + oval.W / 2 * MathF.Cos(turns * MathF.Tau), oval.Cy + oval.H / 2 * MathF.Sin(turns * MathF.Tau));
}
