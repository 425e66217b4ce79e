/*
 * Paints the floor that runs in perspective towards the viewer. WholeWorld lays it between the
 * backdrop and the glass, while Draw gives the floor alone. Draw puts down a dark base, lets the
 * land's painter (Slabs, Track, Boardwalk or Threads) fill a layer, masks that layer so the
 * scenery shows through, and then adds the light of the room. The painters set stones, pebbles,
 * planks and web through Row and Across, so a change to either moves them together. Irregularities
 * come from Noise.Hash keyed on loop indices.
 */
namespace Art;

/// <summary>The ground before a land, seen when the desk is away.</summary>
internal static class NearGround
{
    /// <summary>A land from the sky to the cork board.</summary>
    public static void WholeWorld(Stage s, Land land, Place place)
    {
        Backdrops.Backdrop(s, land, place);
        // Behind the open gate the land's light would burn out; it keeps its colour.
        if (place == Place.Final) s.Fill(Shape.Circle(606, 800, 350), land.Emblem().A.Mix(Palette.White, .12f).Alpha(.72f), 60,
            SKBlendMode.Multiply);
        Draw(s, land, place);
        // The glass goes on last so that it lies over scenery and ground alike. At the start it
        // ends where the desk begins, elsewhere at 2240, just below row 16 at about 2222.
        s.BottleGlass((0, 0, s.W, place == Place.Start ? DeskArt.DeskTop : 2240), .7f);
    }

    /// <summary>
    /// The ground from the enemy's place to the cork board, in the land's own matter, and the light of the way out upon it.
    /// </summary>
    public static void Draw(Stage s, Land land, Place place)
    {
        var light = land.Emblem().A;
        // The giants at both sides sink into the dark; the floor grows out of the far ground and leaves their feet alone.
        Tint dark = land switch
        {
            Land.Shadow => "#0A0F1E",
            Land.Lava => "#0E0606",
            Land.Poison => "#0A110C",
            Land.Spider => "#0D0A15",
            _ => "#0D0C12"
        };
        // In a fight it begins behind the desk.
        float top = place == Place.Start ? 1262 : 1200;
        // The base fades in over 74 units, from 1324 to 1398 at the start and from 1262 to 1336
        // elsewhere. The rectangle below takes over exactly where the fade is full, so no edge
        // shows.
        s.Gradient((0, top + 62, s.W, 74), (0, dark.Alpha(0)), (1, dark));
        s.Fill(Shape.Rect((0, top + 136, s.W, s.H)), dark);
        // The floor needs a layer of its own because the mask and the two cut-outs erase what is
        // already drawn. Straight on the stage they would take the dark base and the scenery with
        // them.
        s.Layer(1, () =>
        {
            switch (land)
            {
                case Land.Shadow: Track(s); break;
                case Land.Lava: Slabs(s, "#2A1410", "#4A2014", "#0C0606", "#FF7A2A"); break;
                case Land.Poison: Boardwalk(s); break;
                case Land.Spider: Threads(s); break;
                default: Slabs(s, "#2E2B33", "#5A5048", "#0F1015"); break;
            }
            // Must follow the painter: it brings the finished floor in from nothing at top to full
            // strength 126 units lower.
            s.Keep(Down((0, top, 0, 126), (0, Palette.Black.Alpha(0)), (1, Palette.Black)));
            foreach (var side in new[] { 10f, s.W - 10 })
                s.Moved(side, 1285, () =>
                {
                    // Flattens the circle to an ellipse reaching 215 sideways and about 155 up and
                    // down. DstOut then erases the floor wholly out to .68 of that radius and
                    // softly beyond.
                    s.C.Scale(1, .72f);
                    s.Fill(Shape.Circle(0, 0, 215), Out(0, 0, 215, (0, Palette.Black), (.68f, Palette.Black), (1, Palette.Black.Alpha(0))),
                        0, SKBlendMode.DstOut);
                });
        });

        // The gate's light runs on towards the viewer and dies away; a stall only warms the ground before it.
        if (place == Place.Final)
        {
            // Symmetrical about x 606, the middle line of Across: 106 to each side at the top, 514
            // at the bottom. The light peaks at .14 of the height, near y 1330.
            var cone = Shape.Poly((500, 1180), (712, 1180), (1120, 2250), (92, 2250));
            s.Layer(1, () =>
                s.Fill(cone, Down((0, 1180, 0, 1070), (0, light.Alpha(.06f)), (.14f, light.Alpha(.50f)), (.5f, light.Alpha(.30f)),
                (1, light.Alpha(.06f)))), SKBlendMode.Plus, SKImageFilter.CreateBlur(34, 12));
        }
        else if (place != Place.Start) s.Glow(600, 1320, 760,
            place switch { Place.Trade => "#FFB04A", Place.Adjust => "#FFB45A", _ => "#7FF0D0" }, .34f, .42f);
        foreach (var side in new[] { 0f, s.W })
        {
            s.Shade(side, 1432, 300, .9f, .14f);
            s.Shade(side, 2000, 430, .8f, 2.2f);
        }
    }

