using System.Globalization;

namespace Art;

/// <summary>
/// The shape of a bottle that a run can start with, and how its marks lie in it.
/// Lengths are shares of its height, read from the foot upwards; the glass ends at the neck, lip and cork follow.
/// </summary>
internal sealed class Flask
{
    private const float Neck = .93f;

    // Half widths of the glass, and half the size of a mark.
    private static readonly Dictionary<int, ((float Up, float Half)[] Wall, float Bead)> shapes = new()
    {
        [310001] = ([(0, .17f), (.02f, .25f), (.12f, .345f), (.30f, .395f), (.46f, .35f), (.58f, .23f), (.67f, .125f), (.76f, .105f),
            (.86f, .105f), (Neck, .112f)], .086f),
        [310002] = ([(0, .12f), (.02f, .18f), (.10f, .205f), (.34f, .205f), (.56f, .195f), (.66f, .13f), (.73f, .062f), (.80f, .055f),
            (.88f, .055f), (Neck, .062f)], .070f),
        [310003] = ([(0, .20f), (.015f, .28f), (.08f, .33f), (.26f, .30f), (.42f, .31f), (.56f, .33f), (.66f, .25f), (.74f, .13f),
            (.84f, .12f), (Neck, .13f)], .078f),
        [310004] = ([(0, .12f), (.02f, .15f), (.08f, .13f), (.20f, .20f), (.40f, .30f), (.56f, .325f), (.68f, .25f), (.76f, .12f),
            (.86f, .11f), (Neck, .13f)], .078f),
    };

    private readonly (float Up, float Half)[] wall;
    private readonly (MarkColor Colour, int Value)[] marks;

    public Flask(Entry bottle)
    {
        (Id, Motif) = (bottle.Number<int>("id"), bottle.Motif);
        (wall, Bead) = shapes.TryGetValue(Id, out var shape) ? shape : throw bottle.Fault("has no shape among the flasks");
        var colours = bottle.Part("marks") ?? throw bottle.Fault("has no \"marks\"");
        marks = [.. colours.Fields.SelectMany(colour => colours.Texts(colour).Select(value => (Enum.Parse<MarkColor>(colour),
            int.Parse(value, CultureInfo.InvariantCulture))))];
    }

    public int Id { get; }
    public Motif Motif { get; }
    public float Bead { get; }
    public object Recipe => (Motif, string.Join(' ', marks));

    /// <summary>Colour, number and middle of each mark.</summary>
    public IEnumerable<(MarkColor Colour, int Value, SKPoint At)> Marks() =>
        marks.Index().OrderBy(mark => Noise.Hash(mark.Index, 5, Id))
            .Zip(Settled(Id, marks.Length), (mark, at) => (mark.Item.Colour, mark.Item.Value, at));

    /// <summary>Half the width at a height: a smooth line through the given ones.</summary>
    public float Half(float up)
    {
        if (up >= Neck) return wall[^1].Half;
        var i = Array.FindIndex(wall, w => w.Up > up);
        float Slope(int k) => (wall[Math.Min(k + 1, wall.Length - 1)].Half - wall[Math.Max(k - 1, 0)].Half)
            / (wall[Math.Min(k + 1, wall.Length - 1)].Up - wall[Math.Max(k - 1, 0)].Up);
        var (a, b) = (wall[i - 1], wall[i]);
        float wide = b.Up - a.Up, t = (up - a.Up) / wide, s = 1 - t;
        return s * s * (1 + 2 * t) * a.Half + t * t * (3 - 2 * t) * b.Half + t * s * wide * (s * Slope(i - 1) - t * Slope(i));
    }

    /// <summary>The outline of the glass, standing at x on its foot.</summary>
    public SKPath Outline(float x, float foot, float height)
    {
        const int n = 90;
        return Shape.Loop(2 * n + 2, k =>
        {
            var up = Neck * (k <= n ? k : 2 * n + 1 - k) / n;
            return new(x + (k <= n ? 1 : -1) * Half(up) * height, foot - up * height);
        });
    }

    // Beads that have fallen into the bottle and come to rest.
    SKPoint[] Settled(int seed, int count)
    {
        const float glass = .022f, ground = .035f;
        var r = Bead;
        var p = new SKPoint[count];
        for (var i = 0; i < count; i++) p[i] = new((Noise.Hash(i, seed) - .5f) * .3f, .10f + .38f * i / count);
        for (var step = 0; step < 3000; step++)
        {
            for (var i = 0; i < count; i++) p[i].Y -= .0016f;
            for (var pass = 0; pass < 3; pass++)
            {
                // Apart from each other,
                for (var i = 0; i < count; i++)
                    for (var j = i + 1; j < count; j++)
                    {
                        var between = p[j] - p[i];
                        var far = between.Length + 1e-6f;
                        if (far >= 2 * r) continue;
                        var push = (2 * r - far) / 2 / far;
                        p[i] = new(p[i].X - between.X * push, p[i].Y - between.Y * push);
                        p[j] = new(p[j].X + between.X * push, p[j].Y + between.Y * push);
                    }
                // and inside the glass.
                for (var i = 0; i < count; i++)
                {
                    p[i].Y = Math.Max(p[i].Y, r + ground);
                    for (var k = 0; k < 8; k++)
                    {
                        var a = k / 8f * MathF.Tau;
                        float x = p[i].X + r * MathF.Cos(a), y = Math.Clamp(p[i].Y + r * MathF.Sin(a), .01f, .9f);
                        var room = Half(y) - glass;
                        if (MathF.Abs(x) <= room) continue;
                        p[i].X -= MathF.Sign(x) * (MathF.Abs(x) - room) * .5f;
                        if (y < .3f) p[i].Y += .0006f;
                    }
                }
            }
        }
        return p;
    }
}
