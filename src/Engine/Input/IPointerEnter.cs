namespace Engine;

/// <summary>Is told when a pointer comes over it or something below it.</summary>
public interface IPointerEnter
{
    void OnPointerEnter(PointerEvent pointer);
}
