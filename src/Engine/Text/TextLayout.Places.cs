namespace Engine;

/// <summary>Where in the label's space each line and character stands.</summary>
internal sealed partial class TextLayout
{
    /// <summary>Chinese signs and figures share a middle, so far above the line that letters stand on.</summary>
    private const float Middle = 0.5f - TextCharacter.Descent;

    /// <summary>Length of a pixel of the style in the label's space.</summary>
    private float Pixel => frame.Unit * Shrink;

    /// <summary>All lines, in the label's space.</summary>
    public Rect Area { get; private set; }

    private void Place()
    {
        Area = default;
        foreach (ref TextCharacter character in Characters)
            character.IsVisible = false;
        float height = Extent(lines.Count).Y * Pixel;
        float top = frame.Box.Top - (frame.Box.Height - height) * frame.VerticalAlign switch
        {
            VerticalAlign.Top => 0,
            VerticalAlign.Bottom => 1,
            _ => 0.5f,
        };
        for (int i = 0; i < lines.Count; i++)
        {
            Place(ref Lines[i], i, top);
            Area = i == 0 ? Lines[i].Box : Area.Union(Lines[i].Box);
            top -= (Lines[i].Height + LineGap(Lines[i])) * Pixel;
        }
    }

    private void Place(ref TextLine line, int number, float top)
    {
        TextFormat format = line.Start < characters.Count ? rich.Formats[characters[line.Start].Format] : new TextFormat();
        TextAlign align = format.Align ?? frame.Align;
        float room = frame.Box.Width - line.Width * Pixel;
        float left = frame.Box.X + align switch { TextAlign.Center => room / 2, TextAlign.Right => room, _ => 0 };
        float spread = align == TextAlign.Justified && line.IsWrapped ? MathF.Max(0, room) / MathF.Max(1, CountJoints(line)) : 0;
        float baseline = top - (line.Height / 2 + Middle * LeadingSize(line, format)) * Pixel;
        line.Box = new Rect(left, top - line.Height * Pixel, spread > 0 ? frame.Box.Width : line.Width * Pixel, line.Height * Pixel);
        for (int i = line.Start; i < line.End; i++)
        {
            ref TextCharacter character = ref Characters[i];
            if (i > line.Start && IsJoint(i))
                left += spread;
            float size = character.Size * Pixel;
            float lift = rich.Formats[character.Format].Lift * Style.Size * Pixel;
            character.Line = number;
            character.IsVisible = !LineBreaks.IsBlank(character.Sign);
            character.Box = new Rect(left, baseline + lift - size * TextCharacter.Descent, character.Width * Pixel, size);
            left += (character.Width + Gap) * Pixel;
        }
    }

    // The largest letters stand in the middle of their line, but in a line of fixed height the first ones.
    private float LeadingSize(in TextLine line, TextFormat first)
    {
        float size = first.Scale * Style.Size;
        for (int i = line.Start; i < line.End && first.LineHeight is null; i++)
            size = MathF.Max(size, characters[i].Size);
        return size;
    }

    private int CountJoints(in TextLine line)
    {
        int count = 0;
        int last = line.End - 1;
        while (last > line.Start && LineBreaks.IsBlank(characters[last].Sign))
            last--;
        for (int i = line.Start + 1; i <= last; i++)
            count += IsJoint(i) ? 1 : 0;
        return count;
    }

    /// <summary>Whether justified text may widen before this character: not inside of words and numbers.</summary>
    private bool IsJoint(int index) =>
        !LineBreaks.IsLatin(characters[index - 1].Sign) || !LineBreaks.IsLatin(characters[index].Sign);
}
