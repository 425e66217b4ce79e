namespace Engine;

/// <summary>Keeps canvases and controls up to date.</summary>
public sealed class InterfaceSystem
{
    private readonly List<Canvas> canvases = [];
    private readonly List<Control> controls = [];

    internal event Action? BeforeDrawing;

    /// <summary>The control that was used last, or null.</summary>
    public Control? Selected { get; private set; }

    internal LayoutSystem Layouts { get; } = new();

    /// <summary>What would answer a tap at a point of the screen: a control or a thing of the world; null when nothing would.</summary>
    public SceneObject? TapTarget(Vector2 screenPoint) => PointerHit.At(screenPoint).Object;

    /// <summary>Makes a control the selected one; null clears the selection.</summary>
    public void Select(Control? control)
    {
        Control? before = Selected;
        if (ReferenceEquals(before, control))
            return;
        Selected = control;
        if (before != null)
            before.SelectionChanged(false);
        if (control != null)
            control.SelectionChanged(true);
    }

    internal void Add(Canvas canvas) => canvases.Add(canvas);

    internal void Remove(Canvas canvas) => canvases.Remove(canvas);

    internal void Add(Control control) => controls.Add(control);

    internal void Remove(Control control)
    {
        controls.Remove(control);
        if (ReferenceEquals(Selected, control))
            Select(null);
    }

    /// <summary>Groups above the controls changed.</summary>
    internal void RefreshControls()
    {
        foreach (Control control in controls.ToArray())
            control.Refresh();
    }

    /// <summary>A press takes the selection from a control that it does not meet.</summary>
    internal void PressedOutside(SceneObject? target)
    {
        if (Selected != null && (target is null || !target.IsWithin(Selected.Object)))
            Select(null);
    }

    internal void Prepare()
    {
        foreach (Canvas canvas in canvases)
            canvas.Fit();
        Layouts.Settle();
        if (BeforeDrawing is null)
            return;
        Guard.Run(BeforeDrawing);
        Layouts.Settle();
    }
}
