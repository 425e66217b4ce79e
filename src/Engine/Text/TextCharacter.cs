namespace Engine;

/// <summary>One character of a text as it is laid out. Tags are none; a line feed is one that can't be seen.</summary>
public struct TextCharacter
{
    /// <summary>How far the square of a Chinese sign reaches below the line that letters stand on, in sizes.</summary>
    internal const float Descent = 0.125f;

    /// <summary>Its Unicode sign.</summary>
    public int Sign { get; internal set; }

    /// <summary>The number of its line.</summary>
    public int Line { get; internal set; }

    /// <summary>False for blanks and for what found no room in the label.</summary>
    public bool IsVisible { get; internal set; }

    /// <summary>The room it takes, in the label's own space.</summary>
    public Rect Box { get; internal set; }

    /// <summary>What its link tag says; null outside of links.</summary>
    public string? Link { get; internal set; }

    internal int Format { get; set; }
    internal Glyph Glyph { get; set; }

    /// <summary>Pixels before the text shrinks to its box, like its width.</summary>
    internal float Size { get; set; }

    internal float Width { get; set; }

    /// <summary>Whether a line may begin with it.</summary>
    internal bool MayBeginLine { get; set; }

    /// <summary>Not a blank and not a picture.</summary>
    internal readonly bool IsLetter => IsVisible && Glyph.Face is not null;

    /// <summary>The point on the line from which the letter is drawn.</summary>
    internal readonly Vector2 Origin => new(Box.X, Box.Y + Box.Height * Descent);
}
