namespace Engine;

/// <summary>What the tags around a stretch of text make of it. Lengths are in sizes of the label.</summary>
internal readonly record struct TextFormat()
{
    /// <summary>The label's colour when absent.</summary>
    public Color? Color { get; init; }

    public float Scale { get; init; } = 1;
    public bool Bold { get; init; }
    public bool Italic { get; init; }
    public string? Link { get; init; }

    /// <summary>No line ends inside it.</summary>
    public bool IsWhole { get; init; }

    /// <summary>How far above the line it stands.</summary>
    public float Lift { get; init; }

    public float? LineHeight { get; init; }
    public TextAlign? Align { get; init; }

    /// <summary>A picture in place of a character.</summary>
    public Sprite? Sprite { get; init; }
}
