/*
 * Draws the first eight strips of the story, each as a private method that paints one whole scene
 * on the Stage it gets. Coordinates are plain strip units within W by H, and the painting goes
 * from far to near, so the order of the calls decides what covers what. Desk and Pop share the
 * bottle from Glassware, whose outline comes from Flask; Stall borrows House. Scattered things
 * such as rain take their places from hashes of their index and not from a running state.
 */
namespace Art;

/// <summary>Pages 1 and 2: how the maze came into the bottle, and you after it.</summary>
internal static partial class StoryArt
{
    // A tower under the moon; one window is still lit.
    private static void Tower(Stage s)
    {
        s.Gradient(s.All, (0, "#0B1026"), (.55f, "#2B2350"), (.80f, "#5A4478"), (1, "#141026"));
        s.Sparks((0, 0, W, 300), 34, "#F5E9D0", 2.4f, 3, .8f);
        s.Glow(930, 210, 420, "#8A7AD0", .5f);
        s.Moon(930, 210, 118, "#F5E9C8", "#C9B49A");
        var nature = new Nature(9);
        s.Silhouette(nature.Ridge(-20, W + 20, 500, 60, 210, 60), "#3A2F62", "#6A548C");
        s.Mist((0, 300, W, 240), "#9A86D8", .45f, 110, 3.4f, 3);
        s.Silhouette(nature.Ridge(-20, W + 20, 560, 40, 130, 70), "#1C1638", "#2E2450", "#C9B8FF", 1, 4);
        s.Cut(Glyph.Standing("white-tower", 330, 560, 470), "#15102A", "#CDBBFF", 1, 6);
        s.Glow(330, 268, 190, "#FFB45A", .75f);
        // A corner radius of 20 is half the width of 40, which rounds the window's top and bottom
        // fully. The glow, both fills and the hooded figure are set by hand on the same spot of
        // the tower, so they have to move together with it.
        s.Fill(Shape.Rect(Box.Around(330, 268, 40, 62), 20), "#FFE6A8");
        s.Fill(Shape.Rect(Box.Around(330, 268, 40, 62), 20), "#FFC45C".Fade(.9f), 12, SKBlendMode.Plus);
        s.Cut(Hooded(331, 304, 34), "#20122A", "#FFB45A", 0, 1);
        s.Mist((0, 420, W, 200), "#7A68B8", .50f, 70, 4, 8);
    }

    /// <summary>
    /// Traces the outline from the mouth down the left side, along the foot and up the right, with
    /// proportions that hang on h alone. For h = 450 the belly is 279 wide, the neck about 106, the
    /// flat foot about 140, and the mouth lies 450 above the foot.
    /// </summary>
    private static SKPath Flask(float x, float foot, float h)
    {
        float w = h * .62f, neck = w * .19f, belly = w * .5f, top = foot - h;
        return new Pen(x - neck, top).LineTo(x - neck, top + h * .24f)
            .CubicTo(x - neck, top + h * .34f, x - belly, top + h * .44f, x - belly, top + h * .68f)
            .CubicTo(x - belly, top + h * .90f, x - belly * .7f, foot, x - belly * .5f, foot).LineTo(x + belly * .5f, foot)
            .CubicTo(x + belly * .7f, foot, x + belly, top + h * .90f, x + belly, top + h * .68f)
            .CubicTo(x + belly, top + h * .44f, x + neck, top + h * .34f, x + neck, top + h * .24f).LineTo(x + neck, top).Close();
    }

    // The bottle: a world behind glass, closed with a cork and wax.
    private static void Glassware(Stage s, float x, float foot, float h, Action inside, bool corked = true)
    {
        // One path serves as fill, clip and outline, so the contents cannot spill past the glass.
        // The callback draws in strip coordinates and not relative to the bottle; a caller who
        // moves the bottle must move its contents too.
        var body = Flask(x, foot, h);
        s.Shade(x, foot, h * .5f, .8f, .16f);
        s.Fill(body, Down((0, foot - h, 0, h), (0, "#5FA8A8".Fade(.35f)), (.5f, "#123A44".Fade(.92f)), (1, "#081A22".Fade(1))));
        s.Clip(body, () =>
        {
            inside();
            // The stroke is centred on the outline and the clip cuts off its outer half, which
            // leaves a pale thickness on the inner side of the glass. It comes after the contents
            // so that it lies over them.
            s.Line(body, Palette.Glass200.Alpha(.45f), h * .05f, h * .022f);
        });
        s.Line(body, Palette.Glass200.Alpha(.95f), 4);
        SKPath shine = new Pen(x - h * .235f, foot - h * .20f).QuadTo(x - h * .27f, foot - h * .42f, x - h * .13f, foot - h * .56f);
        s.Line(shine, Palette.White.Alpha(.6f), h * .022f, h * .006f);
        if (!corked) return;
        // The cork reaches from 1.085 h to .955 h above the foot, so .045 h of it sits inside the
        // mouth at 1.0 h. At .20 h it is narrower than the neck of about .236 h. The wax comes
        // last and covers the joint.
        s.Cork(Shape.Rect(Box.Around(x, foot - h * 1.02f, h * .20f, h * .13f), h * .02f), .05f, 5, 3, .4f);
        s.Solid(WaxBlob(x, foot - h * .93f, h * .085f, 2), Finish.Wax with { Bevel = h * .02f });
    }

