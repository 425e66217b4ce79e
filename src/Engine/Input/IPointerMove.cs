namespace Engine;

/// <summary>Is told of every move of a pointer over it.</summary>
public interface IPointerMove
{
    void OnPointerMove(PointerEvent pointer);
}
