/*
 * Paints the card of a blessing, all of it derived from the card's Grace. Ground lays the card and
 * Window paints over it, so Ground has to run first. Glazing builds the glass as lists of Pane, a
 * lattice and then petals, and Leaded colours and outlines each list; Window and Cast share it, so
 * the light on the ground shows the same pattern as the glass. Nothing is kept between calls, and
 * later strokes cover earlier ones.
 */
namespace Art;

/// <summary>The cards of blessings: windows of coloured glass, lit from behind.</summary>
internal static class BlessingArt
{
    /// <summary>
    /// Measured across the outer corners. The hole is .87 of it, so 217.5 px of the picture show
    /// between opposite corners.
    /// </summary>
    private const float MedalSize = 250;

    public static void Ground(Stage s, Box card, Grace grace, bool armed)
    {
        var ground = grace.Ground();
        ControlArt.GraceCard(s, card, grace, armed);
        s.Fill(Shape.Rect(card.Inset(14), 20), Down(card,
            (0, ground.Mix(Palette.Ink950, .35f)), (.5f, ground.Mix(Palette.Ink950, .6f)), (1, ground.Mix(Palette.Ink950, .8f))));
        s.Line(Shape.Rect(card.Inset(17), 18), grace.Rim().Alpha(.55f), 2);
    }

    /// <summary>The head of a card down to its sill. The blessing's picture is seen through a hole in its middle.</summary>
    public static void Window(Stage s, Box head, Grace grace)
    {
        var rim = grace.Rim();
        var window = new Box(head.X + 30, head.Y + 34, head.W - 60, 560);
        var middle = new SKPoint(head.Cx, window.Y + 282);
        var arch = Arch(window);
        s.Clip(arch, () =>
        {
            Glazing(s, window, middle, grace);
            s.Mist(window, Palette.White, .16f, 70, .5f, 5, .4f, .8f, (0, 0, 0, 0), SKBlendMode.Overlay);
            s.Glow(middle.X, middle.Y - 20, 330, rim.Lighten(.3f), .30f);
            s.Gradient((window.X, window.Bottom - 200, window.W, 200), (0, Palette.Ink950.Alpha(0)), (1, Palette.Ink950.Alpha(.75f)));
            s.Line(arch, Palette.Black.Alpha(.7f), 22, 9);
        });
        // A band of about 10 px, the arch 7 px outside the window less the arch 3 px inside. It is
        // laid after the clip and hides the cut edge of the glass.
        s.Solid(Arch(window.Inset(-7)).Minus(Arch(window.Inset(3))), Finish.Enamel(rim) with { Bevel = 5, Top = .70f, Foot = .38f });
        Medal(s, middle, grace);
        // Reaches from 62 px above the window's bottom to 22 px below it, and so covers the foot
        // of the arch's frame.
        Sill(s, (head.X + 14, window.Bottom - 62, head.W - 28, 84), grace);
        RarityPips(s, head.Cx, head.Y + 4, grace);
    }

    /// <summary>The colours of a window, thrown on the ground before it.</summary>
    /// <param name="side">-1, 0 or 1: the light of a card at the side falls outwards.</param>
    public static void Cast(Stage s, Box box, Grace grace, int side) => s.Layer(.55f, () =>
    {
        s.Moved(box.Cx, box.Y + 40, () =>
        {
            // The origin is now the top middle of the light, so it leans and stretches from there.
            // The scale acts before the skew: a point 600 down falls at 570 and, with side 1,
            // slides .26 * 570, about 148 px, to the right.
            s.C.Skew(side * .26f, 0);
            s.C.Scale(1.12f, .95f);
            var panes = new Box(-176, -40, 352, 640);
            s.Clip(Arch(panes.Move(0, -20)), () => Glazing(s, panes, new(0, 210), grace));
        });
        // Fades the light with distance. The panes end at 600 * .95 = 570 below the origin, just
        // where the fade reaches nothing.
        s.Keep(Down((0, box.Y + 40, 0, 570),
            (0, Palette.Black.Alpha(.9f)), (.35f, Palette.Black.Alpha(.55f)), (1, Palette.Black.Alpha(0))));
    }, filter: SKImageFilter.CreateBlur(9, 9));

