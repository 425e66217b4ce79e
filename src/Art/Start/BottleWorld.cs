/*
 * Paints the bottle picture from back to front and gives out places on it. Draw goes through the
 * scene behind, the coloured light, the five lands clipped to the glass, the ladders, the glass
 * with its glints, then cork, houses and dust. Body is the outline that the clip, the glass and
 * the measurements share: halves is sampled from it once, and Half reads that table to keep the
 * glints along the curve. Way and Storey read the same bands as the painting, so route and
 * changing area follow when the numbers of a land are edited.
 */
namespace Art;

/// <summary>
/// The bottle on the night desk: a town on its cork and five lands inside, the first on the bottle's foot, the last below its mouth.
/// </summary>
public static partial class BottleWorld
{
    /// <summary>How far the band of one land reaches softly into that of the next.</summary>
    internal const float StoreyEdge = 40;

    private const float Cx = 600, Foot = 2052, Rim = 782;

    // Moon is where its light stands, whatever shines there.
    private sealed record Band(Land Land, float Top, float Ground, float Moon, Tint[] Sky, Tint Light, Tint Halo, Tint Fog, Tint Soil);

    /// <summary>
    /// The order is a rule: Storey indexes this array with the number of the Land, and Way climbs
    /// it from first to last. Heights grow down the screen, and the Top of a land is the Ground of
    /// the next one: Shadow ends at 1752, where Lava stands.
    /// </summary>
    private static readonly Band[] bands =
    [
        new(Land.Shadow, 1752, 1992, 632, ["#0B1226", "#223268", "#5670BC"], "#D3DFFF", "#86A2F0", "#9FB4EE", "#2A3A74"),
        new(Land.Lava, 1542, 1752, 566, ["#220A0C", "#6A1E14", "#D2602A"], "#FFB04A", "#E0561C", "#FF9A5A", "#8A3418"),
        new(Land.Poison, 1330, 1542, 648, ["#101D14", "#35502E", "#9ABA62"], "#EAF7C0", "#9CC85A", "#C8EC86", "#5A7A3C"),
        new(Land.Spider, 1118, 1330, 556, ["#141020", "#382C58", "#7A68A8"], "#F0E8FF", "#8E78D8", "#D9CCFF", "#51447A"),
        new(Land.Rock, 800, 1118, 600, ["#1A1924", "#4E4454", "#D2AC6A"], "#FFE9B4", "#C8923C", "#F0DDB4", "#8A7452"),
    ];

    // Half the inner width for every eight pixels of height, found by walking the outline.
    private static readonly Dictionary<int, float> halves = Walked().Where(p => p.X > Cx).GroupBy(p => (int)(p.Y / 8))
        .ToDictionary(g => g.Key, g => g.Max(p => p.X - Cx));

    /// <summary>The traveller's way in screen pixels: from before the first moon along each land and up the ladders to the cork.</summary>
    public static IEnumerable<(float X, float Y)> Way()
    {
        yield return (636, bands[0].Ground - 62);
        foreach (var (i, band) in bands.Index())
        {
            // A land is entered at the ladder that led up to it; the first has none and is entered
            // 150 right of the middle. The seven steps include both ends, so the way arrives
            // exactly at the next ladder.
            float from = i == 0 ? 150 : Ladder(i - 1), to = Ladder(i);
            for (var step = 0; step <= 6; step++)
            {
                var x = from + (to - from) * step / 6;
                yield return (Cx + x, Edge(band, i, x / Width(band)) - 14);
            }
        }
        yield return (Cx + Ladder(bands.Length - 1), MouthLadderTop + 60);
    }

    /// <summary>The band of the screen that changes when a land wakes.</summary>
    internal static Box Storey(Land land)
    {
        var band = bands[(int)land];
        // Lava, for example, reaches from 1532 to 1822: ten above its Top and seventy below its
        // Ground, where it runs softly into the land beneath. The outer two are widened, Rock up
        // to 600 and Shadow down to the end of the screen.
        float top = land == Land.Rock ? 600 : band.Top - 10, foot = land == Land.Shadow ? Screen : band.Ground + 2 * StoreyEdge - 10;
        return (0, top, 1200, foot - top);
    }

    internal static void Draw(Stage s, bool isAwake)
    {
        var body = Body();
        Behind(s, isAwake);

        // Coloured light that the bottle throws on the desk and wall.
        if (isAwake)
            foreach (var b in bands) s.Glow(Cx, (b.Top + b.Ground) / 2, 760, b.Halo, .17f, .42f);

        s.Clip(body, () =>
        {
            s.Fill(body, "#0A0F16");
            foreach (var (i, band) in bands.Index()) Terrace(s, band, i);
            // The veil lies over the lands but under the ladders, which are told separately
            // whether the bottle is awake.
            if (!isAwake) s.Fill(body, "#0B1017".Fade(.86f));
            Ladders(s, isAwake);
        });
        GlassOver(s, body);
        Cork(s);
        // The cork has to be there first: its head begins at 680 and the front houses stand at
        // 688, so their feet overlap it by eight pixels.
        Town(s);
        // Dust in the lamplight.
        s.Sparks((30, 420, 460, 700), 18, "#FFD9A0", 2.4f, 11, .55f);
        s.Sparks((700, 420, 460, 420), 8, "#FFD9A0", 2.2f, 12, .4f);
    }

