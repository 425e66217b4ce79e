/*
 * Paints a round hatch seen from above, split so that its parts can be layered and the lands
 * turned singly. Still gives the unmoving ground: cork, frame, dark mouth and the moonlight in the
 * depth. Ring then paints one land over it, clipped to the mouth; index 0 is the outermost, and
 * higher indices lie deeper. For the lands to overlap rightly they go on from index 3 to index 0.
 * Plank and NamePlate are separate pieces on top.
 */
namespace Art;

/// <summary>The open hatch from close by. In it lie the five lands from above, like rings in a tree: the last one just below the mouth.</summary>
internal static class HatchArt
{
    /// <summary>The first land, on the bottle's foot, is nothing but moonlight.</summary>
    public const int RingCount = 4;

    /// <summary>
    /// Centre and radius of the mouth; frame, lands and plank are measured from them.
    /// </summary>
    private const float Cx = 600, Cy = 812, R = 548;

    /// <summary>
    /// One entry for each ring, from the mouth downwards; its length has to match RingCount.
    /// </summary>
    private static readonly (Tint Soil, Tint Light, Tint Halo)[] lands =
    [
        ("#8A7452", "#FFE9B4", "#C8923C"), ("#5E4E94", "#E4DAFF", "#8E78D8"), ("#5A7A3C", "#E4F7A8", "#8CC04A"),
        ("#8A3418", "#FFC07A", "#E0561C"),
    ];
    /// <summary>
    /// One entry more than there are lands: land i lies between radius[i] and radius[i + 1], and
    /// the last value borders on the moonlight.
    /// </summary>
    private static readonly float[] radius = [R, 432, 326, 238, 166];

    /// <summary>
    /// The margin of 70 holds the 40 units a land reaches past its radius and its soft edge.
    /// Nothing shows beyond the mouth, hence the limit: land 0 gets 1096 across, land 1 gets 1004,
    /// land 3 gets 616. The box is centred on the hatch, so turning about its middle keeps the land
    /// in place.
    /// </summary>
    public static Box RingBox(int land) => Box.Around(Cx, Cy, 2 * MathF.Min(R, radius[land] + 70));

    /// <summary>The cork, the frame and the light at the bottom.</summary>
    public static void Still(Stage s)
    {
        s.Cork(Shape.Rect((-40, -10, 1280, 2690)), .50f, 0, 6);
        s.Gradient((-30, 0, 1260, 2670), (0, "#0A0C18".Fade(.80f)), (.10f, "#141228".Fade(.46f)), (.42f, "#141228".Fade(.44f)),
            (.58f, "#0C0F18".Fade(.84f)), (1, "#0A0D12".Fade(.97f)));
        s.Glow(120, 330, 760, "#FFB25C", .34f);
        s.Glow(Cx, Cy, 820, "#4A78C0", .26f);
        // The hatch's brass frame.
        var frame = Shape.Circle(Cx, Cy, R + 40).Minus(Shape.Circle(Cx, Cy, R));
        s.Shadow(frame, 14, 40, .8f);
        s.Solid(frame, Finish.OldBrass with { Bevel = 12, Top = .72f, Foot = .34f });
        for (var i = 0; i < 24; i++)
        {
            // The half step puts the first nail at 7.5 degrees; the radius R + 20 is the middle of
            // the 40-unit frame.
            var a = MathF.Tau * (i + .5f) / 24;
            s.Nail(Cx + (R + 20) * MathF.Cos(a), Cy + (R + 20) * MathF.Sin(a), 8);
        }
        s.Fill(Shape.Circle(Cx, Cy, R), "#0A0D12");
        // At 166 * 1.2, about 199, the light reaches under the ragged edge of the innermost land,
        // so no dark gap opens there.
        s.Fill(Shape.Circle(Cx, Cy, radius[4] * 1.2f), Out(Cx, Cy, radius[4] * 1.2f, (0, "#F0F5FF"), (.45f, "#A9C0FF"), (1, "#3E56A8")));
        s.Rays(Cx, Cy, 30, 230, 18, "#D3DFFF", .6f);
        s.Gradient((-30, 0, 1260, 220), (0, "#06080E".Fade(.8f)), (1, "#06080E".Fade(0)));
    }

    /// <summary>One land by itself, so that it can turn.</summary>
    public static void Ring(Stage s, int land)
    {
        var mouth = Shape.Circle(Cx, Cy, R);
        s.Clip(mouth, () =>
        {
            Land(s, land);
            // Land 0 alone touches the mouth and so carries the bluish glow and the shadow under
            // the rim. Both are centred on the hatch and look the same when the land turns.
            if (land > 0) return;
            s.Glow(Cx, Cy, 420, "#86A2F0", .3f);
            s.Line(mouth, "#05070C".Fade(.9f), 60, 24);
        });
    }

    public static void Plank(Stage s)
    {
        // The near end is 352 wide and lies 74 outside the mouth, across the frame; the far end is
        // 300 wide and reaches in over the lands. The two joints close in likewise, from about 64
        // to 52 from the middle.
        var top = Shape.Poly((Cx - 176, Cy + R + 74), (Cx + 176, Cy + R + 74), (Cx + 150, Cy + 318), (Cx - 150, Cy + 318));
        s.Shadow(top, 20, 60, .9f);
        s.Wood(top, "#A8703E", "#4A2C18", 7, 4);
        s.Clip(top, () =>
        {
            foreach (var x in new[] { -58f, 58f }) s.Line(Shape.Line((Cx + x * 1.1f, Cy + R + 74), (Cx + x * .9f, Cy + 318)),
                "#1C0F08".Fade(.75f), 5);
            s.Gradient((0, Cy + 318, 1200, 330), (0, "#0A0705".Fade(.05f)), (1, "#0A0705".Fade(.55f)));
        });
        foreach (var x in new[] { -104f, 0f, 104f }) s.Nail(Cx + x, Cy + R + 36, 10);
    }

