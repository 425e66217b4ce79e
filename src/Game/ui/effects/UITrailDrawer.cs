/*
 * Records the places an element passes and draws them as a strip of quads. OnStart hangs a Track
 * under the nearest canvas and gives it a first point, OnLateStep adds points as the element
 * moves, and Fill turns each neighbouring pair into a quad. Without a canvas the track stays null
 * and nothing is drawn.
 */
namespace Game;

/// <summary>Leaves a line on the canvas along the way of its element. The oldest pieces go when it gets very long.</summary>
public sealed class UITrailDrawer : Component
{
    public const int MostSegments = 512;

    public float minDistance = 5;
    public float lineWidth = 2;
    public Color lineColor = new(1, 0, 0);

    private Track? track;

    public int SegmentCount => track != null ? track.Points.Count - 1 : 0;

    protected override void OnStart()
    {
        if (Object.GetInParents<Canvas>() is not { } canvas)
            return;
        // Colour and width are handed over once, so later changes to the fields do not reach the
        // line.
        track = canvas.Object.Layer("UITrail").Add<Track>(line =>
        {
            line.Color = lineColor;
            line.Width = lineWidth;
        });
        track.RaycastTarget = false;
        track.Points.Add(track.Object.ToLocal(Object.Position2));
    }

    protected override void OnLateStep()
    {
        if (track == null)
            return;
        Vector2 place = track.Object.ToLocal(Object.Position2);
        // Measured from the last recorded point, so slow movement adds up: at minDistance 5, steps
        // of 2 record the third.
        if (Vector2.Distance(place, track.Points[^1]) <= minDistance)
            return;
        track.Points.Add(place);
        if (SegmentCount > MostSegments)
            track.Points.RemoveAt(0);
    }

    protected override void OnDestroyed()
    {
        if (track != null)
            track.Object.Destroy();
    }

    private sealed class Track : MeshGraphic
    {
        public Track() => Sprite = Shapes.Of(Shape.Stripe);

        public List<Vector2> Points { get; } = [];

        public float Width { get; set; }

        protected override void Fill(Mesh mesh)
        {
            for (int i = 1; i < Points.Count; i++)
            {
                Vector2 half = (Points[i] - Points[i - 1]) / 2;
                // From (0, 0) to (10, 0) with width 8, the centre is (5, 0) and the half axes are
                // (5, 0) and (0, 4).
                mesh.Quad(Points[i] - half, half, Vector2.Normalize(new Vector2(-half.Y, half.X)) * (Width / 2), Color.White);
            }
        }
    }
}
