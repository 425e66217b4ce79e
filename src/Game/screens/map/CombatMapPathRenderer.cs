/*
 * Draws one way of the map as a row of dash pictures. AddTo creates the component on its own
 * layer, stores the ids and the ink, and lays the dashes once from end to end. SetState may then
 * be called again and again: it only recolours and resizes the dashes already laid and moves the
 * layer among its siblings.
 */
namespace Game;

public enum CombatMapPathState
{
    Future = 0,
    Available = 1,
    Travelled = 2,
    Dead = 3,
}

/// <summary>A dashed way between two points of the map.</summary>
public sealed class CombatMapPathRenderer : Component
{
    private const float LineWidth = 9;
    private const float AvailableWidthScale = 1.6f;
    private const float DeadWidthScale = 0.8f;
    private const float DashLength = 26;
    private const float DashPitch = 44;

    private static readonly Color availableColor = "#B3261E";
    private static readonly Color travelledColor = "#3A2A1C";

    private readonly List<Image> dashes = [];
    private Color ink;

    public int SourceNodeId { get; private set; }

    public int TargetNodeId { get; private set; }

    public CombatMapPathState State { get; private set; }

    /// <summary>The ends are pixels from the upper left of the parent.</summary>
    public static CombatMapPathRenderer AddTo(
        SceneObject parent, (int Id, Vector2 Place) source, (int Id, Vector2 Place) target, Color ink) =>
        parent.Layer("Path").Add<CombatMapPathRenderer>(path =>
        {
            path.SourceNodeId = source.Id;
            path.TargetNodeId = target.Id;
            path.ink = ink;
            path.LayDashes(source.Place, target.Place);
        });

    public void SetState(CombatMapPathState state)
    {
        State = state;
        (Color color, float width) = state switch
        {
            CombatMapPathState.Available => (availableColor, LineWidth * AvailableWidthScale),
            CombatMapPathState.Travelled => (travelledColor, LineWidth),
            CombatMapPathState.Dead => (ink.WithAlpha(0.28f), LineWidth * DeadWidthScale),
            _ => (ink.WithAlpha(0.7f), LineWidth),
        };
        foreach (Image dash in dashes)
        {
            dash.Color = color;
            // The length grows with the width, which narrows the gap: an available dash is 40.4 by
            // 14.4 and leaves 3.6 of the pitch of 44, a travelled one is 35 by 9.
            dash.Rect.Size = new Vector2(DashLength + width, width);
        }
        // An available way becomes the last child and a dead one the first; the other two states
        // keep the place they have.
        if (state == CombatMapPathState.Available)
            Object.SiblingIndex = Object.Parent!.Children.Count - 1;
        else if (state == CombatMapPathState.Dead)
            Object.SiblingIndex = 0;
    }

    private void LayDashes(Vector2 from, Vector2 to)
    {
        Vector2 way = to - from;
        // Counts along the middles of the dashes: a way of 100 gets them at 13 and 57. Ends that
        // coincide give no dash, so the zero vector is never normalized.
        for (float along = DashLength / 2; along < way.Length(); along += DashPitch)
        {
            Vector2 middle = from + along * Vector2.Normalize(way);
            Image dash = Object.Picture("Dash", Zone.Around(middle.X, middle.Y, DashLength, LineWidth), "map/dash");
            dash.PreserveAspect = false;
            // Y grows downwards here, hence the minus: a way straight down turns the dash by -90
            // degrees.
            dash.Object.LocalRotation = float.RadiansToDegrees(MathF.Atan2(-way.Y, way.X));
            dashes.Add(dash);
        }
    }
}
