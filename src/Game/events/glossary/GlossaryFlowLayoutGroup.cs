namespace Game;

/// <summary>Lays its children out in one column, or in rows that wrap. They keep their sizes.</summary>
public sealed class GlossaryFlowLayoutGroup : LayoutGroup
{
    public bool horizontal;
    public float spacingX = 12;
    public float spacingY = 12;

    /// <summary>The widest row, as a share of the canvas.</summary>
    public float maxRowWidthRatio = 0.9f;

    /// <summary>Above 0 it holds in place of the ratio.</summary>
    public float maxRowWidthAbsolute;

    public float RowBound()
    {
        if (!horizontal)
            return 0;
        if (maxRowWidthAbsolute > 0)
            return maxRowWidthAbsolute;

        // In a wide window the canvas reaches behind the bars.
        float canvasWidth = GameScreen.ViewportPixels.Width / Object.CanvasScale();
        return MathF.Max(1, canvasWidth * Math.Clamp(maxRowWidthRatio, 0, 1));
    }

    protected override LayoutSize Measure(Axis axis)
    {
        List<List<RectNode>> rows = BuildRows();
        float size = axis == Axis.Horizontal
            ? Padding.Horizontal + rows.Select(WidthOf).DefaultIfEmpty().Max()
            : Padding.Vertical + rows.Sum(HeightOf) + spacingY * Math.Max(0, rows.Count - 1);
        return new LayoutSize(size, size);
    }

    protected override void Arrange(Axis axis)
    {
        float top = Padding.Top;
        foreach (List<RectNode> row in BuildRows())
        {
            float left = MathF.Max(Padding.Left, StartOf(Axis.Horizontal, WidthOf(row)));
            foreach (RectNode child in row)
            {
                Place(child, axis, axis == Axis.Horizontal ? left : top);
                left += child.Width + spacingX;
            }
            top += HeightOf(row) + spacingY;
        }
    }

    private static float HeightOf(List<RectNode> row) => row.Max(child => child.Height);

    private float WidthOf(List<RectNode> row) => row.Sum(child => child.Width) + spacingX * (row.Count - 1);

    private List<List<RectNode>> BuildRows()
    {
        float bound = RowBound();
        List<List<RectNode>> rows = [];
        foreach (RectNode child in Children)
        {
            if (horizontal && rows.Count > 0 && WidthOf(rows[^1]) + spacingX + child.Width <= bound)
                rows[^1].Add(child);
            else
                rows.Add([child]);
        }
        return rows;
    }
}
