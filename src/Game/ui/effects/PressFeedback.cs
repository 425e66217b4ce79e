/*
 * Shrinks a scene object under a press and brings it back on release, or does both in one punch.
 * The static entry points go through Play, which finds or adds the component on the target, kills
 * the tween in progress and starts the next. Sizes are shares of a remembered base scale, so
 * motions that interrupt each other don't add up.
 */
namespace UIEffects;

/// <summary>How anything gives way under the finger and springs back; also while the game is paused.</summary>
public sealed class PressFeedback : Component
{
    public const float PressedScale = 0.96f;
    public const float PressDuration = 0.04f;
    public const float ReleaseDuration = 0.09f;
    public const float PunchDipScale = 0.94f;
    public const float PunchPeakScale = 1.06f;
    public const float PunchRiseDuration = 0.06f;
    public const float PunchSettleDuration = 0.07f;

    private Vector2? _baseScale;
    private Tween? _tween;

    /// <summary>
    /// Read from the object at first use and kept, so a press during a release still aims at 0.96
    /// of the resting size, not of a half-grown one.
    /// </summary>
    private Vector2 BaseScale => _baseScale ??= Object.LocalScale;

    public static PressFeedback? Get(SceneObject? target) => target == null ? null : target.GetOrAdd<PressFeedback>();

    public static void PressDown(SceneObject? target) => Play(target, feedback => feedback.ScaleTo(PressedScale, PressDuration));

    public static void Release(SceneObject? target, bool accepted) =>
        Play(target, feedback => feedback.ScaleTo(1, ReleaseDuration).WithEase(accepted ? Ease.OutBack : Ease.OutQuad));

    /// <summary>A whole tap at once: it dips, and springs over its size when the tap was accepted.</summary>
    public static void Punch(SceneObject? target, bool accepted = true) => Play(target, feedback =>
    {
        // BaseScale is evaluated before the assignment, so even a first punch remembers the size
        // from before the dip.
        feedback.Object.LocalScale = feedback.BaseScale * PunchDipScale;
        return accepted
            ? new Sequence().Append(feedback.ScaleTo(PunchPeakScale, PunchRiseDuration)).Append(feedback.ScaleTo(1, PunchSettleDuration))
            : feedback.ScaleTo(1, ReleaseDuration);
    });

    protected override void OnDisabled()
    {
        // A killed tween leaves the object in mid-motion, hence the reset; without a remembered
        // scale nothing has moved yet.
        _tween?.Kill();
        if (_baseScale is { } scale)
            Object.LocalScale = scale;
    }

    private static void Play(SceneObject? target, Func<PressFeedback, Tween> motion)
    {
        if (Get(target) is not { IsRunning: true } feedback)
            return;

        feedback._tween?.Kill();
        feedback._tween = motion(feedback).Unscaled().BoundTo(feedback);
    }

    private Tween ScaleTo(float share, float seconds) => Object.ScaleTo(BaseScale * share, seconds);
}