    /// <summary>The brass arrow to the right of a heading.</summary>
    public static void Flourish(Stage s, Box box)
    {
        float x = box.X + 13;
        s.Solid(Shape.Poly((x, box.Cy - 5), (box.Right, box.Cy), (x, box.Cy + 5)), Finish.Brass with { Bevel = 3 });
        s.Solid(Shape.Polygon(x, box.Cy, 13, 4, 45), Finish.Brass with { Bevel = 8 });
    }

    /// <summary>
    /// The curve is measured by the width alone and springs .52 of it below the tip, so a box must
    /// be taller than that. The right half mirrors the left; change both together.
    /// </summary>
    private static SKPath Arch(Box b) => new Pen(b.X, b.Bottom).LineTo(b.X, b.Y + b.W * .52f)
        .CubicTo(b.X, b.Y + b.W * .22f, b.X + b.W * .26f, b.Y + b.W * .08f, b.Cx, b.Y)
        .CubicTo(b.Right - b.W * .26f, b.Y + b.W * .08f, b.Right, b.Y + b.W * .22f, b.Right, b.Y + b.W * .52f)
        .LineTo(b.Right, b.Bottom).Close();

    /// <summary>
    /// Order matters: a pane's hash picks the first colour most often and the fourth least, petals
    /// alternate between the third and the first, and the first also tints the shine on the lead.
    /// </summary>
    private static Tint[] GlassOf(Grace grace) => grace switch
    {
        Grace.Common => ["#AEB7C6", "#7E8CA8", "#D8DEE8", "#93A6A8"],
        Grace.Rare => ["#3F8CFF", "#5AC8FF", "#2F62D8", "#7FE3E0"],
        Grace.Epic => ["#A45CFF", "#7A4CF0", "#E070F0", "#6FA0FF"],
        _ => ["#FFB13A", "#FF7A2E", "#FFDE7A", "#D83A2A"],
    };

    /// <summary>Of the petals, and of the sides of the picture's frame; a common one is round and has none.</summary>
    private static int CornersOf(Grace grace) => grace switch { Grace.Common => 0, Grace.Rare => 8, Grace.Epic => 10, _ => 12 };

    // A lattice of lozenges, and petals before it.
    private static void Glazing(Stage s, Box box, SKPoint middle, Grace grace)
    {
        float w = box.W / 5;
        float h = w * 1.36f;
        var lattice = new List<Pane>();
        // Rows lie half a lozenge apart and start and end beyond the box, so no gap shows at its
        // edges; the caller's clip trims the rest. A box of 352 by 640 gives w = 70.4, h = 95.7
        // and rows -1 to 15.
        for (var row = -1; row < box.H / h * 2 + 2; row++)
            for (var column = -1; column < 6; column++)
            {
                // Row -1 has the remainder -1, not 0, and so is shifted like the other odd rows.
                float x = box.X + (column + (row % 2 == 0 ? 0 : .5f)) * w;
                float y = box.Y + row * h / 2;
                lattice.Add(new(Shape.Poly((x, y - h / 2), (x + w / 2, y), (x, y + h / 2), (x - w / 2, y)), new(x, y), column * 31 + row));
            }
        Leaded(s, lattice, middle, box.W, grace);
        var petals = CornersOf(grace);
        // More than half the width, so the side petals run into the window's edge. A common
        // blessing has no petals, and its empty list draws nothing.
        var reach = box.W * (grace == Grace.Legendary ? .56f : .52f);
        Leaded(s, [.. Enumerable.Range(0, petals).Select(i => Petal(i, petals, middle, box.W * .30f, reach))], middle, box.W, grace);
    }

    private static Pane Petal(int index, int count, SKPoint middle, float inner, float outer)
    {
        // Petal 0 points straight up. With 8 petals each takes 45 degrees, 22.5 to either side.
        float angle = MathF.Tau * index / count - MathF.PI / 2;
        float half = MathF.PI / count;
        SKPoint At(float radius, float turn) =>
            new(middle.X + radius * MathF.Cos(angle + turn), middle.Y + radius * MathF.Sin(angle + turn));
        SKPath petal = new Pen(At(inner, -half)).LineTo(At(outer * .80f, -half)).QuadTo(At(outer * .98f, -half * .8f), At(outer, 0))
            .QuadTo(At(outer * .98f, half * .8f), At(outer * .80f, half)).LineTo(At(inner, half)).Close();
        // Ids from 900 keep clear of the lattice's. The counts are even, so the two colours also
        // alternate where the ring closes.
        return new(petal, At((inner + outer) / 2, 0), 900 + index, 1.35f, index % 2 == 0 ? 2 : 0);
    }

