/*
 * Gives Stage the pictures for rooms and their map, painted with its own drawing calls onto its
 * canvas. Nothing is remembered from one call to the next, but the canvas transform is shared, so
 * shifts, turns and clips are confined to the callbacks that need them. Within a method the order
 * of calls is the order of layers. Doorway leads to RoomView, which works in landscape units and
 * relies on the caller for both scale and clip.
 */
namespace Art;

/// <summary>Room cards and the things on a room's map.</summary>
internal sealed partial class Stage
{
    public void RoomCard(Box box, bool special)
    {
        // The crowns sit 40 in from the sides and 38 from top and bottom whatever the card's size,
        // so a small box would push them together.
        if (special)
        {
            Glass(box, 18);
            Frame(box, 18, Palette.Brass400, 8);
            foreach (var x in new[] { box.X + 40, box.Right - 40 })
                foreach (var y in new[] { box.Y + 38, box.Bottom - 38 })
                    Piece(x, y, 44, new Motif("crown", Palette.Brass300, Palette.Brass600));
        }
        else Parchment(box, 206, .8f, 5);
        Nail(box.Cx, box.Y + 16, 15);
    }

    /// <summary>What waits behind a door: the land in the mood of the room, and the shadows of those who are in it.</summary>
    public void Doorway(Box door, Land land, Tint? mood, (string Glyph, float X, float Size)[] shadows)
    {
        SKPath Arch(Box b) => new Pen(b.X, b.Bottom).LineTo(b.X, b.Y + b.W * .5f).ArcTo((b.X, b.Y, b.W, b.W), 180, 180)
            .LineTo(b.Right, b.Bottom).Close();
        // The negative inset grows the arch by 13 on each side. The view painted next covers the
        // middle and leaves that margin as a brass surround.
        Solid(Arch(door.Inset(-13)), Finish.OldBrass with { Bevel = 6, Top = .66f, Foot = .42f });
        Clip(Arch(door), () =>
        {
            const float zoom = .60f;
            Fill(Arch(door), Palette.Ink950);
            // RoomView knows nothing of the door. A shadow with X = 610 appears in the middle of
            // it, and one at X = 710 stands 60 to the right, since 100 × .6 = 60.
            Moved(door.Cx - 610 * zoom, door.Bottom - 1284 * zoom, () =>
            {
                C.Scale(zoom);
                RoomView(land, mood, shadows);
            });
            Line(Arch(door), Palette.Black.Alpha(.85f), 40, 18);
        });
    }

    public void MapStart(float x, float y)
    {
        Cork(Shape.Circle(x, y, 78), .12f, 7, 4, .6f);
        Line(Shape.Circle(x, y, 64), Palette.Cork900.Alpha(.6f), 3);
        // The two prints are offset to opposite sides and each turns about its own centre, so the
        // turn does not move it from its place.
        foreach (var (dx, dy, turn) in new[] { (-22f, 10f, -8f), (22f, -12f, 8f) })
            Turned(turn, x + dx, y + dy, () =>
            {
                var foot = Glyph.In("footprint", Box.Around(x + dx, y + dy, 62));
                Moved(0, 2, () => Fill(foot, Palette.Cork300.Alpha(.6f)));
                Fill(foot, Palette.Cork900);
            });
    }

    public void MapPlayer(float x, float y)
    {
        // The pointer's base is at y - 50 and its tip at y - 84. It goes first, so the medallion
        // lies over whatever the two share.
        Solid(Shape.Poly((x - 22, y - 50), (x + 22, y - 50), (x, y - 84)), Finish.Brass with { Bevel = 7 });
        Medallion(x, y, 116);
    }

    /// <summary>The ring round an enemy's head; an elite's has horns.</summary>
    public void MapRing(Box box, bool elite)
    {
        // Only the width sets the scale; the height merely helps to place the centre. A width of
        // 200 gives radii of 98 and 84.6, and an elite's horns reach 140 above the centre, beyond
        // a square box.
        var (x, y, size) = (box.Cx, box.Cy, box.W);
        foreach (var side in elite ? new[] { -1, 1 } : [])
        {
            SKPath horn = new Pen(x + side * size * .30f, y - size * .38f)
                .QuadTo(x + side * size * .50f, y - size * .52f, x + side * size * .50f, y - size * .70f)
                .QuadTo(x + side * size * .66f, y - size * .44f, x + side * size * .44f, y - size * .20f).Close();
            Shadow(horn, 6, 14, .5f);
            Solid(horn, Finish.Brass with { Bevel = 10 });
        }
        Solid(Shape.Circle(x, y, size * .49f).Minus(Shape.Circle(x, y, size * .423f)),
            (elite ? Finish.Brass : Finish.OldBrass) with { Bevel = size * .03f });
    }

