/*
 * Covers or uncovers a masked area by gliding one inset of its RectMask. The four edge methods
 * each pass Wipe a small function that replaces just their own inset, and
 * SimpleRectMask2DFadeOneDirection picks one of them by direction. They return routines, which do
 * nothing until something runs them.
 */
using System.Collections;

namespace Game;

/// <summary>Wipes: one inset of a mask moves from a start to an end. A mask whose inset ends at 0 is switched off.</summary>
public sealed partial class SimpleUIEffectCollection
{
    /// <summary>
    /// With start at the mask's height and end at 0, the top inset shrinks and the content appears
    /// from the bottom upwards.
    /// </summary>
    public static IEnumerator SimpleRectMask2DFadeUp(
        RectMask? mask, float start, float end, Vector2 softness, float duration, Action? callback = null) =>
        Wipe(mask, start, end, softness, duration, callback, (insets, inset) => insets with { Top = inset });

    public static IEnumerator SimpleRectMask2DFadeDown(
        RectMask? mask, float start, float end, Vector2 softness, float duration, Action? callback = null) =>
        Wipe(mask, start, end, softness, duration, callback, (insets, inset) => insets with { Bottom = inset });

    public static IEnumerator SimpleRectMask2DFadeLeft(
        RectMask? mask, float start, float end, Vector2 softness, float duration, Action? callback = null) =>
        Wipe(mask, start, end, softness, duration, callback, (insets, inset) => insets with { Left = inset });

    public static IEnumerator SimpleRectMask2DFadeRight(
        RectMask? mask, float start, float end, Vector2 softness, float duration, Action? callback = null) =>
        Wipe(mask, start, end, softness, duration, callback, (insets, inset) => insets with { Right = inset });

    public static IEnumerator SimpleRectMask2DFadeOneDirection(
        RectMask? mask, float start, float end, Vector2 softness, RectMaskDirection direction, float duration, Action? callback = null)
    {
        // Creating a routine runs none of its body, so the choice has no effect before the yield.
        // None and undefined values give null, which ends in the error without the callback.
        IEnumerator? wipe = direction switch
        {
            RectMaskDirection.Up => SimpleRectMask2DFadeUp(mask, start, end, softness, duration, callback),
            RectMaskDirection.Down => SimpleRectMask2DFadeDown(mask, start, end, softness, duration, callback),
            RectMaskDirection.Left => SimpleRectMask2DFadeLeft(mask, start, end, softness, duration, callback),
            RectMaskDirection.Right => SimpleRectMask2DFadeRight(mask, start, end, softness, duration, callback),
            _ => null,
        };
        if (wipe is null)
            Log.Error("Invalid RectMaskDirection!");
        else
            yield return wipe;
    }

    private static IEnumerator Wipe(
        RectMask? mask, float start, float end, Vector2 softness, float duration, Action? callback, Func<Edges, float, Edges> move)
    {
        // The callback is skipped too when there is no mask.
        if (mask == null)
            yield break;

        mask.Softness = softness;
        mask.Enabled = true;
        // Padding is read afresh at each update, so the other three insets keep their values. From
        // 525 to 0, t = 0.5 gives 262.5.
        yield return Glide.Over(duration, t => mask.Padding = move(mask.Padding, float.Lerp(start, end, t)));
        // Tests the requested end, not the glided value; any other end still hides something, so
        // the mask has to stay on. The callback comes after this and sees the final state.
        mask.Enabled = end != 0;
        callback?.Invoke();
    }
}
