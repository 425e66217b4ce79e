/*
 * Paints the grounds of controls, without words, from a box and the state the caller passes in.
 * Button lays halo and shadow, then hands over to BrassPlate or GlassPlate; the rest are complete
 * by themselves, and GraceCard also serves as the base of BlessingArt.Ground. No state is
 * remembered, so a control that changes has to be painted again. Shapes that belong together, such
 * as a bar's groove and its fill, agree only through their shared insets and corners.
 */
namespace Art;

/// <summary>
/// Only Brass has a plate of its own. Glass and Wax share GlassPlate and differ in fill and rim.
/// </summary>
internal enum Look { Brass, Glass, Wax }
/// <summary>
/// Not every control tells all of these apart: a round button looks the same when Normal and
/// Pressed, and a glass one shows Pressed by its darker fill and smaller shadow, not by its rim.
/// </summary>
internal enum State { Normal, Hover, Pressed, Armed, Disabled }

/// <summary>Buttons, tabs, bars, counters.</summary>
internal static class ControlArt
{
    /// <summary>
    /// Shared by the button, its plates and its glow, so that their outlines coincide.
    /// </summary>
    private const float Corner = 26;

    /// <summary>A button without its words. Brass is the one main act of a screen, wax loses something, glass is all others.</summary>
    public static void Button(Stage s, Box box, Look look, State state)
    {
        var (shape, pressed) = (Shape.Rect(box, Corner), state == State.Pressed);
        if (look == Look.Brass && state == State.Armed) s.Line(shape, Palette.Brass300.Alpha(.7f), 16, 14);
        // A pressed button throws a shorter, tighter shadow and so seems to sink towards the
        // ground.
        s.Shadow(shape, pressed ? 4 : 12, pressed ? 8 : 26, .55f);
        if (look == Look.Brass) BrassPlate(s, box, state);
        else GlassPlate(s, box, state, look == Look.Wax);
    }

    /// <summary>The light that breathes behind an armed brass button.</summary>
    public static void ButtonGlow(Stage s, Box box)
    {
        // Above a width of 575 the second limit holds, and the glow reaches 138 px past the ends:
        // 400 px wide gives 296, 800 gives 538 instead of 592. The last value follows the
        // proportions, .57 for 400 by 120, and stops at 1.
        s.Glow(box.Cx, box.Cy, MathF.Min(box.W * .74f, box.W / 2 + 138), Palette.Brass300, .42f, MathF.Min(1, box.H / box.W * 1.9f));
        s.Line(Shape.Rect(box, Corner), Palette.Brass300.Alpha(.7f), 16, 14, SKBlendMode.Plus);
    }

    private static void BrassPlate(Stage s, Box box, State state)
    {
        var off = state == State.Disabled;
        var metal = off ? Finish.GreyBrass : Finish.Brass;
        // Added to Top and Foot alike, so the plate gets lighter or darker while the contrast
        // between them stays.
        var shift = state switch { State.Hover => .08f, State.Pressed => -.12f, _ => 0 };
        s.Solid(Shape.Rect(box, Corner), metal with { Bevel = 9, Top = metal.Top + shift, Foot = metal.Foot + shift });
        var groove = Shape.Rect(box.Inset(13), Corner - 11);
        s.Line(groove, Palette.Brass800.Alpha(.55f), 2);
        s.Moved(0, 2, () => s.Line(groove, Palette.Brass300.Alpha(.45f), 1.5f));
    }

