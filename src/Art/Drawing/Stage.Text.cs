namespace Art;

internal sealed partial class Stage
{
    /// <summary>Sets text in a box: wrapped to its width, in the middle of its height unless top is asked. Returns the height used.</summary>
    public float Text(string text, Box box, Style type, Align align = Align.Center, bool top = false)
    {
        var lines = Setter.Lines(text, type, Math.Max(box.W, type.Size));
        var height = lines.Count * type.Line;
        var y = top ? box.Y : box.Cy - height / 2;
        foreach (var line in lines)
        {
            var x = align switch { Align.Left => box.X, Align.Right => box.Right - line.Width, _ => box.Cx - line.Width / 2 };
            // Chinese signs and figures share a middle three eighths of the size above the baseline.
            Letters(line, x, y + type.Line / 2 + type.Size * .375f, type);
            y += type.Line;
        }
        return height;
    }

    /// <summary>A single sign as a shape, its middle at x, y.</summary>
    public static SKPath Letter(string sign, Face face, float x, float y, float size)
    {
        var path = Setter.Font(face, size).GetTextPath(sign, new SKPoint(0, 0));
        var b = path.TightBounds;
        return path.By(SKMatrix.CreateTranslation(x - b.MidX, y - b.MidY));
    }

    // From back to front: glow, shadow, outline, the light edge of a cut, the letters themselves.
    private void Letters(TextLine line, float x, float baseline, Style type) => With(() =>
    {
        C.Translate(x, baseline);
        C.Skew(type.Slant, 0);
        void Each(float dy, Func<Letter, SKPaint> look)
        {
            var at = 0f;
            foreach (var l in line.Letters)
            {
                using var paint = look(l);
                C.DrawText(l.Text, at, dy, SKTextAlign.Left, Setter.Font(l.Face, l.Size), paint);
                at += l.Width;
            }
        }
        static SKPaint Plain(Tint colour, float blur = 0) =>
            new() { IsAntialias = true, Color = colour, MaskFilter = blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur) : null };

        if (type.Glow is { } glow)
        {
            Each(0, _ => Plain(glow.Alpha(.55f), type.Size * .28f));
            Each(0, _ => Plain(glow.Alpha(.6f), type.Size * .1f));
        }
        if (type.Shadow > 0) Each(type.Shadow, _ => Plain(Palette.Ink950.Alpha(.75f), type.Shadow * .45f));
        if (type.Outline > 0)
            Each(0, _ => new() { IsAntialias = true, Color = type.OutlineColour, Style = SKPaintStyle.Stroke, StrokeWidth = type.Outline * 2,
                StrokeJoin = SKStrokeJoin.Round });
        if (type.Engraved) Each(2, _ => Plain(Palette.White.Alpha(.45f)));
        Each(0, l =>
        {
            var paint = Plain(l.Colour ?? type.Colour);
            if (l.Colour == null && type.Foot is { } foot)
                paint.Shader = Linear(new(0, -l.Size * .8f), new(0, l.Size * .08f), (0, type.Colour), (1, foot));
            return paint;
        });
    });
}
