/*
 * Paints room cards, the view through a door and the signs on a map, each straight onto the Stage
 * it is given, with nothing kept between calls. Most methods stand alone and depend only on their
 * own painting order, where later strokes cover earlier ones. Doorway is the exception: it cuts an
 * arch, shifts and scales the canvas, and has RoomView paint a whole landscape in that landscape's
 * own coordinates.
 */
namespace Art;

/// <summary>Room cards and the things on a room's map.</summary>
internal static class RoomArt
{
    public static void RoomCard(Stage s, Box box, bool special)
    {
        if (special)
        {
            s.Glass(box, 18);
            s.Frame(box, 18, Palette.Brass400, 8);
            foreach (var x in new[] { box.X + 40, box.Right - 40 })
                foreach (var y in new[] { box.Y + 38, box.Bottom - 38 })
                    s.Piece(x, y, 44, new Motif("crown", Palette.Brass300, Palette.Brass600));
        }
        else s.Parchment(box, 206, .8f, 5);
        // Both kinds of card get the nail, and it comes last so that it lies on top of the glass
        // or the parchment.
        s.Nail(box.Cx, box.Y + 16, 15);
    }

    /// <summary>What waits behind a door: the land in the mood of the room, and the shadows of those who are in it.</summary>
    public static void Doorway(Stage s, Box door, Land land, Tint? mood, (string Glyph, float X, float Size)[] shadows)
    {
        // The head is a half circle as wide as the door, so the box must be at least half as high
        // as it is wide.
        SKPath Arch(Box b) => new Pen(b.X, b.Bottom).LineTo(b.X, b.Y + b.W * .5f).ArcTo((b.X, b.Y, b.W, b.W), 180, 180)
            .LineTo(b.Right, b.Bottom).Close();
        s.Solid(Arch(door.Inset(-13)), Finish.OldBrass with { Bevel = 6, Top = .66f, Foot = .42f });
        s.Clip(Arch(door), () =>
        {
            const float zoom = .60f;
            s.Fill(Arch(door), Palette.Ink950);
            // The shift puts the landscape's point (610, 1284) at the middle of the sill: 610 × .6
            // = 366 is taken off door.Cx and the scaling adds it again. The scale must come inside
            // the shift, or the offsets would shrink too.
            s.Moved(door.Cx - 610 * zoom, door.Bottom - 1284 * zoom, () =>
            {
                s.C.Scale(zoom);
                RoomView(s, land, mood, shadows);
            });
            // Drawn in door coordinates again, so the scale must have ended with Moved. The clip
            // leaves only the inner half of the line, a dark edge that sets the view back.
            s.Line(Arch(door), Palette.Black.Alpha(.85f), 40, 18);
        });
    }

    public static void MapStart(Stage s, float x, float y)
    {
        s.Cork(Shape.Circle(x, y, 78), .12f, 7, 4, .6f);
        s.Line(Shape.Circle(x, y, 64), Palette.Cork900.Alpha(.6f), 3);
        foreach (var (dx, dy, turn) in new[] { (-22f, 10f, -8f), (22f, -12f, 8f) })
            s.Turned(turn, x + dx, y + dy, () =>
            {
                var foot = Glyph.In("footprint", Box.Around(x + dx, y + dy, 62));
                // The pale copy 2 lower peeps out under the dark print and makes it look pressed
                // into the cork.
                s.Moved(0, 2, () => s.Fill(foot, Palette.Cork300.Alpha(.6f)));
                s.Fill(foot, Palette.Cork900);
            });
    }

    public static void MapPlayer(Stage s, float x, float y)
    {
        s.Solid(Shape.Poly((x - 22, y - 50), (x + 22, y - 50), (x, y - 84)), Finish.Brass with { Bevel = 7 });
        BoardArt.Medallion(s, x, y, 116);
    }

    /// <summary>The ring round an enemy's head; an elite's has horns.</summary>
    public static void MapRing(Stage s, Box box, bool elite)
    {
        var (x, y, size) = (box.Cx, box.Cy, box.W);
        foreach (var side in elite ? new[] { -1, 1 } : [])
        {
            // side mirrors the horn. Both ends of its root lie about .48 of size from the centre,
            // within the ring's band of .423 to .49, so the ring painted afterwards hides the
            // joint.
            SKPath horn = new Pen(x + side * size * .30f, y - size * .38f)
                .QuadTo(x + side * size * .50f, y - size * .52f, x + side * size * .50f, y - size * .70f)
                .QuadTo(x + side * size * .66f, y - size * .44f, x + side * size * .44f, y - size * .20f).Close();
            s.Shadow(horn, 6, 14, .5f);
            s.Solid(horn, Finish.Brass with { Bevel = 10 });
        }
        s.Solid(Shape.Circle(x, y, size * .49f).Minus(Shape.Circle(x, y, size * .423f)),
            (elite ? Finish.Brass : Finish.OldBrass) with { Bevel = size * .03f });
    }

