namespace Engine;

/// <summary>
/// Carries its object with the pointer, in the world or on a canvas. Unless a <see cref="DropTarget"/> takes it, it glides back.
/// </summary>
public sealed class Draggable : Component, IDrag, IPointerFilter
{
    private Vector2 grip;
    private Vector3 home;
    private Tween? glide;

    public float ReturnTime { get; set; } = 0.18f;

    public bool IsDragged { get; private set; }

    /// <summary>Told when it is picked up: the moment to lift it above its neighbours.</summary>
    public Action? Lifted { get; set; }

    /// <summary>Told when it is let go, with the target that took it or null.</summary>
    public Action<DropTarget?>? Released { get; set; }

    public void OnBeginDrag(PointerEvent pointer)
    {
        if (glide is not { IsRunning: true })
            home = Object.LocalPosition;
        glide?.Kill();
        IsDragged = true;
        grip = Object.Position2 - Object.ScreenToWorld(pointer.PressPosition);
        Guard.Run(Lifted);
    }

    public void OnDrag(PointerEvent pointer) => Object.Position2 = Object.ScreenToWorld(pointer.Position) + grip;

    public void OnEndDrag(PointerEvent pointer) => LetGo(null);

    // What is carried must not hide the target below it.
    public bool IsRaycastLocationValid(Vector2 screenPoint, Camera? camera) => !IsDragged;

    internal void LetGo(DropTarget? taker)
    {
        if (!IsDragged)
            return;
        IsDragged = false;
        if (taker == null)
            glide = Object.MoveLocalTo(home, ReturnTime).Unscaled();
        Guard.Run(Released, taker);
    }

    internal override void CeasedRunning() => LetGo(null);
}
