namespace Narrative.Guide;

/// <summary>Lets taps inside one rectangle of the screen pass through its object and all below it.</summary>
public sealed class GuideHoleClickThrough : Component, IPointerFilter
{
    private Rect? screenHole;

    public void SetHole(Rect hole) => screenHole = hole;

    public void Clear() => screenHole = null;

    public bool IsRaycastLocationValid(Vector2 screenPoint, Camera? camera) => screenHole is not { } hole || !hole.Contains(screenPoint);
}