    // Rows and columns of the ground in perspective: row 5 lies at y 1206, row 16 at the cork board.
    private static float Row(float k) => 1096 + k * k * 4.4f;
    /// <summary>
    /// One step of i is a lane whose width grows with y: about 128 at y 1206 and 676 at y 2222.
    /// Lines of equal i would meet near (606, 970), the vanishing point; index 0 is the middle, and
    /// fractions are allowed.
    /// </summary>
    private static float Across(float i, float y) => 606 + i * (66 + (y - 1092) * .54f);

    // Cut stones in a bond; in a land of fire the joints glow.
    private static void Slabs(Stage s, Tint stone, Tint worn, Tint near, Tint? fire = null)
    {
        // The joints of the whole floor come first, the stones second. A joint is a stroke along
        // the slab's outline, so in a single pass it would spill over a neighbour already filled.
        for (var pass = 0; pass < 2; pass++)
            for (var k = 5; k < 17; k++)
                for (var i = -13; i <= 12; i++)
                {
                    // Odd rows shift by half a stone, which makes the bond. The gap grows from 1.9
                    // at row 5 to 4.3 at row 16, so joints widen along with the stones.
                    float y0 = Row(k), y1 = Row(k + 1), u = i + k % 2 * .5f, gap = .8f + k * .22f, j = .018f;
                    // Only the floor with fire has its corners pushed about; otherwise the offset
                    // is 0 and the stones stay regular.
                    float Jit(int a, int b, int s) => fire == null ? 0 : (Noise.Hash(a, b, s) - .5f) * .34f;
                    (float, float) Corner(float v, float y, int a, int b) =>
                        (Across(v + Jit(a, b, 1), y), y + Jit(a, b, 2) * (y1 - y0) * .5f);
                    // Corner keys count half stones, so the right corner of slab i has the key of
                    // the left corner of slab i + 1: in row 5, slabs 3 and 4 share key 9. Both
                    // move alike and the joint between them keeps its width.
                    var half = k % 2;
                    var (ax, ay) = Corner(u + j, y0 + gap, 2 * i + half, k);
                    var (bx, by) = Corner(u + 1 - j, y0 + gap, 2 * i + 2 + half, k);
                    var (cx, cy) = Corner(u + 1 - j, y1 - gap, 2 * i + 2 + half, k + 1);
                    var (dx, dy) = Corner(u + j, y1 - gap, 2 * i + half, k + 1);
                    var slab = Shape.Rounded(Shape.Poly((ax, ay), (bx, by), (cx, cy), (dx, dy)), 5 + k * .5f);
                    // A bell curve across the floor: 1 for a stone centred on x 606, about .37 one
                    // width away. That width grows from 271 at row 5 to 698 at row 16.
                    var lit = MathF.Exp(-MathF.Pow((Across(u + .5f, y0) - 606) / (260 + (y0 - 1180) * .42f), 2));
                    // Zero down to y 1300, then rising to about .74 at row 16, which draws the
                    // stones towards the near colour.
                    var dark = Math.Clamp((y0 - 1300) / 1250f, 0, .8f);
                    if (pass == 0)
                    {
                        // Stones whose hash fails the test keep a dark joint, so the fire shows in
                        // patches instead of an even grid.
                        if (fire is { } f && Noise.Hash(i, k, 12) > .45f)
                        {
                            var heat = (.25f + .75f * lit) * (1 - dark * .55f);
                            s.Line(slab, f.Alpha(.55f * heat), 10 + k, 7 + k * .5f, SKBlendMode.Plus);
                            s.Line(slab, f.Lighten(.45f).Alpha(.95f * heat), 2.4f + k * .3f);
                        }
                        else s.Line(slab, near.Darken(.4f).Alpha(.7f), gap * 1.1f);
                        continue;
                    }
                    var tone = stone.Mix(worn, Noise.Hash(i, k, 3) * .55f).Mix(near, dark);
                    s.Fill(slab, Down((0, y0, 0, y1 - y0), (0, tone.Lighten(.10f).Alpha(.94f)), (.18f, tone.Alpha(.94f)),
                        (1, tone.Darken(.22f).Alpha(.94f))));
                    // The far edge catches the light.
                    SKPath edge = new Pen(ax + 8, ay + 1.5f).LineTo(bx - 8, by + 1.5f);
                    // The rim light holds its strength down to y 1550 and then weakens, to about
                    // .33 of it at row 16.
                    s.Line(edge, (fire ?? "#F0D8A8").Alpha((.10f + .55f * lit) * Math.Clamp(1.35f - (y0 - 1200) / 1000f, 0, 1)),
                        1.5f + k * .2f);
                }
        s.Mist((0, 1270, s.W, 970), near.Darken(.4f), .55f, 150, 3.2f, 17, .48f, .85f, (0, .15f, 0, 0));
    }

