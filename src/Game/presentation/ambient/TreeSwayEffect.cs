/*
 * Turns the object by two added sine waves around baseAngle, measured in unscaled time. OnStep
 * moves a Source and registers it under its group id; OnLateStep then moves Independent objects
 * and lets a Follower copy the offset of the source registered for its group, or 0 without one.
 * Sway computes the offset, and Begin switches between swaying and pausing when enableRandomPauses
 * is set. Every result passes through Lean, so CurrentSwayOffset and the rotation agree.
 */
namespace Game;

/// <summary>Rocks its object around a base angle, steadily or in gusts. The followers of a group sway as its source does.</summary>
public sealed class TreeSwayEffect : AmbientEffect
{
    public enum SwaySyncMode { Independent, Source, Follower }

    private static readonly GameLocal<Dictionary<string, TreeSwayEffect>> syncSources = new(() => []);

    public float angleAmplitude = 2, frequency = 0.45f;
    public float secondaryFrequencyMul = 2.3f, secondaryWeight = 0.35f;
    public float phaseOffsetSeconds;
    public float baseAngle;
    public bool enableRandomPauses;
    public Vector2 swayDurationRange = new(2, 5), pauseDurationRange = new(1, 3);
    public float transitionDuration = 0.35f;
    public SwaySyncMode syncMode;
    public string syncGroupId = "";

    private bool isPaused;
    private float elapsed, duration, swayTime;

    /// <summary>Degrees from the base angle.</summary>
    public float CurrentSwayOffset { get; private set; }

    private TreeSwayEffect? GroupSource => syncSources.Value.GetValueOrDefault(syncGroupId).IfAlive();

    protected override void OnEnabled()
    {
        swayTime = 0;
        Begin(pause: false);
        Lean(syncMode == SwaySyncMode.Follower ? 0 : Sway(0));
    }

    protected override void OnDisabled()
    {
        // A later source may have taken over the group id, and its entry must stay.
        if (GroupSource == this)
            syncSources.Value.Remove(syncGroupId);
        if (syncMode == SwaySyncMode.Follower)
            Lean(0);
    }

    // Sources move in the earlier pass, so that their followers are never a frame behind.
    protected override void OnStep()
    {
        if (syncMode != SwaySyncMode.Source)
            return;
        if (!string.IsNullOrWhiteSpace(syncGroupId))
            syncSources.Value[syncGroupId] = this;
        // Followers read this offset in OnLateStep, so it must be written here.
        Lean(Sway(Time.UnscaledDelta));
    }

    protected override void OnLateStep()
    {
        if (syncMode == SwaySyncMode.Independent)
            Lean(Sway(Time.UnscaledDelta));
        else if (syncMode == SwaySyncMode.Follower)
            Lean(GroupSource is { } source ? source.CurrentSwayOffset : 0);
    }

    private void Lean(float offset)
    {
        CurrentSwayOffset = offset;
        Object.LocalRotation = baseAngle + offset;
    }

    private float Sway(float step)
    {
        // Without pauses the angle depends on the clock alone, so step and the elapsed counters
        // are not used.
        if (!enableRandomPauses)
            return AngleAt(Time.UnscaledNow);
        elapsed += step;
        // Standing still during a pause lets the wave go on from the phase where it stopped.
        swayTime += isPaused ? 0 : step;
        if (elapsed >= duration)
            Begin(pause: !isPaused);
        // Half the duration is the upper limit, so fading in and out cannot overlap: a sway of 0.4
        // seconds fades for 0.2, not 0.35.
        float fade = MathF.Min(transitionDuration, duration / 2);
        return isPaused ? 0
            : AngleAt(swayTime) * (fade <= 0 ? 1 : Ease.SmoothStep(MathF.Min(1, MathF.Min(elapsed, duration - elapsed) / fade)));
    }

    private float AngleAt(float seconds) =>
        angleAmplitude * TwoSines(MathF.Tau * frequency * (seconds + phaseOffsetSeconds), secondaryFrequencyMul, secondaryWeight);

    private void Begin(bool pause)
    {
        Vector2 range = pause ? pauseDurationRange : swayDurationRange;
        isPaused = pause;
        elapsed = 0;
        // Swapped bounds are sorted and negative ones raised to 0, so (5, 2) draws from 2 to 5.
        duration = Random(MathF.Max(0, MathF.Min(range.X, range.Y)), MathF.Max(0, MathF.Max(range.X, range.Y)));
    }
}
