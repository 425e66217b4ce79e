/*
 * Draws the leather case for a market screen and, as separate calls, the ornaments laid on it.
 * Draw takes the open sheet and centres a roll on its upper and lower edge, so the finished case
 * is 44 px taller than the sheet at each end. It can be called with any height, since the parts
 * are placed from the two edges. Emblem, Rosette, Eyelet and Wave need only a Stage and a box and
 * are independent of each other.
 */
namespace Art;

/// <summary>The leather case in which marks are laid out to be changed. It rolls open from its middle.</summary>
internal static class MarkCase
{
    private static readonly Tint gilding = "#D9A652";

    /// <param name="sheet">From the middle of the upper roll to that of the lower.</param>
    public static void Draw(Stage s, Box sheet)
    {
        s.Shadow(Shape.Rect((sheet.X, sheet.Y - 40, sheet.W, sheet.H + 80)), 24, 90, .85f);
        s.Leather(Shape.Rect(sheet), "#5A3824", "#2A180E", 0, 6);
        s.Clip(Shape.Rect(sheet), () => s.Glow(sheet.X + 350, sheet.Y + 60, 1000, "#FFC27A", .30f, .6f));
        s.Vignette(sheet, .45f, .5f);
        // These shadows start beneath the rolls, 14 px inside their edge, so they must be painted
        // before them; otherwise they would darken the rolls too.
        s.Gradient((sheet.X, sheet.Y + 30, sheet.W, 100), (0, Palette.Black.Alpha(.6f)), (1, Palette.Black.Alpha(0)));
        s.Gradient((sheet.X, sheet.Bottom - 130, sheet.W, 100), (0, Palette.Black.Alpha(0)), (1, Palette.Black.Alpha(.5f)));
        Roll(s, new(sheet.X, sheet.Y - 44, sheet.W, 88), seed: 3);
        Roll(s, new(sheet.X, sheet.Bottom - 44, sheet.W, 88), seed: 4);
        Border(s, new(sheet.X, sheet.Y + 74, sheet.W, 38));
        // Mirrors the upper border: 112 less its height of 38 leaves the same 74 px to the edge.
        Border(s, new(sheet.X, sheet.Bottom - 112, sheet.W, 38));
    }

    /// <summary>Says what the case is for.</summary>
    public static void Emblem(Stage s, Box box, string glyph)
    {
        // Only the centre of the box is used. The medal has fixed radii, so a larger box doesn't
        // enlarge it.
        var (x, y) = (box.Cx, box.Cy);
        s.Shadow(Shape.Circle(x, y, 104), 14, 34, .8f);
        s.Solid(Shape.Circle(x, y, 104), Finish.Brass with { Bevel = 12 });
        s.Fill(Shape.Circle(x, y, 84), Out(x - 20, y - 30, 130, (0, "#2F4A5A"), (.6f, "#16232C"), (1, "#0B1218")));
        s.Line(Shape.Circle(x, y, 84), Palette.Black.Alpha(.7f), 6);
        s.Piece(x, y, 118, $"{glyph} #FFF1CF #9A6A22");
    }

    /// <summary>A star pressed into the leather and gilded.</summary>
    public static void Rosette(Stage s, Box box)
    {
        const float Step = MathF.Tau / 16;
        var gold = gilding.Alpha(.40f);
        for (var i = 0; i < 8; i++)
        {
            // Leaves take the even sixteenths of the circle and dots the odd ones. Leaf 2 points a
            // quarter turn from the first, and its dot lies 22.5 degrees further on.
            var angle = 2 * Step * i;
            SKPath leaf = new Pen(At(.16f, angle)).QuadTo(At(.55f, angle - Step * 1.1f), At(.84f, angle))
                .QuadTo(At(.55f, angle + Step * 1.1f), At(.16f, angle)).Close();
            s.Line(leaf, gold, 2.6f);
            var dot = At(.80f, angle + Step);
            s.Fill(Shape.Circle(dot.X, dot.Y, 4), gold);
        }

        foreach (var share in new[] { 1f, .92f }) s.Line(Shape.Circle(box.Cx, box.Cy, box.W / 2 * share), gold, 2);

        // Shares are of half the box's width, so the rosette grows with its box: at a width of
        // 200, .84 lies 84 px from the centre. The height of the box only sets the centre.
        SKPoint At(float share, float angle) =>
            new(box.Cx + share * box.W / 2 * MathF.Cos(angle), box.Cy + share * box.W / 2 * MathF.Sin(angle));
    }

