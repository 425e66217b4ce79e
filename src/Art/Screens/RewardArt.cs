/*
 * Paints a bell jar from separate layers that hold no state and fit together only because the
 * caller hands each the same x and foot. Slab has to go down first, since the round base of the
 * dome dips below foot and lies on the felt. Inside, Light and Glass take their outline from Dome,
 * and Glass goes over whatever stands within. The main measures derive from Wide, while line
 * widths and the slab's thickness are fixed. NewMarks stands apart and paints its beads through
 * MarkArt.
 */
namespace Art;

/// <summary>The glass bell under which a reward waits, in layers: the game puts light and thing between them.</summary>
internal static class RewardArt
{
    /// <summary>
    /// With Wide at 270 the bell is 237.6 across and 329.4 high, which leaves 16.2 of slab free on
    /// either side.
    /// </summary>
    private const float Wide = 270, Radius = Wide * .44f, Depth = Wide * .12f, High = Wide * 1.22f;

    /// <summary>The gate's light stands behind the bell, so its shadow falls towards the viewer.</summary>
    public static void Shadow(Stage s, Box box)
    {
        var shadow = Shape.Poly(
            (box.Cx - Radius, box.Y), (box.Cx + Radius, box.Y),
            (box.Cx + Radius * 1.15f, box.Bottom), (box.Cx - Radius * 1.15f, box.Bottom));
        s.Fill(shadow, Down(box, (0, Palette.Black.Alpha(.8f)), (1, Palette.Black.Alpha(0))), 10);
    }

    public static void Slab(Stage s, float x, float foot)
    {
        var plate = Shape.Oval(Box.Around(x, foot, Wide, Depth * 2.1f));
        var underside = Shape.Oval(Box.Around(x, foot + 26, Wide, Depth * 2.1f));
        // The body joins both ovals with the band between them, or the sides would show gaps. The
        // brass then covers its top, so cork is seen only below the plate's front edge.
        s.Cork(plate.Plus(Shape.Rect((x - Wide / 2, foot, Wide, 26))).Plus(underside), .30f, 4, 3);
        s.Solid(plate, Finish.Brass with { Bevel = 4, Top = .82f, Foot = .5f });
        var felt = Box.Around(x, foot, Wide * .93f, Depth * 1.86f);
        s.Fill(Shape.Oval(felt), Down(felt, (0, "#10171E"), (1, "#2A3A48")));
    }

    public static void Inside(Stage s, float x, float foot) => s.Fill(Dome(x, foot), "#0A0E13".Fade(.66f));

    /// <summary>White, to be tinted.</summary>
    public static void Light(Stage s, float x, float foot) => s.Clip(Dome(x, foot), () =>
    {
        s.Glow(x, foot - High * .44f, Wide * .60f, Palette.White, .70f);
        s.Glow(x, foot, Wide * .45f, Palette.White, .40f, .26f);
        s.Sparks((x - Radius * .8f, foot - High * .8f, Radius * 1.6f, High * .7f), 9, Palette.White, 3.4f, 300);
    });

    public static void Glass(Stage s, float x, float foot)
    {
        var top = foot - High;
        var dome = Dome(x, foot);
        s.Clip(dome, () =>
        {
            s.Fill(dome, Across(
                (x - Radius, 0, 2 * Radius, 0), (0, "#E8F6F4".Fade(.42f)), (.14f, Palette.Glass200.Alpha(.06f)),
                (.5f, Palette.Glass200.Alpha(0)), (.88f, Palette.Glass200.Alpha(.05f)), (1, "#E8F6F4".Fade(.36f))));
            SKPath streak = new Pen(x - Radius * .80f, foot - High * .16f).LineTo(x - Radius * .80f, top + Radius * 1.1f)
                .QuadTo(x - Radius * .76f, top + Radius * .46f, x - Radius * .30f, top + Radius * .20f);
            s.Line(streak, Palette.White.Alpha(.30f), Wide * .08f, 8);
            s.Line(streak, Palette.White.Alpha(.80f), Wide * .032f, 2);
            var glint = Shape.Line((x + Radius * .84f, foot - High * .20f), (x + Radius * .84f, foot - High * .55f));
            s.Line(glint, Palette.White.Alpha(.45f), Wide * .018f, 1.5f);
            Tint gate = "#FFE2A0";
            // The light's centre lies .3 of High above the bell, so the rim fades downwards: alpha
            // is about .76 at the top and about .12 where the walls meet the foot.
            var rim = Out(x, foot - High * 1.3f, Wide * 1.9f, (0, gate.Alpha(.95f)), (.45f, gate.Alpha(.5f)), (1, gate.Alpha(0)));
            s.Line(dome, rim, 13, 2.4f);
        });
        s.Line(dome, "#F2FBFA".Fade(.85f), 2.6f);
        s.Solid(Shape.Oval(Box.Around(x, top + 2, Wide * .16f, Wide * .05f)), Finish.Brass with { Bevel = 4 });
        // The knob's lowest point is about 1.9 below top, inside the collar, so no gap opens
        // between them.
        s.Solid(Shape.Circle(x, top - Wide * .055f, Wide * .062f), Finish.Brass with { Bevel = Wide * .06f, Streak = 0, Round = .4f });
    }

    /// <summary>Marks without a face yet, one of each colour.</summary>
    public static void NewMarks(Stage s, float x, float y)
    {
        const float size = 140;
        // Yellow goes first because the two lower beads overlap it. Value 0 keeps digits off the
        // glass.
        MarkArt.Mark(s, x, y - size * .34f, MarkColor.Yellow, 0, size * .92f, MarkState.Blank);
        MarkArt.Mark(s, x - size * .54f, y + size * .20f, MarkColor.Blue, 0, size, MarkState.Blank);
        MarkArt.Mark(s, x + size * .54f, y + size * .24f, MarkColor.Red, 0, size, MarkState.Blank);
    }

    private static SKPath Dome(float x, float foot)
    {
        var top = foot - High;
        // The arc runs from the right wall through the front to the left one and ends where the
        // pen began. It dips 29 below foot, just within the felt's 30.
        return new Pen(x - Radius, foot).LineTo(x - Radius, top + Radius * 1.05f)
            .CubicTo(x - Radius, top + Radius * .25f, x - Radius * .45f, top, x, top)
            .CubicTo(x + Radius * .45f, top, x + Radius, top + Radius * .25f, x + Radius, top + Radius * 1.05f).LineTo(x + Radius, foot)
            .ArcTo(Box.Around(x, foot, Radius * 2, Depth * 1.8f), 0, 180).Close();
    }
}