    private static void GlassPlate(Stage s, Box box, State state, bool wax)
    {
        var off = state == State.Disabled;
        // Disabled is asked first, so a disabled wax button is as grey as a glass one.
        var fill = off ? Palette.Ink700 : wax ? Palette.Wax600 : Palette.Glass700;
        // Darkened before the gradient is made, so all three stops follow.
        if (state == State.Pressed) fill = fill.Darken(.2f);
        var shape = Shape.Rect(box, Corner);
        s.Fill(shape, Down(box, (0, fill.Lighten(.13f)), (.5f, fill), (1, fill.Darken(.28f))));
        // The oval starts above the box and ends .43 of the height below its top, which leaves a
        // soft gloss on the upper part only.
        s.Clip(shape, () => s.Fill(Shape.Oval((box.X - box.W * .1f, box.Y - box.H * .62f, box.W * 1.2f, box.H * 1.05f)),
            Palette.White.Alpha(off ? .02f : .06f)));
        var rim = state switch
        {
            State.Disabled => Palette.Ink500,
            State.Armed => wax ? "#FFB0A0" : Palette.Brass400,
            State.Hover =>
                wax ? "#FFB0A0" : Palette.Glass200,
            _ => wax ? Palette.Wax400.Lighten(.15f) : Palette.Glass400,
        };
        // Wax has the same rim colour for Hover and Armed; the width, 5 against 3, tells them
        // apart.
        s.Rim(box, Corner, rim, state == State.Armed ? 5 : 3, state == State.Armed ? 1 : .95f);
    }

    /// <summary>The ground of a blessing card: tinted ink glass in the rim of its rarity.</summary>
    public static void GraceCard(Stage s, Box box, Grace rarity, bool armed = false)
    {
        var (rim, ground) = (rarity.Rim(), rarity.Ground());
        var corner = Math.Min(30, box.W * .2f);
        // Grows with the card up to 372 px, where it is 6.7, or 9.7 when armed. The floor of 4
        // takes over below a width of about 222, or 154 when armed.
        var width = MathF.Max(4, Math.Min(box.W, 372) * (armed ? .026f : .018f));
        // This and the tests below compare rarities by order, so Grace must stay sorted from
        // common to legendary.
        if (armed || rarity >= Grace.Epic) s.Line(Shape.Rect(box, corner), rim.Alpha(armed ? .85f : .5f), width * 4, width * 3.5f,
            SKBlendMode.Plus);
        s.Shadow(Shape.Rect(box, corner), 16, 36, .5f);
        s.Fill(Shape.Rect(box, corner), Down(box, (0, ground.Mix(rim, .16f)), (.45f, ground), (1, ground.Mix(Palette.Ink950, .6f))));
        // Placed by the width, not the height, so on a tall card the glow stays near the top.
        s.Clip(Shape.Rect(box, corner), () => s.Glow(box.Cx, box.Y + box.W * .5f, box.W * .8f, rim, .22f));
        s.Frame(box, corner, rim, width);
        if (rarity > Grace.Common)
            s.Line(Shape.Rect(box.Inset(width * 2.1f), corner - width * 1.6f), rim.Alpha(.7f), MathF.Max(1.5f, width * .35f));
        // One spark for each 60 px of height, but at least 4: a card 900 high gets 15.
        if (rarity == Grace.Legendary)
            s.Sparks(box.Inset(box.W * .08f), Math.Max(4, (int)(box.H / 60)), rim, MathF.Min(4, box.W * .02f), 3, .8f);
    }

    /// <summary>
    /// The layer fades a disabled button as a whole; fading stroke by stroke would let the shadow
    /// show through the disc.
    /// </summary>
    public static void RoundButton(Stage s, float x, float y, float size, State state) => s.Layer(state == State.Disabled ? .45f : 1, () =>
    {
        var r = size / 2;
        s.Shadow(Shape.Circle(x, y, r), 8, 20, .5f);
        if (state == State.Armed)
        {
            s.Solid(Shape.Circle(x, y, r), Finish.Brass with { Bevel = 8 });
            // Leaves only the drawing inside the layer. An armed button is a full brass disc
            // without the dark middle and ring.
            return;
        }
        // 2 px smaller than the ring's outer edge, so no ink shows round the brass.
        s.Fill(Shape.Circle(x, y, r - 2), Out(x, y - r * .5f, r * 1.7f, (0, Palette.Ink700), (1, Palette.Ink900)));
        s.Solid(Shape.Circle(x, y, r).Minus(Shape.Circle(x, y, r - size * .062f)),
            (state == State.Hover ? Finish.Brass : Finish.OldBrass) with { Bevel = 3.5f, Top = .8f, Foot = .5f });
    });

