namespace Engine;

/// <summary>Is told when a pointer presses it or something below it.</summary>
public interface IPointerDown
{
    void OnPointerDown(PointerEvent pointer);
}
