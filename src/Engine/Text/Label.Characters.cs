namespace Engine;

/// <summary>Moving and colouring single characters. What is written here is shown until the text is laid out anew.</summary>
public partial class Label
{
    private readonly TextShape shape = new();

    /// <summary>The four corners of a character from the lower left, clockwise, in the object's space; to be read and written.</summary>
    public Span<Vector2> CornersOf(int character)
    {
        shape.Follow(Arranged, ShownColor);
        return shape.Corners.Slice(character * 4, 4);
    }

    /// <summary>The colours at these corners; to be read and written.</summary>
    public Span<Color> ColorsOf(int character)
    {
        shape.Follow(Arranged, ShownColor);
        return shape.Colors.Slice(character * 4, 4);
    }

    /// <summary>Puts every character back to its place and colour.</summary>
    public void ResetCharacters() => shape.Reset();
}
