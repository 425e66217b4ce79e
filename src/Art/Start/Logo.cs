/*
 * Sets four brush characters in a row as brass, then stamps a small tilted wax seal at their lower
 * right. Places and character sizes are shares of one size, while strokes and bevels are fixed in
 * pixels.
 */
namespace Art;

/// <summary>The game's name in beaten brass, signed with the alchemist's seal.</summary>
internal static class Logo
{
    public static void Draw(Stage s)
    {
        const float cx = 566, cy = 290, size = 254;
        (string C, float X, float Y, float K)[] letters = [("瓶", -1.44f, .0f, 1.06f), ("中", -.52f, .05f, .94f), ("迷", .42f, -.01f, 1.08f),
            ("宫", 1.40f, .04f, 1.02f)];
        s.Shade(cx, cy, size * 2.7f, .55f, .42f);
        // Joined into one path, so glow, shadow, outline and brass treat the word as a whole. The
        // first character lands at 566 - 1.44 * 254 * .93, about 226, at 1.06 of the size.
        var all = Shape.All(letters.Select(l => Letter(l.C, Face.Brush, cx + l.X * size * .93f, cy + l.Y * size, size * l.K)));
        s.Line(all, "#FFB75A".Fade(.30f), 26, 26, SKBlendMode.Plus);
        s.Shadow(all, 12, 18, .85f);
        s.Line(all, "#1A0D04".Fade(.95f), 9);
        s.Solid(all, Finish.Brass with { Bevel = 8, Top = .86f, Foot = .50f, Relief = .34f });
        // The seal: white cut into red.
        var box = Box.Around(cx + size * 1.98f, cy + size * .36f, size * .24f, size * .40f);
        s.Turned(-3, box.Cx, box.Cy, () =>
        {
            var stamp = Shape.Rect(box, 10);
            s.Shadow(stamp, 5, 12, .6f);
            s.Solid(stamp, Finish.Wax with { Bevel = 5, Round = .1f });
            s.Line(Shape.Rect(box.Inset(7), 5), "#FFE3D0".Fade(.75f), 2.5f);
            s.Fill(Letter("晏", Face.Brush, box.Cx, box.Y + box.H * .31f, size * .155f), "#FFEBDD");
            s.Fill(Letter("壶", Face.Brush, box.Cx, box.Y + box.H * .69f, size * .155f), "#FFEBDD");
        });
    }
}
