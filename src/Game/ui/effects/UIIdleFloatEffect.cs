namespace UIEffects;

/// <summary>The endless bobbing, breathing and swaying of something that waits for the player.</summary>
public sealed class UIIdleFloatEffect : Component
{
    public bool enableFloat = true;
    public float floatAmplitude = 8;

    /// <summary>Ways up or down a second.</summary>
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

        Pose rest = _rest ??= new Pose(rect.AnchoredPosition, Object.LocalScale, Object.LocalRotation);
        Stop();
        if (enableFloat)
            Swing(floatSpeed, t => rect.AnchoredPosition = rect.AnchoredPosition with { Y = rest.Position.Y + floatAmplitude * t });
        if (enableBreath)
            Swing(breathSpeed, t => Object.LocalScale = rest.Scale * float.Lerp(1, breathScale, t));
        if (enableSway)
            Repeat(swayInterval + swayDuration, LoopMode.Restart, t => Object.LocalRotation = rest.Rotation + SwayAt(t));
    }

    public void Stop()
    {
        Tween.KillAll(this);
        if (_rest is { } rest)
            (Object.Rect!.AnchoredPosition, Object.LocalScale, Object.LocalRotation) = rest;
    }

    protected override void OnEnabled()
    {
        if (playOnEnable)
            Play();
    }

    protected override void OnDisabled() => Stop();

    private void Swing(float speed, Action<float> show) =>
        Repeat(1 / MathF.Max(speed, 0.01f), LoopMode.BackAndForth, t => show(Ease.InOutSine(t)));

    private void Repeat(float seconds, LoopMode mode, Action<float> show) =>
        Tween.Run(seconds, show).WithEase(Ease.Linear).WithLoops(-1, mode).Unscaled().BoundTo(this);

    private float SwayAt(float round)
    {
        float t = (round * (swayInterval + swayDuration) - swayInterval) / swayDuration;
        return t > 0 ? swayAngle * MathF.Sin(t * swayVibrato * MathF.PI) * (1 - t) : 0;
    }

    private readonly record struct Pose(Vector2 Position, Vector2 Scale, float Rotation);
}
