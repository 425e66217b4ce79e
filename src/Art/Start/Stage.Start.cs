/*
 * Gives the stage a bar in three layers, to be painted as back, fill and glass, since each covers
 * part of the one before, and separately a cord with its seal. The bar follows the box it is
 * given; the cord has fixed places mirrored about x = 600.
 */
namespace Art;

/// <summary>The loading bar, a glass tube that fills with amber, and the cord on which the agreement hangs.</summary>
internal sealed partial class Stage
{
    public void TubeBack(Box box)
    {
        var glass = Shape.Rect(box, box.H / 2);
        Shadow(glass, 10, 24, .7f);
        Fill(glass, Down(box, (0, "#1B2E34".Fade(.95f)), (.5f, "#0A1216".Fade(.95f)), (1, "#16282E".Fade(.95f))));
    }

    public void TubeFill(Box box) => Clip(Shape.Rect(box, box.H / 2), () =>
    {
        Fill(Shape.Rect(box), Down(box, (0, "#FFE08A"), (.35f, "#F5A32E"), (.7f, "#C4661A"), (1, "#7A3410")));
        // Bubbles sit at shares of the box, so a shorter box holds the same 39, closer together.
        for (var i = 0; i < 39; i++)
            Fill(Shape.Circle(box.X + box.W * Noise.Hash(i, 1), box.Y + box.H * (.25f + .6f * Noise.Hash(i, 2)), 2 + 3.4f * Noise.Hash(i, 3)),
                "#FFF3CC".Fade(.55f));
    });

    public void TubeGlass(Box box)
    {
        Fill(Shape.Rect((box.X + 30, box.Y + 9, box.W - 60, 8), 4), Palette.White.Alpha(.5f), 1.5f);
        Line(Shape.Rect(box, box.H / 2), Palette.Glass200.Alpha(.85f), 3);
        // A cap is 44 wide and centred eight pixels inside its end, so it sticks out 14 beyond the
        // box, and 10 above and below.
        foreach (var x in new[] { box.X + 8, box.Right - 8 })
        {
            var cap = Shape.Rect(Box.Around(x, box.Cy, 44, box.H + 20), 12);
            Shadow(cap, 6, 14, .6f);
            Solid(cap, Finish.OldBrass with { Bevel = 7 });
        }
    }

    public void LabelCord()
    {
        foreach (var side in new[] { -1, 1 })
        {
            SKPath cord = new Pen(600 + side * 178, 828).QuadTo(600 + side * 120, 872, 600 + side * 46, 890);
            Line(cord, "#1A0F08", 13);
            Line(cord, "#C99A4E", 7);
        }
        Seal(600, 886, 176, "wax-seal #E0655A #5A1418", 3);
    }
}
