/*
 * Paints the sign from fixed numbers on a square of Size: cork first, then the bottle, the maze
 * clipped inside it, and last the glints and the enamel lip over the neck. Maze builds its walls
 * from Arc and Spoke, which share the centre of the belly.
 */
namespace Art;

/// <summary>The game's sign: a golden maze in a round bottle. It is bold enough to be known at 16 pixels.</summary>
internal static class Emblem
{
    public const float Size = 256;

    private const float Cx = 128, Cy = 151, Belly = 101;

    public static void Draw(Stage s)
    {
        // The neck reaches down to 76 while the belly starts at 50, so the two merge without a
        // gap.
        var glass = Shape.Circle(Cx, Cy, Belly).Plus(Shape.Rect((Cx - 33, 36, 66, 40)));
        s.Cork(Shape.Rect((Cx - 31, 2, 62, 44), 10), .1f, 4, seed: 4);
        s.Line(glass, Palette.Ink950, 9);
        s.Fill(glass, Out(Cx, Cy, Belly, (0, "#3A3F86"), (.6f, "#1C2858"), (1, "#0B1226")));
        s.Clip(glass, () =>
        {
            s.Line(glass, Palette.Glass400.Alpha(.7f), 18, 5);
            Maze(s);
        });
        s.Line(glass, Palette.Glass200, 4);
        s.Line(Arc(Belly - 12, 200, 42), Palette.White.Alpha(.75f), 6, 1);
        s.Solid(Shape.Rect((Cx - 45, 30, 90, 19), 9), Finish.Enamel("#7FC4C4") with { Bevel = 5 });
    }

    private static void Maze(Stage s)
    {
        // Angles run clockwise from the right, as y grows downwards. The outer wall sweeps 324
        // degrees from -72, which leaves an opening of 36 at the top. A spoke needs an angle that
        // both its rings cover, or one end hangs free.
        var walls = Shape.All(
            Arc(72, -72, 324), Arc(47, 112, 170), Arc(47, -38, 108), Arc(22, -45, 270), Spoke(47, 72, 160), Spoke(22, 47, 20));
        s.Line(walls, "#FF9A3D".Fade(.55f), 16, 7, SKBlendMode.Plus);
        s.Line(walls, Down(Box.Around(Cx, Cy, 150, 150), (0, "#FFF3CC"), (.5f, "#F5C254"), (1, "#E08A26")), 11);
        s.Glow(Cx, Cy, 26, "#FFE9B4", .8f);
        s.Fill(Shape.Circle(Cx, Cy, 7), Palette.White);
    }

    private static SKPath Arc(float radius, float from, float sweep) =>
        new Pen().ArcTo(Box.Around(Cx, Cy, 2 * radius, 2 * radius), from, sweep);

    private static SKPath Spoke(float inner, float outer, float degrees)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degrees));
        return Shape.Line((Cx + inner * cos, Cy + inner * sin), (Cx + outer * cos, Cy + outer * sin));
    }
}
