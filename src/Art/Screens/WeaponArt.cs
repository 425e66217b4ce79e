/*
 * Paints the blade, its slots and the plates around them in fixed sizes, keeping no state. Only
 * Blade is bound to set heights on the desk; the others go where the caller says. A slot is built
 * up from calls that share one centre: DropGlow beneath, then Socket, then Hollow if the well is
 * empty, or a mark with Dome over it. Socket is opaque, so calling it later would hide the rest.
 */
namespace Art;

/// <summary>The blade with its three slots, what the enemy does to them, and the marks before it.</summary>
internal static class WeaponArt
{
    /// <summary>Dark iron with two rails that reaches from the left across the desk.</summary>
    public static void Blade(Stage s, float left)
    {
        // The edges run straight to x = 1066 and meet in a point at 1232, half way down at 1580.
        // The rails stop at 1066 too, where the taper starts, so left must be smaller than that.
        var blade = Shape.Poly((left, 1492), (1066, 1492), (1232, 1580), (1066, 1668), (left, 1668));
        s.Shadow(blade, 26, 50, .8f);
        s.Solid(blade, Finish.Iron with { Bevel = 26, Relief = .34f, Top = .46f, Foot = .24f });
        foreach (var y in new[] { 1508f, 1640f }) s.Solid(Shape.Rect((left, y, 1066 - left, 12), 3), Finish.OldBrass with { Bevel = 4 });
    }

    /// <summary>The light behind a slot over which a mark is held.</summary>
    public static void DropGlow(Stage s, float x, float y)
    {
        s.Glow(x, y, 300, Palette.Glass200, .45f);
        // This is the same octagon as the rim of Socket, so the socket covers the inner half of
        // the line and a halo remains outside.
        s.Line(Shape.Polygon(x, y, 150, 8), Palette.Glass200.Alpha(.9f), 20, 14, SKBlendMode.Plus);
    }

    public static void Socket(Stage s, float x, float y)
    {
        var outer = Shape.Polygon(x, y, 150, 8);
        s.Shadow(outer, 16, 36, .75f);
        s.Solid(outer, Finish.Brass with { Bevel = 11, Top = .66f, Foot = .36f });
        var groove = Shape.Polygon(x, y, 134, 8);
        s.Line(groove, Palette.Brass800.Alpha(.8f), 3);
        s.Moved(0, 2, () => s.Line(groove, Palette.Brass300.Alpha(.5f), 1.5f));
        for (var i = 0; i < 8; i++)
        {
            // The half step sets the first rivet at -67.5° and the others 45° apart, so none sits
            // straight above, below or beside the centre.
            var a = MathF.Tau * (i + .5f) / 8 - MathF.PI / 2;
            s.Solid(Shape.Circle(x + 131 * MathF.Cos(a), y + 131 * MathF.Sin(a), 6),
                Finish.Brass with { Bevel = 6, Streak = 0, Top = .85f, Foot = .6f });
        }
        // The well.
        var well = Shape.Circle(x, y, 106);
        // The well of 106 is filled over this disc of 113, which leaves a sunken rim 7 wide.
        s.Solid(Shape.Circle(x, y, 113), Finish.OldBrass with { Sunken = true, Bevel = 8, Top = .25f, Foot = .55f });
        s.Fill(well, Out(x, y + 20, 120, (0, "#1D2B38"), (.65f, "#0B1016"), (1, "#05070A")));
        // The circle sits 10 higher than the well, so its dark line reaches in at the foot and
        // falls outside at the top. The clip keeps it off the brass.
        s.Clip(well, () => s.Line(Shape.Circle(x, y - 10, 112), Palette.Black.Alpha(.9f), 26, 12));
    }

    /// <summary>An empty well: the print of a mark, and a gem for each colour it takes.</summary>
    public static void Hollow(Stage s, float x, float y)
    {
        var print = MarkArt.MarkShape(x, y, 78, MarkColor.Blue);
        s.Moved(0, 2.5f, () => s.Line(print, Palette.Glass400.Alpha(.30f), 3));
        s.Line(print, Palette.Black.Alpha(.85f), 4);
        for (var k = 0; k < 3; k++)
        {
            var a = (-90 + k * 120) * MathF.PI / 180;
            float gx = x + 44 * MathF.Cos(a), gy = y + 44 * MathF.Sin(a);
            // The gems follow the numeric order of MarkColor, value 0 on top and then clockwise.
            // Reordering the enum would move them, and a fourth colour would get none.
            var c = ((MarkColor)k).Label();
            s.Glow(gx, gy, 30, c, .3f);
            s.Solid(Shape.Circle(gx, gy, 12), Finish.Enamel(c.Darken(.35f)) with { Bevel = 9, Streak = 0 });
        }
    }