    // A trodden path between grasses that rise towards the viewer.
    private static void Track(Stage s)
    {
        var nature = new Nature(51);
        s.Gradient((0, 1200, s.W, 1060), (0, "#17203C"), (.4f, "#10172B"), (1, "#0A0E1A"));
        s.Mist((0, 1240, s.W, 1000), "#3A4C86", .42f, 90, 3.6f, 6, .42f, .8f, (0, .1f, 0, .1f));
        for (var i = 0; i < 46; i++)
        {
            // Pebbles.
            var k = 5 + 11 * Noise.Hash(i, 3);
            var y = Row(k);
            var x = Across((Noise.Hash(i, 5) - .5f) * 3.4f, y);
            // Size follows the row: with a hash of .5 a pebble is 14 wide at row 5 and about 34 at
            // row 16.
            var w = 5 + k * 1.8f * (.5f + Noise.Hash(i, 6));
            s.Fill(Shape.Oval(Box.Around(x, y + w * .14f, w * 1.1f, w * .5f)), "#060910".Fade(.7f), 2);
            s.Fill(Shape.Oval(Box.Around(x, y, w, w * .42f)),
                Down(Box.Around(x, y, w, w * .42f), (0, "#7C90CC"), (.4f, "#34427A"), (1, "#141B33")));
        }
        for (var i = 0; i < 13; i++)
        {
            // Runs from 0 at the far tufts to 1 at the near ones. Drawing in this order lets
            // nearer, taller and darker grass overlap what stands behind it.
            var t = i / 12f;
            var y = 1290 + 960 * t;
            var open = 300 + 190 * t;
            var colour = ((Tint)"#2A3A70").Mix("#05070D", .25f + .75f * t);
            // The left strip narrows from 366 to 176 units, so only the right one depends on s.W
            // to pass the width test.
            foreach (var (x0, x1) in new[] { (-60f, 606 - open), (606 + open, s.W + 60) })
                if (x1 - x0 > 20) s.Silhouette(nature.Grass(x0, x1, y, 90 + 190 * t, 7), colour.Lighten(.06f * (1 - t)),
                    colour.Darken(.3f).Alpha(0));
        }
    }

