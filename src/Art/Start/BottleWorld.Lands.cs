/*
 * Paints the lands that lie one above another in the bottle, and the way that joins them. Terrace
 * paints one land's view and then its Ground, which builds the ledge and fills it with Floor and
 * Earth. Ladders goes over all the bands afterwards, or the grounds would cover its ropes and
 * lanterns, and calls Near for the plants in front. Index 0 is the lowest land. Whatever stands on
 * a ground finds its height through Edge and its reach through Width, with t running from -1 at
 * the left wall to 1 at the right, so a change to either moves all of it together.
 */
namespace Art;

public static partial class BottleWorld
{
    /// <summary>
    /// The top of the last ladder, which has no land above it to hang from.
    /// </summary>
    private const float MouthLadderTop = Rim + 46;

    // How far a land's ground reaches to each side; a little into the glass.
    private static float Width(Band b) => Half(b.Ground) + 24;

    // Where the ladder leaves a land, from the middle. The last one hangs from the cork, in the bottle's neck.
    private static float Ladder(int i) => i == bands.Length - 1 ? 128 : i % 2 == 0 ? 262 : -250;

    // Where a ground's near edge runs: it sags more the lower it lies, and no two are alike.
    private static float Edge(Band b, int i, float t) =>
        b.Ground - 12 + (34 - 6 * i) * (1 - t * t) + (i % 2 == 0 ? 1 : -1) * 12 * t + 16 * (Noise.At(t * 3.4f + 9, i * 5.1f, 6) - .5f);

    private static SKPath Ledge(Band b, int i, float drop = 0) => Shape.Loop(122, n =>
    {
        // There along the back, home along the near edge.
        var k = n <= 60 ? n : 121 - n;
        // The 122 points make a closed ring: n from 0 to 60 runs left to right along the back, and
        // n from 61 to 121 comes back with k from 60 to 0. At the turn k is 60 twice, so the side
        // drops straight down at t = 1.
        float t = k / 30f - 1, x = Cx + t * Width(b);
        if (n <= 60) return new(x, b.Ground - 38 - 16 * Noise.Fbm(k * .23f, i * 4.1f, 3, 12));
        // Earth is thick at the walls and thin in the middle, like a vault; roots hang from it.
        var rag = drop > 0 ? drop * (.35f + 1.1f * t * t) + Noise.At(k * .55f, i * 7.3f, 3) * 22
            + (k % 6 == 2 ? 20 * Noise.Hash(k, i, 8) : 0) : 0;
        // With a drop of 34 the earth hangs about 12 below the edge in the middle and 49 at the
        // walls, before noise and roots. The back does not depend on the drop, so two ledges of
        // one land differ only along their near side.
        return new(x, Edge(b, i, t) + rag);
    });

    private static void Terrace(Stage s, Band b, int i)
    {
        // The view starts 70 above the land's top and ends at its ground line, where the ledge
        // takes over.
        var view = new Box(Cx - 540, b.Top - 70, 1080, b.Ground - b.Top + 70);
        s.Clip(Shape.Rect(view), () =>
        {
            s.Gradient(view, (0, b.Sky[0].Darken(.3f)), (.45f, b.Sky[0]), (.72f, b.Sky[0].Mix(b.Sky[1], .7f)), (1, b.Sky[1]));
            s.Glow(Cx + 20, b.Ground - 70, 470, b.Sky[2], .75f, .46f);
            // Forest, Valley, Marsh and Cave each belong to one land; any other land gets the
            // Crown.
            switch (b.Land)
            {
                case Land.Shadow: Forest(s, b); break;
                case Land.Lava: Valley(s, b); break;
                case Land.Poison: Marsh(s, b); break;
                case Land.Spider: Cave(s, b); break;
                default: Crown(s, b); break;
            }
        });
        // The ledge reaches below the view, so it must be drawn outside the clip, and after it, to
        // cover the foot of the scenery.
        Ground(s, b, i);
    }

    // A ledge: lit ground above, dark earth with roots below.
    private static void Ground(Stage s, Band b, int i)
    {
        // The earth holds the whole shape of the ground and hangs lower, so it is filled first and
        // the ground is laid over it.
        SKPath ground = Ledge(b, i), earth = Ledge(b, i, 34);
        s.Moved(0, 16, () => s.Fill(earth, Palette.Ink950.Alpha(.7f), 14));
        s.Fill(earth, Down((0, b.Ground - 20, 0, 110), (0, b.Soil.Darken(.55f)), (.5f, b.Soil.Darken(.82f)), (1, "#0A0D12")));
        s.Fill(ground,
            Down((0, b.Ground - 60, 0, 84), (0, b.Soil.Mix(b.Sky[2], .35f)), (.35f, b.Soil.Darken(.25f)), (1, b.Soil.Darken(.72f))));
        var w = Width(b);
        s.Clip(ground, () =>
        {
            // Only the middle lies in the land's light.
            foreach (var side in new[] { -1, 1 }) s.Shade(Cx + side * w, b.Ground - 20, 420, .92f, .5f, b.Sky[0].Darken(.35f));
            Floor(s, b);
        });
        // The mist goes over the floor but under the edge lines, which would lose their brightness
        // beneath it.
        s.Mist((Cx - w, b.Ground - 110, 2 * w, 110), b.Fog, .55f, 40, 4.5f, 5 + i, .3f, .8f);
        // The near edge catches the land's light.
        var edge = Shape.Through(61, k => new(Cx + (k / 30f - 1) * w, Edge(b, i, k / 30f - 1)));
        s.Line(edge, b.Light.Alpha(.28f), 9, 4, SKBlendMode.Plus);
        s.Line(edge, b.Light.Alpha(.8f), 2.6f);
        // Taking the ground out of the earth leaves the strip below the near edge, so stones and
        // roots cannot spill onto the lit floor.
        s.Clip(earth.Minus(ground), () => Earth(s, b, i));
    }

