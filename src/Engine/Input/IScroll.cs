namespace Engine;

/// <summary>Is told when the wheel turns over it.</summary>
public interface IScroll
{
    void OnScroll(PointerEvent pointer);
}