    // A desk, a candle, and what should not have been made.
    private static void Desk(Stage s)
    {
        s.Gradient(s.All, (0, "#170F14"), (1, "#3A2218"));
        s.Glow(1010, 250, 620, "#FFB45A", .55f);
        // The table top is laid before the things, whose feet at 470 to 492 lie below its far edge
        // at 430; that makes them stand on the wood and not behind it.
        s.Wood(Shape.Rect((0, 430, W, 200)), "#8A5A34", "#2E1A10", 6, 3);
        s.Glow(1010, 470, 620, "#FFB866", .50f, .22f);
        s.Thing("book-pile", 250, 470, 130, "#8A4038");
        s.Thing("tied-scroll", 410, 486, 110, Palette.Parchment200);
        s.Glow(W / 2, 300, 420, Palette.Crystal, .45f);
        Glassware(s, W / 2, 492, 450, () =>
        {
            s.Glow(W / 2, 350, 260, Palette.Crystal, .65f);
            s.Piece(W / 2, 352, 210, "maze #9FF5E4 #0F5A5C");
            s.Sparks((W / 2 - 130, 220, 260, 260), 16, "#C8FFF0", 4, 3);
        });
        s.Blaze("candle-light", 1010, 486, 210, "#FFB45A");
        s.Thing("quill-ink", 862, 492, 130, "#D9B27A");
        s.Vignette(s.All, .5f, .5f);
    }

    // It did not make any noise. It only opened an eye.
    private static void Eye(Stage s)
    {
        s.Gradient(s.All, (0, "#04090C"), (.5f, "#0C2A2E"), (1, "#04090C"));
        s.Glow(W / 2, H / 2, 640, "#1F8A84", .55f);
        s.Mist(s.All, "#2C8A84", .40f, 120, 3, 5, .4f, .9f, (0, 0, 0, 0));
        s.Piece(W / 2, H / 2, 780, "maze-cornea #5FD6CC #06282C");
        s.Glow(W / 2 + 20, H / 2 - 6, 240, "#C8FFF4", .65f);
        s.Shade(0, H / 2, 420, .9f);
        s.Shade(W, H / 2, 420, .9f);
        // The glass runs from -200 to 816, beyond the strip's 0 to 616, so that its upper and
        // lower ends stay out of sight.
        s.BottleGlass((0, -200, W, H + 400), 1.4f);
    }

    // Cork, wire, three seals.
    private static void Cork(Stage s)
    {
        s.Gradient(s.All, (0, "#1A0F14"), (.6f, "#5A2426"), (1, "#1A0C0E"));
        s.Glow(W / 2, 260, 620, "#C8503C", .50f);
        // The neck goes down to y 750, past the strip's foot at 616, so its lower edge never
        // shows.
        var neck = Shape.Rect((W / 2 - 150, 330, 300, 420), 10);
        s.Fill(neck, Down((0, 330, 0, 300), (0, Palette.Glass400.Alpha(.55f)), (1, "#0E2A30".Fade(.9f))));
        s.Clip(neck, () => { s.Glow(W / 2, 640, 220, Palette.Crystal, .6f); s.Line(neck, Palette.Glass200.Alpha(.5f), 40, 18); });
        s.Line(neck, Palette.Glass200.Alpha(.9f), 4);
        // The cork narrows from 264 at the top to 244 at the foot and so fits the neck of 300. It
        // is painted over the glass, and the band after it hides where the two meet.
        s.Cork(Shape.Rounded(Shape.Poly((W / 2 - 132, 96), (W / 2 + 132, 96), (W / 2 + 122, 420), (W / 2 - 122, 420)), 18), .0f, 10, 5,
            .6f);
        s.Solid(Shape.Rect((W / 2 - 176, 316, 352, 46), 20), Finish.Enamel(Palette.Glass400) with { Bevel = 14 });
        // The outer seals hang 34 higher than the middle one: the centres are (430, 396), (616,
        // 430) and (802, 396). The last argument differs for each seal, being 3, 4 and 5.
        for (var i = -1; i <= 1; i++) s.Seal(W / 2 + i * 186, 430 - MathF.Abs(i) * 34, 190, "round-bottom-flask #CF4A3F #4A0F14", i + 4);
        s.Vignette(s.All, .5f, .5f);
    }

