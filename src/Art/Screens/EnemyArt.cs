/*
 * Paints the marks an enemy carries and its reflection in water. Cracks asks Thickest for two
 * points on the body and grows a star of cracks from each; Crack adds one jagged outline to a path
 * and calls itself for the side branch, and BrokenArmour uses it to split the shield. Seeds, not
 * stored state, decide the shape of a crack, so a variant stands for one pattern on a given body.
 */
namespace Art;

/// <summary>What hangs on an enemy: badges, cracks, its image in the water.</summary>
internal static class EnemyArt
{
    /// <summary>What the enemy is about to do, as a speech mark.</summary>
    public static void Intent(Stage s, Box box)
    {
        // The tail leaves the box by 24 px on the left and 12 px below. Plus joins both into one
        // outline, so no line crosses the root of the tail.
        var shape = Shape.Rect(box, 24).Plus(Shape.Poly((box.X + 10, box.Bottom - 34), (box.X - 24, box.Bottom + 12),
            (box.X + 46, box.Bottom - 6)));
        s.Shadow(shape, 8, 20, .5f);
        s.Fill(shape, Down(box, (0, "#6B1A1E"), (1, "#3A0D12")));
        s.Line(shape, "#FF6B5B".Fade(.9f), 3);
    }

    public static void Chain(Stage s, float x, float y, float size)
    {
        s.Piece(x, y, size, "crossed-chains #C3CBD0 #46525C");
        s.Shade(x, y, size * .46f, .95f);
    }

    /// <summary>The shield is grey and split from top to foot.</summary>
    public static void BrokenArmour(Stage s, float x, float y, float size, MarkColor colour)
    {
        var c = colour.Live().Mix("#6F7C86", .55f);
        s.Piece(x, y, size, new Motif("checked-shield", c));
        var crack = new Pen();
        // 1.75 radians is a little past straight down, so the crack starts right of the middle and
        // drifts left. Depth 2 allows one branch.
        Crack(crack, x + size * .10f, y - size * .46f, 1.75f, size * 1.05f, size * .15f, 4, 2);
        s.Line(crack, colour.Live().Alpha(.8f), 8, 6, SKBlendMode.Plus);
        s.Fill(crack, Palette.Ink950);
    }

    /// <summary>The rim and groove of a summoned unit's health.</summary>
    public static void UnitBar(Stage s, Box box)
    {
        s.Shadow(Shape.Rect(box, 10), 3, 10, .7f);
        s.Fill(Shape.Rect(box, 10), Palette.Brass400);
        s.Fill(Shape.Rect(box.Inset(2.5f), 8), Palette.Ink950);
    }

    /// <summary>They point at the slot that is being struck.</summary>
    public static void Chevrons(Stage s, Box box)
    {
        s.Glow(box.Cx, box.Cy, box.W * .8f, "#FF4A3A", .5f);
        // Two chevrons 36 px apart, each 52 px high. They end 92 px below the box's top whatever
        // its height.
        foreach (var y in new[] { box.Y + 4, box.Y + 40 })
        {
            var chevron = Shape.Poly((box.X + 6, y), (box.Cx, y + 26), (box.Right - 6, y), (box.Right - 6, y + 24), (box.Cx, y + 52),
                (box.X + 6, y + 24));
            s.Line(chevron, Palette.Ink950.Alpha(.8f), 5);
            s.Solid(chevron, Finish.Wax with { Bevel = 6, Round = 0, Top = .75f });
        }
    }

    /// <summary>Cracks from two blows run over a figure, wide at the blow and thin at their ends.</summary>
    public static void Cracks(Stage s, SKPath body, float width, int variant) => s.Clip(body, () =>
    {
        var (first, second) = Thickest(body);
        foreach (var (at, count, reach, seed) in new[] { (first, 7, .34f, 2 + variant), (second, 5, .20f, 7 + variant) })
        {
            var cracks = new Pen();
            for (var i = 0; i < count; i++)
                Crack(cracks, at.X, at.Y, MathF.Tau * (i + .5f * Noise.Hash(i, 1, seed)) / count,
                    width * reach * (.6f + .7f * Noise.Hash(i, 2, seed)), width * .026f, seed * 10 + i, 2);
            s.Line(cracks, Palette.Ink950.Alpha(.35f), 9, 6);
            s.Fill(cracks, Palette.Ink950.Alpha(.92f));
        }
    });

