namespace Engine;

/// <summary>Is told of a tap: pressed and released on it without a drag. Comes right after the release.</summary>
public interface IPointerClick
{
    void OnPointerClick(PointerEvent pointer);
}