    public void Chest(Box box)
    {
        Shade(box.Cx, box.Bottom, 190, .6f, .18f);
        Line(Glyph.In("locked-chest", box), "#7A4E1A", 15);
        Lacquer(box.Cx, box.Cy, box.W, "locked-chest #F0BE6E #5E3014", "#B8741E");
    }

    public void Padlock(float x, float y)
    {
        Shadow(Shape.Circle(x, y, 30), 4, 10, .5f);
        Fill(Shape.Circle(x, y, 30), Palette.Ink900.Alpha(.92f));
        Line(Shape.Circle(x, y, 30), Palette.Ink500, 2.5f);
        // A picture 40 square has its corners about 28.3 from the centre, just inside the disc of
        // 30.
        Flat(x, y, 40, "plain-padlock #C3CBD0 #8E9BA4", 0);
    }

    /// <summary>The string of beads that tells a prayer from a lasting blessing.</summary>
    public void PrayerBeads(float x, float y, float radius)
    {
        SKPoint At(float t)
        {
            var angle = (-58 + t * 296) * MathF.PI / 180;
            return new(x + radius * MathF.Cos(angle), y + radius * MathF.Sin(angle) * 1.04f + 4);
        }
        // 41 points make steps of 7.4° and the beads stand 14.8° apart, so every second point is
        // the centre of a bead and the string runs through them all. It is drawn first to pass
        // behind them.
        Line(Shape.Through(41, i => At(i / 40f)), "#5A3A16", 3);
        for (var i = 0; i <= 20; i++)
        {
            var (at, big) = (At(i / 20f), i == 10);
            Shadow(Shape.Circle(at.X, at.Y, 8), 4, 8, .7f);
            Solid(Shape.Circle(at.X, at.Y, big ? 13 : 8.2f),
                Finish.Enamel(big ? Palette.Wax400 : "#E9B65A") with { Bevel = big ? 12 : 8, Round = .4f, Streak = 0, Top = .8f });
        }
    }

    public void PrayerTag(Box box)
    {
        var ribbon = Shape.Poly((box.X, box.Y), (box.Right, box.Y), (box.Right, box.Bottom), (box.Cx, box.Y + box.W * 1.28f),
            (box.X, box.Bottom));
        Shadow(ribbon, 6, 14, .7f);
        Fill(ribbon, Down(box, (0, "#5E431C"), (.12f, "#B08842"), (.5f, "#8E6A32"), (1, "#6A4C20")));
        Line(ribbon, Palette.Brass300.Alpha(.55f), 2);
        // The emblem ends 1.09 widths below the top, which keeps it clear of the notch at 1.28.
        Flat(box.Cx, box.Y + box.W * .66f, box.W * .86f, "prayer-beads #FFF8E4 #F3DFA6", .03f);
    }

    private void RoomView(Land land, Tint? mood, (string Glyph, float X, float Size)[] shadows)
    {
        var whole = new Box(0, 0, Landscape.W, Landscape.H);
        var light = mood?.Lighten(.2f) ?? land.Emblem().A;
        Image(Landscape.Of(land), whole);
        if (mood is { } colour)
        {
            // The Color blend takes hue and saturation from the mood but keeps the picture's light
            // and dark, so the land stays readable even at .86.
            Fill(Shape.Rect(whole), colour.Alpha(.86f), 0, SKBlendMode.Color);
            Glow(610, 900, 620, colour, .34f);
        }
        // Later entries cover earlier ones, so the array's order is the depth. An empty array
        // leaves just the land and the mist.
        foreach (var (glyph, x, size) in shadows)
        {
            var foot = 1196 + size * .03f;
            Shade(x, foot, size * .6f, .85f, .15f);
            Lacquer(x, Glyph.Middle(glyph, foot, size), size, new Motif(glyph, light.Mix(Palette.Ink950, .72f), Palette.Ink950), light,
                detail: .65f);
        }
        // The mist comes last and spans y from 1080 to 1280, so it veils the feet, which stand
        // near 1196.
        Mist((60, 1080, 1080, 200), light, .5f, 64, 4.4f, 12, .30f, .80f, (.25f, .45f, .25f, .3f));
    }
}
