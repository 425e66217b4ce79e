/*
 * Lets the appearance animation play out, then breathes through a looping tween and shakes through
 * a routine. Both act on the child found by name, not on the object itself: the tween owns its
 * scale and position, the shake its rotation. Disabling ends the tween and straightens the child.
 */
using System.Collections;

namespace Game;

/// <summary>A reward that waits to be taken: once it has appeared, it breathes and now and then shakes itself.</summary>
public sealed class RewardIdleAnimation : AmbientEffect
{
    public const string ContentName = "RewardContent";

    public float showUpDuration = 0.85f;
    public float breathScale = 1.04f, breathDuration = 1.2f;

    /// <summary>The point of the content that stands still while it breathes.</summary>
    public Vector2 breathAnchorOffset = new(0, -0.75f);
    public float shakeAmplitude = 8, shakeFrequency = 2.2f;
    public float secondaryFrequencyMul = 2.3f, secondaryWeight = 0.35f;
    public float shakeDuration = 0.6f;
    public float shakeIntervalMin = 3, shakeIntervalMax = 5;

    private SceneObject? content;
    private Vector3? basePosition;

    protected override void OnEnabled()
    {
        content = Object.Find(ContentName);
        if (content == null)
            return;
        if (Object.Get<Animator>() is { CurrentState: not "" } appearance)
        {
            appearance.Enabled = true;
            appearance.IsUnscaled = true;
            appearance.Play(appearance.CurrentState);
        }
        StartRoutine(Idle(content));
    }

    protected override void OnDisabled()
    {
        Tween.KillAll(this);
        if (content == null)
            return;
        content.LocalRotation = 0;
        // The base position is null until the breath has begun; before that the position is left
        // as it is.
        content.LocalPosition = basePosition ?? content.LocalPosition;
    }

    private IEnumerator Idle(SceneObject shown)
    {
        yield return Wait.UnscaledSeconds(showUpDuration);
        if (Object.Get<Animator>() is { } appearance)
            appearance.Enabled = false;
        Breathe(shown);
        while (true)
        {
            shown.LocalRotation = 0;
            yield return Wait.UnscaledSeconds(Random(shakeIntervalMin, shakeIntervalMax));
            // The half sine is 0 at both ends, so the shake grows from rest and dies away. The
            // second factor runs on elapsed seconds: 0.6 seconds at 2.2 a second is 1.32 swings.
            yield return Glide.Unscaled(shakeDuration, done => shown.LocalRotation = MathF.Sin(done * MathF.PI) * shakeAmplitude
                * TwoSines(done * shakeDuration * MathF.Tau * shakeFrequency, secondaryFrequencyMul, secondaryWeight));
        }
    }

    private void Breathe(SceneObject shown)
    {
        // A content still shrunk to nothing would breathe around nothing, so full size is taken
        // instead.
        Vector2 baseScale = shown.LocalScale.Length() < 0.00001f ? Vector2.One : shown.LocalScale;
        Vector3 rest = shown.LocalPosition;
        basePosition = rest;
        Tween.Value(shown.LocalScale, baseScale * breathScale, breathDuration, scale =>
            {
                shown.LocalScale = scale;
                // Makes up for the growth at the anchor: at scale 1.04 and an anchor of -0.75 the
                // content moves up by 0.03, and -0.78 + 0.03 is -0.75 again.
                shown.LocalPosition = rest + new Vector3((baseScale - scale) * breathAnchorOffset, 0);
            })
            .WithEase(Ease.InOutSine).WithLoops(-1, LoopMode.BackAndForth).Unscaled().For(this).BoundTo(this);
    }
}