    private static void Floor(Stage s, Band b)
    {
        // Every land gets this pool of light under its moon; Shadow and Spider have nothing more
        // on their floor.
        s.Glow(b.Moon, b.Ground - 32, 250, b.Light, .45f, .13f);
        switch (b.Land)
        {
            case Land.Lava:
                for (var i = 0; i < 9; i++)
                {
                    // Nine cracks fan out from the light: a runs from -1 to 1, so the outer ones
                    // start 110 from the middle at the back and end 370 from it at the front. The
                    // hashes bend them on the way.
                    var a = (i - 4) / 4f;
                    SKPath p = new Pen(b.Moon + a * 110, b.Ground - 50).LineTo(b.Moon + a * 190 + 18 * Noise.Hash(i, 2), b.Ground - 28)
                        .LineTo(b.Moon + a * 250 - 20 * Noise.Hash(i, 3), b.Ground - 10).LineTo(b.Moon + a * 370, b.Ground + 30);
                    s.Line(p, "#FF6A20".Fade(.6f), 9, 5, SKBlendMode.Plus);
                    s.Line(p, "#FFD07A", 3);
                }
                break;
            case Land.Poison:
                // The moon's reflection: nine flat streaks, 7.5 apart, whose greatest width
                // shrinks towards the viewer.
                for (var i = 0; i < 9; i++)
                    s.Fill(Shape.Oval(Box.Around(b.Moon + (Noise.Hash(i, 8) - .5f) * 50, b.Ground - 42 + i * 7.5f,
                        (170 - i * 7) * (.5f + .6f * Noise.Hash(i, 3)), 4.4f)), "#EFFFC0".Fade(.8f), .8f);
                foreach (var x in new[] { 300f, 440f, 800f, 900f })
                    s.Fill(Shape.Oval(Box.Around(x, b.Ground - 18, 56, 11)), "#0E1A10".Fade(.7f));
                break;
            case Land.Rock:
                // Paving in perspective: the joints stand 26 apart at the back and 96 at the
                // front, and the cross lines below widen their gaps from 12 to 16 to 20.
                for (var i = -6; i <= 6; i++) s.Line(Shape.Line((b.Moon + i * 26, b.Ground - 50), (b.Moon + i * 96, b.Ground + 40)),
                    "#1A1618".Fade(.55f), 2.4f);
                foreach (var y in new[] { -34f, -22f, -6f, 14f }) s.Line(Shape.Line((100, b.Ground + y), (1100, b.Ground + y)),
                    "#1A1618".Fade(.4f), 2);
                break;
        }
    }

    // What stands at the near edge, before the path.
    private static void Near(Stage s, Band b, int i)
    {
        var n = new Nature(50 + i);
        var w = Width(b);
        for (var k = 0; k < 12; k++)
        {
            // The stretch from -.92 to .92 is cut into 12 slots, and the hash moves a plant by up
            // to .6 of its slot, so neighbours keep their order and do not meet at one point.
            var t = -.92f + 1.84f * (k + .6f * Noise.Hash(k, i, 2)) / 12;
            // The ladder from the land below arrives here, so 46 to each side of it stays free.
            // The lowest land has none.
            if (i > 0 && MathF.Abs(t * w - Ladder(i - 1)) < 46) continue;
            float x = Cx + t * w, y = Edge(b, i, t) + 3, k1 = Noise.Hash(k, i, 3);
            switch (b.Land)
            {
                case Land.Shadow: s.Silhouette(n.Grass(x - 26, x + 26, y, 26 + 22 * k1, 4), "#1B2A5C", "#060912"); break;
                case Land.Lava:
                    s.Silhouette(
                    n.Crag(x, y + 6, 14 + 22 * k1, 30 + 20 * k1), "#2A0C08", "#0C0404", "#FF9A5A", 1, 2, 0, 0); break;
                case Land.Poison: s.Silhouette(n.Reeds(x - 22, x + 22, y, 24 + 26 * k1, 4), "#3A5A2C", "#0A120A"); break;
                case Land.Spider:
                    s.Silhouette(n.Crag(x, y + 6, 14 + 26 * k1 * k1, 20 + 12 * k1, 8 * (k1 - .5f)), "#6A58A0", "#120C1E",
                    "#E4DAFF", 1, 2, 0, 0); break;
                default:
                    if (k % 2 == 0) s.Silhouette(
                    n.Column(x, y + 4, 16 + 22 * k1, 18), "#4A403C", "#0E0C12", "#FFE4A8", 1, 2, 0, 0); break;
            }
        }
    }

