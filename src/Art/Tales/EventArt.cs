/*
 * Composes a picture of two named things before the landscape of their land. Draw picks the scene
 * by the glyph text: Camp, Moth and Cocoon are staged by hand, and any other pair goes to Play,
 * which sets both things with Put. Put decides by glyph name whether a thing burns, hangs or
 * stands. The scenes dim the landscape first and then work from back to front, with mist or sparks
 * last, and Draw fades the finished layer at top and foot.
 */
namespace Art;

/// <summary>The pictures of the event rooms: the things of the tale as cut paper on the stage of their land.</summary>
internal static class EventArt
{
    public const float W = 1200, H = 1040;

    private static readonly HashSet<string> flames = ["campfire", "flame"], lamps = ["lantern"],
        hung = ["hanging-spider", "spider-alt", "spider-web", "tavern-sign", "basket", "price-tag"];
    /// <summary>
    /// How often the first thing is repeated in a row; a name without an entry appears once.
    /// </summary>
    private static readonly Dictionary<string, int> rows = new() { ["owl"] = 3, ["sitting-dog"] = 3, ["stone-bust"] = 3 };

    /// <summary>The motif names two things: "owl+gavel". A few tales have a cast of their own. Top and foot fade away.</summary>
    public static void Draw(Stage s, Motif tale, Land land) => s.Layer(1, () =>
    {
        s.Image(Landscape.Of(land), (0, -232, Landscape.W, Landscape.H));
        // The whole text has to match: the same two names in the other order would go to Play.
        if (tale.Glyph == "campfire+wooden-chair") Camp(s);
        else if (tale.Glyph == "butterfly+mason-jar") Moth(s, tale.A, tale.B);
        else if (tale.Glyph == "hanging-spider+chat-bubble") Cocoon(s, tale.A, tale.B);
        else Play(s, tale.Glyph.Split('+'), tale.A, tale.B);
        // The mask comes last and inside the layer, so it fades land and figures together and
        // leaves alone what was on the stage before. It is full from 104 to about 915 of the 1040.
        s.Keep(Down((0, 0, W, H), (0, Palette.Black.Alpha(0)), (.10f, Palette.Black), (.88f, Palette.Black), (1, Palette.Black.Alpha(0))));
    });

    /// <summary>
    /// Needs two names. The second stands further back at the right, the first in front at the
    /// left, with mist between them.
    /// </summary>
    private static void Play(Stage s, string[] things, Tint bright, Tint dark)
    {
        Dim(s);
        s.Glow(600, 700, 700, bright, .24f);
        s.Glow(600, 900, 640, bright, .50f, .2f);
        var count = rows.GetValueOrDefault(things[0], 1);
        // A row needs most of the stage.
        var (x, size) = count == 1 ? (905, 1f) : (1015, .66f);
        Put(s, things[1], x, 868, 300 * size, 380 * size, bright, dark.Mix(bright, .26f), -1);
        s.Mist((0, 700, W, 260), bright, .26f, 90, 3.6f, 3);
        // Counts down so that nearer ones overlap those behind. In a row of three the last, i = 2,
        // is drawn first: .64 of the size, at x = 710, its foot at 900 instead of 952, and tinted
        // closer to the bright colour.
        for (var i = count - 1; i >= 0; i--)
        {
            var k = MathF.Pow(.8f, i);
            Put(s, things[0], count == 1 ? 470 : 280 + i * 215, 952 - i * 26, 500 * k, 640 * k, bright, dark.Mix(bright, .10f + .08f * i),
                1);
        }
        s.Mist((0, 860, W, 180), bright, .34f, 64, 4.4f, 12, .30f, .80f);
        s.Sparks((250, 300, 700, 600), 22, bright, 5, 5);
    }

    private static void Dim(Stage s) => s.Gradient(s.All, (0, Palette.Ink950.Alpha(.10f)), (.35f, Palette.Ink950.Alpha(.32f)),
        (.8f, Palette.Ink950.Alpha(.48f)));

    private static void Put(Stage s, string glyph, float x, float foot, float high, float wide, Tint bright, Tint body, float side)
    {
        var b = Glyph.Bounds(glyph);
        // Fits the glyph into both limits and keeps its proportions: with 500 high and 640 wide,
        // one twice as wide as high gets a height of 320.
        var h = MathF.Min(high, wide * b.Height / b.Width);
        if (flames.Contains(glyph)) { s.Blaze(glyph, x, foot, h * .8f, bright); return; }
        // A lantern floats: it is lifted by the height allowed, not by its fitted height, and like
        // a flame it gets neither ground shade nor paper body.
        if (lamps.Contains(glyph)) { s.Blaze(glyph, x, foot - high * 1.1f, h * .6f, bright); return; }
        if (hung.Contains(glyph)) foot -= high * .42f;
        else s.Shade(x, foot - 2, b.Width * h / b.Height * .6f, .8f, .14f);
        if (hung.Contains(glyph))
        {
            // The thread starts above the picture and ends a fifth below the top of the glyph,
            // which is painted afterwards and covers the end.
            SKPath thread = new Pen(x, -10).LineTo(x, foot - h * .8f);
            s.Line(thread, bright.Alpha(.55f), 3);
        }
        s.Paper(glyph, x, foot, h, body, bright, side);
    }

