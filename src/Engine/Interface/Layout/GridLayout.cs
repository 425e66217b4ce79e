/*
 * Lays children out in equal cells: the number of columns is worked out first, the rows follow
 * from it. Measure reports the room and Arrange places the children, one axis at a time. Both
 * count the columns anew, and a flexible grid takes them from the rectangle's width, so the width
 * must be settled before the height is measured.
 */
namespace Engine;

/// <summary>Children in cells of one size, line by line from the upper left.</summary>
public sealed class GridLayout : LayoutGroup
{
    /// <summary>Keeps a line that fits exactly from breaking over a rounding error.</summary>
    private const float Tolerance = 0.001f;

    public Vector2 CellSize
    {
        get;
        set => Set(ref field, value);
    } = new(100, 100);

    public Vector2 Spacing
    {
        get;
        set => Set(ref field, value);
    }

    public GridConstraint Constraint
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>The fixed number of columns or rows.</summary>
    public int ConstraintCount
    {
        get;
        // At least 1, because DivideUp may divide by it.
        set => Set(ref field, Math.Max(1, value));
    } = 2;

    /// <summary>Fills column by column instead of row by row.</summary>
    public bool FillsColumns
    {
        get;
        set => Set(ref field, value);
    }

    protected override LayoutSize Measure(Axis axis)
    {
        if (axis == Axis.Vertical)
        {
            float height = Length(axis, Constraint == GridConstraint.FixedRowCount ? ConstraintCount : Rows(Columns()));
            return new LayoutSize(height, height);
        }
        (int least, int preferred) = Constraint switch
        {
            GridConstraint.FixedColumnCount => (ConstraintCount, ConstraintCount),
            GridConstraint.FixedRowCount => (Columns(), Columns()),
            _ => (1, (int)MathF.Ceiling(MathF.Sqrt(Children.Count))),
        };
        // A flexible grid can do with one column but prefers a near square: 7 children ask for 3
        // columns.
        return new LayoutSize(Length(axis, least), Length(axis, preferred));
    }

    protected override void Arrange(Axis axis)
    {
        int columns = Columns();
        int rows = Rows(columns);
        int used = axis == Axis.Horizontal ? columns : rows;
        float step = CellSize.Along(axis) + Spacing.Along(axis);
        float start = StartOf(axis, Length(axis, used) - Padding.Along(axis));
        // With 5 children in 2 columns and 3 rows, child 3 lands in column 1, row 1 when filled by
        // rows, and in column 1, row 0 when filled by columns.
        for (int i = 0; i < Children.Count; i++)
        {
            (int column, int row) = FillsColumns ? (i / rows, i % rows) : (i % columns, i / columns);
            Place(Children[i], axis, start + step * (axis == Axis.Horizontal ? column : row), CellSize.Along(axis));
        }
    }

    private float Length(Axis axis, int cells) =>
        Padding.Along(axis) + cells * CellSize.Along(axis) + Math.Max(0, cells - 1) * Spacing.Along(axis);

    private int Columns()
    {
        // An empty grid counts as one child, so the upper limit of Clamp is never below 1.
        int count = Math.Max(1, Children.Count);
        return Constraint switch
        {
            GridConstraint.FixedColumnCount => Math.Min(ConstraintCount, count),
            GridConstraint.FixedRowCount => DivideUp(count, ConstraintCount),
            _ => Math.Clamp(CellsIn(Rect.Width), 1, count),
        };
    }

    private int Rows(int columns) => DivideUp(Math.Max(1, Children.Count), columns);

    private int CellsIn(float width)
    {
        float step = CellSize.X + Spacing.X;
        // Cells have one gap fewer than their number, so one spacing is added before dividing:
        // width 320 without padding, cells of 100 and spacing 10 give 330 / 110 = 3. A step of
        // zero or less sets no limit; Columns then clamps to the child count.
        return step <= 0 ? int.MaxValue : (int)((width - Padding.Horizontal + Spacing.X + Tolerance) / step);
    }

    private static int DivideUp(int count, int by) => (count + by - 1) / by;
}
