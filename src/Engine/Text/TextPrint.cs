/*
 * Keeps the letters of a laid-out text joined by colour, so that drawing it again needs no new
 * joining. Draw joins anew only when the number of shown characters changes, then draws the
 * backing, the letters and the pictures in that order. It can't notice a new layout by itself, so
 * Discard must be called after one. The blobs and the gradient belong to this object, and Discard
 * disposes of them.
 */
namespace Engine;

/// <summary>A laid-out text ready to be drawn: the letters of each colour in one piece.</summary>
internal sealed class TextPrint
{
    /// <summary>
    /// A colour of null stands for letters without a colour tag, which take the label's colour at
    /// drawing time.
    /// </summary>
    private readonly List<(Color? Color, SKTextBlob Letters)> pieces = [];
    /// <summary>
    /// Made only when there are several colours; with one, its piece serves as the backing too.
    /// </summary>
    private SKTextBlob? all;
    private bool hasPictures;
    private int shown = -1;
    private SKShader? gradient;
    private (Color Top, Color Foot) gradientColors;

    /// <summary>Forgets the text: it has changed.</summary>
    public void Discard()
    {
        foreach ((_, SKTextBlob letters) in pieces)
            letters.Dispose();
        pieces.Clear();
        all?.Dispose();
        all = null;
        gradient?.Dispose();
        gradient = null;
        // No count is -1, so the next Draw joins the letters again.
        shown = -1;
    }

    /// <summary>Draws the first characters of a text. The canvas counts pixels downwards.</summary>
    public void Draw(Painter painter, TextLayout text, int count, Color color)
    {
        if (count != shown)
            Join(text, count);
        if (text.Style.HasBacking && Backing(text) is { } backing)
            painter.DrawBacking(backing, text.Style, color.A);
        foreach ((Color? own, SKTextBlob letters) in pieces)
        {
            // Letters with a colour of their own stay plain; the gradient is only for the rest.
            SKShader? shader = own is null && text.Style.Foot is { } foot ? Gradient(text, color, foot) : null;
            // Tagged letters fade with the label: 0.5 in a label at 0.5 is drawn at 0.25.
            painter.DrawLetters(letters, own is { } tagged ? tagged.WithAlpha(tagged.A * color.A) : color, shader);
        }
        if (hasPictures)
            DrawPictures(painter, text, color.A);
    }

    private void DrawPictures(Painter painter, TextLayout text, float alpha)
    {
        foreach (ref TextCharacter character in text.Characters[..shown])
        {
            // What is visible but no letter is a picture.
            if (!character.IsVisible || character.IsLetter)
                continue;
            Vector2 origin = character.Origin / text.Unit;
            painter.Canvas.Save();
            // The label's space counts upwards and the canvas downwards, hence the turned sign.
            painter.Canvas.Translate(origin.X, -origin.Y);
            text.DrawPicture(painter, character, alpha);
            painter.Canvas.Restore();
        }
    }

    private void Join(TextLayout text, int count)
    {
        // Discard sets shown to -1, so the count is stored after it; the other Join reads shown.
        Discard();
        shown = count;
        hasPictures = false;
        foreach (ref TextCharacter character in text.Characters[..count])
        {
            TextFormat format = text.FormatOf(character);
            hasPictures |= format.Sprite is not null;
            // The first letter of a new colour gathers all shown letters of that colour, so red,
            // blue, red gives two pieces. The result can't be null, because this letter is itself
            // among them.
            if (character.IsLetter && !Has(format.Color))
                pieces.Add((format.Color, Join(text, format.Color, isAnyColor: false)!));
        }
    }

    private SKTextBlob? Join(TextLayout text, Color? color, bool isAnyColor)
    {
        LetterPress press = LetterPress.Current;
        foreach (ref TextCharacter character in text.Characters[..shown])
        {
            if (!character.IsLetter || !isAnyColor && text.FormatOf(character).Color != color)
                continue;
            Vector2 origin = character.Origin / text.Unit;
            press.Add(character.Glyph.Id, text.FontOf(character), new SKPoint(origin.X, -origin.Y));
        }
        return press.Join();
    }

    // What lies behind letters must not cover their neighbours, so it is drawn for all of them first.
    private SKTextBlob? Backing(TextLayout text) =>
        pieces.Count == 1 ? pieces[0].Letters : all ??= Join(text, null, isAnyColor: true);

    private bool Has(Color? color)
    {
        foreach ((Color? known, _) in pieces)
        {
            if (known == color)
                return true;
        }
        return false;
    }

    private SKShader Gradient(TextLayout text, Color top, Color foot)
    {
        // The same colours keep their shader; a changed layout drops it through Discard.
        if (gradient is not null && gradientColors == (top, foot))
            return gradient;
        gradient?.Dispose();
        gradientColors = (top, foot);
        // The brush already carries the label's alpha. If the top colour kept it as well, 0.5
        // would count twice and give 0.25.
        return gradient = text.LineGradient(top.WithAlpha(1).ToSkia(), foot.ToSkia());
    }
}
