/*
 * Grows plants, rocks and ruins as vector outlines. Limb is the base of the living shapes: it
 * turns a wandering centre line into a closed, tapering contour, and Branch calls it recursively
 * to fork trees, boughs and trunk branches. Most methods return a new Pen, while Limb, Hanging and
 * Draped write into the one they are given. Every random value comes from one generator, so a
 * shape depends on the seed and on all calls made before it; even an added or removed draw inside
 * a method alters what follows. Angles are in degrees with y pointing down: -90 is up, 0 is right.
 */
namespace Art;

/// <summary>Silhouettes that grow by rule, each from a seed.</summary>
internal sealed class Nature(int seed)
{
    private readonly Random random = new(seed);

    /// <summary>
    /// Uniform between the two bounds; each call takes one number from the shared sequence.
    /// </summary>
    private float R(float from, float to) => from + (to - from) * random.NextSingle();

    /// <summary>A bare, crooked tree: the trunk forks again and again, each branch thinner and shorter.</summary>
    public Pen Tree(float x, float foot, float height, float thick, float lean = 0, float spread = 1, int depth = 6)
    {
        var path = new Pen();
        Roots(path, x, foot, thick);
        // The trunk starts 4 below the foot so that it overlaps the roots. Its first piece is .34
        // of the height, and later ones average .74 of their parent, so six levels add up to about
        // 1.1 heights along the limbs. The given height is therefore a guide, not a limit.
        Branch(path, new(x, foot + 4), -90 + lean, height * .34f, thick, depth, spread);
        return path;
    }

    /// <summary>One bough that starts anywhere and forks towards its tips.</summary>
    public Pen Bough(float x, float y, float angle, float length, float thick, int depth = 5, float spread = .8f)
    {
        var path = new Pen();
        Branch(path, new(x, y), angle, length, thick, depth, spread);
        return path;
    }

    private void Roots(Pen path, float x, float foot, float thick)
    {
        // Five roots fan out from 158 to 22 degrees, give or take 8. The outer ones are longer,
        // and their bend turns them towards the horizontal so that they spread over the ground.
        for (var i = -2; i <= 2; i++)
            Limb(path, new(x + i * thick * .16f, foot - thick * .55f), 90 + i * -34 + R(-8, 8), thick * (1.1f + .25f * Math.Abs(i)),
                thick * .42f, thick * .04f, i * -10);
    }

    private void Branch(Pen path, SKPoint from, float angle, float length, float thick, int depth, float spread)
    {
        var bend = R(-16, 16) * spread;
        // The last level runs out to a near point; earlier ones keep .66 of their thickness so
        // that the next branch fits on their end.
        var thin = depth <= 1 ? thick * .1f : thick * .66f;
        var spine = new List<SKPoint>();
        var (end, heading) = Limb(path, from, angle, length, thick, thin, bend, spine);
        // Recursion ends at the last level or once a branch gets too thin to see, whichever comes
        // first.
        if (depth <= 1 || thin < .6f) return;
        // Three forks are possible only above depth 3, with a chance of 45 percent. Below that the
        // check short-circuits and draws no random number.
        var forks = depth > 3 && R(0, 1) > .55f ? 3 : 2;
        for (var i = 0; i < forks; i++)
        {
            // Two forks go left and right (-1, 1); three add a middle one (0) that nearly keeps
            // the heading and more of the thickness.
            var side = forks == 2 ? (i == 0 ? -1 : 1) : i - 1;
            var turn = side * R(16, 42) * spread + R(-7, 7);
            // Branches reach for the light but never straight down.
            var next = Math.Clamp(heading + turn, -172, -8);
            Branch(path, end, next, length * R(.62f, .86f), thin * (side == 0 ? .95f : R(.62f, .9f)), depth - 1, spread);
        }
        // Twigs on the way.
        if (depth is > 2 and < 6)
            Branch(path, spine[spine.Count / 2], angle + (R(0, 1) > .5f ? 1 : -1) * R(35, 65), length * .45f, thin * .35f, 2, spread);
    }

