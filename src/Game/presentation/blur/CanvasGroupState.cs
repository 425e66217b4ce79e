/*
 * Copies four settings of a canvas group into a value, so that BlurBackground can fade contents
 * out and later write the earlier settings back.
 */
namespace Game;

/// <summary>The settings of a canvas group, kept to be put back.</summary>
public readonly record struct CanvasGroupState(
    CanvasGroup canvasGroup, float alpha, bool interactable, bool blocksRaycasts, bool ignoreParentGroups)
{
    public static CanvasGroupState Of(CanvasGroup group) =>
        new(group, group.Alpha, group.Interactable, group.BlocksPointer, group.IgnoresParents);

    public void Apply()
    {
        // The group may have been destroyed since its settings were taken.
        if (canvasGroup == null)
            return;
        canvasGroup.Alpha = alpha;
        canvasGroup.Interactable = interactable;
        canvasGroup.BlocksPointer = blocksRaycasts;
        canvasGroup.IgnoresParents = ignoreParentGroups;
    }
}
