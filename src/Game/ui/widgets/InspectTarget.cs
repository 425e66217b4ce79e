/*
 * Remembers a canvas's sorting settings when it is lifted and writes them back on Restore, which
 * does nothing if there was no Lift before.
 */
namespace Game;

/// <summary>A canvas that stands above a panel while the player looks around.</summary>
public sealed class InspectTarget(Canvas canvas, int liftedSortingOrder = 1000)
{
    private (bool Overrides, string Layer, int Order)? original;

    public Canvas Canvas => canvas;

    public int LiftedOrder => liftedSortingOrder;

    public void Lift(string? layer)
    {
        if (canvas == null)
            return;
        // Stored only once: a second Lift in a row would otherwise record the lifted values as the
        // ones to return to.
        original ??= (canvas.OverrideSorting, canvas.SortingLayer, canvas.Order);
        canvas.OverrideSorting = true;
        canvas.SortingLayer = layer ?? canvas.SortingLayer;
        canvas.Order = liftedSortingOrder;
    }

    public void Restore()
    {
        if (canvas == null || original is not { } before)
            return;
        canvas.OverrideSorting = before.Overrides;
        canvas.SortingLayer = before.Layer;
        canvas.Order = before.Order;
    }
}