    private static SKPath Body()
    {
        const float n = 176, b = 512;
        // Runs from the left of the mouth down, along the foot and up the right side. The right
        // half mirrors the left about Cx, so halves can measure the right side alone and serve
        // both. The neck is 176 wide to each side, the belly 512 at its widest, at a height of
        // 1422.
        return new Pen(Cx - n, Rim).LineTo(Cx - n, Rim + 40).CubicTo(Cx - n, Rim + 176, Cx - b, Rim + 200, Cx - b, Rim + 640)
            .CubicTo(Cx - b, Rim + 1010, Cx - b + 80, Foot, Cx - 280, Foot).LineTo(Cx + 280, Foot)
            .CubicTo(Cx + b - 80, Foot, Cx + b, Rim + 1010, Cx + b, Rim + 640)
            .CubicTo(Cx + b, Rim + 200, Cx + n, Rim + 176, Cx + n, Rim + 40)
            .LineTo(Cx + n, Rim).Close();
    }

    private static IEnumerable<SKPoint> Walked()
    {
        // Samples lie three pixels apart, so two neighbours can't jump over a step of eight
        // pixels, and halves gets a key for each step from rim to foot.
        using var way = new SKPathMeasure(Body(), false);
        for (var d = 0f; d < way.Length; d += 3) yield return way.GetPosition(d);
    }

    /// <summary>
    /// Inner half width at a height. Above the rim it climbs to the first measured key: 700 gives
    /// 87 and walks on to 97, the key of the rim at 782. Below the foot no key turns up before 400,
    /// and the result is 0.
    /// </summary>
    private static float Half(float y)
    {
        var k = (int)(y / 8);
        while (k < 400 && !halves.ContainsKey(k)) k++;
        return halves.GetValueOrDefault(k);
    }

    private static void GlassOver(Stage s, SKPath body)
    {
        // A stroke lies half on either side of its path, so the clip leaves the inner half and the
        // shade clings to the inside of the glass. The two outline strokes at the end of the
        // method are drawn unclipped.
        s.Clip(body, () =>
        {
            // The belly turns away at its sides.
            s.Line(body, "#070B10".Fade(.85f), 120, 50);
            s.Line(body, Palette.Glass400.Alpha(.40f), 24, 9);
            // A thick foot that gathers the light.
            s.Gradient((60, Foot - 60, 1080, 60), (0, "#0A1218".Fade(0)), (.5f, "#0A1218".Fade(.6f)), (1, "#12242C".Fade(.95f)));
            s.Fill(Shape.Oval(Box.Around(Cx, Foot - 16, 560, 12)), "#FFE9B4".Fade(.75f), 5, SKBlendMode.Plus);
            s.Fill(Shape.Oval(Box.Around(Cx - 40, Foot - 30, 700, 8)), Palette.Glass200.Alpha(.45f), 3, SKBlendMode.Plus);
        });
        // The lamp mirrors at the upper left, the cold window at the right.
        void Crescent(float side, float y0, float y1, float inset, float width, Tint colour, float alpha, float blur)
        {
            var band = Shape.Loop(62, n =>
            {
                // Points 0 to 30 go down the outer edge, 31 to 61 come back up the inner one.
                var k = n <= 30 ? n : 61 - n;
                var y = y0 + (y1 - y0) * k / 30;
                // The edges meet at both ends, where the sine is zero, and are a full width apart
                // at k = 15: 44 and 102 from the glass in the first crescent. Max is needed
                // because the sine of a float pi falls slightly below zero, and a fractional power
                // of that is NaN.
                var depth = n <= 30 ? inset : inset + width * MathF.Pow(MathF.Max(0, MathF.Sin(MathF.PI * k / 30)), .6f);
                return new(Cx + side * (Half(y) - depth), y);
            });
            var light =
                Down((0, y0, 0, y1 - y0), (0, colour.Alpha(alpha)), (.35f, colour.Alpha(alpha * .8f)), (1, colour.Alpha(alpha * .06f)));
            s.Layer(1, () => s.Fill(band, light), SKBlendMode.Plus, SKImageFilter.CreateBlur(blur, blur));
        }
        Crescent(-1, 960, 1560, 44, 58, "#FFE6C0", .36f, 2.5f);
        Crescent(-1, 1600, 1760, 48, 26, "#FFE6C0", .30f, 2.5f);
        Crescent(1, 1010, 1900, 20, 16, "#BFE0F0", .55f, 2);
        Crescent(1, 980, 1300, 60, 18, "#BFE0F0", .28f, 3);
        s.Line(body, "#0A1014".Fade(.8f), 10, 4);
        s.Line(body, Palette.Glass200.Alpha(.92f), 3.6f);
    }

