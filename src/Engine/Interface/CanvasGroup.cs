namespace Engine;

/// <summary>Opacity and pointer rules for everything below it.</summary>
public sealed class CanvasGroup : Component
{
    private bool interactable = true;
    private bool ignoresParents;

    public float Alpha { get; set; } = 1;

    /// <summary>Controls below answer.</summary>
    public bool Interactable
    {
        get => interactable;
        set => Set(ref interactable, value);
    }

    /// <summary>What lies below stops the pointer.</summary>
    public bool BlocksPointer { get; set; } = true;

    /// <summary>Groups above it do not count.</summary>
    public bool IgnoresParents
    {
        get => ignoresParents;
        set => Set(ref ignoresParents, value);
    }

    private CanvasGroup? Above => ignoresParents ? null : Of(Object.Parent);

    /// <summary>Whether the groups on an object and above it let controls answer.</summary>
    internal static bool IsInteractable(SceneObject at)
    {
        for (CanvasGroup? group = Of(at); group is not null; group = group.Above)
        {
            if (!group.interactable)
                return false;
        }
        return true;
    }

    /// <summary>Whether the groups on an object and above it let pictures stop the pointer.</summary>
    internal static bool BlocksPointerAt(SceneObject at)
    {
        for (CanvasGroup? group = Of(at); group is not null; group = group.Above)
        {
            if (!group.BlocksPointer)
                return false;
        }
        return true;
    }

    internal override void BeganRunning() => App.Current.Interface.RefreshControls();

    internal override void CeasedRunning() => App.Current.Interface.RefreshControls();

    /// <summary>The nearest group on an object or above it that runs.</summary>
    private static CanvasGroup? Of(SceneObject? at)
    {
        for (; at is not null; at = at.Parent)
        {
            foreach (Component component in at.ComponentList)
            {
                if (component is CanvasGroup { IsRunning: true } group)
                    return group;
            }
        }
        return null;
    }

    private void Set(ref bool field, bool value)
    {
        if (field == value)
            return;
        field = value;
        App.Current.Interface.RefreshControls();
    }
}
