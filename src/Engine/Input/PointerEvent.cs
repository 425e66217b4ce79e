namespace Engine;

/// <summary>
/// What a mouse or finger does, as its handlers are told. The same object serves one pointer from its press to its release.
/// </summary>
public sealed class PointerEvent(int pointerId)
{
    public int PointerId { get; } = pointerId;

    /// <summary>Pixels of the screen, from the lower left.</summary>
    public Vector2 Position { get; internal set; }

    /// <summary>The way since the last move.</summary>
    public Vector2 Delta { get; internal set; }

    public Vector2 PressPosition { get; internal set; }

    /// <summary>What lies under the pointer: its topmost picture or collider.</summary>
    public SceneObject? Target { get; internal set; }

    /// <summary>The camera through which the target is seen; null on an overlay canvas.</summary>
    public Camera? Camera { get; internal set; }

    /// <summary>What was told of the press and will be told of the release.</summary>
    public SceneObject? Pressed { get; internal set; }

    /// <summary>What follows the drag.</summary>
    public SceneObject? Dragged { get; internal set; }

    /// <summary>The pointer went further than a tap does: no click follows.</summary>
    public bool IsDragging { get; internal set; }

    /// <summary>The way of the wheel; up is positive.</summary>
    public Vector2 Scroll { get; internal set; }
}
