namespace Engine;

public enum PointerAction
{
    Press,
    Move,
    Release,

    /// <summary>The finger was taken away by the system: nothing is clicked.</summary>
    Cancel,
    Scroll,
}

/// <summary>One thing that a mouse or finger did; places are pixels of the screen from the lower left.</summary>
public readonly record struct PointerChange(PointerAction Action, Vector2 Position, int Id = 0, Vector2 Scroll = default);

/// <summary>Takes what the program or a test reports of mouse and fingers, until the next frame reads it.</summary>
public sealed class Pointer
{
    private readonly Queue<PointerChange> changes = [];

    /// <summary>Where the mouse or the last finger is.</summary>
    public Vector2 Position { get; private set; }

    public void Report(PointerChange change)
    {
        Position = change.Position;
        changes.Enqueue(change);
    }

    internal bool TryRead(out PointerChange change) => changes.TryDequeue(out change);
}