    private static SKPoint Point(SKPoint p, float angle, float length) =>
        new(p.X + MathF.Cos(angle * MathF.PI / 180) * length, p.Y + MathF.Sin(angle * MathF.PI / 180) * length);

    /// <summary>One tapering, bending limb; returns its tip and direction there.</summary>
    public (SKPoint Tip, float Heading) Limb(Pen path, SKPoint from, float angle, float length, float thick, float thin, float bend,
        List<SKPoint>? spine = null)
    {
        // Segments are about 55 long, but never fewer than 9 or more than 34: a length of 1142
        // gives 20, a length of 100 still 9.
        var n = Math.Clamp((int)(length / 55), 9, 34);
        var left = new SKPoint[n + 1];
        var right = new SKPoint[n + 1];
        var p = from;
        var a = angle;
        for (var i = 0; i <= n; i++)
        {
            var t = i / (float)n;
            // Half the width at this point. The jitter skips both ends, so the limb has exactly
            // the thickness asked for where others join it.
            var w = (thick + (thin - thick) * t) / 2 * (i == 0 || i == n ? 1 : R(.9f, 1.12f));
            var side = (a + 90) * MathF.PI / 180;
            // The spine receives n + 1 points, base and tip included, so callers can count on at
            // least ten.
            spine?.Add(p);
            left[i] = new(p.X + MathF.Cos(side) * w, p.Y + MathF.Sin(side) * w);
            right[i] = new(p.X - MathF.Cos(side) * w, p.Y - MathF.Sin(side) * w);
            // The tip has been recorded, so there is no step after it: n steps of length / n make
            // up the full length.
            if (i == n) break;
            // The bend is spread evenly over the steps. The wobble shrinks as n grows, so long
            // limbs do not become more ragged than short ones.
            a += bend / n + R(-3.5f, 3.5f) * 9 / n;
            p = Point(p, a, length / n);
        }
        // Smooth along the limb, sharp at its ends.
        void Along(SKPoint[] side, int from, int to)
        {
            var d = Math.Sign(to - from);
            for (var i = from; i != to - d; i += d)
            {
                // Outline points serve as control points and the curve ends halfway between
                // neighbours, which leaves no corners. The last piece ends on the real end point
                // instead: with n = 9 it has control 8 and end 9. The same walk runs backwards
                // when to is below from.
                var q = side[i + d];
                var r = side[i + 2 * d];
                path.QuadTo(q, i + 2 * d == to ? r : new((q.X + r.X) / 2, (q.Y + r.Y) / 2));
                if (i + 2 * d == to) break;
            }
        }
        path.MoveTo(left[0]);
        Along(left, 0, n);
        // These straight ends close the contour: across the tip here, across the base with Close.
        path.LineTo(right[n]);
        Along(right, n, 0);
        path.Close();
        return (p, a);
    }

    /// <summary>A tall trunk that leaves the picture at the top, with a few thin branches.</summary>
    public Pen Trunk(float x, float foot, float top, float thick, float lean = 0, bool bare = false)
    {
        var path = new Pen();
        var length = foot - top;
        var spine = new List<SKPoint>();
        Limb(path, new(x, foot), -90 + lean, length, thick, thick * .62f, R(-5, 5), spine);
        if (bare) return path;
        Roots(path, x, foot, thick);
        var count = 4 + (int)(length / 260);
        // Branches start anywhere from a quarter of the way up to just below the tip: with 21
        // spine points, index 5 to 19. The two angle ranges mirror each other about the vertical,
        // so both sides are equally likely.
        for (var i = 0; i < count; i++)
            Branch(path, spine[random.Next(spine.Count / 4, spine.Count - 1)], R(0, 1) > .5f ? R(-62, -20) : R(-160, -118),
                thick * R(1.8f, 3.6f), thick * R(.16f, .3f), 4, 1);
        return path;
    }

