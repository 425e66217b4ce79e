namespace Game;

/// <summary>Red outlines and areas in the world, for looking at ranges while working on a scene.</summary>
public static class DrawTool
{
    private const int CircleSides = 100;
    private static readonly Color Red = new(1, 0, 0);

    public static Line GetLineRenderer(SceneObject on) => on.Get<Line>() is { } line ? line : on.Add<Line>(added => added.Color = Red);

    public static void DrawCircle(SceneObject on, Vector2 center, float radius) =>
        GetLineRenderer(on).Points = [.. Enumerable.Range(0, CircleSides + 1)
            .Select(side => center + Vector2.Transform(new Vector2(radius, 0), Matrix3x2.CreateRotation(MathF.Tau * side / CircleSides)))];

    /// <summary>The area of a fan of triangles around the first point.</summary>
    public static SceneObject CreateMesh(IEnumerable<Vector2> points) =>
        new SceneObject("mesh").Add<Fan>(fan =>
        {
            fan.Points = [.. points];
            fan.Color = Red;
            fan.RaycastTarget = false;
        }).Object;

    public static bool IsFacingRight(SceneObject target) => target.LocalScale.X >= 0;

    private sealed class Fan : MeshGraphic
    {
        public Vector2[] Points { get; set; } = [];

        protected override void Fill(Mesh mesh)
        {
            foreach (Vector2 point in Points)
            {
                if (mesh.Add(point, Color.White) is >= 2 and var corner)
                    mesh.Triangle(0, corner - 1, corner);
            }
        }
    }
}
