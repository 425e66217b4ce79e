/*
 * Draws the blank signs and fittings of the market, each from a box given by the caller. The
 * methods don't call each other and keep no state, so each can be changed alone. They share one
 * way of working: shadow first, then the body in cork, wood, brass or paint, then lines and nails
 * on top.
 */
namespace Art;

/// <summary>What is written on in the black market: boards, labels, a ribbon and a stamp. The game sets the words.</summary>
internal static class MarketSigns
{
    /// <summary>A post with its shadow, which falls away from the middle of the screen and towards the viewer.</summary>
    public static void Post(Stage s, Box post)
    {
        var (x, foot) = (post.Cx, post.Bottom);
        // A post at x 206 gets -80 and one at 1006 gets 80, so shadows spread outwards from 606.
        // Only the far end of the shadow is shifted; its near end stays at the foot of the post.
        var lean = (x - 606) * .2f;
        var shadow = Shape.Poly((x - 24, foot), (x + 24, foot), (x + 60 + lean, foot + 190), (x - 40 + lean, foot + 190));
        s.Shade(x, foot, 150, .9f, .22f);
        s.Shadow(shadow, 0, 20, .55f);
        s.Wood(Shape.Rect(post, 8), "#7A5232", "#2E1B10", 9, 7);
        s.Gradient((post.X, foot - 90, post.W, 90), (0, Palette.Ink950.Alpha(0)), (1, Palette.Ink950.Alpha(.75f)));
    }

    /// <summary>
    /// One method serves plain boards and arrows, so that their cork, groove and nails match.
    /// Outline is called anew for each inset.
    /// </summary>
    public static void Board(Stage s, Box box, bool isArrow)
    {
        s.Shadow(Outline(0), 20, 44, .75f);
        s.Cork(Outline(0), .06f, 10, isArrow ? 5 : 3);
        s.Line(Outline(15), Palette.Cork900.Alpha(.75f), 4);
        s.Moved(0, 3, () => s.Line(Outline(15), Palette.Cork300.Alpha(.45f), 2));
        // On an arrow the nails move further in, to clear the notch at the left and the point at
        // the right.
        s.Nail(box.X + (isArrow ? 62 : 44), box.Cy, 12);
        s.Nail(box.Right - (isArrow ? 74 : 44), box.Cy, 12);

        SKPath Outline(float inset)
        {
            var b = box.Inset(inset);
            if (!isArrow) return Shape.Cut(b, 20);
            // The tip is drawn back by .4 of the inset on top of the inset itself, since slanting
            // sides need more room to keep the groove parallel. At 15 it lies 21 px from the box's
            // right edge.
            return Shape.Rounded(Shape.Poly((b.X, b.Y), (b.Right - 82, b.Y), (b.Right - inset * .4f, b.Cy), (b.Right - 82, b.Bottom),
                (b.X, b.Bottom), (b.X + 26, b.Cy)), 12);
        }
    }

    /// <summary>Nailed to the counter: something that the keeper does for the player.</summary>
    public static void Service(Stage s, Box box)
    {
        var shape = Shape.Cut(box, 16);
        s.Shadow(shape, 12, 26, .6f);
        s.Cork(shape, .40f, 7, 8);
        s.Shade(box.Cx, box.Cy, box.W * .56f, .42f, .36f);
        s.Line(Shape.Cut(box.Inset(10), 13), Palette.Cork900.Alpha(.6f), 3);
        foreach (var x in new[] { box.X + 30, box.Right - 30 }) s.Nail(x, box.Y + 30, 10);
    }

    public static void PriceLabel(Stage s, Box box)
    {
        s.Shadow(Shape.Rect(box, 18), 8, 18, .6f);
        s.Fill(Shape.Rect(box, 18), Down(box, (0, "#22303B"), (1, "#131B23")));
        s.Rim(box, 18, Palette.Brass400, 3, .8f);
    }

    public static void Stamp(Stage s, Box box)
    {
        s.Fill(Shape.Rect(box, 12), Palette.Wax600.Alpha(.92f));
        s.Line(Shape.Rect(box.Inset(7), 8), "#FFC9BC".Fade(.8f), 3);
    }

    /// <summary>A folded ribbon with prayer beads, hung over a corner.</summary>
    public static void PrayerTag(Stage s, Box b)
    {
        // The notch between the tails lies at 1.28 times the width, so the box must be taller than
        // that: 60 by 100 puts it at 77 and leaves tails of 23 px. In a shorter box the ribbon
        // would end in a point.
        var ribbon = Shape.Poly((b.X, b.Y), (b.Right, b.Y), (b.Right, b.Bottom), (b.Cx, b.Y + b.W * 1.28f), (b.X, b.Bottom));
        s.Shadow(ribbon, 6, 14, .7f);
        s.Fill(ribbon, Down(b, (0, "#5E431C"), (.12f, "#B08842"), (.5f, "#8E6A32"), (1, "#6A4C20")));
        s.Line(ribbon, Palette.Brass300.Alpha(.55f), 2);
        // The beads reach from .23 to 1.09 of the width downwards and so end above the notch.
        s.Flat(b.Cx, b.Y + b.W * .66f, b.W * .86f, "prayer-beads #FFF8E4 #F3DFA6", .03f);
    }

    public static void Ribbon(Stage s, Box box)
    {
        // The tails go first because each runs 30 px in behind the plate, which hides the join.
        var tails = Tail(box.X, -1).Plus(Tail(box.Right, 1));
        s.Shadow(tails, 8, 20, .6f);
        s.Solid(tails, Finish.Brass with { Top = .42f, Foot = .26f });
        s.Shadow(Shape.Rect(box, 12), 12, 26, .7f);
        s.Solid(Shape.Rect(box, 12), Finish.Brass with { Bevel = 8 });

        // Side mirrors the shape: the outer end lies 60 px beyond the plate and its notch is cut
        // back to 30. The 24 is midway between the drops of 26 and 22, which centres the notch.
        SKPath Tail(float x, int side) => Shape.Poly((x + side * 60, box.Y + 26), (x - side * 30, box.Y + 26),
            (x - side * 30, box.Bottom + 22), (x + side * 60, box.Bottom + 22), (x + side * 30, box.Cy + 24));
    }
}
