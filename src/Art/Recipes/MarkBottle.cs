/*
 * Paints a flask from back to front within one layer. Draw takes the outline from the flask, then
 * lays the tinted glass, the clipped inside with its glow and beads, the gleams along the wall,
 * and at last the cork and the lip. Beads and Gleam turn the flask's shares of height into places
 * on the stage; heights are subtracted from the foot because y grows downwards.
 */
namespace Art;

/// <summary>The four bottles that a run can start with: glass in its own colours, its real marks inside.</summary>
internal static class MarkBottle
{
    /// <summary>A bottle standing at x on its foot.</summary>
    public static void Draw(Stage s, Flask flask, float x, float foot, float height, bool numbers = true, bool corked = true)
    {
        var (id, art) = (flask.Id, flask.Motif);
        var h = height;
        var body = flask.Outline(x, foot, h);
        var box = new Box(x - h * .42f, foot - h, h * .84f, h);
        s.Shade(x, foot, h * .46f, .85f, .16f);
        s.Layer(1, () =>
        {
            // Handles go under the glass, which then covers their ends: they start .10 from the
            // middle, where the wall is about .11 wide.
            if (id == 310004) Handles(s, art, x, foot, h);
            s.Fill(body, Down(box, (0, art.A.Mix(art.B, .4f).Alpha(.42f)), (.35f, art.B.Alpha(.62f)), (.75f, art.B.Darken(.5f).Alpha(.9f)),
                (1, art.B.Darken(.7f).Alpha(.96f))));
            s.Clip(body, () =>
            {
                s.Glow(x, foot - h * .30f, h * .46f, art.A, .40f);
                Beads(s, flask, x, foot, h, numbers);
                // Clipped to the body, so only the inner half of these lines shows, as a dark and
                // a light edge inside the glass.
                s.Line(body, Palette.Ink950.Alpha(.75f), h * .09f, h * .035f);
                s.Line(body, art.A.Alpha(.45f), h * .035f, h * .012f);
                s.Fill(Shape.Oval(Box.Around(x, foot - h * .012f, h * .34f, h * .014f)), art.A.Lighten(.5f).Alpha(.8f), h * .006f,
                    SKBlendMode.Plus);
            });
            Gleam(s, flask, x, foot, h, -1, .30f, .60f, .040f, .045f, .50f);
            Gleam(s, flask, x, foot, h, -1, .16f, .26f, .040f, .026f, .30f);
            Gleam(s, flask, x, foot, h, -1, .72f, .90f, .016f, .022f, .50f);
            Gleam(s, flask, x, foot, h, 1, .08f, .50f, .018f, .012f, .38f);
            s.Line(body, Palette.Ink950.Alpha(.7f), h * .014f, h * .005f);
            s.Line(body, art.A.Lighten(.45f).Alpha(.95f), h * .0065f);
            // Any height from the neck up gives the wall's last half width.
            var neck = flask.Half(1) * h;
            // The cork reaches from .935 to 1.035 of the height. The lip, from .913 to .965, is
            // painted afterwards and hides both its lower end and the rim of the glass at .93.
            if (corked) s.Cork(Shape.Rect((x - neck * .80f, foot - h * 1.035f, neck * 1.6f, h * .10f), h * .012f), .12f, h * .012f, id);
            s.Solid(Shape.Rect((x - neck * 1.26f, foot - h * .965f, neck * 2.52f, h * .052f), h * .026f),
                new Finish(art.B.Darken(.7f), art.B.Darken(.3f), art.B, art.B.Mix(art.A, .5f), art.A, art.A.Lighten(.5f), "#FFFFFF")
                { Bevel = h * .018f, Top = .66f, Foot = .34f, Gloss = .6f });
        });
    }

    private static void Beads(Stage s, Flask flask, float x, float foot, float h, bool numbers)
    {
        var r = flask.Bead * h;
        foreach (var (colour, value, at) in flask.Marks())
        {
            float bx = x + at.X * h, by = foot - at.Y * h;
            if (numbers) { MarkArt.Mark(s, bx, by, colour, value, r * 2.02f); continue; }
            s.Fill(Shape.Circle(bx, by, r * 1.02f), Palette.Ink950.Alpha(.7f));
            s.Solid(Shape.Circle(bx, by, r * .95f), Finish.Enamel(colour.Label().Darken(.08f)) with { Bevel = r * .6f, Streak = 0 });
        }
    }

    private static void Handles(Stage s, Motif art, float x, float foot, float h)
    {
        foreach (var side in new[] { -1, 1 })
        {
            SKPath handle = new Pen(x + side * h * .10f, foot - h * .88f)
                .CubicTo(x + side * h * .30f, foot - h * .92f, x + side * h * .34f, foot - h * .74f, x + side * h * .26f, foot - h * .64f);
            s.Line(handle, art.B.Darken(.3f), h * .05f);
            s.Line(handle, art.A.Alpha(.75f), h * .026f);
        }
    }

    // A band of light that follows the wall.
    private static void Gleam(
        Stage s, Flask flask, float x, float foot, float h, float side, float from, float to, float inset, float width, float alpha)
    {
        // Points 0 to 24 climb the outer edge and 25 to 48 come back down the inner one. The sine
        // is zero at the ends, so the band tapers there: with inset .040 and width .045 its inner
        // edge lies .085 deep halfway up. The Max keeps a sine rounded below zero out of the
        // power, which would give NaN.
        var band = Shape.Loop(49, k =>
        {
            var t = (k <= 24 ? k : 48 - k) / 24f;
            var up = from + (to - from) * t;
            var depth = k <= 24 ? inset : inset + width * MathF.Pow(MathF.Max(0, MathF.Sin(MathF.PI * t)), .6f);
            return new(x + side * (flask.Half(up) - depth) * h, foot - up * h);
        });
        s.Fill(band, "#FFF0D8".Fade(alpha), h * .004f, SKBlendMode.Plus);
    }
}
