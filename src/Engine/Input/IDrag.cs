namespace Engine;

/// <summary>Follows a drag that begins on it or on something below it. A handler may pass the events on to another one.</summary>
public interface IDrag
{
    /// <summary>Asked when the drag begins: false hands all of it to the next handler upwards.</summary>
    bool TakesDrag(PointerEvent pointer) => true;

    void OnBeginDrag(PointerEvent pointer) { }

    void OnDrag(PointerEvent pointer);

    void OnEndDrag(PointerEvent pointer) { }
}
