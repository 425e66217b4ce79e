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
public readonly record struct PointerChange(PointerAction Action, Vector2 Position, int Id = Pointer.MouseId, Vector2 Scroll = default);

/// <summary>
/// The game's one pointer: the mouse, or the first finger. Takes what the program or a test reports, until the next frame reads it.
/// </summary>
public sealed class Pointer
{
    /// <summary>Fingers have other ids. Only a mouse still points somewhere after its release.</summary>
    public const int MouseId = 0;

    /// <summary>From the first release to the second press. Systems allow as much for both clicks together.</summary>
    private const float DoubleClickSeconds = 0.5f;
    private const float DoubleClickReach = 20;

    private readonly Queue<PointerChange> changes = [];
    private (SceneObject Target, Vector2 Position, float Time)? lastClick;

    /// <summary>Where the mouse or the last finger is.</summary>
    public Vector2 Position { get; private set; }

    public int Id { get; private set; }

    public bool IsDown { get; private set; }

    /// <summary>True in the frame in which it was pressed.</summary>
    public bool WentDown { get; private set; }

    /// <summary>True in the frame in which it was released.</summary>
    public bool WentUp { get; private set; }

    /// <summary>The last press was taken away by the system, as when the window lost the focus: it is no click.</summary>
    public bool WasCancelled { get; private set; }

    /// <summary>Something was reported that no frame has read yet.</summary>
    internal bool IsBehind => changes.Count > 0;

    public void Report(PointerChange change) => changes.Enqueue(change);

    internal void BeginFrame() => WentDown = WentUp = false;

    internal void NoteClick(SceneObject target) => lastClick = (target, Position, Time.UnscaledNow);

    /// <summary>
    /// Whether a press there would be the second half of a double click on something that the first half took away, as a panel's
    /// "close". It must not hit what lay under it.
    /// </summary>
    internal bool IsDoubleOfGone(Vector2 press) =>
        lastClick is { } click
        && (click.Target == null || !click.Target.ActiveInHierarchy)
        && Time.UnscaledNow - click.Time < DoubleClickSeconds
        && Vector2.Distance(press, click.Position) < DoubleClickReach;

    /// <summary>
    /// The next change that counts. A frame sees one press or release at most, so that whoever asks each frame misses none.
    /// </summary>
    internal bool TryRead(out PointerChange change)
    {
        while (changes.TryPeek(out change))
        {
            bool turns = change.Action is PointerAction.Press or PointerAction.Release or PointerAction.Cancel;
            if (turns && (WentDown || WentUp))
                return false;
            changes.Dequeue();
            if (Take(change))
                return true;
        }
        return false;
    }

    private bool Take(PointerChange change)
    {
        bool isPress = change.Action == PointerAction.Press;
        bool isRelease = change.Action is PointerAction.Release or PointerAction.Cancel;
        bool isOther = IsDown && change.Id != Id;
        if (isOther || isPress && (IsDown || IsDoubleOfGone(change.Position)) || isRelease && !IsDown)
            return false;
        if (isPress)
            lastClick = null;
        Id = change.Id;
        Position = change.Position;
        WentDown |= isPress;
        WentUp |= isRelease;
        if (isPress || isRelease)
            WasCancelled = change.Action == PointerAction.Cancel;
        IsDown = IsDown && !isRelease || isPress;
        return true;
    }
}
