namespace Engine;

/// <summary>Plays one clip at a time from a scene object. Falls silent when it is disabled or destroyed.</summary>
public sealed class AudioSource : Component
{
    private AudioVoice? voice;

    /// <summary>Another clip ends the one that plays.</summary>
    public AudioClip? Clip
    {
        get;
        set
        {
            if (field != value)
                Stop();
            field = value;
        }
    }

    public float Volume
    {
        get;
        set
        {
            field = value;
            voice?.Volume = value;
        }
    } = 1;

    public float Pitch
    {
        get;
        set
        {
            field = value;
            voice?.Pitch = value;
        }
    } = 1;

    public bool Loop
    {
        get;
        set
        {
            field = value;
            voice?.Loop = value;
        }
    }

    public bool Mute
    {
        get;
        set
        {
            field = value;
            voice?.Mute = value;
        }
    }

    public bool IsPlaying => voice is { IsPlaying: true };

    /// <summary>Seconds since the beginning of the clip; 0 when nothing plays.</summary>
    public float Time => IsPlaying ? voice!.Time : 0;

    /// <summary>Plays the clip from its beginning, or from so many seconds on.</summary>
    public void Play(float from = 0)
    {
        Stop();
        if (!IsRunning || Clip is null)
            return;
        voice = App.Current.Audio.Play(Clip, Volume, Pitch, from);
        voice.Loop = Loop;
        voice.Mute = Mute;
    }

    public void Stop() => voice?.Stop();

    protected internal override void OnDisabled() => Stop();
}
