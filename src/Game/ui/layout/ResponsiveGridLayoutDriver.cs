/*
 * Turns a width into cell size, spacing and padding for a GridLayout with a fixed column count.
 * Fit compares the given width with the one the reference sizes need, then keeps those sizes or
 * has Scaled derive new ones. Scaled works out the cell last, from what spacing and padding leave,
 * and caps it; ApplyHorizontalPaddingDelta can then hand what is still left over to the sides. A
 * grid with another constraint is left as it is, after a warning.
 */
namespace Game;

/// <summary>Gives a grid of so many columns the cells, gaps and padding that fill the width at hand.</summary>
public sealed class ResponsiveGridLayoutDriver : WidthDriver
{
    /// <summary>Whose width is filled; the parent's when absent.</summary>
    public RectNode? widthReference;
    public Vector2 referenceCellSize = new(240, 240);
    public Vector2 referenceSpacing = new(20, 20);
    public Padding referencePadding;

    /// <summary>Only raises the cap when it lies above it: a row is never made wider than its room.</summary>
    public float minCellWidth = 200;
    public float maxCellWidth = 320;
    public bool scaleSpacingWithCellWidth = true;
    public bool scalePaddingWithCellWidth;
    public bool absorbRemainderIntoHorizontalPadding = true;
    public bool syncOnEnable = true;
    public bool tryImmediateApplyOnEnable;

    /// <summary>Within this share of the design width the design's sizes stay as they are; never when 0.</summary>
    public float nearDesignScaleThreshold;

    private bool hasWarned;

    protected override RectNode? Reference => widthReference != null ? widthReference : base.Reference;

    /// <summary>
    /// With the default sizes and no padding, 4 columns need 240 * 4 + 20 * 3 = 1020.
    /// </summary>
    public float GetDesignReferenceWidth(int columns) =>
        RowWidth(referenceCellSize.X, referenceSpacing.X, columns) + referencePadding.Horizontal;

    /// <summary>
    /// Being close is not enough: the row must also fit without its padding. With a threshold of
    /// 0.05 and side paddings of 60 in all, 4 default columns are designed for 1080; at 1040 (0.037
    /// off) the row of 1020 fits, so the sizes stay and the padding can give up the missing 40.
    /// </summary>
    public bool ShouldPreserveReferenceSizing(float width, float designWidth, int columns) =>
        nearDesignScaleThreshold > 0
        && MathF.Abs(width / designWidth - 1) <= nearDesignScaleThreshold
        && RowWidth(referenceCellSize.X, referenceSpacing.X, columns) <= width;

    public float ComputeCellWidth(float raw) => MathF.Min(MathF.Max(0, raw), MathF.Max(minCellWidth, maxCellWidth));

    /// <summary>Shares a remainder evenly; a side that would go below 0 takes from the other.</summary>
    public static (int Left, int Right) ApplyHorizontalPaddingDelta(int baseLeft, int baseRight, float delta)
    {
        // Left 10, right 50 and delta -40 make the left -10; the right pays for that, 50 - 20 -
        // 10, so the result is 0 and 20. When both together cannot cover the shortage, both end at
        // 0.
        float left = baseLeft + delta / 2;
        float right = baseRight + delta / 2 + MathF.Min(left, 0);
        left = MathF.Max(left, 0) + MathF.Min(right, 0);
        return (Math.Max(0, Round(left)), Math.Max(0, Round(right)));
    }

    public static Padding ScalePadding(Padding padding, float scale) =>
        new(Round(padding.Left * scale), Round(padding.Right * scale), Round(padding.Top * scale), Round(padding.Bottom * scale));

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (!syncOnEnable)
            AcceptLayout();
        else if (tryImmediateApplyOnEnable)
            Apply();
    }

    protected override void Fit(float referenceWidth)
    {
        if (Object.Get<GridLayout>() is not { } grid || !HasFixedColumns(grid))
            return;
        int columns = grid.ConstraintCount;
        float designWidth = GetDesignReferenceWidth(columns);
        if (referenceWidth <= 0 || designWidth <= 0)
            return;
        (float cell, Vector2 spacing, Padding padding) = ShouldPreserveReferenceSizing(referenceWidth, designWidth, columns)
            ? (referenceCellSize.X, referenceSpacing, referencePadding)
            : Scaled(referenceWidth, referenceWidth / designWidth, columns);
        if (absorbRemainderIntoHorizontalPadding)
        {
            // At a width of 2000, 4 default columns scale by 1.96: the cell would be 470.6 but
            // stops at 320, the gaps grow to 39.2, and 602.4 remain, 301 for each side.
            float remainder = referenceWidth - RowWidth(cell, spacing.X, columns) - padding.Horizontal;
            (int left, int right) = ApplyHorizontalPaddingDelta(padding.Left, padding.Right, remainder);
            padding = padding with { Left = left, Right = right };
        }
        float shape = referenceCellSize.X > 0 ? referenceCellSize.Y / referenceCellSize.X : 1;
        grid.CellSize = Vector2.Max(new Vector2(cell, cell * shape), Vector2.Zero);
        grid.Spacing = spacing;
        grid.Padding = padding;
    }

    private static float RowWidth(float cell, float gap, int columns) => cell * columns + gap * (columns - 1);

    private static int Round(float value) => (int)MathF.Round(value, MidpointRounding.ToEven);

    private (float Cell, Vector2 Spacing, Padding Padding) Scaled(float width, float scale, int columns)
    {
        Vector2 spacing = scaleSpacingWithCellWidth ? referenceSpacing * scale : referenceSpacing;
        Padding padding = scalePaddingWithCellWidth ? ScalePadding(referencePadding, scale) : referencePadding;
        return (ComputeCellWidth((width - padding.Horizontal - spacing.X * (columns - 1)) / columns), spacing, padding);
    }

    private bool HasFixedColumns(GridLayout grid)
    {
        bool isFixed = grid.Constraint == GridConstraint.FixedColumnCount;
        if (!isFixed && !hasWarned)
            Log.Warning($"[ResponsiveGridLayoutDriver] {Name} 仅支持 FixedColumnCount。当前 constraint={grid.Constraint}");
        // Cleared once the columns are fixed, so a later change of constraint warns anew while a
        // lasting one does not fill the log.
        hasWarned = !isFixed;
        return isFixed;
    }
}
