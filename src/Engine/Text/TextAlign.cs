namespace Engine;

public enum TextAlign
{
    Left,
    Center,
    Right,

    /// <summary>Both edges meet the box, except in the last line of a paragraph.</summary>
    Justified,
}

public enum VerticalAlign
{
    Top,
    Middle,
    Bottom,
}