    // Planks over still water.
    private static void Boardwalk(Stage s)
    {
        s.Gradient((0, 1200, s.W, 1060), (0, "#22331F"), (.3f, "#15211A"), (1, "#0B120E"));
        for (var i = 0; i < 34; i++)
        {
            var k = 5 + 11.5f * Noise.Hash(i, 3);
            var y = Row(k);
            var side = i % 2 == 0 ? -1 : 1;
            s.Fill(Shape.Oval(Box.Around(Across(side * (2.1f + 2.2f * Noise.Hash(i, 4)), y), y, 40 + k * 16, 2 + k * .3f)),
                "#C8EC86".Fade(.20f), 1.4f, SKBlendMode.Plus);
        }
        // Each pair is a lane and a row. The lanes stay beyond 2, clear of the planks, which reach
        // about 1.5 to each side.
        foreach (var (x, k) in new[] { (-2.6f, 8.6f), (2.7f, 7.8f), (-2.2f, 12.4f), (2.35f, 11.6f), (-2.05f, 15.6f), (2.25f, 15f) })
        {
            float y = Row(k), px = Across(x, y), w = 60 + k * 15;
            s.Fill(Shape.Oval(Box.Around(px, y + 6, w, w * .26f)), "#050906".Fade(.7f), 4);
            s.Fill(Shape.Oval(Box.Around(px, y, w, w * .24f)), Down(Box.Around(px, y, w, w * .24f), (0, "#4E7040"), (1, "#22361E")));
            s.Line(Shape.Oval(Box.Around(px, y - 1, w * .96f, w * .21f)), "#A8CC74".Fade(.45f), 2.5f);
        }
        for (var k = 5f; k < 16.6f; k += .5f)
        {
            // A plank fills .44 of its .5 step, leaving a slit of water: about 3 units at row 5,
            // more further down. The step of .5 is exact in a float, so k * 2 gives each plank its
            // own whole hash key.
            float y0 = Row(k), y1 = Row(k + .44f), wobble = (Noise.Hash((int)(k * 2), 7) - .5f) * .16f, half = 1.52f;
            var plank = Shape.Rounded(Shape.Poly((Across(-half + wobble, y0), y0), (Across(half + wobble, y0), y0),
                (Across(half + wobble, y1), y1),
                (Across(-half + wobble, y1), y1)), 4);
            var dark = Math.Clamp((y0 - 1280) / 1150f, 0, .78f);
            var tone = ((Tint)"#5E5A38").Mix("#7A7048", Noise.Hash((int)(k * 2), 9)).Mix("#12140E", dark);
            // Planks run from far to near, so this shadow falls on the plank behind and is covered
            // by its own.
            s.Shadow(plank, 4 + k * .8f, 8 + k, .8f);
            s.Fill(plank, Down((0, y0, 0, y1 - y0), (0, tone.Lighten(.16f)), (.2f, tone), (1, tone.Darken(.35f))));
            for (var g = 0; g < 4; g++)
            {
                var gy = y0 + (y1 - y0) * (.25f + .17f * g);
                SKPath grain = new Pen(Across(-half * .94f, gy), gy)
                    .CubicTo(Across(-.5f, gy), gy + 3, Across(.4f, gy), gy - 3, Across(half * .94f, gy), gy);
                s.Line(grain, "#0C0E08".Fade(.28f), 1.2f);
            }
            foreach (var n in new[] { -half * .88f, half * .88f }) s.Fill(Shape.Circle(Across(n + wobble, y0), (y0 + y1) / 2,
                1.5f + k * .22f), "#0B0D08".Fade(.85f));
        }
        s.Mist((0, 1260, s.W, 980), "#8FB06A", .26f, 110, 3.8f, 5, .45f, .85f, (0, .1f, 0, .2f));
    }

    // Bare rock under a web that covers the whole floor.
    private static void Threads(Stage s)
    {
        s.Gradient((0, 1200, s.W, 1060), (0, "#1E1830"), (.4f, "#15111F"), (1, "#0C0A12"));
        s.Mist((0, 1240, s.W, 1000), "#4E4270", .45f, 100, 3.4f, 6, .42f, .8f, (0, .1f, 0, .1f));
        // All threads are gathered in one path because it is stroked three times: as an offset
        // shadow, as the thread itself and as an added sheen.
        var web = new Pen();
        for (var i = -7; i <= 7; i++)
        {
            web.MoveTo(Across(i * .55f, Row(5)), Row(5));
            for (var k = 6; k < 18; k++) web.LineTo(Across(i * .55f + (Noise.Hash(i, k) - .5f) * .07f, Row(k)), Row(k));
        }
        for (var k = 5.5f; k < 17; k += .9f)
            for (var i = -7; i < 7; i++)
            {
                // Leaves out a strand here and there so that the web looks torn.
                if (Noise.Hash(i, (int)(k * 10), 4) < .12f) continue;
                // This is the offset of the control point; the curve itself hangs half as far,
                // about 7 units at row 5.5.
                float y = Row(k), sag = 5 + k * 1.6f;
                web.MoveTo(Across(i * .55f, y), y);
                web.QuadTo(Across(i * .55f + .275f, y), y + sag, Across((i + 1) * .55f, y), y);
            }
        s.Moved(3, 7, () => s.Line(web, "#050408".Fade(.6f), 5, 2));
        s.Line(web, "#E4D8FF".Fade(.34f), 2.6f);
        s.Line(web, "#C9B8FF".Fade(.16f), 9, 6, SKBlendMode.Plus);
        // Dew.
        for (var i = 0; i < 40; i++)
        {
            // Uses the .9 row step and .55 lane step of the cross threads, so drops sit on their
            // ends; change them together. A hash of .5 gives row 10.9.
            var k = 5.5f + .9f * (int)(12 * Noise.Hash(i, 3));
            var y = Row(k);
            var x = Across((int)((Noise.Hash(i, 8) - .5f) * 14) * .55f, y);
            s.Glow(x, y, 8 + k * 1.6f, "#E4D8FF", .5f);
            s.Fill(Shape.Circle(x, y, 1 + k * .28f), Palette.White.Alpha(.8f));
        }
    }
}
