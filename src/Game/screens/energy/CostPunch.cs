/*
 * Scales the corners of some of a label's characters up and back, without changing its text or
 * layout. Play ends any running punch, looks for the number, and runs a sequence that is bound to
 * the label, so that Stop can find and finish it.
 */
namespace Game;

/// <summary>Makes the last negative number of a label swell for a moment.</summary>
public static class CostPunch
{
    private const float PeakScale = 3;
    private const float UpDuration = 0.08f;
    private const float SettleDuration = 0.12f;

    public static void Play(Label label)
    {
        Stop(label);
        if (FindLastNegativeNumberCharacterRange(label.Characters) is not var (start, end))
            return;
        new Sequence()
            .Append(Tween.Value(1, PeakScale, UpDuration, Swell))
            .Append(Tween.Value(PeakScale, 1, SettleDuration, Swell).WithEase(Ease.OutBack))
            .OnComplete(label.ResetCharacters).BoundTo(label).For(label);

        void Swell(float scale)
        {
            // The corners must be back at rest first, or each step would scale the result of the
            // step before.
            label.ResetCharacters();
            Vector2 middle = label.Characters[start].Box.Union(label.Characters[end - 1].Box).Center;
            for (int i = start; i < end; i++)
            {
                foreach (ref Vector2 corner in label.CornersOf(i))
                    corner = middle + (corner - middle) * scale;
            }
        }
    }

    /// <summary>Must come before the label's text changes.</summary>
    public static void Stop(Label label) => Tween.KillAll(label, complete: true);

    /// <summary>
    /// In "5 -12 left" it finds the range 2 to 5, end excluded. Only the last minus counts: if no
    /// digit follows it, the result is null, even when an earlier number would fit.
    /// </summary>
    private static (int Start, int End)? FindLastNegativeNumberCharacterRange(ReadOnlySpan<TextCharacter> text)
    {
        int start = text.Length - 1;
        while (start >= 0 && text[start].Sign != '-')
            start--;
        int end = start + 1;
        while (end < text.Length && text[end].Sign is >= '0' and <= '9')
            end++;
        return start >= 0 && end > start + 1 ? (start, end) : null;
    }
}
