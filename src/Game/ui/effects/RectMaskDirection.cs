namespace Game;

/// <summary>The edge of a mask that a wipe moves.</summary>
public enum RectMaskDirection
{
    None = 0,
    Up = 1,
    Down = 2,
    Left = 3,
    Right = 4,
}
