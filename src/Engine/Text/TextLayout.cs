/*
 * Turns a text and its frame into characters and lines with their places. Arrange measures the
 * characters, breaks and shrinks the lines, cuts them if the frame says so, and lastly places
 * them. Sizes and widths stay in pixels of the style before shrinking; only Place brings in Shrink
 * and the frame's unit. A change of the frame alone keeps the measured characters, unless dots
 * have overwritten one of them.
 */
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Sets a text into lines. It does again only what a change asks for.</summary>
internal sealed partial class TextLayout
{
    private readonly RichText rich = new();
    private readonly List<TextCharacter> characters = [];
    private readonly List<TextLine> lines = [];
    private TextContent content;
    private TextFrame frame;
    private bool isCut;
    private string reportedText = "";

    /// <summary>
    /// The span looks straight into the list, so changes through it stay. Take it anew after
    /// characters are added or cleared.
    /// </summary>
    public Span<TextCharacter> Characters => CollectionsMarshal.AsSpan(characters);

    public Span<TextLine> Lines => CollectionsMarshal.AsSpan(lines);

    /// <summary>What the text had to shrink by to find room.</summary>
    public float Shrink { get; private set; } = 1;

    /// <summary>Length of a pixel of the style in the label's space.</summary>
    public float Unit => frame.Unit;

    public TextStyle Style => content.Style;

    public TextFormat FormatOf(in TextCharacter character) => rich.Formats[character.Format];

    /// <summary>Brings the lines up to date; false when nothing had changed.</summary>
    public bool Arrange(in TextContent newContent, in TextFrame newFrame)
    {
        bool isSame = newContent.SetsLike(content);
        if (isSame && newFrame == frame)
        {
            // Style reads from content, so a new style that sets the text alike must still be
            // taken over.
            content = newContent;
            return false;
        }
        frame = newFrame;
        if (!isSame || isCut)
            Measure(newContent);
        ReportFault();
        // From the label's space to pixels: a box 200 wide with a unit of 0.5 has room for 400.
        Vector2 room = frame.Box.Size / frame.Unit;
        Shrink = ShrinkInto(room);
        // Lines are measured before shrinking, so the room is widened to match: 400 pixels at a
        // Shrink of 0.8 count as 500.
        if (frame.Overflow != TextOverflow.Show)
            CutTo(room / Shrink);
        Place();
        return true;
    }

    /// <summary>
    /// Only for letters: a picture has no glyph and so no face to ask.
    /// </summary>
    public SKFont FontOf(in TextCharacter character) =>
        character.Glyph.Face.At(character.Size * Shrink, Style.Italic || FormatOf(character).Italic, character.Glyph.IsThickened);

    /// <summary>The size of a text whose lines end at a width.</summary>
    public Vector2 SizeOf(in TextContent newContent, float width)
    {
        // Works on the same lists as Arrange, but only ends the lines; it neither shrinks, cuts
        // nor places them.
        if (!newContent.SetsLike(content))
            Measure(newContent);
        return BreakLines(width);
    }

    private void Measure(in TextContent newContent)
    {
        content = newContent;
        isCut = false;
        rich.Read(content.Text, content.HasTags, Style.Size, content.Sprites);
        characters.Clear();
        FontChain plain = Fonts.Current.Chain(Style.Font, Style.Fallback, Style.Bold);
        FontChain? bold = null;
        bool isWhole = false;
        // The first character is judged as if it followed a line feed.
        int before = '\n';
        foreach ((int sign, int number) in rich.Characters)
        {
            TextFormat format = rich.Formats[number];
            FontChain chain = format.Bold ? bold ??= Fonts.Current.Chain(Style.Font, Style.Fallback, isBold: true) : plain;
            // Two neighbours that both stand in whole stretches are not parted, but a line may
            // still begin with the first character of such a stretch.
            characters.Add(Measure(sign, number, format, chain) with
            {
                MayBeginLine = !(isWhole && format.IsWhole) && LineBreaks.IsAllowedBetween(before, sign),
            });
            before = sign;
            isWhole = format.IsWhole;
        }
    }

    private TextCharacter Measure(int sign, int number, TextFormat format, FontChain chain)
    {
        float size = Style.Size * format.Scale;
        Glyph glyph = format.Sprite is null ? chain[sign is '\t' or '\n' ? ' ' : sign] : default;
        // A picture is as high as the size and keeps its proportions: 64 by 32 at size 20 becomes
        // 40 wide. A line feed has no width, and a tab has that of a blank.
        float width = format.Sprite is { } sprite ? sprite.Bounds.Width / sprite.Bounds.Height : sign == '\n' ? 0 : glyph.Width;
        return new TextCharacter
        {
            Sign = sign,
            Format = number,
            Link = format.Link,
            Glyph = glyph,
            Size = size,
            Width = width * size,
        };
    }

    private void ReportFault()
    {
        // Arrange may run often for one text, so the same text is not reported twice in a row.
        if (rich.FirstFault is not { } fault || reportedText == content.Text)
            return;
        reportedText = content.Text;
        Log.Warning($"[Label] The tag \"{fault}\" means nothing in \"{content.Text}\"");
    }
}