    // Stones, roots and a little treasure in the earth between two lands.
    private static void Earth(Stage s, Band b, int i)
    {
        var w = Width(b);
        for (var k = 0; k < 46; k++)
        {
            var t = Noise.Hash(k, i, 21) * 2 - 1;
            // The square of t lets stones lie deeper towards the walls, where the earth is
            // thicker. In the middle the spread is .3 of 40, at the walls 1.3 of it.
            var y = Edge(b, i, t) + 12 + 40 * Noise.Hash(k, i, 22) * (.3f + t * t);
            var r = 4 + 9 * Noise.Hash(k, i, 23);
            s.Fill(Shape.Oval(Box.Around(Cx + t * w, y, r * 2.2f, r * 1.3f)), b.Soil.Darken(.45f + .4f * Noise.Hash(k, i, 24)).Alpha(.7f));
        }
        for (var k = 0; k < 9; k++)
        {
            var t = Noise.Hash(k, i, 31) * 2 - 1;
            float x = Cx + t * w, y = Edge(b, i, t) + 20 + 26 * t * t;
            SKPath root = new Pen(x, y)
                .QuadTo(x + 16 * (Noise.Hash(k, i, 32) - .5f), y + 24, x + 30 * (Noise.Hash(k, i, 33) - .5f),
                    y + 30 + 36 * Noise.Hash(k, i, 34));
            s.Line(root, b.Soil.Darken(.78f), 3);
        }
        for (var k = 0; k < 4; k++)
        {
            // Treasure keeps within .85 of the width, away from the glass.
            var t = Noise.Hash(k, i, 41) * 1.7f - .85f;
            s.Glint(Cx + t * w, Edge(b, i, t) + 20 + 16 * Noise.Hash(k, i, 42), 6 + 4 * Noise.Hash(k, i, 43), b.Light, .7f);
        }
    }

    // Rope ladders from land to land, right and left in turn, and lanterns that mark the way between them.
    private static void Ladders(Stage s, bool isAwake)
    {
        // Asleep, the rope is mixed at 1 with the dark colour, awake only at .15.
        Tint rope = ((Tint)"#E8C98A").Mix("#3A2C1E", isAwake ? .15f : 1);
        foreach (var (i, b) in bands.Index())
        {
            var w = Width(b);
            // A land's path runs from where the lower ladder arrives to where its own leaves. For
            // the lowest land Ladder(-1) is asked for: -1 % 2 is -1 in C#, not 0, so the path
            // begins at -250.
            float from = Ladder(i - 1), to = Ladder(i);
            // The ladder's place has to be divided by the upper land's width, not this one's,
            // because Edge expects a share of the land it is asked about.
            var top = i == bands.Length - 1 ? MouthLadderTop : Edge(bands[i + 1], i + 1, to / Width(bands[i + 1])) - 4;
            RopeLadder(s, Cx + to, top, b.Ground - 34, rope);
            for (var k = 0; k < 6; k++)
            {
                // The six lanterns stand in the middle of six equal steps. From 262 to -250 the
                // first is near 219 and the last near -207, each moved by a little noise.
                var t = (from + (to - from) * (k + .5f) / 6 + 14 * (Noise.Hash(k, i, 4) - .5f)) / w;
                float x = Cx + t * w, y = Edge(b, i, t) - 12 - 12 * Noise.Hash(k, i, 5);
                s.Line(Shape.Line((x, y), (x, y - 24)), "#0A0705".Fade(.9f), 4);
                // The posts stay when the world sleeps, but carry no light.
                if (!isAwake) continue;
                s.Glow(x, y - 27, 42, "#FFB04A", .8f);
                s.Fill(Shape.Circle(x, y - 27, 5.4f), "#FFF0C4");
            }
        }
        // Plants come after all the ladders so that they stand in front of them.
        if (isAwake)
            foreach (var (i, b) in bands.Index()) Near(s, b, i);
    }

    private static void RopeLadder(Stage s, float x, float top, float foot, Tint rope)
    {
        for (var k = 0; k < 2; k++)
        {
            SKPath side = new Pen(x - 12 + 24 * k, top - 8).QuadTo(x - 15 + 24 * k, (top + foot) / 2, x - 8 + 24 * k, foot);
            s.Line(side, "#0A0705".Fade(.8f), 6);
            s.Line(side, rope, 2.6f);
        }
        // Rungs start 8 below the top and stop before the foot. A ladder of 8 or less gets none,
        // so the division by its length below never meets zero.
        for (var y = top + 8; y < foot; y += 17)
        {
            // The rungs follow the sag of the side ropes: they shift by -1 halfway down and by 4
            // at the foot, just as the sides move from -12 to -8.
            var o = -3 * MathF.Sin((y - top) / (foot - top) * MathF.PI) + 4 * (y - top) / (foot - top);
            s.Line(Shape.Line((x - 13 + o, y), (x + 13 + o, y)), rope, 3.2f);
        }
    }
}
