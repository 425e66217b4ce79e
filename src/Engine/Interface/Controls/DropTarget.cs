namespace Engine;

/// <summary>Takes a <see cref="Draggable"/> that is let go over its graphic or collider.</summary>
public sealed class DropTarget : Component, IDrop
{
    /// <summary>Which ones it takes; all when absent.</summary>
    public Func<Draggable, bool>? Accepts { get; set; }

    /// <summary>Told of one that it took, which stays where it was let go.</summary>
    public Action<Draggable>? Dropped { get; set; }

    public void OnDrop(PointerEvent pointer)
    {
        if (pointer.Dragged == null || pointer.Dragged.Get<Draggable>() is not { IsDragged: true } item || Accepts?.Invoke(item) == false)
            return;
        item.LetGo(this);
        Guard.Run(Dropped, item);
    }
}