    // 装月光的蛾: it holds a jar under the moon, and what leaks out lies on the ground.
    private static void Moth(Stage s, Tint bright, Tint dark)
    {
        Dim(s);
        s.Glow(600, 930, 420, bright, .9f, .16f);
        // Both halves mirror about x = 600. The hind wing is cut before the fore wing, and the
        // body after the loop, so it covers the roots of wings and legs.
        foreach (var side in new[] { -1, 1 })
        {
            SKPath feeler = new Pen(600 + side * 12, 372).QuadTo(600 + side * 30, 280, 600 + side * 110, 262);
            s.Line(feeler, dark, 9);
            SKPath hind = new Pen(600, 480).CubicTo(600 + side * 330, 470, 600 + side * 300, 700, 600 + side * 190, 690)
                .QuadTo(600 + side * 60, 660, 600, 480);
            s.Cut(hind, dark.Mix(bright, .10f), bright, -side, 5);
            SKPath fore = new Pen(600, 440).QuadTo(600 + side * 170, 270, 600 + side * 400, 310)
                .CubicTo(600 + side * 390, 520, 600 + side * 220, 560, 600, 490);
            s.Cut(fore, dark.Mix(bright, .18f), bright, -side, 5);
            s.Fill(Shape.Circle(600 + side * 250, 408, 42), bright.Alpha(.55f));
            s.Fill(Shape.Circle(600 + side * 250, 408, 22), dark);
            s.Line(new Pen(600 + side * 18, 560).QuadTo(600 + side * 84, 620, 600 + side * 52, 690), dark, 9);
        }
        s.Cut(Shape.Rect((564, 356, 72, 270), 36), dark, bright, 1, 5);
        s.Glow(600, 760, 220, bright, .9f);
        // The jar stands from 670 to 840 and is cut after the legs, whose ends at 690 therefore
        // lie behind it.
        s.Cut(Glyph.Standing("mason-jar", 600, 840, 170), bright.Lighten(.4f), Palette.White, 1, 4);
        foreach (var y in new[] { 866, 900 })
            s.Fill(Shape.Circle(612, y, 7), bright.Lighten(.6f));
        s.Sparks((250, 300, 700, 600), 22, bright, 5, 5);
    }

    // 会聊天的茧: two eyes look out of the silk, and its spider is not far.
    private static void Cocoon(Stage s, Tint bright, Tint dark)
    {
        Dim(s);
        s.Glow(600, 900, 640, bright, .40f, .2f);
        Put(s, "hanging-spider", 980, 620, 170, 220, bright, dark, -1);
        // The thread runs 30 pixels into the silk, which is cut over it, so no gap shows at the
        // top.
        s.Line(new Pen(520, -10).LineTo(520, 330), bright.Alpha(.7f), 5);
        SKPath silk = new Pen(520, 300).CubicTo(700, 400, 720, 740, 520, 880).CubicTo(320, 740, 340, 400, 520, 300);
        s.Cut(silk, dark.Mix(bright, .22f), bright, 1, 6);
        s.Clip(silk, () =>
        {
            for (var turn = 0; turn < 12; turn++)
            {
                // Every third winding rises to the right by 92, the others fall by 60, so they
                // cross. The strokes are wider than the silk and rely on the clip.
                float y = 350 + turn * 44, slant = turn % 3 == 0 ? -46 : 30;
                s.Line(new Pen(350, y - slant).QuadTo(520, y + 36, 690, y + slant), bright.Alpha(.45f), 5);
            }
        });
        s.Fill(Shape.Rect((436, 500, 168, 64), 32), Palette.Ink950);
        foreach (var x in new[] { 488, 552 })
        {
            s.Glow(x, 532, 40, "#FFE2B0", .7f);
            s.Fill(Shape.Circle(x, 532, 12), "#FFF6E2");
        }
        s.Paper("chat-bubble", 780, 520, 150, bright, bright, -1);
        foreach (var x in new[] { 744, 780, 816 })
            s.Fill(Shape.Circle(x, 420, 9), dark);
        s.Mist((0, 860, W, 180), bright, .34f, 64, 4.4f, 12, .30f, .80f);
        s.Sparks((250, 300, 700, 600), 22, bright, 5, 5);
    }

    // 多出来的椅子: three people round a fire, four chairs, and the fourth cup still steams.
    private static void Camp(Stage s)
    {
        // This scene takes no tints from the tale; its colours are fixed around the fire.
        Dim(s);
        s.Blaze("campfire", 545, 905, 270, "#FF9B4A");
        Tint rim = "#FFC07A", cold = "#8FA9F0";
        foreach (var (x, foot, h, taken) in new[] { (312f, 930f, 300f, true), (122f, 1004f, 392f, true), (1080f, 1004f, 392f, true),
            (806f, 974f, 345f, false) })
        {
            // Points to the fire at x = 545, so the warm rim falls on the side that faces it.
            var side = x < 545 ? 1 : -1;
            s.Shade(x, foot, h * .55f, .8f, .16f);
            if (taken) s.Cut(Hooded(x, foot, h, side), "#17111C", rim, side, 5, cold);
            s.Cut(Glyph.Standing("wooden-chair", x, foot, h).Grown(h * .016f), taken ? "#2A1A1E" : "#332020", rim, side, 5);
            if (taken) continue;
            // Steam comes before the mug, which hides its beginning: at h = 345 it starts near
            // 760, while the mug reaches up to about 753.
            s.Steam(x + 4, foot - h * .47f - 52, 120, "#FFE2C0", .55f);
            s.Cut(Glyph.Standing("coffee-mug", x + 8, foot - h * .46f, 62), "#C9B79A", "#FFE2B0", side, 4);
        }
        s.Mist((0, 860, W, 180), "#B88A6A", .34f, 64, 4.4f, 12, .30f, .80f);
    }
}