    /// <summary>Tabs stand over a sheet; the selected one joins it.</summary>
    public static void Tab(Stage s, Box box, bool selected)
    {
        var (top, foot) = selected ? (Palette.Ink700, Palette.Ink800) : (Palette.Ink900.Lighten(.03f), Palette.Ink900);
        s.Fill(Shape.Top(box, 24), Down(box, (0, top), (1, foot)));
        // Starts 20 px in from either side, to keep off the rounded corners.
        if (selected) s.Solid(Shape.Rect((box.X + 20, box.Y, box.W - 40, 6), 3), Finish.Brass with { Bevel = 2 });
    }

    public static void Chip(Stage s, Box box, bool selected)
    {
        s.Fill(Shape.Rect(box, 18), selected ? Palette.Brass400 : Palette.Ink700);
        s.Rim(box, 18, selected ? Palette.Brass300 : Palette.Ink500, 2.5f, .9f);
    }

    public static void ToggleTrack(Stage s, Box box, bool on)
    {
        var (top, foot) = on ? (Palette.Glass700, Palette.Glass700.Lighten(.1f)) : (Palette.Ink950, Palette.Ink700);
        s.Fill(Shape.Rect(box, box.H / 2), Down(box, (0, top.Darken(.2f)), (1, foot)));
        s.Rim(box, box.H / 2, on ? Palette.Glass400 : Palette.Ink500, 3);
    }

    public static void Knob(Stage s, Box box, Finish finish)
    {
        s.Shadow(Shape.Oval(box), 4, 10, .6f);
        s.Solid(Shape.Oval(box), finish with { Bevel = 8 });
    }

    public static void Checkbox(Stage s, Box box, bool on)
    {
        s.Fill(Shape.Rect(box, 18), Palette.Ink950);
        s.Frame(box, 18, on ? Palette.Brass400 : Palette.Glass400, 4);
        if (on) s.Flat(box.Cx, box.Cy, box.W * .66f, new Motif("check-mark", Palette.Brass300, Palette.Brass400), 0);
    }

    /// <summary>A flat field with a thin rim.</summary>
    public static void Well(Stage s, Box box, float corner, Tint colour)
    {
        s.Fill(Shape.Rect(box, corner), colour);
        s.Rim(box, corner, Palette.Ink500, 2, .8f);
    }

    /// <summary>The dark strip under a counter.</summary>
    public static void Strip(Stage s, Box box)
    {
        s.Fill(Shape.Rect(box, box.H / 2), Palette.Ink950.Alpha(.72f));
        s.Rim(box, box.H / 2, Palette.Glass400, 2, .45f);
    }

    /// <summary>The ink under a message, with soft ends.</summary>
    public static void Banner(Stage s, Box box)
    {
        // The ends fade over 80 px, a tenth of a banner 800 wide. Below 160 the limit of .5 lets
        // the two fades meet in the middle without crossing.
        var (ink, soft) = (Palette.Ink950, MathF.Min(.5f, 80 / box.W));
        s.Fill(Shape.Rect(box), Across(box, (0, ink.Alpha(0)), (soft, ink.Alpha(.96f)), (1 - soft, ink.Alpha(.96f)), (1, ink.Alpha(0))));
    }

    /// <summary>A band of brass with two tails.</summary>
    public static void Ribbon(Stage s, Box box)
    {
        // side is -1 or 1 and mirrors the tail. It goes 30 px under the band and 60 px out; the
        // notch, at Cy + 24, is halfway between its upper and lower edge.
        SKPath Tail(float x, int side) =>
            Shape.Poly((x + side * 60, box.Y + 26), (x - side * 30, box.Y + 26), (x - side * 30, box.Bottom + 22),
            (x + side * 60, box.Bottom + 22), (x + side * 30, box.Cy + 24));
        // Darker than the band and drawn first, so the band covers their inner ends.
        s.Raised(Tail(box.X, -1).Plus(Tail(box.Right, 1)), Finish.Brass with { Top = .42f, Foot = .26f });
        s.Raised(Shape.Rect(box, 12), Finish.Brass with { Bevel = 8 });
    }