    /// <summary>A dome of light over the mark: blue when it holds the blow, red and cracked when it does not.</summary>
    public static void Dome(Stage s, float x, float y, bool safe)
    {
        Tint c = safe ? "#6FE0FF" : "#FF5A4A";
        var dome = Shape.Circle(x, y, 116);
        // The light is nearly clear out to .94 of the radius, about 109, and gathers at the edge,
        // so the mark's number stays legible. Plus only adds light and cannot darken what lies
        // below.
        s.Fill(dome, Out(x, y, 116, (0, c.Alpha(0)), (.76f, c.Alpha(.02f)), (.94f, c.Alpha(.22f)), (1, c.Alpha(.60f))), 0,
            SKBlendMode.Plus);
        s.Line(dome, c.Lighten(.4f).Alpha(.9f), 3.5f);
        s.Line(dome, c.Alpha(.7f), 12, 9, SKBlendMode.Plus);
        // Taking away a slightly larger circle, moved right and down, leaves a crescent at the
        // upper left, about 21 at its thickest.
        var gleam = Shape.Circle(x, y, 108).Minus(Shape.Circle(x + 12, y + 20, 110));
        s.Fill(gleam, Palette.White.Alpha(.28f), 4, SKBlendMode.Plus);
    }

    /// <summary>The switch that overloads a slot.</summary>
    public static void Fuse(Stage s, Box box, bool armed, bool usable)
    {
        var (x, y) = (box.Cx, box.Cy);
        var shape = Shape.Cut(box, 14);
        if (armed) { s.Glow(x, y, 130, Palette.Warning, .55f); s.Line(shape, Palette.Warning.Alpha(.9f), 12, 10, SKBlendMode.Plus); }
        s.Shadow(shape, 6, 14, .6f);
        s.Solid(shape, (armed ? Finish.Wax with { Round = 0, Bevel = 7 } : Finish.Iron with { Bevel = 7 }));
        s.Line(Shape.Cut(box.Inset(5), 11), (armed ? (Tint)"#FFD98A" : Palette.Brass600).Alpha(armed ? .9f : .5f), 2.5f);
        // Only the picture and the text fade when the fuse is not usable; plate and glow follow
        // armed alone. Their offsets are fixed and reach from x - 51 to x + 56, so a narrow box
        // would not hold them.
        s.Layer(usable ? 1 : .6f, () =>
        {
            s.Flat(x - 28, y, 46, armed ? "match-tip #FFF0B0 #FFB04A" : "match-tip #8E9BA4 #5C6E7B", armed ? .02f : 0);
            s.Text("×2", (x, y - 33, 56, 66), Style.Number.At(34) with { Outline = 0, Colour = armed ? "#FFF0B0" : Palette.Hint });
        });
    }

    /// <summary>The plate for attack power and multiplier.</summary>
    public static void PowerPlate(Stage s, Box box)
    {
        var shape = Shape.Cut(box, 22);
        s.Shadow(shape, 12, 26, .7f);
        s.Solid(shape, Finish.OldBrass with { Bevel = 7, Top = .66f, Foot = .4f });
        // The inner cut is smaller than the outer one, 17 against 22, to keep the brass border
        // even round the corners.
        s.Fill(Shape.Cut(box.Inset(9), 17), Down(box, (0, Palette.Ink950), (1, Palette.Ink800)));
        s.Flat(box.X + 58, box.Cy, 60, "relic-blade #FFE9CC #FF8C42", .02f);
    }

    public static void Tray(Stage s, Box box)
    {
        ControlArt.Groove(s, box, 50);
        // The glow's centre lies 30 below the tray, so only its upper part shows. The clip's
        // corner radius must match the groove's 50, or light would spill past the corners.
        s.Clip(Shape.Rect(box, 50), () => s.Glow(box.Cx, box.Bottom + 30, 620, "#FFC27A", .16f, .25f));
    }
}