    public static void Chest(Stage s, Box box)
    {
        s.Shade(box.Cx, box.Bottom, 190, .6f, .18f);
        // The broad line goes under the picture, which covers its inner half and leaves a dark
        // contour outside.
        s.Line(Glyph.In("locked-chest", box), "#7A4E1A", 15);
        s.Lacquer(box.Cx, box.Cy, box.W, "locked-chest #F0BE6E #5E3014", "#B8741E");
    }

    public static void Padlock(Stage s, float x, float y)
    {
        s.Shadow(Shape.Circle(x, y, 30), 4, 10, .5f);
        s.Fill(Shape.Circle(x, y, 30), Palette.Ink900.Alpha(.92f));
        s.Line(Shape.Circle(x, y, 30), Palette.Ink500, 2.5f);
        s.Flat(x, y, 40, "plain-padlock #C3CBD0 #8E9BA4", 0);
    }

    /// <summary>The string of beads that tells a prayer from a lasting blessing.</summary>
    public static void PrayerBeads(Stage s, float x, float y, float radius)
    {
        SKPoint At(float t)
        {
            // The string runs from -58° to 238°. As y grows downwards, the open 64° lie at the
            // top, centred on -90°.
            var angle = (-58 + t * 296) * MathF.PI / 180;
            return new(x + radius * MathF.Cos(angle), y + radius * MathF.Sin(angle) * 1.04f + 4);
        }
        s.Line(Shape.Through(41, i => At(i / 40f)), "#5A3A16", 3);
        for (var i = 0; i <= 20; i++)
        {
            // Bead 10 of 0 to 20 has t = .5, thus 90°, so the large one hangs at the lowest point.
            var (at, big) = (At(i / 20f), i == 10);
            s.Shadow(Shape.Circle(at.X, at.Y, 8), 4, 8, .7f);
            s.Solid(Shape.Circle(at.X, at.Y, big ? 13 : 8.2f),
                Finish.Enamel(big ? Palette.Wax400 : "#E9B65A") with { Bevel = big ? 12 : 8, Round = .4f, Streak = 0, Top = .8f });
        }
    }

    public static void PrayerTag(Stage s, Box box)
    {
        // The notch lies 1.28 widths below the top, so the box must be taller than that for the
        // ribbon to end in two tails. At 60 by 100 the notch is at 76.8.
        var ribbon = Shape.Poly((box.X, box.Y), (box.Right, box.Y), (box.Right, box.Bottom), (box.Cx, box.Y + box.W * 1.28f),
            (box.X, box.Bottom));
        s.Shadow(ribbon, 6, 14, .7f);
        s.Fill(ribbon, Down(box, (0, "#5E431C"), (.12f, "#B08842"), (.5f, "#8E6A32"), (1, "#6A4C20")));
        s.Line(ribbon, Palette.Brass300.Alpha(.55f), 2);
        s.Flat(box.Cx, box.Y + box.W * .66f, box.W * .86f, "prayer-beads #FFF8E4 #F3DFA6", .03f);
    }

    private static void RoomView(Stage s, Land land, Tint? mood, (string Glyph, float X, float Size)[] shadows)
    {
        var whole = new Box(0, 0, Landscape.W, Landscape.H);
        // Without a mood the land's own emblem colour lights the figures and the mist, and the
        // picture keeps its colours.
        var light = mood?.Lighten(.2f) ?? land.Emblem().A;
        s.Image(Landscape.Of(land), whole);
        if (mood is { } colour)
        {
            s.Fill(Shape.Rect(whole), colour.Alpha(.86f), 0, SKBlendMode.Color);
            s.Glow(610, 900, 620, colour, .34f);
        }
        foreach (var (glyph, x, size) in shadows)
        {
            // Larger figures stand slightly lower, as if nearer: size 400 gives a foot at 1208.
            var foot = 1196 + size * .03f;
            s.Shade(x, foot, size * .6f, .85f, .15f);
            s.Lacquer(x, Glyph.Middle(glyph, foot, size), size, new Motif(glyph, light.Mix(Palette.Ink950, .72f), Palette.Ink950), light,
                detail: .65f);
        }
        s.Mist((60, 1080, 1080, 200), light, .5f, 64, 4.4f, 12, .30f, .80f, (.25f, .45f, .25f, .3f));
    }
}
