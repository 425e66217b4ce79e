/*
 * Paints the pieces of the run screen's foot, each by a method that stands alone and keeps nothing
 * between calls. Board has fixed coordinates, while the others take their place and size from the
 * caller. Each picture is built from back to front, so the order of strokes inside a method is
 * part of the result: shadows and bodies come first, then light held inside a clip, then the rims
 * that hide the clip's edge.
 */
namespace Art;

/// <summary>The cork board at the foot of the in-run screen: energy, health, the end of the turn, the run's bottle.</summary>
internal static class BoardArt
{
    public static void Board(Stage s)
    {
        var board = Shape.Rect((-50, 2240, 1300, 480));
        s.Shadow(board, -12, 30, .7f);
        s.Cork(board, .42f, 8, 2);
        // Straddles the cork's upper edge at 2240, from 2232 to 2246. The dark gradient at the end
        // starts where this strip stops and reads as its shadow.
        s.Solid(Shape.Rect((-50, 2232, 1300, 14), 4), Finish.Brass with { Bevel = 5, Top = .7f, Foot = .42f });
        s.Clip(board, () =>
        {
            // The two dark pools lie 660 px to either side of x = 600, where the warm glow is
            // centred; move them together.
            s.Shade(-60, 2700, 560, .75f, .8f);
            s.Shade(1260, 2700, 560, .75f, .8f);
            s.Glow(600, 2640, 760, "#FFB062", .26f, .42f);
        });
        s.Gradient((-50, 2246, 1300, 60), (0, Palette.Black.Alpha(.5f)), (1, Palette.Black.Alpha(0)));
    }

    public static void EnergyCell(Stage s, Box box, Tint colour)
    {
        s.Glow(box.Cx, box.Cy + 4, box.W * .8f, colour, .45f);
        s.Flat(box.Cx, box.Cy, box.W, new Motif("fire", colour.Lighten(.35f), colour.Darken(.25f)), .04f);
    }

    /// <summary>The red light that a nearly empty health bar throws on all that lies around it.</summary>
    public static void Alarm(Stage s, Box bar) => s.Outside(Shape.Rect(bar, bar.H / 2), () =>
    {
        // Outside keeps both strokes off the bar, so its fill stays readable. Of the 16 px line
        // only the outer half is seen.
        s.Glow(bar.Cx - 60, bar.Cy, bar.W * .80f, "#E60808", .50f, .36f);
        s.Line(Shape.Rect(bar, bar.H / 2), "#FF3A30".Fade(.9f), 16, 13, SKBlendMode.Plus);
    });

    /// <summary>The player's portrait in a brass ring.</summary>
    public static void Medallion(Stage s, float x, float y, float size, bool hurt = false)
    {
        var r = size / 2;
        s.Shadow(Shape.Circle(x, y, r), 8, 18, .6f);
        s.Solid(Shape.Circle(x, y, r), Finish.Brass with { Bevel = 7 });
        var well = Shape.Circle(x, y, r * .82f);
        var (light, middle, dark) = hurt ? ("#C8443A", "#6B1A1E", "#22090C") : ("#5A4C86", "#2B2440", "#120F1C");
        s.Fill(well, Out(x, y - r * .3f, r * 1.2f, (0, light), (.6f, middle), (1, dark)));
        // The portrait is .92 of the size and the well only .82, so the clip is what keeps the
        // figure off the brass.
        s.Clip(well, () => s.Lacquer(x, y + r * .14f, size * .92f, hurt ? "cowled #F4C8BE #7A2A2A" : "cowled #E9DDF5 #5E5284", "#FFD98A",
            detail: 1.45f));
    }

