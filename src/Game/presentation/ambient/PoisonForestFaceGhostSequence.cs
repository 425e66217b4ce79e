/*
 * Plays two flip-books in step on two renderers, then pauses for a random time and repeats.
 * Enabling shows the resting picture and checks the setup; a fault is logged and the routine does
 * not start. Haunt therefore counts on both renderers and complete frame lists. Disabling goes
 * back to the resting picture.
 */
using System.Collections;

namespace Game;

/// <summary>A face rises out of the marsh, a ghost leaves it while it sinks back, then nothing for a while.</summary>
public sealed class PoisonForestFaceGhostSequence : Component
{
    public const int ExpectedFaceRiseFrameCount = 14;
    public const int ExpectedFaceRetreatFrameCount = 14;
    public const int ExpectedGhostFrameCount = 24;

    public SpriteRenderer? faceRenderer, ghostRenderer;
    public Sprite[] faceRiseFrames = [], faceRetreatFrames = [], ghostFrames = [];
    public float framesPerSecond = 12;
    public Vector2 randomPauseSeconds = new(2, 5);
    public bool useUnscaledTime = true;

    protected override void OnEnabled()
    {
        Rest();
        if (Fault() is { } fault)
            Log.Warning($"PoisonForestFaceGhostSequence {fault}");
        else
            StartRoutine(Haunt());
    }

    protected override void OnDisabled() => Rest();

    /// <summary>
    /// Gives the first fault found, or null if there is none; the lists are looked at only when
    /// both renderers are there.
    /// </summary>
    private string? Fault() => faceRenderer == null || ghostRenderer == null
        ? "needs both Face and Ghost SpriteRenderers."
        : FaultOf(faceRiseFrames, ExpectedFaceRiseFrameCount, "face rise")
            ?? FaultOf(faceRetreatFrames, ExpectedFaceRetreatFrameCount, "face retreat")
            ?? FaultOf(ghostFrames, ExpectedGhostFrameCount, "ghost");

    private static string? FaultOf(Sprite[] frames, int expected, string what) =>
        frames.Length != expected ? $"expects {expected} {what} frames, but found {frames.Length}."
        : Array.IndexOf(frames, null) is >= 0 and var gap ? $"has a missing {what} frame at index {gap}."
        : null;

    private IEnumerator Haunt()
    {
        int risen = faceRiseFrames.Length;
        while (true)
        {
            // With 14 rise, 14 retreat and 24 ghost frames this makes 14 + max(24, 15) = 38
            // frames. The 1 is for the top frame, which is held once more.
            for (int i = 0; i < risen + Math.Max(ghostFrames.Length, faceRetreatFrames.Length + 1); i++)
            {
                // Frames 0 to 13 rise and 14 holds the last one while the ghost appears. Frame 15
                // is the first of the retreat, 28 the last, and that one stays up to 37.
                Sprite face = i <= risen ? faceRiseFrames[Math.Min(i, risen - 1)]
                    : faceRetreatFrames[Math.Min(i - risen, faceRetreatFrames.Length) - 1];
                // The index is negative while the face rises, which gives null and so hides the
                // ghost.
                Show(face, ghostFrames.ElementAtOrDefault(i - risen));
                yield return Pause(1 / MathF.Max(framesPerSecond, 0.01f));
            }
            Rest();
            yield return Pause(Chance.Looks.Range(randomPauseSeconds.X, randomPauseSeconds.Y));
        }
    }

    private Wait Pause(float seconds) => useUnscaledTime ? Wait.UnscaledSeconds(seconds) : Wait.Seconds(seconds);

    /// <summary>
    /// Also runs before the setup is checked, so it has to cope with an empty list and missing
    /// renderers.
    /// </summary>
    private void Rest() => Show(faceRiseFrames.FirstOrDefault(), null);

    private void Show(Sprite? face, Sprite? ghost)
    {
        if (faceRenderer != null)
            faceRenderer.Sprite = face;
        if (ghostRenderer == null)
            return;
        ghostRenderer.Sprite = ghost;
        ghostRenderer.Enabled = ghost is not null;
    }
}
