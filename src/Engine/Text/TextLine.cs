namespace Engine;

/// <summary>One line of a text as it is laid out.</summary>
public struct TextLine
{
    /// <summary>Its first character.</summary>
    public int Start { get; internal set; }

    /// <summary>The character after its last one.</summary>
    public int End { get; internal set; }

    /// <summary>From its first to its last visible character, as high as the line, in the label's own space.</summary>
    public Rect Box { get; internal set; }

    /// <summary>Pixels before the text shrinks to its box.</summary>
    internal float Width { get; set; }

    internal float Height { get; set; }

    /// <summary>The paragraph goes on in the next line.</summary>
    internal bool IsWrapped { get; set; }
}
