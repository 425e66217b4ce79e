/*
 * Draws an input field's text, caret and selection through its label. Show refills the label when
 * the text changes; ShowCaret runs in each step with focus, slides the line, then places one image
 * as a thin caret or a band over the whole text. Caret and taps are both measured with EdgeBefore,
 * which counts on one label character per sign.
 */
namespace Engine;

/// <summary>The text, the caret and the selection on the screen.</summary>
public sealed partial class InputField
{
    private const float CaretWidth = 4;
    private const float BlinkSeconds = 1;

    private void Show()
    {
        if (Placeholder != null)
            Placeholder.Active = text.Length == 0;
        if (Label != null)
        {
            Label.RichText = false;
            Label.Wrap = false;
            // One dot per rune, not per char, keeps caret indexes matching the label's characters.
            Label.Text = IsSecret ? new string('•', signs.Count) : text;
        }
    }

    private void ShowCaret()
    {
        if (caretImage == null)
            caretImage = new SceneObject("Caret", Label.Object).Add<Image>(image => image.RaycastTarget = false);
        SlideToCaret();
        (float from, float to) = isAllSelected
            ? (EdgeBefore(0), EdgeBefore(signs.Count))
            : (EdgeBefore(caret), EdgeBefore(caret) + CaretWidth);
        caretImage.Rect.Size = new Vector2(to - from, Label.Style.Size * 1.2f);
        caretImage.Object.LocalPosition = new Vector3((from + to) / 2, Label.Rect.Local.Center.Y, 0);
        caretImage.Color = Label.Color.WithAlpha(isAllSelected ? 0.3f : 1);
        // Counting from the last caret move keeps it lit for half a second after each key.
        caretImage.Enabled = isAllSelected || (Time.UnscaledNow - caretMovedAt) % BlinkSeconds < BlinkSeconds / 2;
    }

    private void HideCaret()
    {
        if (caretImage != null)
            caretImage.Enabled = false;
        Label.Margins = Label.Margins with { Left = MathF.Max(0, Label.Margins.Left) };
    }

    // A negative margin moves the line out to the left.
    private void SlideToCaret()
    {
        Rect box = Label.Rect.Local;
        float margin = Label.Margins.Left;
        if (margin > 0)
            return;
        float roomAfterText = MathF.Max(0, box.Right - CaretWidth - EdgeBefore(signs.Count));
        // The inner Max keeps the bounds in order, or Clamp would throw. With a box from 0 to 100
        // and text and caret ending at 150, the way is -54, which puts the caret at 96.
        float way = Math.Clamp(roomAfterText, box.X - EdgeBefore(caret), MathF.Max(box.X, box.Right - CaretWidth) - EdgeBefore(caret));
        if (MathF.Abs(way) > 0.5f)
            Label.Margins = Label.Margins with { Left = MathF.Min(0, margin + way) };
    }

    private float EdgeBefore(int sign)
    {
        ReadOnlySpan<TextCharacter> characters = Label.Characters;
        if (characters.IsEmpty)
            return Label.Align == TextAlign.Center ? Label.Rect.Local.Center.X : Label.Rect.Local.X + Label.Margins.Left;
        return sign < characters.Length ? characters[sign].Box.X : characters[^1].Box.Right;
    }

    private int SignAt(Vector2 screenPoint)
    {
        float x = Label.Object.FromScreen(screenPoint).X;
        // The extra candidate is the place after the last sign.
        return Enumerable.Range(0, signs.Count + 1).MinBy(sign => MathF.Abs(EdgeBefore(sign) - x));
    }
}
