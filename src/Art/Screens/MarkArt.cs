namespace Art;

/// <summary>Used is grey, Hidden shows fog, Blank is brighter glass that has no face yet.</summary>
internal enum MarkState { Rest, Used, Hidden, Blank }

/// <summary>The marks: numbered beads of glass, and items among them.</summary>
internal static class MarkArt
{
    /// <summary>The outline of a mark: its shape repeats its colour.</summary>
    public static SKPath MarkShape(float x, float y, float radius, MarkColor colour)
    {
        return Shape.Loop(360, i =>
        {
            var a = MathF.Tau * i / 360;
            var r = radius * colour switch
            {
                MarkColor.Yellow => .935f + .065f * MathF.Abs(2 * (a / MathF.Tau * 14 % 1) - 1) * 2 - .02f,
                MarkColor.Blue => .955f + .035f * MathF.Sin(a * 9),
                MarkColor.Red => .945f + Flame(a),
                _ => .97f,
            };
            return new(x + r * MathF.Sin(a), y - r * MathF.Cos(a));
        });

        // Eleven tongues that lean to one side, tallest on top.
        static float Flame(float a)
        {
            var turn = (a / MathF.Tau + .5f / 11) * 11 % 1;
            var top = MathF.Cos(a) * .5f + .5f;
            return (.035f + .095f * top * top) * MathF.Pow(turn, 1.7f) * (turn > .94f ? (1 - turn) / .06f : 1);
        }
    }

    /// <summary>A mark: a glass bead in a ring of its colour, without a number if that is 0.</summary>
    public static void Mark(Stage s, float x, float y, MarkColor colour, int value, float size = 150, MarkState state = MarkState.Rest)
    {
        if (state == MarkState.Used)
        {
            var grey = Recoloured((.18f, .26f, .08f, .02f), (.18f, .26f, .08f, .025f), (.18f, .26f, .08f, .03f));
            s.Layer(1, () => Mark(s, x, y, colour, value, size), filter: grey);
            return;
        }
        var (outline, scale) = (MarkShape(x, y, size / 2, colour), size / 150);
        s.Shadow(outline, 9 * scale, 20 * scale, .65f);
        s.Glow(x, y, size * .675f, colour.Label(), .16f);
        s.Line(outline, Palette.Ink950.Alpha(.8f), 3 * scale);
        s.Solid(outline, Finish.Enamel(colour.Label()) with { Bevel = 7 * scale, Top = .74f, Foot = .50f, Gloss = .5f });
        Bead(s, x, y, colour, size, state == MarkState.Blank);
        if (state == MarkState.Hidden) s.Flat(x, y, 84 * scale, "fog #C9D6DC #6D7F96");
        else if (value > 0) MarkDigits(s, x, y, colour, $"{value}", size);
    }

    public static void MarkDigits(Stage s, float x, float y, MarkColor colour, string digits, float size)
    {
        var (label, scale) = (colour.Label(), size / 150);
        s.Text(digits, Box.Around(x, y, size),
            new Style(Face.SansBlack, (digits.Length switch { 1 => 88, 2 => 72, 3 => 54, _ => 42 }) * scale, 90 * scale)
            {
                Colour = label.Lighten(.72f), Foot = label.Lighten(.10f), Glow = label.Alpha(.8f),
                Outline = 5.5f * scale, OutlineColour = colour.Face().B.Darken(.45f),
            });
    }

    /// <summary>The second ring, behind a mark that is lifted or chosen.</summary>
    public static void MarkHighlight(Stage s, float x, float y, MarkColor colour, float size)
    {
        var (ring, scale) = (Shape.Circle(x, y, size * .585f), size / 150);
        s.Glow(x, y, size * .875f, colour.Label(), .42f);
        s.Line(ring, Palette.Brass300.Alpha(.9f), 4 * scale);
        s.Line(ring, Palette.Brass300.Alpha(.6f), 10 * scale, 8 * scale, SKBlendMode.Plus);
    }

    // Dark glass, lit from within at its foot, a window of light above.
    private static void Bead(Stage s, float x, float y, MarkColor colour, float size, bool bright)
    {
        var (a, b) = colour.Face();
        var (r, scale, label) = (size / 2, size / 150, colour.Label());
        var bead = Shape.Circle(x, y, r * .79f);
        s.Line(bead, Palette.Ink950.Alpha(.75f), 5 * scale);
        s.Fill(bead, Out(x, y + r * .5f, r * 1.5f, bright
            ? [(0, label.Lighten(.25f)), (.28f, a.Mix(label, .62f)), (.66f, a), (1, b)]
            : [(0, a.Mix(label, .42f)), (.3f, a), (.68f, b), (1, b.Darken(.35f))]));
        s.Clip(bead, () =>
        {
            s.Glow(x, y + r * .78f, r * .95f, label, .50f, .6f);
            s.Line(Shape.Circle(x, y, r * .80f), Palette.Ink950.Alpha(.55f), 9 * scale, 5 * scale);
            var crescent = Shape.Circle(x, y, r * .70f).Minus(Shape.Circle(x + r * .07f, y + r * .17f, r * .70f));
            s.Fill(crescent, colour.Shine().Lighten(.5f).Alpha(.55f), 2.2f * scale, SKBlendMode.Plus);
            s.Fill(Shape.Oval((x - r * .47f, y - r * .62f, r * .34f, r * .17f)), Palette.White.Alpha(.55f), 2.5f * scale);
        });
    }

    /// <summary>A small picture on the rim of a mark.</summary>
    public static void Badge(Stage s, float x, float y, float size, Motif art)
    {
        s.Shadow(Shape.Circle(x, y, size * .5f), 3, 8, .6f);
        s.Fill(Shape.Circle(x, y, size * .5f), Palette.Ink950.Alpha(.95f));
        s.Line(Shape.Circle(x, y, size * .5f), art.A, 4);
        // Lighter than its ring: in a small window thin strokes sink into the ink.
        s.Flat(x, y, size * .74f, art with { A = art.A.Lighten(.45f), B = art.A }, 0);
    }

    /// <summary>An item among the marks: its picture in a square frame of its own colour.</summary>
    public static void ItemMark(Stage s, float x, float y, Motif item, float size)
    {
        var scale = size / 154;
        var ring = Shape.Rect(Box.Around(x, y, size * .93f), size * .24f);
        var well = Shape.Rect(Box.Around(x, y, size * .75f), size * .16f);
        s.Shadow(ring, 9 * scale, 20 * scale, .65f);
        s.Glow(x, y, size * .75f, item.A, .24f);
        s.Line(ring, Palette.Ink950.Alpha(.8f), 3 * scale);
        s.Solid(ring, Finish.Enamel(item.A.Mix(item.B, .12f)) with { Bevel = 7 * scale, Top = .74f, Foot = .50f, Gloss = .5f });
        s.Fill(well, Out(x, y + size * .2f, size * .62f, (0, item.B.Mix(item.A, .34f)), (.55f, item.B.Mix(Palette.Ink950, .35f)),
            (1, Palette.Ink950)));
        s.Line(well, Palette.Ink950.Alpha(.75f), 4 * scale);
        s.Clip(well, () =>
        {
            s.Glow(x, y + size * .1f, size * .42f, item.A, .35f);
            s.Piece(x, y, size * .64f, item with { A = item.A.Lighten(.12f) });
        });
    }
}