    /// <summary>Tufts of grass along a line: slender blades that spread from common roots.</summary>
    public Pen Grass(float x0, float x1, float foot, float height, int tufts)
    {
        var path = new Pen();
        for (var t = 0; t < tufts; t++)
        {
            var root = R(x0, x1);
            var tall = height * R(.45f, 1);
            var blades = random.Next(5, 9);
            for (var i = 0; i < blades; i++)
            {
                // k runs across the tuft from left to right: five blades give -.8, -.4, 0, .4 and
                // .8. The k * k term shortens the outer blades, and k also pushes their tips
                // outwards.
                var k = (i + .5f) / blades * 2 - 1;
                var h = tall * (1 - .45f * k * k) * R(.75f, 1.1f);
                var x = root + k * tall * .16f;
                var tip = x + k * tall * .55f + R(-.1f, .1f) * tall;
                var w = 1.5f + tall * .035f;
                // Blades start a quarter of the tuft's height below the foot line, so the roots
                // sink into whatever covers the ground.
                path.MoveTo(x - w, foot + tall * .25f);
                path.QuadTo(x - w * .6f + k * tall * .05f, foot - h * .55f, tip, foot - h);
                path.QuadTo(x + w * 1.1f + k * tall * .05f, foot - h * .5f, x + w, foot + tall * .25f);
                path.Close();
            }
        }
        return path;
    }

    /// <summary>A jagged ridge from left to right, closed downwards.</summary>
    public Pen Ridge(float x0, float x1, float foot, float low, float high, float step)
    {
        var path = new Pen(x0, foot + 400);
        var up = true;
        // The step must be above zero, since x grows only by a share of it and the loop would
        // otherwise never end.
        for (var x = x0; x <= x1 + step; x += step * R(.5f, 1.4f))
        {
            // Peaks are drawn from the upper half of the range and dips from the lower half, so up
            // and down alternate without a dip rising above a peak.
            path.LineTo(x, foot - (up ? R((low + high) / 2, high) : R(low, (low + high) / 2)));
            up = !up;
        }
        path.LineTo(x1 + step, foot + 400);
        path.Close();
        return path;
    }

    /// <summary>A broken pillar of rock: facets, slanting top. Pointing down it is a stalactite.</summary>
    public Pen Crag(float x, float foot, float height, float width, float lean = 0, bool down = false)
    {
        var s = down ? -1 : 1;
        var points = new List<SKPoint>();
        const int n = 7;
        for (var i = 0; i <= n; i++)
        {
            var t = i / (float)n;
            // The exponent sets the profile: halfway up, .62 leaves 65 percent of the width, a
            // blunt pillar, while 1.15 leaves 45 percent, a nearly straight spike.
            var w = width / 2 * MathF.Pow(1 - t, down ? 1.15f : .62f) * R(.86f, 1.12f);
            points.Add(new(x - w + lean * t, foot - s * height * t));
        }
        // The right side comes back from n - 1, because at t = 1 the width is zero and the left
        // side has already set the peak. Its heights are jittered so that the facets do not line
        // up.
        for (var i = n - 1; i >= 0; i--)
        {
            var t = i / (float)n;
            var w = width / 2 * MathF.Pow(1 - t, down ? 1.15f : .62f) * R(.86f, 1.12f);
            points.Add(new(x + w + lean * t + width * .05f, foot - s * height * (t + R(-.03f, .03f))));
        }
        return new Pen().Add(Shape.Loop(points));
    }

    /// <summary>An arching bough with hanging strands, the outer ones longest.</summary>
    public void Hanging(Pen path, SKPoint from, float angle, float reach, float thick, float bend, float length)
    {
        var spine = new List<SKPoint>();
        Limb(path, from, angle, reach, thick, thick * .15f, bend, spine);
        // The first two points carry no strands, which leaves the base of the bough bare.
        for (var i = 2; i < spine.Count; i++)
            for (var k = 0; k < 4; k++)
            {
                // Four strands are spread over each segment. The last point has no successor and
                // stands in for it, so its four strands hang from the tip itself.
                var next = spine[Math.Min(i + 1, spine.Count - 1)];
                var t = k / 4f;
                float x = spine[i].X + (next.X - spine[i].X) * t, y = spine[i].Y + (next.Y - spine[i].Y) * t;
                // The share grows along the spine: with ten points from .48 at i = 2 to .94 at i =
                // 9, before the random factor.
                var l = length * (.35f + .65f * i / spine.Count) * R(.55f, 1.1f);
                var sway = R(-.06f, .06f) * l;
                var w = .8f + length / 260f;
                path.MoveTo(x - w, y);
                path.QuadTo(x - w + sway, y + l * .6f, x + sway * 1.5f, y + l);
                path.QuadTo(x + w + sway, y + l * .6f, x + w, y);
                path.Close();
                // Narrow leaves left and right.
                for (var j = 1; j < 9; j++)
                {
                    // Leaves alternate sides and follow the sway of the strand; the last sits at
                    // about 84 percent of its length.
                    float ly = y + l * j / 9.5f, lx = x + sway * j / 7f, o = j % 2 == 0 ? 1 : -1, s = w * 3.2f;
                    path.MoveTo(lx, ly);
                    path.QuadTo(lx + o * s, ly + s * .4f, lx + o * s * 1.1f, ly + s * 2.6f);
                    path.QuadTo(lx + o * s * .1f, ly + s * 1.8f, lx, ly);
                    path.Close();
                }
            }
    }

