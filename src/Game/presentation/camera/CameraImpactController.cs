/*
 * Runs up to two routines at once, one for the shake and one for the kick with its zoom and roll.
 * Each writes only its own offset, and ApplyTargetOffset adds the two up for the camera. Starting
 * a motion first stops the one of its kind, and each routine sets its share back to zero in a
 * finally block. PlayImpact alone weighs priorities, against activeImpact, which OnLateStep clears
 * once nothing moves.
 */
using System.Collections;

namespace Game;

/// <summary>
/// Gives blows their weight by shaking, kicking, zooming and rolling the camera. A running impact refuses a weaker one, yields to
/// a stronger one and merges with an equal one. Only the camera's offset is touched, so others may move it meanwhile.
/// Every task that it hands out ends with its motion, however that ends, and at once when nothing moves.
/// </summary>
public sealed class CameraImpactController : Component
{
    /// <summary>The share of the kick that is there in the very first frame.</summary>
    private const float KickJump = 0.65f;

    public CameraImpactPreset defaultImpact =
        CameraImpactPreset.Create(shake: (0.18f, 0.12f, 28), kick: (new(-1, 0.2f), 0.14f, 0.012f, 0.16f), zoom: 0.1f, rotation: 0.25f);

    private Camera? targetCamera;
    private Routine? shake;
    private Routine? displacement;
    private Vector2 shakeOffset;
    private CameraOffset displacementOffset;
    /// <summary>
    /// Set by PlayImpact only, so a shake or kick that was started by itself holds no priority
    /// against an impact.
    /// </summary>
    private (CameraImpactPreset Values, CameraImpactPriority Priority)? activeImpact;
    private int shakeSequence;

    public static bool IsCameraShakeEnabled => CameraShakeSettings.Enabled;

    /// <summary>
    /// Looks for the main camera again whenever the kept one is missing or gone.
    /// </summary>
    public Camera? TargetCamera => targetCamera != null ? targetCamera : targetCamera = Camera.Main;

    private bool IsMoving => shake is { IsRunning: true } || displacement is { IsRunning: true };

    private bool CanMove => IsCameraShakeEnabled && IsRunning && TargetCamera != null;

    public static void SetCameraShakeEnabled(bool enabled) => CameraShakeSettings.SetEnabled(enabled);

    public void SetTarget(Camera? camera)
    {
        // The stop comes before the switch, because ApplyTargetOffset writes to targetCamera: the
        // closing zero has to reach the old camera, or that one would stay displaced.
        if (camera != targetCamera)
            StopAllImpacts();
        targetCamera = camera;
    }

    /// <summary>Takes the place of the running shake, whatever its priority, and leaves a running kick alone.</summary>
    public Task PlayShake(float duration, float magnitude, float frequency, bool ignoreTimeScale = true) => CanMove
        ? StartShake(CameraImpactPreset.Create(shake: (duration, magnitude, frequency)) with { ignoreTimeScale = ignoreTimeScale })
        : Task.CompletedTask;

    public Task PlayDefaultShake() =>
        PlayShake(defaultImpact.shakeDuration, defaultImpact.shakeMagnitude, defaultImpact.shakeFrequency, defaultImpact.ignoreTimeScale);

    /// <summary>Takes the place of the running kick, whatever its priority, and leaves a running shake alone.</summary>
    public Task PlayDisplacement(Vector2 direction, float distance, float outDuration, float returnDuration, bool ignoreTimeScale = true)
    {
        var kick = CameraImpactPreset.Create(kick: (direction, distance, outDuration, returnDuration));
        return CanMove ? StartDisplacement(kick with { ignoreTimeScale = ignoreTimeScale }) : Task.CompletedTask;
    }

    /// <summary>
    /// Without zoom and roll only the shift of the default impact is left.
    /// </summary>
    public Task PlayDefaultDisplacement() =>
        CanMove ? StartDisplacement(defaultImpact with { orthographicZoom = 0, rotationDegrees = 0 }) : Task.CompletedTask;

    public Task PlayImpact(CameraImpactPreset impact, CameraImpactPriority priority = CameraImpactPriority.Normal)
    {
        if (!impact.enabled || !CanMove)
            return Task.CompletedTask;
        if (IsMoving && activeImpact is var (running, runningPriority))
        {
            // Ranks are compared, not enum values: Tier4 against a running Boss gives 4 - 5 = -1
            // and is refused, while CriticalKill and Tier2 both have rank 2 and merge.
            int lead = priority.GetPriorityRank() - runningPriority.GetPriorityRank();
            if (lead < 0)
                return Task.CompletedTask;
            if (lead == 0)
                impact = impact.MergedInto(running);
        }
        // Keeps the merged values, so a third equal blow builds on both before it. Two shakes of
        // 0.12 would give 0.17 by their root of squares, but the cap holds them at 0.12 * 1.25 =
        // 0.15.
        activeImpact = (impact, priority);
        return Task.WhenAll(StartShake(impact), StartDisplacement(impact));
    }

