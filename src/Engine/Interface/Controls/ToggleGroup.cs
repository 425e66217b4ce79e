namespace Engine;

/// <summary>Stands above toggles that exclude each other, such as tabs.</summary>
public sealed class ToggleGroup : Component
{
    /// <summary>A tap may turn the chosen one off.</summary>
    public bool AllowsNone { get; set; }

    /// <summary>The one that is on, or null.</summary>
    public Toggle? Chosen => Object.GetAllInChildren<Toggle>(includeInactive: true).Find(toggle => toggle.IsOn && toggle.Group == this);
}