    /// <summary>A mushroom with a wide cap.</summary>
    public Pen Mushroom(float x, float foot, float height, float cap)
    {
        var path = new Pen();
        var (tip, _) = Limb(path, new(x, foot), -90 + R(-5, 5), height, cap * .2f, cap * .13f, R(-14, 14));
        path.MoveTo(tip.X - cap / 2, tip.Y + cap * .07f);
        // The cap peaks about .3 of its width above the stem's tip, lower than the control points
        // suggest.
        path.CubicTo(tip.X - cap * .5f, tip.Y - cap * .42f, tip.X + cap * .5f, tip.Y - cap * .42f, tip.X + cap / 2, tip.Y + cap * .07f);
        path.QuadTo(tip.X, tip.Y - cap * .03f, tip.X - cap / 2, tip.Y + cap * .07f);
        path.Close();
        return path;
    }

    /// <summary>
    /// Grass with stalks among it: one for every four tufts, rounded down, so fewer than four give
    /// none. Each head starts 10 above its stalk's tip, and its length follows the given height,
    /// not the stalk's own.
    /// </summary>
    public Pen Reeds(float x0, float x1, float foot, float height, int count)
    {
        var path = Grass(x0, x1, foot, height, count);
        for (var i = 0; i < count / 4; i++)
        {
            var x = R(x0, x1);
            var h = height * R(.8f, 1.25f);
            var (tip, _) = Limb(path, new(x, foot), -90 + R(-5, 5), h, 5, 3, R(-6, 6));
            path.Add(Shape.Rect((tip.X - 7, tip.Y - 10, 14, height * .22f), 7));
        }
        return path;
    }

    /// <summary>A web between two corners: spokes and sagging threads, as lines.</summary>
    public Pen Web(float x, float y, float radius, float from, float to, int spokes = 9, int rings = 8)
    {
        var path = new Pen();
        // At least two spokes are needed, since spokes - 1 divides. ToArray fixes the random
        // angles once, so that the spokes and the threads between them use the same values.
        var angles = Enumerable.Range(0, spokes).Select(i => (from + (to - from) * i / (spokes - 1) + R(-3, 3)) * MathF.PI / 180).ToArray();
        var reach = angles.Select(_ => radius * R(.82f, 1.12f)).ToArray();
        for (var i = 0; i < spokes; i++)
        {
            path.MoveTo(x, y);
            path.LineTo(x + MathF.Cos(angles[i]) * reach[i], y + MathF.Sin(angles[i]) * reach[i]);
        }
        for (var k = 1; k <= rings; k++)
            for (var i = 0; i < spokes - 1; i++)
            {
                // Leaves out about 6 percent of the threads, as torn places.
                if (R(0, 1) < .06f) continue;
                // The extra half ring keeps threads on their spokes: the outermost starts at 8 /
                // 8.5 * 1.03 = .97 of the reach at most.
                float t0 = k / (rings + .5f) * R(.97f, 1.03f), t1 = k / (rings + .5f);
                SKPoint a = new(x + MathF.Cos(angles[i]) * reach[i] * t0, y + MathF.Sin(angles[i]) * reach[i] * t0);
                SKPoint b = new(x + MathF.Cos(angles[i + 1]) * reach[i + 1] * t1, y + MathF.Sin(angles[i + 1]) * reach[i + 1] * t1);
                path.MoveTo(a);
                // The control point is pulled 12 percent towards the hub, so the middle of the
                // thread sags by 6 percent.
                path.QuadTo((a.X + b.X) / 2 + (x - (a.X + b.X) / 2) * .12f, (a.Y + b.Y) / 2 + (y - (a.Y + b.Y) / 2) * .12f, b.X, b.Y);
            }
        return path;
    }

