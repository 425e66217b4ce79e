namespace Engine;

/// <summary>Opacity and pointer rules for everything below it.</summary>
public sealed class CanvasGroup : Component
{
    public float Alpha { get; set; } = 1;

    /// <summary>Controls below answer.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>What lies below stops the pointer.</summary>
    public bool BlocksPointer { get; set; } = true;

    /// <summary>Groups above it do not count.</summary>
    public bool IgnoresParents { get; set; }

    internal float TotalAlpha
    {
        get
        {
            float alpha = Enabled ? Alpha : 1;
            CanvasGroup? above = IgnoresParents || Object.Parent is null ? null : Object.Parent.GetInParents<CanvasGroup>();
            return above is null ? alpha : alpha * above.TotalAlpha;
        }
    }
}