    // Rain, a stall, and somebody who looks for a dry place.
    private static void Stall(Stage s)
    {
        s.Gradient(s.All, (0, "#121A2A"), (.6f, "#2E3E54"), (1, "#141A24"));
        foreach (var (glyph, x, h) in new[] { ("medieval-village-01", 760f, 330f), ("house", 980f, 240f), ("family-house", 1140f, 300f),
            ("house", 60f, 260f) })
            House(s, glyph, x, 470, h, "#26344A", "#D9B27A", -1);
        // The mist comes after the houses and before the shop, which pushes the houses back and
        // leaves the stall clear.
        s.Mist((0, 200, W, 320), "#6A829E", .55f, 110, 3.4f, 3);
        s.Glow(360, 330, 520, "#FFB45A", .55f);
        s.Gradient((0, 470, W, H - 470), (0, "#3A4A5E"), (1, Palette.Ink950));
        s.Glow(360, 490, 460, "#FFB866", .65f, .18f);
        var shop = Glyph.Standing("shop", 360, 492, 330);
        s.Cut(shop.Grown(3, true), "#2A1A18", "#FFC07A", 1, 5);
        // The closed shape less the open one leaves the shop's openings, lit from within. As the
        // two are grown by 3 and by 2, a rim one unit wide around the outside is lit as well.
        s.Fill(shop.Grown(3, true).Minus(shop.Grown(2)), "#FFD27A".Fade(.9f));
        Places.Awning(s, (190, 200, 340, 96), 8);
        s.Cut(Hooded(760, 512, 170, -1), "#10141E", "#FFC07A", -1, 4);
        s.Cut(Glyph.Standing("umbrella", 740, 390, 190).Grown(2), "#8A2E28", "#FFC07A", -1, 5);
        for (var i = 0; i < 170; i++)
        {
            // Channels 1, 2 and 3 of the hash keep place and length independent of each other. The
            // streaks lean to the left, so the range of x reaches well past the right edge;
            // otherwise the lower right corner would stay dry. A drop 50 long ends 11 units to the
            // left of its start.
            float x = Noise.Hash(i, 1) * (W + 200) - 60, y = Noise.Hash(i, 2) * H, l = 34 + 40 * Noise.Hash(i, 3);
            s.Line(Shape.Line((x, y), (x - l * .22f, y + l)), "#CFE0F5".Fade(.34f), 2.2f);
        }
    }

    // The cork comes out, and so does the light.
    private static void Pop(Stage s)
    {
        s.Gradient(s.All, (0, "#1F140E"), (1, "#5A3820"));
        s.Glow(W / 2, 190, 700, "#9ADBC9", .55f);
        s.Wood(Shape.Rect((0, 480, W, 160)), "#8A5A34", "#2E1A10", 6, 3);
        s.Rays(W / 2, 205, 40, 720, 22, "#D8FFF2", .75f);
        Glassware(s, W / 2, 530, 390, () =>
        {
            s.Glow(W / 2, 400, 230, "#8FF5E0", .9f);
            // Repeats the x, foot and height given to Glassware, so that the added light fills
            // exactly that bottle. Change both together.
            s.Fill(Flask(W / 2, 530, 390), "#BFFFF0".Fade(.30f), 0, SKBlendMode.Plus);
        }, false);
        // The mouth lies at 530 - 390 = 140, and this glow sits right on it. It is drawn after the
        // bottle so that the light washes over the rim.
        s.Glow(W / 2, 140, 260, "#F2FFFA", .9f);
        s.Turned(24, W / 2 + 96, 96, () => s.Cork(Shape.Rounded(Shape.Poly((W / 2 + 50, 58), (W / 2 + 142, 58), (W / 2 + 134, 150),
            (W / 2 + 58, 150)), 10), .0f, 7, 5, .5f));
        s.Thing("corkscrew", W / 2 + 210, 150, 190, "#E8D2A8");
        s.Sparks((W / 2 - 300, 20, 600, 380), 40, "#D8FFF2", 5, 6);
    }

