namespace Engine;

/// <summary>A switch that a tap turns on and off.</summary>
public sealed class Toggle : Control, IPointerClick
{
    private bool isOn;

    public bool IsOn
    {
        get => isOn;
        set => Set(value, notify: true);
    }

    /// <summary>Active while it is on.</summary>
    public SceneObject? OnMark { get; set; }

    /// <summary>Of the toggles in a group one at most is on.</summary>
    public ToggleGroup? Group { get; set; }

    public Action<bool>? Changed { get; set; }

    public void SetWithoutNotify(bool value) => Set(value, notify: false);

    public void OnPointerClick(PointerEvent pointer)
    {
        if (CanBeUsed && !(isOn && Group != null && !Group.AllowsNone))
            IsOn = !isOn;
    }

    internal override void BeganRunning()
    {
        base.BeganRunning();
        Show();
    }

    private void Set(bool value, bool notify)
    {
        if (isOn == value)
            return;
        if (value && Group != null && Group.Chosen is { } other)
            other.Set(false, notify);
        isOn = value;
        Show();
        if (notify && IsCreated)
            Guard.Run(Changed, value);
    }

    private void Show()
    {
        if (OnMark != null)
            OnMark.Active = isOn;
    }
}
