/*
 * Draws the outlines for one picture to be judged by eye, and scatters marks with the generator
 * inside the area that the first outline shows.
 */
namespace Game;

/// <summary>The outlines that help to lay a scene out: an area with marks scattered in it, a round one, a range and a cone.</summary>
public sealed class LayoutAidsScene : ScreenScene
{
    protected override void Build()
    {
        ShowDesk();
        // Kept because the generator below reads all four sides and the position from it, so that
        // outline and marks share one area.
        var area = new SceneObject("Area") { Position2 = new Vector2(-1, 7) }.Add<GizmoVisualizer>(gizmo =>
        {
            gizmo.alwaysShow = true;
            gizmo.left = 3.5f;
            gizmo.right = 5.5f;
        });
        new SceneObject("Round") { Position2 = new Vector2(0, 0.5f) }.Add<GizmoVisualizer>(gizmo =>
        {
            gizmo.alwaysShow = true;
            gizmo.shape = GizmoVisualizer.ShapeType.Circle;
            gizmo.radius = 2.5f;
        });
        DrawTool.DrawCircle(new SceneObject("Range"), new Vector2(0, -7), 3);
        // The first point is the circle's centre and the other three lie 2.5 from it, for example
        // (2, 1.5) away, so the cone stays within the range of 3.
        DrawTool.CreateMesh([new(0, -7), new(2, -5.5f), new(2.5f, -7), new(2, -8.5f)]);

        List<Vector2> places = RandomPositionGenerator.GenerateNonOverlappingPointsAsymmetric(
            area.left, area.right, area.top, area.bottom, count: 6, minDistance: 1.6f, maxAttempts: 100, area.Object.Position2);
        // The index starts at 0 and the pictures at 1, so up to six places use Yellow/1 to
        // Yellow/6.
        foreach ((int index, Vector2 place) in places.Index())
            new SceneObject("Mark") { Position2 = place }
                .Add<SpriteRenderer>(mark => mark.Sprite = Sprites.Get($"mark/Yellow/{index + 1}"));

        Picture("aids");
    }
}
