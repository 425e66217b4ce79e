/*
 * Runs up to three endless tweens on a UI object, for its height, scale and rotation. Play
 * remembers the resting pose the first time, clears what is running and starts the enabled motions
 * around that pose; Stop kills them and puts the pose back, as does disabling the component.
 */
namespace UIEffects;

/// <summary>The endless bobbing, breathing and swaying of something that waits for the player.</summary>
public sealed class UIIdleFloatEffect : Component
{
    /// <summary>
    /// The switches, speeds and sway settings take effect at the next Play; floatAmplitude and
    /// breathScale are read while the tweens run.
    /// </summary>
    public bool enableFloat = true;
    public float floatAmplitude = 8;

    /// <summary>Rises and falls each second, counted singly.</summary>
    public float floatSpeed = 0.7f;
    public bool enableBreath = true;
    public float breathScale = 1.05f;
    public float breathSpeed = 0.9f;
    public bool enableSway = true;
    public float swayAngle = 8;
    public float swayDuration = 0.6f;
    public int swayVibrato = 6;
    public float swayInterval = 3;
    public bool playOnEnable;

    private Pose? _rest;

    public void Play()
    {
        if (Object.Rect is not { } rect)
            return;

        // Taken before Stop, which restores from it, and kept for later calls, so that a restart
        // in mid-swing doesn't make the displaced pose the resting one.
        Pose rest = _rest ??= new Pose(rect.AnchoredPosition, Object.LocalScale, Object.LocalRotation);
        Stop();
        if (enableFloat)
            Swing(floatSpeed, t => rect.AnchoredPosition = rect.AnchoredPosition with { Y = rest.Position.Y + floatAmplitude * t });
        if (enableBreath)
            Swing(breathSpeed, t => Object.LocalScale = rest.Scale * float.Lerp(1, breathScale, t));
        // One round is 3 seconds of rest and 0.6 of swaying with the default values.
        if (enableSway)
            Repeat(new Sequence().AppendInterval(swayInterval).Append(Sway(rest.Rotation)), LoopMode.Restart);
    }

    public void Stop()
    {
        Tween.KillAll(this);
        if (_rest is not { } rest)
            return;

        Object.Rect!.AnchoredPosition = rest.Position;
        Object.LocalScale = rest.Scale;
        Object.LocalRotation = rest.Rotation;
    }

    protected override void OnEnabled()
    {
        if (playOnEnable)
            Play();
    }

    protected override void OnDisabled() => Stop();

    /// <summary>
    /// Speed counts one-way trips per second: 0.7 takes about 1.43 seconds up and as long down. The
    /// floor of 0.01 rules out a division by zero and limits a trip to 100 seconds.
    /// </summary>
    private void Swing(float speed, Action<float> show) =>
        Repeat(Tween.Run(1 / MathF.Max(speed, 0.01f), show).WithEase(Ease.InOutSine), LoopMode.BackAndForth);

    private Tween Sway(float rest) =>
        Tween.Punch(new Vector2(swayAngle, 0), swayDuration, turn => Object.LocalRotation = rest + turn.X, swayVibrato);

    private void Repeat(Tween round, LoopMode mode) => round.WithLoops(-1, mode).Unscaled().BoundTo(this);

    private readonly record struct Pose(Vector2 Position, Vector2 Scale, float Rotation);
}