    // The two places where a shape is thickest, well apart: there a blow lands.
    private static (SKPoint First, SKPoint Second) Thickest(SKPath shape)
    {
        const float k = .25f;
        var b = shape.TightBounds;
        // A quarter-scale grid with 8 units of margin on each side, which is what the 4 extra
        // cells hold. A cell goes back by dividing by k and taking off the margin: with Left at
        // 100, column 10 is 100 - 8 + 40 = 132.
        var depth = Grid.Of(shape, (int)(b.Width * k) + 4, (int)(b.Height * k) + 4, k, 8 - b.Left, 8 - b.Top).Inside();
        SKPoint Best(Func<float, float, bool> allowed)
        {
            var best = 0;
            // Starts from cell 0, which lies in the margin. Of equally deep cells the first in
            // reading order wins.
            for (var i = 0; i < depth.V.Length; i++)
                if (depth.V[i] > depth.V[best] && allowed(i % depth.W / k, i / depth.W / k)) best = i;
            return new(b.Left - 8 + best % depth.W / k, b.Top - 8 + best / depth.W / k);
        }
        var first = Best((_, _) => true);
        // The two distances are added, not taken as a straight line: on a body 400 wide they must
        // come to more than 120.
        var apart = b.Width * .3f;
        return (first, Best((x, y) => MathF.Abs(x + b.Left - 8 - first.X) + MathF.Abs(y + b.Top - 8 - first.Y) > apart));
    }

    private static void Crack(Pen path, float x, float y, float angle, float length, float wide, int seed, int depth)
    {
        const int n = 5;
        var left = new List<SKPoint>();
        var right = new List<SKPoint>();
        for (var k = 0; k <= n; k++)
        {
            // Half the width, tapering to a point: a crack 10 wide has 5, 4, 3, 2, 1, 0.
            var w = wide * (1 - k / (float)n) / 2;
            left.Add(new(x - MathF.Sin(angle) * w, y + MathF.Cos(angle) * w));
            // Put in front, so that left followed by right walks once round the outline.
            right.Insert(0, new(x + MathF.Sin(angle) * w, y - MathF.Cos(angle) * w));
            // Branches from the third point, to a side chosen by the seed's parity. The falling
            // depth ends the recursion.
            if (k == 2 && depth > 1) Crack(path, x, y, angle + (seed % 2 == 0 ? .8f : -.8f), length * .45f, w * 1.5f, seed + 3, depth - 1);
            angle += (Noise.Hash(seed, k, 4) - .5f) * 1.5f;
            x += MathF.Cos(angle) * length / n;
            y += MathF.Sin(angle) * length / n;
        }
        path.Add(Shape.Loop([.. left, .. right]));
    }

    /// <summary>Still water shows the figure once more, upside down.</summary>
    public static void Mirror(Stage s, float x, float foot, float width, Action figure)
    {
        // Keep and DstOut below act on all that is already painted, so the image needs a layer of
        // its own.
        s.Layer(.55f, () =>
        {
            // With the flip, y becomes 2 * foot - 26 - y: the foot lands 26 px above itself, and a
            // point 100 above it lands 74 below.
            s.Moved(0, 2 * foot - 26, () =>
            {
                s.C.Scale(1, -1);
                figure();
            });
            s.Keep(Down((0, foot - 24, 0, 170), (0, Palette.Black.Alpha(0)), (.12f, Palette.Black), (1, Palette.Black.Alpha(0))));
            // Ripples cut through it.
            for (var i = 0; i < 12; i++)
                s.Fill(Shape.Oval(Box.Around(x + (Noise.Hash(i, 2) - .5f) * width * .5f, foot + 4 + i * i * .9f + i * 4,
                    width * (.4f + .8f * Noise.Hash(i, 3)), 2.4f + i * .7f)),
                    Palette.Black.Alpha(.75f), 1.2f, SKBlendMode.DstOut);
        }, filter: SKImageFilter.CreateBlur(2.4f, .8f));
    }
}
