namespace Game;

/// <summary>Finds the place for a summoned unit: the first free slot, else the first free point of a grid that grows upwards.</summary>
/// <param name="occupyDistance">A place is taken when a child stands closer than this.</param>
public sealed class SummonPlaces(SceneObject root, IReadOnlyList<SceneObject?>? slots, float occupyDistance)
{
    private const float LayerHeight = 2.6f;
    private const int LayerCount = 4;

    private static readonly Vector2[] LayerOffsets =
    [
        new(-3, 0.25f), new(-1.5f, 0.25f), new(0, 0.25f), new(1.5f, 0.25f), new(3, 0.25f),
        new(-3, 1.55f), new(-1.5f, 1.55f), new(0, 1.55f), new(1.5f, 1.55f), new(3, 1.55f),
    ];

    private static int GridSize => LayerCount * LayerOffsets.Length;

    /// <summary>In the world. When all is taken, a point above the grid that the number of children decides.</summary>
    public Vector3 GetNextSummonPosition(IReadOnlyList<SubChildEnemy> children) =>
        (slots ?? []).Where(slot => slot != null).Select(slot => slot!.Position)
            .Concat(Enumerable.Range(0, GridSize).Select(GridPoint))
            .FirstOrDefault(place => !IsSummonPositionOccupied(place, children), GridPoint(GridSize + children.Count));

    private bool IsSummonPositionOccupied(Vector3 place, IEnumerable<SubChildEnemy> children) =>
        children.Any(child => child != null && Vector3.Distance(child.Object.Position, place) < occupyDistance);

    private Vector3 GridPoint(int index)
    {
        (int layer, int place) = Math.DivRem(index, LayerOffsets.Length);
        return new Vector3(root.ToWorld(LayerOffsets[place] + new Vector2(0, layer * LayerHeight)), root.Position.Z);
    }
}
