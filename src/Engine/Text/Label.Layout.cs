namespace Engine;

/// <summary>How much room the text takes, and what stands where.</summary>
public partial class Label
{
    private static readonly GameLocal<TextLayout> ruler = new(() => new TextLayout());

    /// <summary>The size of the letters after the text has shrunk to find room.</summary>
    public float ShownSize => Arranged.Shrink * Style.Size;

    /// <summary>All characters of the text, seen or not; tags are none.</summary>
    public ReadOnlySpan<TextCharacter> Characters => Arranged.Characters;

    public ReadOnlySpan<TextLine> Lines => Arranged.Lines;

    /// <summary>The room of all visible characters, in the object's space; nothing when there are none.</summary>
    public Rect TextBounds
    {
        get
        {
            Rect? bounds = null;
            foreach (TextCharacter character in Characters)
            {
                if (character.IsVisible)
                    bounds = bounds?.Union(character.Box) ?? character.Box;
            }
            return bounds ?? default;
        }
    }

    private TextLayout Arranged
    {
        get
        {
            Rect box = Rect.Local;
            Edges free = Margins * Pixel;
            var inner = new Rect(
                box.X + free.Left, box.Y + free.Bottom, MathF.Max(0, box.Width - free.Horizontal),
                MathF.Max(0, box.Height - free.Vertical));
            if (layout.Arrange(Content(Text), new TextFrame(inner, Pixel, Align, VerticalAlign, Wrap, Overflow)))
                Forget();
            return layout;
        }
    }

    /// <summary>The size that the text takes when its lines end at a width; the label stays as it is.</summary>
    public Vector2 PreferredSize(float width = float.PositiveInfinity) => PreferredSize(Text, width);

    /// <summary>The same for another text in this label's style.</summary>
    public Vector2 PreferredSize(string text, float width = float.PositiveInfinity)
    {
        var free = new Vector2(Margins.Horizontal, Margins.Vertical);
        return (ruler.Value.SizeOf(Content(text), width / Pixel - free.X) + free) * Pixel;
    }

    public LayoutSize GetLayoutSize(Axis axis) =>
        axis == Axis.Horizontal ? new LayoutSize(0, PreferredSize().X) : new LayoutSize(0, PreferredSize(Rect.Width).Y);

    /// <summary>What the link tag under a point of the screen says; null when there is none.</summary>
    public string? LinkAt(Vector2 screenPoint, Camera? camera = null)
    {
        Vector2 point = Object.ToLocal(camera == null ? screenPoint : camera.ScreenToWorld(screenPoint));
        foreach (TextCharacter character in Characters)
        {
            Rect line = Lines[character.Line].Box;
            if (character.Link is not null && point.Y >= line.Y && point.Y < line.Top
                && point.X >= character.Box.X && point.X < character.Box.Right)
                return character.Link;
        }
        return null;
    }

    private TextContent Content(string text) => new(text, RichText, Style, Sprites);
}
