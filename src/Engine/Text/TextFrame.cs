namespace Engine;

/// <summary>The text of a label and how it is set.</summary>
internal readonly record struct TextContent(string Text, bool HasTags, TextStyle Style, IReadOnlyList<Sprite> Sprites)
{
    public bool SetsLike(TextContent other) =>
        Text == other.Text && HasTags == other.HasTags && ReferenceEquals(Sprites, other.Sprites)
        && (ReferenceEquals(Style, other.Style) || other.Style is not null && Style.SetsLike(other.Style));
}

/// <summary>Where the lines of a label go. A pixel of its style is <paramref name="Unit"/> long in the label's space.</summary>
internal readonly record struct TextFrame(
    Rect Box, float Unit, TextAlign Align, VerticalAlign VerticalAlign, bool Wrap, TextOverflow Overflow);
