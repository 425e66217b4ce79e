/*
 * Draws characters whose corners and colours may have left the layout. Draw walks the text twice
 * and hands each character to DrawOne, which reads its four entries of Corners and Colors, sets
 * the matrix from Place and paints in one colour or through DrawBlended. Letter keeps the built
 * glyph blobs for both passes and for later frames, and Discard empties that store once it has
 * grown too large. Follow must have filled the corners and colours for the same text before Draw
 * runs.
 */
namespace Engine;

/// <summary>Drawing the characters one by one.</summary>
internal sealed partial class TextShape
{
    private const int MostKeptLetters = 64;

    /// <summary>
    /// Refilled by DrawBlended for each letter to save an array per call, so its contents mean
    /// nothing between calls.
    /// </summary>
    private readonly SKColor[] ends = new SKColor[2];

    /// <summary>A few outlast the text: a number that counts would blur the light around its digits anew for every value.</summary>
    private readonly Dictionary<(SKFont Font, ushort Glyph), SKTextBlob> letters = [];

    /// <summary>Forgets the text: it has changed.</summary>
    public void Discard()
    {
        IsActive = false;
        // The limit is checked only here, when the text changes: 64 blobs stay for the next text,
        // 65 are all disposed, since the dictionary owns them.
        if (letters.Count <= MostKeptLetters)
            return;
        foreach (SKTextBlob letter in letters.Values)
            letter.Dispose();
        letters.Clear();
    }

    /// <summary>Draws the first characters of a text in the label's space.</summary>
    public void Draw(Painter painter, TextLayout text, int shown)
    {
        // Backings go down before the first letter is inked, or the shadow of one letter would
        // fall over the neighbour drawn before it.
        for (int i = 0; i < shown && text.Style.HasBacking; i++)
            DrawOne(painter, text, i, isBacking: true);
        for (int i = 0; i < shown; i++)
            DrawOne(painter, text, i, isBacking: false);
    }

    private void DrawOne(Painter painter, TextLayout text, int index, bool isBacking)
    {
        ref TextCharacter character = ref text.Characters[index];
        // Four entries per character, in the order of SetCorners: bottom left, top left, top
        // right, bottom right. Character 2 owns entries 8 to 11.
        ReadOnlySpan<Color> inks = Colors.Slice(index * 4, 4);
        float alpha = (inks[0].A + inks[1].A + inks[2].A + inks[3].A) / 4;
        if (!character.IsVisible || alpha <= 0)
            return;
        SKCanvas canvas = painter.Canvas;
        canvas.Save();
        canvas.Concat(Place(character.Box, Corners.Slice(index * 4, 4), text.Unit));
        Vector2 size = character.Box.Size / text.Unit;
        if (!character.IsLetter)
            text.DrawPicture(painter, character, alpha);
        else if (isBacking)
            painter.DrawBacking(Letter(text, index), text.Style, alpha);
        else if (inks[0] == inks[1] && inks[0] == inks[2] && inks[0] == inks[3])
            painter.DrawLetters(Letter(text, index), inks[0]);
        else
            DrawBlended(painter, Letter(text, index), inks, size);
        canvas.Restore();
    }

    /// <summary>From pixels around the origin of a letter, downwards, to where its corners have gone.</summary>
    private static SKMatrix Place(Rect box, ReadOnlySpan<Vector2> to, float unit)
    {
        // Corner 2 is not read, so the shape lands as a parallelogram. With a unit of 0.01 a box
        // 0.4 wide counts 40 pixels, and each pixel takes a fortieth of the edge from corner 0 to
        // corner 3.
        Vector2 right = (to[3] - to[0]) * (unit / MathF.Max(box.Width, float.Epsilon));
        Vector2 up = (to[1] - to[0]) * (unit / MathF.Max(box.Height, float.Epsilon));
        Vector2 origin = to[0] + (to[1] - to[0]) * TextCharacter.Descent;
        // Letter pixels count downwards but the label upwards, hence the negated second column.
        return new SKMatrix(right.X, -up.X, origin.X, right.Y, -up.Y, origin.Y, 0, 0, 1);
    }

    private SKTextBlob Letter(TextLayout text, int index)
    {
        ref TextCharacter character = ref text.Characters[index];
        (SKFont Font, ushort Glyph) letter = (text.FontOf(character), character.Glyph.Id);
        if (letters.TryGetValue(letter, out SKTextBlob? known))
            return known;
        // The glyph is set at the origin and Place moves it, so one blob serves wherever the
        // letter stands.
        LetterPress.Current.Add(letter.Glyph, letter.Font, SKPoint.Empty);
        return letters[letter] = LetterPress.Current.Join()!;
    }

    // The four colours as one run of light along the way in which they differ most.
    private void DrawBlended(Painter painter, SKTextBlob letter, ReadOnlySpan<Color> inks, Vector2 size)
    {
        // Mean of the right corners less that of the left ones; the next line does the same for
        // top and foot.
        Vector4 toRight = (Channels(inks[2]) + Channels(inks[3]) - Channels(inks[0]) - Channels(inks[1])) / 2;
        Vector4 upwards = (Channels(inks[1]) + Channels(inks[2]) - Channels(inks[0]) - Channels(inks[3])) / 2;
        Vector4 change = Vector4.Abs(toRight) + Vector4.Abs(upwards);
        int channel = 3;
        for (int i = 0; i < 3; i++)
            channel = change[i] > change[channel] ? i : channel;
        Vector2 way = Vector2.Normalize(new Vector2(toRight[channel] / size.X, upwards[channel] / size.Y));
        // Starts at the corner that the way leads out of; the opposite one is two further round,
        // so 1 pairs with 3.
        int first = (way.X < 0 ? 1 : 0, way.Y < 0 ? 1 : 0) switch { (0, 0) => 0, (0, 1) => 1, (1, 1) => 2, _ => 3 };
        ends[0] = inks[first].ToSkia();
        ends[1] = inks[(first + 2) % 4].ToSkia();
        var from = new Vector2(way.X < 0 ? size.X : 0, way.Y < 0 ? size.Y : 0);
        // The diagonal measured along the way, so that the far corner gets exactly the end colour.
        // On 30 by 40 pixels a way straight up runs from (0, 0) to (0, 40).
        Vector2 to = from + way * (MathF.Abs(way.X) * size.X + MathF.Abs(way.Y) * size.Y);
        float foot = size.Y * TextCharacter.Descent;
        using SKShader shader = SKShader.CreateLinearGradient(
            new SKPoint(from.X, foot - from.Y), new SKPoint(to.X, foot - to.Y), ends, SKShaderTileMode.Clamp);
        painter.DrawLetters(letter, Color.White, shader);
    }

    private static Vector4 Channels(Color color) => new(color.R, color.G, color.B, color.A);
}
