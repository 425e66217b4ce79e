namespace Engine;

/// <summary>Is told when something that was dragged is let go over it.</summary>
public interface IDrop
{
    void OnDrop(PointerEvent pointer);
}
