/*
 * Draws the label in one of two ways: TextPrint for text as laid out, TextShape while characters
 * are moved or coloured singly. Both take their text from Arranged, which calls Forget when the
 * layout changes, so neither keeps pieces of old text.
 */
namespace Engine;

/// <summary>Showing the text: in whole pieces while it stands as laid out, letter by letter while something moves it.</summary>
public partial class Label
{
    private readonly TextPrint print = new();

    public override Rect? LocalBounds
    {
        get
        {
            // Comes before IsActive is asked, since laying out anew can discard the shape.
            TextLayout text = Arranged;
            return shape.IsActive ? null : text.Area.Grow(Style.Reach * Pixel);
        }
    }

    public override void Draw(Painter painter)
    {
        TextLayout text = Arranged;
        int shown = Math.Clamp(MaxVisibleCharacters, 0, text.Characters.Length);
        if (IsShaped(text))
        {
            shape.Draw(painter, text, shown);
            return;
        }
        painter.Canvas.Save();
        painter.Canvas.Scale(Pixel, -Pixel);
        print.Draw(painter, text, shown, ShownColor);
        painter.Canvas.Restore();
    }

    protected internal override void OnDestroyed() => Forget();

    private bool IsShaped(TextLayout text)
    {
        if (!shape.IsActive)
            return false;
        shape.Follow(text, ShownColor);
        shape.Relax(text);
        // Asked again because Relax may have ended the shape.
        return shape.IsActive;
    }

    private void Forget()
    {
        print.Discard();
        shape.Discard();
    }
}