    // The street goes in.
    private static void Storm(Stage s)
    {
        s.Gradient(s.All, (0, "#0A0E28"), (.6f, "#35427A"), (1, "#0D1230"));
        s.Glow(W / 2, 420, 620, "#8FA6FF", .55f);
        s.Mist(s.All, "#6E83D6", .60f, 130, 2.6f, 4, .35f, .85f, (0, 0, 0, 0));
        for (var i = 0; i < 15; i++)
        {
            // A funnel of wind, drawn as leaning rings.
            float t = i / 14f, y = 30 + t * 520, w = 1180 * MathF.Pow(1 - t, 1.25f) + 60, x = W / 2 + 46 * MathF.Sin(i * .9f);
            var ring = Shape.Oval(Box.Around(x, y, w, w * .16f + 12));
            s.Turned(-5, x, y, () =>
            {
                s.Line(ring, "#C8D4FF".Fade(.62f - .2f * t), 7 - 4 * t, 1.5f, SKBlendMode.Plus);
                s.Line(ring, "#6E83D6".Fade(.6f), 20, 10, SKBlendMode.Plus);
            });
        }
        // Here y is the middle of the thing and not its foot: the glyph is stood at y + h / 2 so
        // that it turns about its own centre. The last choice flips the lit side at the middle of
        // the strip, towards the funnel.
        foreach (var (glyph, x, y, h, turn) in new[] { ("house", 250f, 330f, 140f, -24f), ("shop", 900f, 250f, 150f, 19f),
            ("umbrella", 420f, 170f, 90f, 40f),
            ("family-house", 1050f, 440f, 130f, 32f), ("hut", 130f, 150f, 90f, 16f), ("old-lantern", 740f, 440f, 70f, -30f) })
            s.Turned(turn, x, y, () =>
                s.Cut(Glyph.Standing(glyph, x, y + h / 2, h).Grown(2, true), "#141A3A", "#DCE6FF", x < W / 2 ? 1 : -1, 4));
        // Lightning: limbs that fork.
        var nature = new Nature(14);
        foreach (var (x, angle, length) in new[] { (980f, 100f, 150f), (260f, 78f, 130f) })
        {
            // The boughs start at y -20, above the strip, so that their thick root is out of
            // sight.
            var bolt = nature.Bough(x, -20, angle, length, 13, 5, 1);
            s.Line(bolt, "#8FA6FF".Fade(.8f), 16, 12, SKBlendMode.Plus);
            s.Fill(bolt, "#F2F6FF");
        }
    }

    // Down the neck of the bottle.
    private static void Fall(Stage s)
    {
        s.Gradient(s.All, (0, "#05070F"), (1, "#0D1428"));
        // Runs from the largest disc to the smallest, as each one is opaque enough to hide the
        // middle of the one before. In the other order the last disc would cover the whole shaft.
        for (var i = 13; i >= 0; i--)
        {
            // Squaring t packs the rings closer towards the far end: the radius goes from 830 down
            // to 70 while the centre rises from y 310 to 150. That drift tilts the view down the
            // neck, and the light of radius 62 just fits into the smallest ring.
            float t = i / 13f, r = 70 + 760 * t * t;
            var wall = Out(W / 2, 150 + 160 * t, r, (0, ((Tint)"#8FD0D8").Mix("#0D1428", .25f + .7f * t)),
                (1, ((Tint)"#2A5A78").Mix("#05070F", t)));
            s.Fill(Shape.Circle(W / 2, 150 + 160 * t, r), wall);
            s.Line(Shape.Circle(W / 2, 150 + 160 * t, r), "#BFF0F0".Fade(.30f * (1 - t) + .05f), 3);
        }
        s.Fill(Shape.Circle(W / 2, 150, 62), "#F2FFFF");
        s.Glow(W / 2, 150, 420, "#BFF0FF", .75f);
        s.Rays(W / 2, 150, 60, 620, 14, "#DFF8FF", .5f);
        s.Turned(-12, W / 2 + 30, 360, () => s.Cut(Glyph.Standing("falling", W / 2 + 30, 480, 230).Grown(3), "#0E1424", "#CFF4FF", 0, 6));
        s.Sparks((200, 60, 840, 500), 44, "#DFF8FF", 4, 7);
        s.Vignette(s.All, .6f, .45f);
    }
}