    private static void Cork(Stage s)
    {
        // Cork inside the neck, seen through glass, then the lip, then its head.
        var ring = Box.Around(Cx, Rim + 8, 452, 54);
        var lip = Shape.Rect(ring, 26);
        s.Shadow(lip, 12, 26, .7f);
        s.Fill(lip, Down(ring, (0, "#9CCFCB"), (.16f, "#4E8286"), (.45f, "#173038"), (.72f, "#10242C"), (.9f, "#4E8286"), (1, "#2C5A64")));
        s.Clip(lip, () =>
        {
            s.Glow(ring.X + 70, ring.Y + 10, 130, "#FFE2B0", .6f, .3f);
            s.Fill(Shape.Oval((ring.X + 14, ring.Y + 6, 250, 13)), "#FFF6E4".Fade(.9f), 4);
            s.Fill(Shape.Oval((ring.Right - 210, ring.Bottom - 17, 190, 9)), "#BFE6F0".Fade(.65f), 3);
        });
        s.Line(lip, Palette.Glass200.Alpha(.7f), 2.5f);
        // The head spans 680 to 772 and the lip begins at 763, so the head, painted later, covers
        // the nine pixels where they cross.
        var head = Shape.Rect(Box.Around(Cx, Rim - 56, 424, 92), 24);
        s.Cork(head, .10f, 10, 4, .5f);
        s.Clip(head, () => s.Gradient((300, Rim - 100, 600, 90), (0, "#FFD9A0".Fade(.14f)), (.4f, Palette.Ink950.Alpha(0)),
            (1, Palette.Ink950.Alpha(.55f))));
    }

    /// <summary>
    /// Smoke comes before the houses, so it passes behind their roofs. A puff rises evenly but
    /// drifts with the square of its number: the last one of the first chimney, i = 8, is 104 up
    /// and about 92 to the right before the sine sways it, at an opacity of .064.
    /// </summary>
    private static void Town(Stage s)
    {
        var foot = Rim - 94;
        s.Glow(Cx, foot - 50, 380, "#FFA03A", .40f, .7f);
        // Smoke from two chimneys, bent by the same draught.
        foreach (var (x, y, k) in new[] { (Cx + 36f, foot - 178f, 1f), (Cx - 108f, foot - 118f, .7f) })
            for (var i = 0; i < 9; i++)
                s.Fill(Shape.Circle(x + 3.2f * i * i * .45f * k + 6 * MathF.Sin(i * 1.3f), y - i * 13 * k, (5 + i * 2.6f) * k),
                    "#E8D6C0".Fade(.16f - i * .012f), 5);
        (float X, float W, float H, Roof R, string Wall, string Tiles)[] back = [(-150, 70, 118, Roof.Gable, "#33304A", "#3A2A44"),
            (-74, 74, 150, Roof.Hat, "#2E3448", "#24344E"), (78, 74, 140, Roof.Mansard, "#33304A", "#2C3454"),
                (150, 68, 122, Roof.Gable, "#33304A", "#4A2C38")];
        foreach (var (x, w, h, r, wall, tiles) in back)
            new House(Cx + x, foot - 6, w, h)
            {
                // Rim is the tint of the house here, not the height of the bottle's rim. The back
                // row leans outward, the front row inward.
                Roof = r, Wall = wall, Tiles = tiles, Rim = "#FFD9A0", Side = -1, Seed = (int)MathF.Abs(x),
                Lean = x / 2400
            }.Draw(s);
        (float X, float W, float H, Roof R, string Wall, string Tiles)[] front = [(-176, 62, 84, Roof.Round, "#4A3A38", "#5A3A28"),
            (-106, 70, 98, Roof.Gable, "#3C3848", "#7A3A34"), (0, 90, 202, Roof.Hat, "#3A3C50", "#1F5458"),
            (106, 72, 100, Roof.Round, "#40384A", "#5A4424"),
            (176, 60, 82, Roof.Gable, "#4A3A38", "#38405E")];
        foreach (var (x, w, h, r, wall, tiles) in front)
            new House(Cx + x, foot, w, h)
            {
                // At x = 0 the seed is 1, which centres the roof's top in RoofShape; that house
                // also has no lean and a third window.
                Roof = r, Wall = wall, Tiles = tiles, Rim = "#FFE3B8", Side = -1, Seed = 1 + (int)MathF.Abs(x),
                Lean = -x / 3000,
                RoofShare = x == 0 ? .40f : .46f,
                Windows = x == 0 ? [(0, .80f, .30f, .13f), (-.2f, .50f, .16f, .10f), (.2f, .50f, .16f, .10f)]
                    : [(-.2f, .6f, .2f, .26f), (.2f, .6f, .2f, .26f)]
            }.Draw(s);
    }
}
