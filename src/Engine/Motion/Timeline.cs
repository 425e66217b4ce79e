namespace Engine;

/// <summary>Clips on named tracks that are played, moved through and paused together.</summary>
public sealed class Timeline : Component
{
    private readonly List<Clip> clips = [];
    private readonly HashSet<string> shownTracks = [];
    private readonly HashSet<string> mutedTracks = [];
    private TaskCompletionSource<bool>? playing;
    private double time;

    /// <summary>Raised when it was played to its end.</summary>
    public event Action? Ended;

    public float Duration { get; private set; }

    public bool IsPlaying => playing is not null && !IsPaused;

    public bool IsPaused { get; private set; }

    public bool IsUnscaled { get; set; }

    /// <summary>Setting it shows nothing until the next frame or <see cref="Evaluate"/>.</summary>
    public double Position
    {
        get => time;
        set => time = Math.Clamp(value, 0, Duration);
    }

    public IEnumerable<string> Tracks => clips.Select(clip => clip.Track).Distinct();

    /// <summary>
    /// Adds a clip that shows its progress from 0 to 1. Before a track's first clip its beginning holds, after a clip
    /// its end.
    /// </summary>
    public Timeline Add(string track, float start, float seconds, Action<float> show)
    {
        clips.Insert(clips.FindLastIndex(clip => clip.Start <= start) + 1, new Clip(track, start, seconds, show));
        Duration = MathF.Max(Duration, start + seconds);
        return this;
    }

    /// <summary>When a track's first clip starts and how long it lasts; null for a track without clips.</summary>
    public (float Start, float Seconds)? FirstClipOf(string track) =>
        clips.FindIndex(clip => clip.Track == track) is var at and >= 0 ? (clips[at].Start, clips[at].Seconds) : null;

    /// <summary>Drops a track's clips.</summary>
    public void Remove(string track) => clips.RemoveAll(clip => clip.Track == track);

    /// <summary>A muted track shows nothing.</summary>
    public void SetMuted(string track, bool isMuted)
    {
        if (isMuted)
            mutedTracks.Add(track);
        else
            mutedTracks.Remove(track);
    }

    /// <summary>Plays from the present position. The task always ends: true at the end, false when it was stopped.</summary>
    public Task<bool> Play()
    {
        IsPaused = false;
        playing ??= new TaskCompletionSource<bool>();
        Task<bool> task = playing.Task;
        if (!IsRunning)
            Finish(false);
        else if (Duration <= 0)
            Finish(true);
        return task;
    }

    public void Pause() => IsPaused = true;

    public void Stop()
    {
        time = 0;
        Finish(false);
    }

    /// <summary>Shows the state at the present position.</summary>
    public void Evaluate()
    {
        shownTracks.Clear();
        foreach (Clip clip in clips)
        {
            bool isFirstOfTrack = shownTracks.Add(clip.Track);
            if (time < clip.Start && !isFirstOfTrack || mutedTracks.Contains(clip.Track))
                continue;
            float progress = clip.Seconds <= 0 ? time >= clip.Start ? 1 : 0 : (float)((time - clip.Start) / clip.Seconds);
            Guard.Run(clip.Show, Math.Clamp(progress, 0, 1));
        }
    }

    protected internal override void OnStep()
    {
        if (!IsPlaying)
            return;
        Position += IsUnscaled ? Time.UnscaledDelta : Time.Delta;
        Evaluate();
        if (time >= Duration)
            Finish(true);
    }

    protected internal override void OnDisabled() => Finish(false);

    private void Finish(bool isComplete)
    {
        TaskCompletionSource<bool>? done = playing;
        playing = null;
        IsPaused = false;
        if (done is null)
            return;
        if (isComplete)
            Guard.Run(Ended);
        done.TrySetResult(isComplete);
    }

    private readonly record struct Clip(string Track, float Start, float Seconds, Action<float> Show);
}
