/*
 * Splits the measured characters into lines, in pixels of the style before any shrinking.
 * BreakLines fills the shared list of lines, and Extent sums up their room. ShrinkInto calls it
 * through Fits for several sizes and leaves the lines of the size it chose; CutTo then drops or
 * shortens what still finds no room. Arrange keeps to this order, since CutTo works on the lines
 * that ShrinkInto left.
 */
namespace Engine;

/// <summary>Where lines end, and what happens to those that find no room.</summary>
internal sealed partial class TextLayout
{
    /// <summary>Rounding must not push the last character out of a line that was measured for it.</summary>
    private const float Tolerance = 0.5f;

    private const int DotsSign = '…';

    /// <summary>Room between two characters.</summary>
    private float Gap => Style.CharacterSpacing * Style.Size / 100;

    /// <summary>
    /// Spacings are hundredths of the size. With Size 30, LineSpacing 20 and ParagraphSpacing 50, a
    /// wrapped line is followed by 6 pixels and the end of a paragraph by 21.
    /// </summary>
    private float LineGap(in TextLine line) =>
        (Style.LineSpacing + (line.IsWrapped ? 0 : Style.ParagraphSpacing)) * Style.Size / 100;

    /// <summary>Ends the lines at a width and says how much room they take.</summary>
    private Vector2 BreakLines(float limit)
    {
        lines.Clear();
        int start = 0;
        // LineFrom takes at least one character, even one wider than the limit, so start moves on
        // and the loop ends.
        while (start < characters.Count)
        {
            lines.Add(WithoutLoneSignAfter(LineFrom(start, limit), limit));
            start = lines[^1].End;
        }
        // A closing line feed opens one more, empty line, which the loop can't give because no
        // character is left for it. Testing start first keeps an empty text from reading its last
        // character.
        if (start > 0 && characters[^1].Sign == '\n')
            lines.Add(Line(start, start, 0, isWrapped: false));
        return Extent(lines.Count);
    }

    /// <summary>Rather than leave one Chinese sign alone in the last line of a paragraph, the line before hands down its end.</summary>
    private TextLine WithoutLoneSignAfter(TextLine line, float limit)
    {
        if (!line.IsWrapped || !IsLastSign(line.End))
            return line;
        TextLine shorter = LineFrom(line.Start, line.Width - 2 * Tolerance);
        bool leavesTwo = shorter.End - shorter.Start > 1;
        // The shorter line counts only if it keeps two characters, the next one may begin a line,
        // and the rest of the paragraph then fits into a single line.
        return leavesTwo && characters[shorter.End].MayBeginLine && !LineFrom(shorter.End, limit).IsWrapped ? shorter : line;
    }

    /// <summary>A Chinese sign after which its paragraph has only punctuation.</summary>
    private bool IsLastSign(int at)
    {
        for (int i = at + 1; i < characters.Count && characters[i].Sign != '\n'; i++)
        {
            if (characters[i].MayBeginLine || LineBreaks.IsIdeograph(characters[i].Sign))
                return false;
        }
        return LineBreaks.IsIdeograph(characters[at].Sign);
    }

    /// <summary>
    /// Takes the widest line and adds up the heights, with gaps only between the counted lines: two
    /// wrapped lines of 40 with a gap of 6 are 86 high.
    /// </summary>
    private Vector2 Extent(int count)
    {
        Vector2 size = Vector2.Zero;
        for (int i = 0; i < count; i++)
        {
            TextLine line = lines[i];
            size = new Vector2(MathF.Max(size.X, line.Width), size.Y + line.Height + (i + 1 < count ? LineGap(line) : 0));
        }
        return size;
    }

    /// <summary>
    /// Takes characters until a visible one passes the limit, then goes back to the last place
    /// where a line may begin. Blanks add to width but not to inked, so they may hang over the
    /// edge. With all characters 10 wide, no gap and a limit of 35, "ab cd" ends before "c" with a
    /// width of 20, if "c" may begin a line.
    /// </summary>
    private TextLine LineFrom(int start, float limit)
    {
        float width = 0;
        float inked = 0;
        (int At, float Width) lastChance = (start, 0);
        for (int i = start; i < characters.Count; i++)
        {
            TextCharacter character = characters[i];
            if (character.Sign == '\n')
                return Line(start, i + 1, inked, isWrapped: false);
            if (character.MayBeginLine)
                lastChance = (i, inked);
            width += character.Width;
            if (!LineBreaks.IsBlank(character.Sign))
            {
                // Without an earlier chance the line breaks right before this character, even
                // inside a word.
                if (width > limit + Tolerance && i > start)
                    return lastChance.At > start
                        ? Line(start, lastChance.At, lastChance.Width, isWrapped: true)
                        : Line(start, i, inked, isWrapped: true);
                inked = width;
            }
            width += Gap;
        }
        return Line(start, characters.Count, inked, isWrapped: false);
    }

