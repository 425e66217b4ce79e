/*
 * Registers the pictures of creatures, mist and lava under addresses that begin with land/. The
 * constructor pairs an address and a box with a draw function, and the private methods hold the
 * longer drawings. Face and Ghost are run once per frame and work out their phase from the frame
 * alone, so no state passes from one frame to the next.
 */
namespace Art;

/// <summary>The small things that move in the lands, and the one layer of mist.</summary>
internal sealed class LifeShelf : Shelf
{
    /// <summary>
    /// Ghost climbs a fixed 18 per frame: at frame 23 its middle is 62 + 18 * 23 = 476 above the
    /// foot of a box 560 high. More frames need a taller box.
    /// </summary>
    private const int FaceFrames = 14, GhostFrames = 24;

    public LifeShelf()
    {
        Add("land/mist", 1240, 400, (s, box) => s.Mist(box, Palette.White, 1, 90, 3.6f, 19, .4f, .85f, (.25f, .45f, .25f, .45f)))
            .Dense(.25f).Heavy();
        Add("land/Shadow/eyes", 52, 34, Eyes).Dense(2);
        Add("land/Shadow/owl", 110, 90, Owl);
        // The bough springs from the left edge, 80 above the foot of a box 320 high, and 80 / 320
        // is the .25 it is hung at. Change these numbers together.
        Add("land/Shadow/bough", 320, 320, (s, box) => s.Fill(new Nature(4).Bough(0, box.Bottom - 80, -24, 62, 17, 5), "#070B16"))
            .Bleeds(20)
            .HungAt(() => (0, .25f));
        Add("land/Lava/fall", 20, 280, Streaks);
        Add("land/Lava/rock", 90, 70, (s, box) => s.Silhouette(new Nature(3).Crag(box.Cx, box.Bottom, 56, 80), "#1A0908",
            "#2E100E".Fade(0), "#FF9A52", 1, 3))
            .Bleeds(12);
        Add("land/Poison/wisp", 180, 180, (s, box) => Mistmarsh.Wisp(s, box.Cx, box.Cy + 7, 17));
        Add("land/Poison/insect", 44, 44, (s, box) => s.Fill(Glyph.In("dragonfly", box), "#16261A")).Dense(1.5f);
        // The 1f keeps this from being a division of whole numbers, which would give 0 for every
        // face but the last.
        foreach (var i in Enumerable.Range(0, FaceFrames))
            Add($"land/Poison/face/{i}", 160, 160, (s, box) => Face(s, box, (i + 1f) / FaceFrames)).Heavy();
        foreach (var i in Enumerable.Range(0, GhostFrames))
            Add($"land/Poison/ghost/{i}", 180, 560, (s, box) => Ghost(s, box, i)).Dense(.5f).HungAt(() => (.5f, .1f));
        Add("land/Spider/spider", 140, 600, Spider).HungAt(() => (.5f, .1f));
        Add("land/Rock/splinter", 180, 180, (s, box) => Crownrock.Splinter(s, box.Cx, box.Cy, 1, "#FFE2A0"));
    }

    private static void Eyes(Stage s, Box box)
    {
        foreach (var x in new[] { box.Cx - 9, box.Cx + 9 })
        {
            s.Glow(x, box.Cy, 16, "#FFE08A", .5f);
            s.Fill(Shape.Oval(Box.Around(x, box.Cy, 8, 5)), "#FFF3C0");
        }
    }

    // In flight to the right, its wings raised.
    private static void Owl(Stage s, Box box)
    {
        // The points are fixed for a box of 110 by 90 and take nothing from box, so another size
        // needs new points.
        SKPath near = new Pen(74, 62).QuadTo(80, 24, 30, 2).LineTo(34, 13).LineTo(24, 12).LineTo(31, 23).LineTo(22, 25).LineTo(32, 33)
            .LineTo(26, 39).QuadTo(42, 46, 42, 66).Close();
        SKPath far = new Pen(78, 60).QuadTo(96, 30, 74, 6).LineTo(72, 17).LineTo(65, 14).QuadTo(62, 40, 60, 60).Close();
        SKPath body = new Pen(12, 70).QuadTo(50, 50, 84, 56).LineTo(84, 78).QuadTo(56, 88, 34, 76).LineTo(14, 82).Close();
        // The far wing goes down first and in a lighter blue, so that the body covers its root and
        // the two wings stay apart.
        s.Fill(far, "#182244");
        foreach (var part in new[] { near, body, Shape.Circle(87, 66, 13) }) s.Fill(part, "#0B1122");
        s.Fill(Shape.Circle(93, 64, 2.2f), "#FFE08A");
    }

    // Bright drops that run down a thread of lava.
    private static void Streaks(Stage s, Box box)
    {
        // Five drops, 56 apart and starting at 28, fill the height of 280 evenly, before the hash
        // varies their length and shifts them sideways.
        for (var i = 0; i < 5; i++)
            s.Fill(Shape.Oval(Box.Around(box.Cx + (Noise.Hash(i, 2) - .5f) * 6, 28 + i * 56, 5, 24 + 20 * Noise.Hash(i, 3))),
                "#FFF0BE".Fade(.7f), 1.5f);
    }

    // Its top is lost in the mist, its lower part still under the water.
    private static void Face(Stage s, Box box, float shown)
    {
        // At 1/14 shown the face sits 160 * 13/14, about 149, too low; at 1 it is in place. The
        // fade of its top is inside the move and so rises with it.
        s.Moved(0, box.H * (1 - shown), () =>
        {
            s.Paper("tree-face", box.Cx, box.Bottom, box.H - 6, "#22381F", "#A8CC74", 1);
            s.Keep(Down((0, 6, 0, 36), (0, Palette.Black.Alpha(0)), (1, Palette.Black)));
        });
        // This fade is outside the move: the waterline stays in the lowest 30 while the face comes
        // up through it.
        s.Keep(Down((0, box.Bottom - 30, 0, 30), (0, Palette.Black), (1, Palette.Black.Alpha(0))));
    }

    private static void Ghost(Stage s, Box box, int frame)
    {
        // Fades in over five frames and out over the last eight: frame 0 has .7 * 1/5 = .14,
        // frames 4 to 16 the full .7, frame 23 .7 * 1/8.
        var alpha = .7f * MathF.Min(1, MathF.Min((frame + 1) / 5f, (GhostFrames - frame) / 8f));
        var ghost =
            Glyph.In("floating-ghost", Box.Around(box.Cx + 25 * MathF.Sin(MathF.Tau * frame / 12), box.Bottom - 62 - 18 * frame, 110));
        s.Fill(ghost, "#E4FFC8".Fade(alpha), 1.5f);
    }

    private static void Spider(Stage s, Box box)
    {
        // 540 of 600, which is the .1 from the foot at which the picture is hung, so the hanging
        // point is the spider and not its thread.
        var y = box.H * .9f;
        s.Line(Shape.Line((box.Cx, 0), (box.Cx, y - 30)), Down(box, (0, "#F1EAFF".Fade(0)), (.7f, "#F1EAFF".Fade(.45f))), 2.2f);
        Threadcave.Lurker(s, box.Cx, y, 34);
    }
}