    /// <summary>The empty bar; its fill lies 5 px inside.</summary>
    public static void BarGroove(Stage s, Box box)
    {
        // The caller has to give BarFill a box with the same inset of 5, or the fill won't sit in
        // the groove.
        var (groove, inner) = (Shape.Rect(box, box.H / 2), box.Inset(5));
        s.Shadow(groove, 4, 12, .6f);
        s.Solid(groove, Finish.OldBrass with { Bevel = 4, Top = .62f, Foot = .4f });
        s.Fill(Shape.Rect(inner, inner.H / 2), Down(inner, (0, Palette.Ink950), (1, Palette.Ink900)));
    }

    public static void BarFill(Stage s, Box box, Tint colour) => s.Clip(Shape.Rect(box, box.H / 2), () =>
    {
        // The quick drop between .42 and .5 gives the bar its glossy edge.
        s.Fill(Shape.Rect(box), Down(box, (0, colour.Lighten(.30f)), (.42f, colour), (.5f, colour.Darken(.12f)), (1, colour.Darken(.42f))));
        s.Fill(Shape.Rect((box.X + 8, box.Y + box.H * .13f, box.W - 16, box.H * .16f), box.H * .08f), Palette.White.Alpha(.38f), 1.2f);
    });

    /// <summary>The dark ground of a small number.</summary>
    public static void Pill(Stage s, Box box)
    {
        s.Shadow(Shape.Rect(box, box.H / 2), 3, 8, .6f);
        s.Fill(Shape.Rect(box, box.H / 2), Palette.Ink950.Alpha(.94f));
        s.Rim(box, box.H / 2, Palette.Brass400, 2, .75f);
    }

    /// <summary>A groove lined with dark felt, in a rail of old brass: here marks lie.</summary>
    public static void Groove(Stage s, Box box, float corner)
    {
        var felt = Shape.Rect(box, corner);
        // The rail lies 9 px outside the box, so leave that much room around it. It is a full
        // plate, and the felt then covers its middle.
        s.Solid(Shape.Rect(box.Inset(-9), corner + 8), Finish.OldBrass with { Bevel = 6, Top = .58f, Foot = .40f });
        s.Fill(felt, Down(box, (0, "#0A0D12"), (.5f, "#131B25"), (1, "#1C2733")));
        // The clip keeps the inner half of the line, a soft shadow along the walls.
        s.Clip(felt, () => s.Line(felt, Palette.Black.Alpha(.9f), 40, 18));
    }

    /// <summary>The dot on everything new.</summary>
    public static void NewDot(Stage s, float x, float y, float size = 38)
    {
        s.Glow(x, y, size, Palette.Brass400, .6f);
        // size measures the glow, not the dot: at 38 the dot is about 27 px across.
        s.Fill(Shape.Circle(x, y, size * .36f), Palette.Brass400);
        s.Fill(Shape.Circle(x - 1, y - 2, size * .18f), "#FFF3C8");
    }

    /// <summary>Four corner brackets: danger, or whom to hit first.</summary>
    public static void Corners(Stage s, Box box)
    {
        const float width = 5;
        Tint c = "#FF5A4A";
        var arm = Math.Min(box.W, box.H) * .24f;
        var p = new Pen();
        // dx and dy point into the box from each corner. All four brackets go into one path, so
        // each stroke below paints them at once.
        foreach (var (x, y, dx, dy) in new[] { (box.X, box.Y, 1, 1), (box.Right, box.Y, -1, 1), (box.Right, box.Bottom, -1, -1),
            (box.X, box.Bottom, 1, -1) })
            p.MoveTo(x + dx * arm, y).LineTo(x, y).LineTo(x, y + dy * arm);
        s.Line(p, c.Alpha(.7f), width * 2.4f, width * 1.4f, SKBlendMode.Plus);
        s.Line(p, c, width);
    }
}
