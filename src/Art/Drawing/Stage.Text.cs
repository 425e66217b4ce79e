namespace Art;

internal sealed partial class Stage
{
    /// <summary>Sets lines of text in the middle of a box's height.</summary>
    public void Text(string text, Box box, Style type, Align align = Align.Center)
    {
        var lines = text.Split('\n');
        foreach (var (i, line) in lines.Index())
        {
            var x = align == Align.Left ? box.X : box.Cx - type.Width(line) / 2;
            // Chinese signs and figures share a middle three eighths of the size above the baseline.
            Letters(Setter.Letters(line, type), x, box.Cy + (i - (lines.Length - 1) / 2f) * type.Line + type.Size * .375f, type);
        }
    }

    /// <summary>A single sign as a shape, its middle at x, y.</summary>
    public static SKPath Letter(string sign, Face face, float x, float y, float size)
    {
        var path = Setter.Font(face, size).GetTextPath(sign, new SKPoint(0, 0));
        var b = path.TightBounds;
        return path.By(SKMatrix.CreateTranslation(x - b.MidX, y - b.MidY));
    }

    // From back to front: glow, shadow, outline, the light edge of a cut, the letters themselves.
    private void Letters(Letter[] line, float x, float baseline, Style type) => With(() =>
    {
        C.Translate(x, baseline);
        void Each(float dy, Func<SKPaint> look)
        {
            var at = 0f;
            foreach (var l in line)
            {
                using var paint = look();
                C.DrawText(l.Text, at, dy, SKTextAlign.Left, l.Font, paint);
                at += l.Width;
            }
        }
        static SKPaint Plain(Tint colour, float blur = 0) =>
            new() { IsAntialias = true, Color = colour, MaskFilter = blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur) : null };

        if (type.Glow is { } glow)
        {
            Each(0, () => Plain(glow.Alpha(.55f), type.Size * .28f));
            Each(0, () => Plain(glow.Alpha(.6f), type.Size * .1f));
        }
        if (type.Shadow > 0) Each(type.Shadow, () => Plain(Palette.Ink950.Alpha(.75f), type.Shadow * .45f));
        if (type.Outline > 0)
            Each(0, () => new()
            {
                IsAntialias = true, Color = type.OutlineColour, Style = SKPaintStyle.Stroke, StrokeWidth = type.Outline * 2,
                StrokeJoin = SKStrokeJoin.Round
            });
        if (type.Engraved) Each(2, () => Plain(Palette.White.Alpha(.45f)));
        Each(0, () =>
        {
            var paint = Plain(type.Colour);
            if (type.Foot is { } foot)
                paint.Shader = Linear(new(0, -type.Size * .8f), new(0, type.Size * .08f), (0, type.Colour), (1, foot));
            return paint;
        });
    });
}