    public static void NamePlate(Stage s, Box plate)
    {
        s.Shadow(Shape.Cut(plate, 22), 12, 30, .7f);
        s.Solid(Shape.Cut(plate, 22), Finish.OldBrass with { Bevel = 8 });
        s.Fill(Shape.Cut(plate.Inset(10), 17), Down(plate, (0, "#26333D"), (1, "#10171D")));
    }

    // A ragged round edge.
    private static SKPath Edge(float radius, int seed) => Shape.Loop(120, k =>
    {
        // Samples the noise along a circle, so the last point meets the first without a jump. The
        // same seed gives the same outline again.
        var a = MathF.Tau * k / 120;
        var r = radius * (.955f + .09f * Noise.At(6 + 5 * MathF.Cos(a), 6 + 5 * MathF.Sin(a), seed));
        return new(Cx + r * MathF.Cos(a), Cy + r * MathF.Sin(a));
    });

    private static void Land(Stage s, int i)
    {
        var (soil, light, halo) = lands[i];
        float outer = radius[i], inner = radius[i + 1];
        var hole = Edge(inner, i + 3);
        // Reaches 40 past its own radius to lie under the ragged edge of the land above, which
        // would otherwise let the depth show through.
        var land = Shape.Circle(Cx, Cy, outer + 40).Minus(hole);
        s.Fill(land, "#05070C".Fade(.9f), 22);
        // The stops follow the hole: for land 0, 432 / 548 gives about .73, .82, .89 and 1. They
        // stay in rising order as long as inner / outer is below about .92.
        s.Fill(land, Out(Cx, Cy, outer + 30, (inner / outer * .93f, light.Mix(soil, .2f)), (inner / outer * 1.04f, soil.Mix(halo, .35f)),
            ((1 + inner / outer) / 2, soil.Darken(.30f)), (1, soil.Darken(.62f))));
        s.Line(hole, halo.Alpha(.7f), 18, 10, SKBlendMode.Plus);
        s.Line(hole, light, 4);
        // Two rows of what grows there lean over the edge towards the light below.
        var n = new Nature(40 + i);
        for (var row = 0; row < 2; row++)
        {
            var count = new[] { 25, 18, 15, 14 }[i];
            for (var k = 0; k < count; k++)
            {
                // Degrees, with the second row half a step on and a jitter of roughly a quarter
                // step, so the growth does not look counted.
                var a = 360f * (k + row * .5f + .55f * (Noise.Hash(k, i, 3 + row) - .5f)) / count;
                // The width of the next land below sets how far the growth may lean in: 106, 88
                // and 72. Land 3 has no land below it; Math.Min keeps the index inside the array,
                // and .6 leaves it 66 where the difference would be 0.
                var reach = inner - radius[Math.Min(4, i + 2)] * (i == 3 ? .6f : 1);
                var h = reach * (row == 0 ? .62f : .95f) * (.65f + .5f * Noise.Hash(k, i, 4 + row));
                var at = inner * (row == 0 ? 1.03f : 1.10f);
                var p = i switch
                {
                    0 => n.Crag(0, 0, h, h * .8f, 5),
                    1 => n.Crag(0, 0, h, h * .34f, 3),
                    2 => n.Mushroom(0, 0, h * .7f, h * .85f),
                    _ => n.Crag(0, 0, h * .9f, h * .55f, 4),
                };
                s.Moved(Cx + at * MathF.Cos(a * MathF.PI / 180), Cy + at * MathF.Sin(a * MathF.PI / 180), () =>
                {
                    // The shapes stand upright on the origin, so this turns their tips to the
                    // centre: at 90 degrees, straight below it, they need no turn, and at 0
                    // degrees they lie to the left.
                    s.C.RotateDegrees(a - 90);
                    var dark = soil.Darken(row == 0 ? .55f : .86f);
                    var span = new Box(0, -h, 0, h);
                    // The foot melts into the ground.
                    s.Line(p, Down(span, (0, light.Alpha(row == 0 ? .35f : .85f)), (.5f, light.Alpha(row == 0 ? .15f : .45f)),
                        (.9f, light.Alpha(0))), 4);
                    s.Fill(p, Down(span, (0, dark.Mix(light, .10f)), (.4f, dark), (.62f, dark), (.98f, dark.Alpha(0))));
                });
            }
        }
        // Lanterns mark the way down.
        for (var k = 0; k < 11 - 2 * i; k++)
        {
            var a = MathF.Tau * (k + .3f) / (11 - 2 * i) + i * .5f;
            var r = inner + (outer - inner) * (.42f + .2f * Noise.Hash(k, i, 9));
            float x = Cx + r * MathF.Cos(a), y = Cy + r * MathF.Sin(a);
            s.Glow(x, y, 60 - i * 8, "#FFB04A", .85f);
            s.Fill(Shape.Circle(x, y, 7 - i), "#FFF3CC");
        }
    }
}
