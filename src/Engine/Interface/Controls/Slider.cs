namespace Engine;

/// <summary>A value between two ends. Fill and handle each run through the rectangle of their parent.</summary>
public sealed class Slider : Control, IDrag
{
    private float value;

    public float Min { get; set; }

    public float Max { get; set; } = 1;

    public bool WholeNumbers { get; set; }

    /// <summary>It grows to the right or upwards.</summary>
    public Axis Axis { get; set; }

    /// <summary>Stretched up to the value; a filled image keeps its rectangle and is filled instead.</summary>
    public RectNode? Fill { get; set; }

    public RectNode? Handle { get; set; }

    public float Value
    {
        get => value;
        set => Set(value, notify: true);
    }

    /// <summary>The value as a share of the way, 0 to 1.</summary>
    [NotCopied]
    public float Fraction
    {
        get => Max > Min ? Math.Clamp((value - Min) / (Max - Min), 0, 1) : 0;
        set => Value = float.Lerp(Min, Max, value);
    }

    public Action<float>? Changed { get; set; }

    /// <summary>Told when the player lets go: the moment to save.</summary>
    public Action? Released { get; set; }

    public void SetWithoutNotify(float newValue) => Set(newValue, notify: false);

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        OnDrag(pointer);
    }

    public override void OnPointerUp(PointerEvent pointer)
    {
        base.OnPointerUp(pointer);
        if (CanBeUsed)
            Guard.Run(Released);
    }

    public bool TakesDrag(PointerEvent pointer) => CanBeUsed;

    public void OnDrag(PointerEvent pointer)
    {
        SceneObject track = Handle != null ? Handle.Object.Parent! : Fill != null ? Fill.Object.Parent! : Object;
        if (CanBeUsed && track.Rect is { } rect && rect.Size.Along(Axis) > 0)
            Fraction = (track.FromScreen(pointer.Position) - rect.Local.Min).Along(Axis) / rect.Size.Along(Axis);
    }

    internal override void BeganRunning()
    {
        base.BeganRunning();
        Show();
    }

    private void Set(float wanted, bool notify)
    {
        if (float.IsNaN(wanted))
            return;
        float before = value;
        value = Math.Clamp(WholeNumbers ? MathF.Round(wanted) : wanted, Min, MathF.Max(Min, Max));
        Show();
        if (notify && IsCreated && value != before)
            Guard.Run(Changed, value);
    }

    private void Show()
    {
        if (Fill != null && Fill.Object.Get<Image>() is { Mode: SpriteMode.Filled } image)
            image.FillAmount = Fraction;
        else if (Fill != null)
            Hang(Fill, 0, Fraction);
        if (Handle != null)
            Hang(Handle, Fraction, Fraction);
    }

    private void Hang(RectNode part, float from, float to) =>
        (part.AnchorMin, part.AnchorMax) = (part.AnchorMin.With(Axis, from), part.AnchorMax.With(Axis, to));
}
