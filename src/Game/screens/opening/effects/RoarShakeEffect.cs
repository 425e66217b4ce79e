/*
 * Builds one sequence that scales and moves the strip together towards a focus point, shakes
 * around it and returns to the resting pose. Its completion starts the idle bob, which loops only
 * if the config has an idle. Both phases work from the pose captured by RunningEffect, so the
 * strip must be back there before the bob begins.
 */
namespace Game;

/// <summary>Zooms onto a point, shakes there and zooms back; then the strip bobs.</summary>
public sealed class RoarShakeEffect : RunningEffect
{
    private float Speed => Math.Clamp(Config.roarShowcaseSpeedMultiplier, 0.5f, 2);

    protected override void StartShowcase()
    {
        Vector2 scale = BaseScale * Math.Clamp(Config.roarShowcaseZoomScale, 1, 1.5f);
        // Moves the focus point to where the pivot rested. With pivot 0.5, focus 0.75, width 400
        // and scale 1.2, the strip shifts left by 0.25 * 400 * 1.2 = 120.
        Vector2 focused = BasePosition - (ClampNormalized(Config.roarShowcaseFocusPoint) - Target.Pivot) * Target.Size * scale;
        float zoomIn = Paced(Config.roarShowcaseZoomInDuration);
        float zoomBack = Paced(Config.roarShowcaseZoomBackDuration);
        Play(AfterStartDelay()
            .Append(Target.Object.ScaleTo(scale, zoomIn).WithEase(Ease.InOutSine))
            .Join(Target.MoveAnchoredTo(focused, zoomIn).WithEase(Ease.InOutSine))
            .Append(Tween.Shake(
                1, Paced(Config.showcaseShakeDuration), offset => Target.AnchoredPosition = focused + offset * Config.showcaseShakeStrength,
                perSecond: Math.Max(Config.showcaseShakeVibrato, 1)))
            .Append(Target.Object.ScaleTo(BaseScale, zoomBack).WithEase(Ease.InSine))
            .Join(Target.MoveAnchoredTo(BasePosition, zoomBack).WithEase(Ease.InSine))
            .AppendInterval(Config.roarShowcasePostPauseEnabled ? Config.showcaseShakePause / Speed : 0)
            .OnComplete(StartIdle));
    }

    /// <summary>
    /// Speed lies between 0.5 and 2, so the division is sound: at 2, 0.4 s becomes 0.2 s.
    /// </summary>
    private float Paced(float seconds) => MathF.Max(seconds / Speed, 0.05f);

    private void StartIdle()
    {
        if (Config.HasIdle)
            Loop(Tween.Value(0, MathF.Tau, MathF.Max(Config.roarIdleWaveCycleDuration, 0.2f), Bob).WithEase(Ease.Linear));
    }

    private void Bob(float phase) => ShowWave(MathF.Sin(phase), Config.roarIdleWaveAmplitude, Config.roarIdleRotationAmplitude);
}
