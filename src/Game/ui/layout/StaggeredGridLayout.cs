namespace Game;

/// <summary>Cells in one row, or in two like a honeycomb: the second is shifted by half a step.</summary>
public sealed class StaggeredGridLayout : LayoutGroup
{
    public Vector2 cellSize = new(80, 80);
    public float spacingX = 8;
    public float spacingY = 4;

    /// <summary>More than half of this many begin the second row.</summary>
    public int maxItemCount = 10;

    public float Stride => cellSize.X + spacingX;

    public float HalfStride => Stride / 2;

    /// <summary>The first row is always the longer one: six lie as four and two.</summary>
    private int FirstRowCount => Children.Count <= (maxItemCount + 1) / 2 ? Children.Count : Children.Count / 2 + 1;

    protected override LayoutSize Measure(Axis axis)
    {
        float size = BlockSize(axis) + (axis == Axis.Horizontal ? Padding.Horizontal : Padding.Vertical);
        return Children.Count > 0 ? new LayoutSize(size, size) : LayoutSize.None;
    }

    protected override void Arrange(Axis axis)
    {
        float start = StartOf(axis, BlockSize(axis));
        for (int i = 0; i < Children.Count; i++)
            Place(Children[i], axis, start + CornerOf(i).Along(axis), cellSize.Along(axis));
    }

    private Vector2 CornerOf(int child) => child < FirstRowCount
        ? new Vector2(Stride * child, 0)
        : new Vector2(HalfStride + Stride * (child - FirstRowCount), cellSize.Y + spacingY);

    private float BlockSize(Axis axis) => (Vector2.Max(CornerOf(FirstRowCount - 1), CornerOf(Children.Count - 1)) + cellSize).Along(axis);
}
