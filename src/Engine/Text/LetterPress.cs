using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Joins letters into pieces that can be drawn again and again.</summary>
internal sealed class LetterPress
{
    private static readonly GameLocal<LetterPress> current = new(() => new LetterPress());

    private readonly SKTextBlobBuilder builder = new();
    private readonly List<ushort> glyphs = [];
    private readonly List<SKPoint> points = [];
    private SKFont? font;

    /// <summary>One for all labels of the game.</summary>
    public static LetterPress Current => current.Value;

    public void Add(ushort glyph, SKFont ofFont, SKPoint at)
    {
        if (ofFont != font)
            EndRun();
        font = ofFont;
        glyphs.Add(glyph);
        points.Add(at);
    }

    /// <summary>All letters since the last call in one piece; null when there were none.</summary>
    public SKTextBlob? Join()
    {
        if (font is null)
            return null;
        EndRun();
        font = null;
        return builder.Build();
    }

    private void EndRun()
    {
        if (glyphs.Count > 0)
            builder.AddPositionedRun(CollectionsMarshal.AsSpan(glyphs), font!, CollectionsMarshal.AsSpan(points));
        glyphs.Clear();
        points.Clear();
    }
}
