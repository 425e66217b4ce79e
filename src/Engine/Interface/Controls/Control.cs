namespace Engine;

/// <summary>Something the player operates. It follows the pointer and shows its state on a graphic.</summary>
public abstract class Control : Component, IPointerDown, IPointerUp, IPointerEnter, IPointerExit
{
    private bool interactable = true;
    private bool isHovered;
    private Tween? fade;

    /// <summary>False greys it out and makes it deaf.</summary>
    public bool Interactable
    {
        get => interactable;
        set
        {
            interactable = value;
            Refresh();
        }
    }

    /// <summary>The picture that shows the state; the object's own one when absent.</summary>
    public Graphic? Face { get; set; }

    public ControlLook Look { get; set; } = new();

    public ControlState State { get; private set; }

    /// <summary>Raised with the new state, for looks beyond colours and sprites.</summary>
    public event Action<ControlState>? StateChanged;

    /// <summary>Interactable itself, and so are the groups above it.</summary>
    public bool CanBeUsed => interactable && IsRunning && CanvasGroup.IsInteractable(Object);

    /// <summary>The pointer that pressed it has not been released.</summary>
    public bool IsPressed { get; private set; }

    /// <summary>The control that was used last, or null.</summary>
    public static Control? Selected => App.Current.Interface.Selected;

    /// <summary>Makes it the selected one in place of another.</summary>
    public void Select() => App.Current.Interface.Select(this);

    public virtual void OnPointerDown(PointerEvent pointer)
    {
        IsPressed = true;
        if (CanBeUsed)
            Select();
        Refresh();
    }

    public virtual void OnPointerUp(PointerEvent pointer)
    {
        IsPressed = false;
        Refresh();
    }

    public virtual void OnPointerEnter(PointerEvent pointer)
    {
        isHovered = true;
        Refresh();
    }

    public virtual void OnPointerExit(PointerEvent pointer)
    {
        isHovered = false;
        Refresh();
    }

    internal virtual void SelectionChanged(bool isSelected) => Refresh();

    internal void Refresh()
    {
        ControlState now = FindState();
        if (now == State)
            return;
        State = now;
        Show(now);
        Guard.Run(StateChanged, now);
    }

    internal override void BeganRunning()
    {
        App.Current.Interface.Add(this);
        State = FindState();
        Show(State, instantly: true);
    }

    internal override void CeasedRunning()
    {
        App.Current.Interface.Remove(this);
        IsPressed = isHovered = false;
        State = ControlState.Normal;
        Show(State, instantly: true);
    }

    private ControlState FindState()
    {
        if (!CanBeUsed)
            return ControlState.Disabled;
        if (IsPressed)
            return ControlState.Pressed;
        if (isHovered)
            return ControlState.Highlighted;
        return ReferenceEquals(Selected, this) ? ControlState.Selected : ControlState.Normal;
    }

    private void Show(ControlState state, bool instantly = false)
    {
        Graphic? face = Face != null ? Face : Object.Get<Graphic>();
        fade?.Kill();
        if (face == null)
            return;
        if (face is Image image)
            image.OverrideSprite = Look.SpriteOf(state);
        Color color = Look.ColorOf(state);
        if (instantly || Look.FadeTime <= 0)
            face.Tint = color;
        else if (face.Tint != color)
            fade = Tween.Value(face.Tint, color, Look.FadeTime, tint => face.Tint = tint).Unscaled().BoundTo(face);
    }
}
