namespace Engine;

/// <summary>Keys that mean more than the text they type.</summary>
public enum Key
{
    None,
    Enter,
    Escape,
    Backspace,
    Delete,
    Tab,
    Space,
    Left,
    Right,
    Up,
    Down,
    Home,
    End,
    Cut,
    Copy,
    Paste,
    SelectAll,
}

/// <summary>Typed text, or a key that has a meaning of its own.</summary>
/// <param name="IsRepeat">The key is still held, and the system presses it again and again.</param>
public readonly record struct KeyboardChange(string Text, Key Key = Key.None, bool IsRepeat = false);

/// <summary>Takes what the program or a test reports of the keyboard, until the next frame reads it.</summary>
public sealed class Keyboard
{
    private readonly Queue<KeyboardChange> changes = [];
    private readonly List<KeyboardChange> thisFrame = [];

    /// <summary>What was typed and pressed since the last frame.</summary>
    public IReadOnlyList<KeyboardChange> Changes => thisFrame;

    /// <summary>True while a field waits for text: the program then opens the system's text entry.</summary>
    public bool IsWanted { get; set; }

    public void Type(string text) => changes.Enqueue(new KeyboardChange(text));

    public void Press(Key key, bool isRepeat = false) => changes.Enqueue(new KeyboardChange("", key, isRepeat));

    /// <summary>True in the frame in which the key was pressed, and not again while it is held.</summary>
    public bool WentDown(Key key) => thisFrame.Contains(new KeyboardChange("", key));

    internal void BeginFrame()
    {
        thisFrame.Clear();
        while (changes.TryDequeue(out KeyboardChange change))
            thisFrame.Add(change);
    }
}
