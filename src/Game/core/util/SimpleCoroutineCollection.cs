/*
 * Routines that move, turn, shake or delay, written as enumerators that do one step per
 * resumption. The public moves differ only in target, turn and easing and pass these on to Move,
 * which holds the shared loop. Calling one runs nothing yet: the body starts when the enumerator
 * is first advanced, except for DelayedCall, which starts its routine on a host itself. Each
 * enumerator keeps its own progress, so several can work on one object.
 */
using System.Collections;

namespace Game;

/// <summary>Plain motions as routines, on scaled time. A move whose object goes on the way ends without calling back.</summary>
public static class SimpleCoroutineCollection
{
    /// <summary>Sets off and arrives gently.</summary>
    public static IEnumerator SimpleMoveToPositionCoroutine(
        SceneObject? moved, Vector3 target, float duration, Action? onComplete = null) =>
        Move(moved, _ => target, null, duration, Ease.SmoothStep, onComplete);

    /// <summary>At an even pace.</summary>
    public static IEnumerator MoveGivenDistance(SceneObject? moved, Vector3 distance, float duration, Action? onComplete = null) =>
        Move(moved, start => start + distance, null, duration, Ease.Linear, onComplete);

    /// <summary>Turns the shorter way round.</summary>
    public static IEnumerator SimpleMoveToPositionCoroutineWithRotate(
        SceneObject? moved, Vector3 target, float targetRotation, float duration, Action? onComplete = null) =>
        Move(moved, _ => target, targetRotation, duration, Ease.SmoothStep, onComplete);

    /// <summary>
    /// Hangs the removal on the move's callback, so a move that ends early does not destroy
    /// anything.
    /// </summary>
    public static IEnumerator SimpleMoveToPositionCoroutineWithDestroy(
        SceneObject? moved, Vector3 target, float duration, Action? onComplete = null) =>
        SimpleMoveToPositionCoroutine(moved, target, duration, () =>
        {
            if (moved == null)
                return;
            // The caller's action comes before the removal, while the object can still be used.
            Guard.Run(onComplete);
            moved.Destroy();
        });

    public static IEnumerator SimpleShakeCoroutine(
        SceneObject shaken, float duration, float magnitude, float frequency, Action? onComplete = null)
    {
        // Only its own share is taken back, so shakes that overlap leave the object where it was.
        Vector3 applied = Vector3.Zero;
        try
        {
            // With a duration of zero or less the loop is skipped and only the callback runs.
            for (float elapsed = 0; elapsed < duration; elapsed += Time.Delta)
            {
                float at = Time.Now * frequency;
                // Doubling a sample and taking 1 away turns 0 to 1 into −1 to 1, so with magnitude
                // 2 a sample of 0.75 gives an offset of 1.
                Vector3 offset = new Vector3(2 * Noise.Perlin(at, 0) - 1, 2 * Noise.Perlin(0, at) - 1, 0) * magnitude;
                // Adding the difference swaps the old offset for the new one and keeps what others
                // did to the position: from 0.3 to −0.1 it moves by −0.4.
                shaken.LocalPosition += offset - applied;
                applied = offset;
                yield return null;
            }
        }
        finally
        {
            // Runs after the last step, on an exception and when the enumerator is disposed
            // halfway; without it the object would stay displaced by the last offset.
            shaken.LocalPosition -= applied;
        }
        onComplete?.Invoke();
    }

    /// <summary>
    /// Without a host the error is logged and the action is dropped.
    /// </summary>
    public static void DelayedCall(Component? host, float delay, Action? action)
    {
        if (host == null)
            Log.Error("[SimpleCoroutineCollection] A delayed call has no host");
        else
            host.StartRoutine(DelayedCallCoroutine(delay, action));
    }

    public static IEnumerator DelayedCallCoroutine(float delay, Action? action)
    {
        yield return Wait.Seconds(delay);
        action?.Invoke();
    }

    /// <summary>
    /// Without needWait it ends at once and leaves the routine to run by itself.
    /// </summary>
    public static IEnumerator WaitForCoroutine(Routine? routine, bool needWait)
    {
        if (routine is null)
            Log.Warning("传入的协程为null");
        else if (needWait)
            yield return routine;
    }

    /// <summary>
    /// Start and target are worked out on the first step, not at the call, so a given distance
    /// counts from where the object is by then.
    /// </summary>
    private static IEnumerator Move(
        SceneObject? moved, Func<Vector3, Vector3> targetFrom, float? rotation, float duration, EaseFunction ease, Action? onComplete)
    {
        if (moved == null)
        {
            Log.Error("moveTransform未设置!");
            yield break;
        }
        Vector3 start = moved.Position;
        Vector3 target = targetFrom(start);
        float startRotation = moved.Rotation;
        // A duration of zero or less skips the loop, and with it the division, and the object
        // jumps straight to its target.
        for (float elapsed = 0; elapsed < duration; elapsed += Time.Delta)
        {
            if (moved == null)
                yield break;
            float share = ease(elapsed / duration);
            moved.Position = Vector3.Lerp(start, target, share);
            // The remainder lies between −180 and 180: from 350 to 10 the difference of −340
            // becomes 20, so the object turns on to 370 instead of back.
            if (rotation is { } degrees)
                moved.Rotation = startRotation + MathF.IEEERemainder(degrees - startRotation, 360) * share;
            yield return null;
        }
        // The loop ends before the share is sure to reach 1, so the exact end is set here; it also
        // brings an angle such as 370 back to the 10 that was asked for.
        moved.Position = target;
        if (rotation is { } end)
            moved.Rotation = end;
        onComplete?.Invoke();
    }
}
