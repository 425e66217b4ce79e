namespace Engine;

/// <summary>Is told when the pointer that pressed it is released, wherever that is.</summary>
public interface IPointerUp
{
    void OnPointerUp(PointerEvent pointer);
}
