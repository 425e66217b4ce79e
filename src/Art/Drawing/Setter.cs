using System.Globalization;
using System.Text.RegularExpressions;

namespace Art;

/// <summary>One sign as it is drawn, and a line of them.</summary>
internal sealed record Letter(string Text, Face Face, float Size, Tint? Colour, float Width);

internal sealed record TextLine(List<Letter> Letters)
{
    public float Width => Letters.Sum(l => l.Width);
}

/// <summary>Splits rich text into lines: colour tags, signs that a face lacks, Chinese line breaks.</summary>
internal static partial class Setter
{
    // Signs that no line may begin with, and those that no line may end with.
    private const string Closing = "，。！？、；：”’）》】」』…—·%?!,.:;)]}";
    private const string Opening = "“‘（《【「『([{";

    private static readonly Kept<Face, SKTypeface> faces = new(face => SKTypeface.FromFile(Typefaces.File(face)));
    private static readonly Kept<(Face Face, float Size), SKFont> fonts = new(key => new SKFont(faces[key.Face], key.Size)
    {
        Subpixel = true, Edging = SKFontEdging.Antialias, Hinting = SKFontHinting.None, LinearMetrics = true,
    });

    public static SKFont Font(Face face, float size) => fonts[(face, size)];

    // The face itself, or the first other one that has the sign.
    private static Face FaceWith(int sign, Face face)
    {
        Face[] others = face switch
        {
            Face.Brush => [Face.SerifBlack, Face.SansBlack], Face.Serif or Face.SerifBlack => [Face.SansBold], _ => [Face.Serif, Face.SerifBlack],
        };
        return others.Prepend(face).FirstOrDefault(f => Font(f, 32).ContainsGlyph(sign), face);
    }

    public static List<TextLine> Lines(string text, Style type, float width)
    {
        var lines = new List<TextLine> { new([]) };
        var tags = new Tags(type);
        // What stays together: a word or number with the signs that lean on it.
        var bound = new List<Letter>();

        void Place()
        {
            var blank = bound.All(l => l.Text == " ");
            var line = lines[^1].Letters;
            if (!blank && line.Count > 0 && lines[^1].Width + bound.Sum(l => l.Width) > width + .5f) lines.Add(new(line = []));
            // No line but the first begins with a space.
            if (!blank || line.Count > 0 || lines.Count == 1) line.AddRange(bound);
            bound.Clear();
        }

        foreach (Match part in Parts().Matches(text))
        {
            var p = part.Value;
            if (p.Length > 1 && p[0] == '<') { tags.Read(p); continue; }
            if (p == "\n") { Place(); lines.Add(new([])); continue; }
            var leans = bound.Count > 0 && (Closing.Contains(p[0]) || Opening.Contains(bound[^1].Text));
            if (!leans) Place();
            bound.AddRange(p.EnumerateRunes().Select(sign => tags.Letter(sign.ToString(), sign.Value)));
        }
        Place();
        return lines;
    }

    /// <summary>What the tags before a sign make of it.</summary>
    private sealed class Tags(Style type)
    {
        private readonly Stack<Tint> colours = new();
        private readonly Stack<float> sizes = new();
        private int bold;

        public void Read(string tag)
        {
            if (tag.StartsWith("<color=")) colours.Push(tag[7..^1]);
            else if (tag == "</color>") colours.TryPop(out _);
            else if (tag.StartsWith("<size=")) sizes.Push(tag.EndsWith("%>") ? type.Size * Number(tag[6..^2]) / 100 : Number(tag[6..^1]));
            else if (tag == "</size>") sizes.TryPop(out _);
            else if (tag == "<b>") bold++;
            else if (tag == "</b>") bold--;
        }

        public Letter Letter(string text, int sign)
        {
            var face = FaceWith(sign, bold > 0 && type.Face is Face.Sans or Face.SansMedium ? Face.SansBold : type.Face);
            var size = sizes.TryPeek(out var s) ? s : type.Size;
            return new(text, face, size, colours.TryPeek(out var c) ? c : (Tint?)null, Font(face, size).MeasureText(text) + type.Spacing);
        }

        private static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
    }

    // A tag, a word or number, or a single sign.
    [GeneratedRegex(@"</?[a-z-]+(?:=[^>]*)?>|[A-Za-z0-9+\-×%./#]+|.", RegexOptions.Singleline)]
    private static partial Regex Parts();
}