    // Panes are brightest round the picture, no two alike, and held by lead.
    private static void Leaded(Stage s, List<Pane> panes, SKPoint middle, float width, Grace grace)
    {
        var glass = GlassOf(grace);
        var dark = grace.Ground().Mix(Palette.Ink950, .12f);
        foreach (var pane in panes)
        {
            // 1.10 at the middle, and .74 at half the width away. The clamp comes before
            // Brightness, so a petal can reach 1.35.
            var nearness = 1.10f - SKPoint.Distance(pane.Middle, middle) / width * .72f;
            var light = Math.Clamp(nearness + (Noise.Hash(pane.Id, 4, 7) - .5f) * .45f, .10f, 1) * pane.Brightness;
            var colour = glass[pane.Colour ?? Noise.Hash(pane.Id, 11, 3) switch { < .5f => 0, < .75f => 1, < .93f => 2, _ => 3 }];
            s.Fill(pane.Shape,
                Down(pane.Shape.Bounds, (0, dark.Mix(colour.Lighten(.22f), light * 1.05f)), (1, dark.Mix(colour, light * .72f))));
        }
        // Lead waits until the last pane is filled, or a neighbour's glass would cover half of it.
        foreach (var pane in panes) s.Line(pane.Shape, Palette.Ink950, 6);
        s.Moved(-1, -1.3f, () => panes.ForEach(pane => s.Line(pane.Shape, glass[0].Lighten(.4f).Alpha(.22f), 1.2f)));
    }

    private static void Medal(Stage s, SKPoint middle, Grace grace)
    {
        SKPath Outline(float share) =>
            Shape.Polygon(middle.X, middle.Y, MedalSize / 2 * share, grace == Grace.Common ? 60 : CornersOf(grace));
        s.Shadow(Outline(1), 14, 36, .8f);
        s.Line(Outline(1), Palette.Ink950, 6);
        s.Solid(Outline(1), Finish.Enamel(grace.Rim()) with { Bevel = 9, Top = .76f, Foot = .46f, Gloss = .5f });
        // Opaque black with DstOut clears what has been painted here, card and glass too. It must
        // follow the enamel, and the dark line after it edges the hole.
        s.Fill(Outline(.87f), Palette.Black, blend: SKBlendMode.DstOut);
        s.Line(Outline(.87f), Palette.Ink950.Alpha(.8f), 5);
    }

    private static void Sill(Stage s, Box sill, Grace grace)
    {
        var ground = grace.Ground();
        s.Shadow(Shape.Cut(sill, 18), 10, 22, .7f);
        s.Solid(Shape.Cut(sill, 18), Finish.Enamel(grace.Rim()) with { Bevel = 6, Top = .62f, Foot = .36f });
        s.Fill(Shape.Cut(sill.Inset(7), 14), Down(sill, (0, ground.Mix(Palette.Ink950, .25f)), (1, ground.Mix(Palette.Ink950, .7f))));
    }

    private static void RarityPips(Stage s, float x, float y, Grace grace)
    {
        var pips = (int)grace;
        for (var i = 0; i < pips; i++)
        {
            // Centres the row on x: two pips stand at -15 and 15, three at -30, 0 and 30.
            var pip = Shape.Polygon(x + (i - (pips - 1) / 2f) * 30, y, 15, 4, 45);
            s.Line(pip, Palette.Ink950, 5);
            s.Solid(pip, Finish.Enamel(grace.Rim().Lighten(.15f)) with { Bevel = 9, Top = .8f, Foot = .55f, Gloss = .6f });
        }
    }

    private sealed record Pane(SKPath Shape, SKPoint Middle, int Id, float Brightness = .98f, int? Colour = null);
}
