/*
 * Paints the same bar and cord, with the same numbers, as the Stage methods of these names, but as
 * static methods that are handed the stage. The bar needs back, fill and glass in that order here
 * too.
 */
namespace Art;

/// <summary>The loading bar, a glass tube that fills with amber, and the cord on which the agreement hangs.</summary>
internal static class StartArt
{
    public static void TubeBack(Stage s, Box box)
    {
        var glass = Shape.Rect(box, box.H / 2);
        s.Shadow(glass, 10, 24, .7f);
        s.Fill(glass, Down(box, (0, "#1B2E34".Fade(.95f)), (.5f, "#0A1216".Fade(.95f)), (1, "#16282E".Fade(.95f))));
    }

    /// <summary>
    /// The amber is a plain rectangle; the clip gives it ends rounded by half its height, like the
    /// tube's.
    /// </summary>
    public static void TubeFill(Stage s, Box box) => s.Clip(Shape.Rect(box, box.H / 2), () =>
    {
        s.Fill(Shape.Rect(box), Down(box, (0, "#FFE08A"), (.35f, "#F5A32E"), (.7f, "#C4661A"), (1, "#7A3410")));
        for (var i = 0; i < 39; i++)
            s.Fill(Shape.Circle(
                box.X + box.W * Noise.Hash(i, 1), box.Y + box.H * (.25f + .6f * Noise.Hash(i, 2)), 2 + 3.4f * Noise.Hash(i, 3)),
                "#FFF3CC".Fade(.55f));
    });

    public static void TubeGlass(Stage s, Box box)
    {
        // The glint is inset by 30 at both sides, so the box has to be wider than 60.
        s.Fill(Shape.Rect((box.X + 30, box.Y + 9, box.W - 60, 8), 4), Palette.White.Alpha(.5f), 1.5f);
        s.Line(Shape.Rect(box, box.H / 2), Palette.Glass200.Alpha(.85f), 3);
        foreach (var x in new[] { box.X + 8, box.Right - 8 })
        {
            var cap = Shape.Rect(Box.Around(x, box.Cy, 44, box.H + 20), 12);
            s.Shadow(cap, 6, 14, .6f);
            s.Solid(cap, Finish.OldBrass with { Bevel = 7 });
        }
    }

    public static void LabelCord(Stage s)
    {
        foreach (var side in new[] { -1, 1 })
        {
            SKPath cord = new Pen(600 + side * 178, 828).QuadTo(600 + side * 120, 872, 600 + side * 46, 890);
            s.Line(cord, "#1A0F08", 13);
            s.Line(cord, "#C99A4E", 7);
        }
        // The seal goes on last, over the inner ends of the cords, which stop 46 to either side of
        // the middle.
        s.Seal(600, 886, 176, "wax-seal #E0655A #5A1418", 3);
    }
}
