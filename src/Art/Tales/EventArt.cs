namespace Art;

/// <summary>The pictures of the event rooms: the things of the tale as cut paper on the stage of their land.</summary>
internal static class EventArt
{
    public const float W = 1200, H = 1040;

    private static readonly HashSet<string> flames = ["campfire", "flame"], lamps = ["moon", "lantern"], flying = ["butterfly"],
        hung = ["hanging-spider", "spider-alt", "spider-web", "tavern-sign", "basket", "price-tag"];
    private static readonly Dictionary<string, int> rows = new() { ["owl"] = 3, ["sitting-dog"] = 4, ["stone-bust"] = 3 };

    /// <summary>The motif names two things: "owl+gavel". The camp has a cast of its own. Top and foot fade away.</summary>
    public static void Draw(Stage s, Motif tale, Land land) => s.Layer(1, () =>
    {
        s.Image(Landscape.Of(land), (0, -232, Landscape.W, Landscape.H));
        if (tale.Glyph == "campfire+wooden-chair") Camp(s);
        else Play(s, tale.Glyph.Split('+'), tale.A, tale.B);
        s.Keep(Down((0, 0, W, H), (0, Palette.Black.Alpha(0)), (.10f, Palette.Black), (.88f, Palette.Black), (1, Palette.Black.Alpha(0))));
    });

    private static void Play(Stage s, string[] things, Tint bright, Tint dark)
    {
        Dim(s);
        s.Glow(600, 700, 700, bright, .24f);
        s.Glow(600, 900, 640, bright, .50f, .2f);
        Put(s, things[1], 905, 868, 300, 380, bright, dark.Mix(bright, .26f), -1);
        s.Mist((0, 700, W, 260), bright, .26f, 90, 3.6f, 3);
        var count = rows.GetValueOrDefault(things[0], 1);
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
        var h = MathF.Min(high, wide * b.Height / b.Width);
        if (flames.Contains(glyph)) { s.Blaze(glyph, x, foot, h * .8f, bright); return; }
        if (glyph == "moon")
        {
            s.Glow(x, foot - high * 1.4f, h, bright, .6f);
            s.Moon(x, foot - high * 1.4f, h * .32f, bright.Lighten(.5f), bright);
            return;
        }
        if (lamps.Contains(glyph)) { s.Blaze(glyph, x, foot - high * 1.1f, h * .6f, bright); return; }
        if (hung.Contains(glyph) || flying.Contains(glyph)) foot -= high * .42f;
        else s.Shade(x, foot - 2, b.Width * h / b.Height * .6f, .8f, .14f);
        if (hung.Contains(glyph))
        {
            SKPath thread = new Pen(x, -10).LineTo(x, foot - h * .8f);
            s.Line(thread, bright.Alpha(.55f), 3);
        }
        s.Paper(glyph, x, foot, h, body, bright, side);
    }

    // 多出来的椅子: three people round a fire, four chairs, and the fourth cup still steams.
    private static void Camp(Stage s)
    {
        Dim(s);
        s.Blaze("campfire", 545, 905, 270, "#FF9B4A");
        Tint rim = "#FFC07A", cold = "#8FA9F0";
        foreach (var (x, foot, h, taken) in new[] { (312f, 930f, 300f, true), (122f, 1004f, 392f, true), (1080f, 1004f, 392f, true),
            (806f, 974f, 345f, false) })
        {
            var side = x < 545 ? 1 : -1;
            s.Shade(x, foot, h * .55f, .8f, .16f);
            if (taken) s.Cut(Hooded(x, foot, h, side), "#17111C", rim, side, 5, cold);
            s.Cut(Glyph.Standing("wooden-chair", x, foot, h).Grown(h * .016f), taken ? "#2A1A1E" : "#332020", rim, side, 5);
            if (taken) continue;
            s.Steam(x + 4, foot - h * .47f - 52, 120, "#FFE2C0", .55f);
            s.Cut(Glyph.Standing("coffee-mug", x + 8, foot - h * .46f, 62), "#C9B79A", "#FFE2B0", side, 4);
        }
        s.Mist((0, 860, W, 180), "#B88A6A", .34f, 64, 4.4f, 12, .30f, .80f);
    }
}
