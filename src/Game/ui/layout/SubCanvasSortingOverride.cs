/*
 * Gives its object a canvas that sorts by itself. Apply sets it up on enabling and again in a late
 * step once the object has another parent, since the layer may be copied from the canvas above.
 */
namespace Game;

/// <summary>Lifts a part of a screen to a sorting order of its own, in the layer of the canvas around it.</summary>
public sealed class SubCanvasSortingOverride : Component
{
    public const string RewardFxSortingLayerName = CanvasOrder.HigherLayer;

    public int targetSortingOrder = 200;
    public RewardFxOcclusionMode rewardFxOcclusionMode;

    private SceneObject? appliedUnder;

    public void Apply()
    {
        appliedUnder = Object.Parent;
        Canvas canvas = Object.GetOrAdd<Canvas>();
        canvas.OverrideSorting = true;
        canvas.Order = targetSortingOrder;
        // Blocking takes a fixed layer. Otherwise the search begins at the parent, so that the
        // canvas added here is not found; with none above, the layer stays as it is.
        if (rewardFxOcclusionMode == RewardFxOcclusionMode.BlockRewardFx)
            canvas.SortingLayer = RewardFxSortingLayerName;
        else if (appliedUnder != null && appliedUnder.GetInParents<Canvas>() is { } around)
            canvas.SortingLayer = around.ShownLayer;
        DisableRaycastOn3DText();
    }

    public void DisableRaycastOn3DText()
    {
        foreach (WorldText text in Object.GetAllInChildren<WorldText>(includeInactive: true))
            text.RaycastTarget = false;
    }

    protected override void OnEnabled() => Apply();

    protected override void OnLateStep()
    {
        if (Object.Parent != appliedUnder)
            Apply();
    }
}
