namespace Engine;

public enum GridConstraint
{
    /// <summary>As many cells in a line as the rectangle has room for.</summary>
    Flexible,
    FixedColumnCount,
    FixedRowCount,
}
