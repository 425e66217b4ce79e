namespace Engine;

public enum ControlState
{
    Normal,
    Highlighted,
    Pressed,

    /// <summary>It was used last, or waits for text.</summary>
    Selected,
    Disabled,
}