    /// <summary>Lined with felt, for one mark.</summary>
    public static void Eyelet(Stage s, Box box)
    {
        var (x, y) = (box.Cx, box.Cy);
        var felt = Shape.Circle(x, y, 87);
        s.Shadow(Shape.Circle(x, y, 96), 6, 14, .5f);
        s.Solid(Shape.Circle(x, y, 98).Minus(Shape.Circle(x, y, 86)), Finish.OldBrass with { Bevel = 6, Top = .62f });
        // The felt's radius of 87 passes under no gap: it overlaps the ring's inner edge at 86 by
        // 1 px and is painted over it.
        s.Fill(felt, Out(x, y + 20, 100, (0, "#1C2A34"), (.7f, "#0E161D"), (1, "#070B0F")));
        // The dark ring is moved up by 8 and clipped to the felt. Its inner edge then meets the
        // felt's rim at the top but lies 16 px inside it at the bottom, so the shade gathers
        // below.
        s.Clip(felt, () => s.Line(Shape.Circle(x, y - 8, 92), Palette.Black.Alpha(.85f), 26, 10));
    }

    /// <summary>The edge of a rising dye, in white.</summary>
    public static void Wave(Stage s, Box box)
    {
        var wave = new Pen(box.X, box.Cy);
        // Two sines of different pace keep the swell from repeating evenly; together they stay
        // within 10 px of the middle. They follow the step number and not x, so a wider box gets
        // longer waves, not more of them.
        for (var i = 1; i <= 24; i++) wave.LineTo(box.X + box.W * i / 24, box.Cy + 7 * MathF.Sin(i * .8f) + 3 * MathF.Sin(i * 1.7f));
        s.Line(wave, Palette.White.Alpha(.7f), 16, 6);
        s.Line(wave, Palette.White, 7);
    }

    /// <summary>
    /// With a bevel of 0 the leather has no lit edge. The gradient alone makes it look round: dark
    /// above, a narrow light near .22, then darker down to the foot.
    /// </summary>
    private static void Roll(Stage s, Box roll, int seed)
    {
        s.Leather(Shape.Rect(roll), "#7A4C30", "#3A2214", 0, seed);
        s.Gradient(roll, (0, Palette.Black.Alpha(.62f)), (.22f, Palette.White.Alpha(.10f)), (.34f, Palette.White.Alpha(.06f)),
            (.6f, Palette.Black.Alpha(.25f)), (1, Palette.Black.Alpha(.80f)));
        s.Line(Shape.Line((roll.X, roll.Cy - 22), (roll.Right, roll.Cy - 22)), gilding.Alpha(.55f), 3);
        s.Line(Shape.Line((roll.X, roll.Cy + 20), (roll.Right, roll.Cy + 20)), gilding.Alpha(.35f), 2);
    }

    private static void Border(Stage s, Box band)
    {
        foreach (var y in new[] { band.Y, band.Bottom }) s.Line(Shape.Line((band.X, y), (band.Right, y)), gilding.Alpha(.55f), 2.5f);
        // Diamonds stand 48 px apart, with a dot halfway to the next one.
        for (var x = band.X + 16; x < band.Right; x += 48)
        {
            s.Fill(Shape.Poly((x, band.Cy - 10), (x + 11, band.Cy), (x, band.Cy + 10), (x - 11, band.Cy)), gilding.Alpha(.42f));
            s.Fill(Shape.Circle(x + 24, band.Cy, 3), gilding.Alpha(.42f));
        }
    }
}
