namespace UIEffects;

/// <summary>Brings text onto the screen in real time. Its task ends however the playback does.</summary>
public abstract class TextPlayback : Component
{
    private Tween? playback;

    public bool IsPlaying => playback is { IsRunning: true };

    /// <summary>The last playback was ended by <see cref="Skip"/>.</summary>
    public bool WasSkipped { get; private set; }

    public Task Completion => playback?.Completion ?? Task.CompletedTask;

    /// <summary>Shows all of the text at once.</summary>
    public void Skip()
    {
        WasSkipped |= IsPlaying;
        playback?.Complete();
    }

    public void Cancel() => playback?.Kill();

    /// <summary>Ends what is playing, to make way for a new playback.</summary>
    protected void Reset()
    {
        Cancel();
        WasSkipped = false;
    }

    /// <summary>Shows the progress from 0, which is shown at once, to 1.</summary>
    protected Tween Play(float seconds, Action<float> show)
    {
        show(0);
        return playback = Tween.Run(seconds, show).WithEase(Ease.Linear).Unscaled().BoundTo(this);
    }

    protected override void OnDisabled() => Cancel();
}
