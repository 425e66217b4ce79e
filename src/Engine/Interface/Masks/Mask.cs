namespace Engine;

/// <summary>Outside its rectangle nothing below its object is seen or touched, be it interface or world.</summary>
public abstract class Mask : Component, IClip, IPointerFilter
{
    protected virtual Rect Area => Object.Rect!.Local;

    public abstract void Begin(SKCanvas canvas);

    public abstract void End(SKCanvas canvas);

    public bool IsRaycastLocationValid(Vector2 screenPoint, Camera? camera) => Area.Contains(Object.FromScreen(screenPoint));

    internal override void Attached() => Object.GetOrAdd<RectNode>();
}