    public void StopActiveShake() => shake?.Stop();

    public void StopActiveDisplacement() => displacement?.Stop();

    public void StopAllImpacts()
    {
        StopActiveShake();
        StopActiveDisplacement();
    }

    protected override void OnDisabled() => StopAllImpacts();

    protected override void OnLateStep()
    {
        // Also ends a running motion when the player switches shaking off midway; CanMove only
        // keeps new ones from starting.
        if (!IsMoving)
            activeImpact = null;
        else if (!IsCameraShakeEnabled)
            StopAllImpacts();
    }

    private Task StartShake(CameraImpactPreset impact)
    {
        // Stops the old shake even if the new impact has none, so a stronger impact replaces a
        // weaker one entirely. The growing sequence number gives each shake other seeds and so
        // another path.
        StopActiveShake();
        return impact.HasShake ? (shake = StartRoutine(ShakeRoutine(impact, ++shakeSequence))).Completion : Task.CompletedTask;
    }

    private Task StartDisplacement(CameraImpactPreset impact)
    {
        StopActiveDisplacement();
        return impact.Kick != default ? (displacement = StartRoutine(DisplacementRoutine(impact))).Completion : Task.CompletedTask;
    }

    private IEnumerator ShakeRoutine(CameraImpactPreset impact, int sequence)
    {
        float seedX = sequence * 1.618034f;
        float seedY = sequence * 2.4142139f;
        try
        {
            yield return Phase(impact, impact.shakeDuration, (elapsed, progress) =>
            {
                // Each axis adds two sines of unrelated speeds, so the path does not visibly
                // repeat. The weights 0.72 and 0.28 add up to 1, which keeps each axis between -1
                // and 1.
                float angle = MathF.Tau * impact.shakeFrequency * elapsed;
                float x = 0.72f * MathF.Sin(seedX + angle) + 0.28f * MathF.Sin(seedY + 0.53f * angle);
                float y = 0.72f * MathF.Sin(seedY + 1.19f * angle) + 0.28f * MathF.Sin(seedX + 0.41f * angle);
                Shake(new Vector2(x, y), impact.shakeMagnitude, progress);
            });
            // The tail starts afresh at its own full magnitude and fades over its own duration;
            // with a duration of 0 it shows nothing.
            yield return Phase(impact, impact.tailDuration, (elapsed, progress) =>
            {
                float angle = MathF.Tau * impact.tailFrequency * elapsed;
                float x = 0.82f * MathF.Sin(seedY + angle) + 0.18f * MathF.Sin(seedX + 0.37f * angle);
                float y = 0.82f * MathF.Sin(seedX + 0.91f * angle) + 0.18f * MathF.Sin(seedY + 0.29f * angle);
                Shake(new Vector2(x, y), impact.tailMagnitude, progress);
            });
        }
        finally
        {
            Shake(Vector2.Zero, 0, 1);
        }
    }

    private IEnumerator DisplacementRoutine(CameraImpactPreset impact)
    {
        try
        {
            // Progress 0 already gives a share of 0.65, so even an outward time shorter than a
            // frame is felt. The return then starts from the full share of 1 and eases to 0.
            yield return Phase(impact, impact.displacementOutDuration,
                (_, progress) => Displace(impact, float.Lerp(KickJump, 1, Ease.OutCubic(progress))));
            yield return Phase(impact, impact.displacementReturnDuration,
                (_, progress) => Displace(impact, 1 - Ease.SmoothStep(progress)));
        }
        finally
        {
            Displace(impact, 0);
        }
    }

    private static IEnumerator Phase(CameraImpactPreset impact, float seconds, Action<float, float> show)
    {
        // The test comes before the call, so a duration of 0 shows nothing and never divides by
        // zero. Progress stays below 1, which is why the routines set the resting value themselves
        // at the end.
        for (float elapsed = 0; elapsed < seconds; elapsed += impact.ignoreTimeScale ? Time.UnscaledDelta : Time.Delta)
        {
            show(elapsed, elapsed / seconds);
            yield return null;
        }
    }

    private void Shake(Vector2 swing, float magnitude, float progress)
    {
        // Only swings longer than 1 are shortened: (1, 1) has length 1.41 and is scaled to 1, so
        // the magnitude is a true limit. The fade is quadratic: halfway, a magnitude of 0.12
        // allows 0.5 * 0.5 * 0.12 = 0.03.
        shakeOffset = swing / MathF.Max(1, swing.Length()) * (Ease.InQuad(1 - progress) * magnitude);
        ApplyTargetOffset();
    }

    private void Displace(CameraImpactPreset impact, float share)
    {
        CameraOffset kick = impact.Kick;
        displacementOffset = new CameraOffset(kick.Shift * share, kick.Roll * share, kick.Zoom * share);
        ApplyTargetOffset();
    }

    private void ApplyTargetOffset()
    {
        if (targetCamera != null)
            targetCamera.Offset = displacementOffset with { Shift = displacementOffset.Shift + shakeOffset };
    }
}