    private TextLine Line(int start, int end, float width, bool isWrapped) =>
        new() { Start = start, End = end, Width = width, Height = HeightOf(start, end), IsWrapped = isWrapped };

    /// <summary>
    /// The first fixed height among the formats wins and ignores larger letters. Otherwise the
    /// plain height grows with the largest scale: 40 becomes 60 for a scale of 1.5. An empty line
    /// counts as scale 1.
    /// </summary>
    private float HeightOf(int start, int end)
    {
        float scale = 0;
        float? fixedHeight = null;
        for (int i = start; i < end; i++)
        {
            TextFormat format = rich.Formats[characters[i].Format];
            scale = MathF.Max(scale, format.Scale);
            fixedHeight ??= format.LineHeight;
        }
        if (fixedHeight is { } height)
            return height * Style.Size;
        float plain = Style.LineHeight > 0 ? Style.LineHeight
            : Style.Size * Fonts.Current.Chain(Style.Font, Style.Fallback, Style.Bold).LineHeight;
        return plain * (scale > 0 ? scale : 1);
    }

    /// <summary>Breaks the lines for the largest size, down to the smallest allowed, that finds room. Sizes are whole pixels.</summary>
    private float ShrinkInto(Vector2 room)
    {
        if (Fits(room, 1) || Style.MinSize <= 0 || Style.MinSize >= Style.Size)
            return 1;
        float small = Style.MinSize;
        float large = Style.Size;
        // Large is a size known not to fit; small fits or is the minimum. From 20 to 40, if 32
        // fits and 33 doesn't, it tries 30, 35, 32 and 33 and returns 32 / 40 = 0.8.
        while (large - small > 1)
        {
            float size = MathF.Floor((small + large) / 2);
            // A minimum with a fraction can round down to no progress: between 20.4 and 21.5 the
            // floor is 20.
            if (size <= small)
                break;
            if (Fits(room, size / Style.Size))
                small = size;
            else
                large = size;
        }
        // The last size tried may have been too large, so the lines are broken once more for the
        // chosen one. Even the minimum may not fit.
        Fits(room, small / Style.Size);
        return small / Style.Size;
    }

    /// <summary>
    /// The room grows instead of the letters shrinking: at scale 0.5, 100 pixels count as 200, and
    /// no character is measured again. The lines of this try stay in the list.
    /// </summary>
    private bool Fits(Vector2 room, float scale)
    {
        room = room / scale + new Vector2(Tolerance);
        Vector2 size = BreakLines(frame.Wrap ? room.X - Tolerance : float.PositiveInfinity);
        return size.X <= room.X && size.Y <= room.Y;
    }

    private void CutTo(Vector2 room)
    {
        int kept = lines.Count;
        // One line stays even when it is too high for the room.
        while (kept > 1 && Extent(kept).Y > room.Y + Tolerance)
            kept--;
        bool isShortened = kept < lines.Count;
        lines.RemoveRange(kept, lines.Count - kept);
        for (int i = 0; i < kept; i++)
        {
            if (lines[i].Width > room.X + Tolerance || isShortened && i == kept - 1)
                lines[i] = Shorten(lines[i], room.X);
        }
    }

    // The dots take the place of a character, which is measured anew before the next layout.
    private TextLine Shorten(TextLine line, float limit)
    {
        bool hasDots = frame.Overflow == TextOverflow.Ellipsis;
        Glyph dots = hasDots ? Fonts.Current.Chain(Style.Font, Style.Fallback, Style.Bold)[DotsSign] : default;
        float room = limit - dots.Width * Style.Size + Tolerance;
        float width = 0;
        int end = line.Start;
        while (end < line.End && width + characters[end].Width <= room)
            width += characters[end++].Width + Gap;
        // When the characters run out there is none to turn into dots, and the line ends as it is.
        if (!hasDots || end >= characters.Count)
            return Line(line.Start, end, width - Gap, isWrapped: false);
        // The replaced character keeps its format, so the dots take on its colour. They may
        // replace the first character after the line; whatever lies behind them belongs to no kept
        // line or stays hidden.
        characters[end] = characters[end] with { Sign = DotsSign, Glyph = dots, Size = Style.Size, Width = dots.Width * Style.Size };
        isCut = true;
        return Line(line.Start, end + 1, width + dots.Width * Style.Size, isWrapped: false);
    }
}
