namespace Narrative;

/// <summary>Takes the drags on a veil, which would else end as taps.</summary>
public sealed class StrayDrag : Component, IDrag
{
    /// <summary>With its length in pixels of the screen.</summary>
    public Action<float>? Ended { get; set; }

    public void OnDrag(PointerEvent pointer) { }

    public void OnEndDrag(PointerEvent pointer) => Ended?.Invoke(Vector2.Distance(pointer.PressPosition, pointer.Position));
}