    /// <summary>The disc of glass that refreshes the hand.</summary>
    public static void Refresh(Stage s, float x, float y, float size)
    {
        var r = size / 2;
        s.Shadow(Shape.Circle(x, y, r), 12, 26, .6f);
        s.Solid(Shape.Circle(x, y, r), Finish.OldBrass with { Bevel = 8, Top = .7f });
        // The light sits half a radius below the middle. The top of the glass is 1.36 radii away
        // from it, almost at the darkest stop.
        s.Fill(Shape.Circle(x, y, r * .86f), Out(x, y + r * .5f, r * 1.4f, (0, Palette.Glass700.Lighten(.25f)), (.45f, Palette.Glass700),
            (1, "#0F2630")));
        s.Clip(Shape.Circle(x, y, r * .86f), () =>
            s.Fill(Shape.Oval((x - r * .8f, y - r * 1.0f, r * 1.6f, r * .85f)), Palette.White.Alpha(.13f), 2));
        s.Flat(x, y, size * .56f, new Motif("cycle", Palette.Glass200, Palette.Glass400), .03f);
    }

    /// <summary>The run's bottle with the marks still to be drawn.</summary>
    public static void Bottle(Stage s, float x, float y, float w, float h)
    {
        // x and y are the middle of the bottle. The belly is .96 of w across, and the glass ends
        // .47 of h below the middle.
        float top = y - h / 2, neck = w * .17f, belly = w * .48f, by = y + h * .16f;
        // Runs down the left side, over the foot and up the right. The right side mirrors the
        // left, so a changed number has to change in both.
        SKPath body = new Pen(x - neck, top + h * .10f).LineTo(x - neck, top + h * .28f)
            .CubicTo(x - neck, top + h * .38f, x - belly, by - h * .22f, x - belly, by + h * .06f)
            .CubicTo(x - belly, by + h * .27f, x - belly * .7f, y + h * .47f, x - belly * .5f, y + h * .47f)
            .LineTo(x + belly * .5f, y + h * .47f)
            .CubicTo(x + belly * .7f, y + h * .47f, x + belly, by + h * .27f, x + belly, by + h * .06f)
            .CubicTo(x + belly, by - h * .22f, x + neck, top + h * .38f, x + neck, top + h * .28f)
            .LineTo(x + neck, top + h * .10f).Close();
        s.Shade(x, y + h * .47f, w * .62f, .8f, .2f);
        s.Shadow(body, 10, 26, .5f);
        s.Fill(body, Down((x - w / 2, top, w, h), (0, Palette.Glass400.Alpha(.30f)), (.4f, Palette.Glass700.Alpha(.75f)),
            (1, "#0E2430".Fade(.96f))));
        s.Clip(body, () =>
        {
            s.Glow(x, by + h * .12f, w * .55f, Palette.Crystal, .35f);
            // Marks as beads.
            for (var i = 0; i < 15; i++)
            {
                var row = i / 5;
                // Five beads to a row, from -2 to 2 steps off the middle, the second row shifted
                // by about half a step. The hash nudges them by a few pixels that don't grow with
                // w.
                var beadX = x + (i % 5 - 2) * w * .165f + (row % 2 == 0 ? 0 : w * .08f) + (Noise.Hash(i, 5) - .5f) * 8;
                var beadY = y + h * .415f - row * w * .14f + (Noise.Hash(i, 6) - .5f) * 6;
                // 7 leaves 1 when divided by 3, so the colours run 0, 1, 2, 0 and so on. Rows of
                // five start at 0, 2 and 1, and no column repeats a colour.
                var c = ((MarkColor)(i * 7 % 3)).Label();
                s.Fill(Shape.Circle(beadX, beadY, w * .085f), c.Darken(.5f));
                s.Solid(Shape.Circle(beadX, beadY, w * .078f), Finish.Enamel(c.Darken(.1f)) with { Bevel = w * .05f, Streak = 0 });
            }
            s.Line(body, Palette.Glass200.Alpha(.35f), 12, 6);
            SKPath shine =
                new Pen(x - belly * .78f, by + h * .08f).QuadTo(x - belly * .80f, by - h * .12f, x - belly * .30f, by - h * .215f);
            s.Line(shine, Palette.White.Alpha(.55f), 9, 2.5f);
        });
        // Drawn outside the clip at full width, over the cut edges of beads and glow.
        s.Line(body, Palette.Glass200.Alpha(.85f), 3);
        // The lip.
        s.Solid(Shape.Rect((x - neck * 1.35f, top + h * .075f, neck * 2.7f, h * .05f), 6),
            Finish.Enamel(Palette.Glass400) with { Bevel = 5 });
    }
}
