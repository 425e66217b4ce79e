/*
 * Runs one endless fading tween on a visual, either its own target or one found on the object.
 * Play remembers the opacity before it starts, and Stop can bring it back. Both can be called from
 * outside as well as by enabling and disabling.
 */
namespace Game;

/// <summary>Fades a picture to another opacity and back, without end.</summary>
public sealed class SpriteAlphaBreathEffect : Component
{
    private const float ShortestBreath = 0.05f;

    public Visual? targetRenderer;
    public bool playOnEnable = true, resetAlphaOnDisable = true, useUnscaledTime = true;
    public float targetAlpha = 0.3f;
    public float breathDuration = 0.9f;

    [NotCopied] private Tween? breath;
    private float? ownAlpha;

    public void Play()
    {
        if (targetRenderer == null)
            targetRenderer = Object.Get<Visual>();
        if (targetRenderer == null)
            return;
        // A tween still running from an earlier call has to end first, or two would fade the same
        // picture.
        Stop(resetAlpha: false);
        ownAlpha = targetRenderer.Color.A;
        breath = targetRenderer.FadeTo(targetAlpha, MathF.Max(breathDuration, ShortestBreath)).WithEase(Ease.InOutSine)
            .WithLoops(-1, LoopMode.BackAndForth);
        if (useUnscaledTime)
            breath.Unscaled();
    }

    public void Stop(bool resetAlpha)
    {
        breath?.Kill();
        // The remembered opacity is null until Play has found a target, and then there is nothing
        // to restore.
        if (resetAlpha && ownAlpha is { } alpha && targetRenderer != null)
            targetRenderer.Color = targetRenderer.Color.WithAlpha(alpha);
    }

    protected override void OnEnabled()
    {
        if (playOnEnable)
            Play();
    }

    protected override void OnDisabled() => Stop(resetAlphaOnDisable);
}
