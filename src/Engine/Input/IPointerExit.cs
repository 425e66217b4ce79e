namespace Engine;

/// <summary>Is told when the pointer leaves it, or is lifted from the screen.</summary>
public interface IPointerExit
{
    void OnPointerExit(PointerEvent pointer);
}