    /// <summary>A ruined column: fluted shaft, broken top, square foot.</summary>
    public Pen Column(float x, float foot, float height, float width, bool whole = false)
    {
        var path = new Pen();
        // The plates of the foot overlap each other by .02 widths, and the shaft starts inside the
        // upper one, so no seam shows.
        path.Add(Shape.Rect((x - width * .68f, foot - width * .32f, width * 1.36f, width * .34f)));
        path.Add(Shape.Rect((x - width * .58f, foot - width * .55f, width * 1.16f, width * .25f)));
        var top = foot - height;
        var points = new List<SKPoint> { new(x - width / 2, foot - width * .5f), new(x - width * .44f, top) };
        // A broken top gets five ragged points between the corners; a whole one stays flat to
        // carry the capital.
        if (!whole)
            for (var i = 1; i < 6; i++) points.Add(new(x - width * .44f + width * .88f * i / 6, top + R(-.35f, .35f) * width));
        points.Add(new(x + width * .44f, top + (whole ? 0 : R(-.2f, .5f) * width)));
        points.Add(new(x + width / 2, foot - width * .5f));
        path.Add(Shape.Loop(points));
        if (whole)
        {
            path.Add(Shape.Rect((x - width * .6f, top - width * .2f, width * 1.2f, width * .22f)));
            path.Add(Shape.Rect((x - width * .74f, top - width * .42f, width * 1.48f, width * .24f)));
        }
        return path;
    }

    /// <summary>Hangs tufts of moss from the undersides of a silhouette, between two shares of its height.</summary>
    public Pen Draped(Pen path, int tufts, float length, float width, float from = 0, float to = .6f)
    {
        // Coverage is tested on a coarse grid with one cell for every 4 units, and dividing by k
        // leads back to drawing units.
        const float k = .25f;
        SKPath shape = path;
        var b = shape.Bounds;
        var grid = Grid.Of(shape, (int)(b.Width * k) + 2, (int)(b.Height * k) + 4, k, -b.Left, -b.Top);
        var under = new List<SKPoint>();
        for (var y = (int)(grid.H * from); y < grid.H * to - 1; y++)
            for (var x = 0; x < grid.W; x++)
                if (grid[x, y] > .4f && grid[x, y + 1] <= .4f && grid[x, y + 6] <= .4f) under.Add(new(b.Left + x / k, b.Top + y / k));
        // Without any underside there is nothing to pick from, and indexing the empty list below
        // would throw.
        if (under.Count == 0) return path;
        var strands = new Pen();
        for (var i = 0; i < tufts; i++)
        {
            var root = under[random.Next(under.Count)];
            var tall = length * R(.35f, 1.1f);
            foreach (var p in under)
            {
                var far = (p.X - root.X) / width;
                // A tuft takes points up to width on either side of its root and 1.4 widths above
                // or below it, and leaves out a fifth of them at random.
                if (MathF.Abs(far) > 1 || MathF.Abs(p.Y - root.Y) > width * 1.4f || R(0, 1) > .8f) continue;
                // Strands begin 3 units inside the silhouette so that they join it, and shrink to
                // 30 percent of the tuft's length at its edges.
                Limb(strands, new(p.X + R(-2, 2), p.Y - 3), 90 + R(-4, 4), tall * (1 - .7f * far * far) * R(.45f, 1), R(2.5f, 5), .5f,
                    R(-7, 7));
            }
        }
        // The strands go into the given path only now, and that same path is returned, so the
        // caller's outline is changed.
        return path.Add(strands);
    }
}
