namespace Engine;

/// <summary>
/// One sounding of a clip. The game's thread sets how it sounds, the device's thread moves it on;
/// each value has one writer, so neither waits for the other.
/// </summary>
public sealed class AudioVoice
{
    private const float SlowestPitch = 0.01f;
    private const float CentsPerOctave = 1200;

    /// <summary>How far the loudness of a straying sound strays, in decibels.</summary>
    private const float LoudnessStray = 1;

    private readonly AudioClip clip;
    private readonly float detuning = 1;
    private readonly float accent = 1;
    private double position;
    private float heardVolume;
    private volatile bool isStopped;
    private volatile bool hasEnded;

    internal AudioVoice(AudioClip clip, float volume, float from)
    {
        this.clip = clip;
        if (clip.Stray > 0)
        {
            detuning = MathF.Pow(2, Chance.Looks.Range(-clip.Stray, clip.Stray) / CentsPerOctave);
            accent = Decibels.ToGain(Chance.Looks.Range(-LoudnessStray, LoudnessStray));
        }
        position = from * AudioClip.SampleRate;
        Volume = volume;
        heardVolume = volume * accent;
        hasEnded = clip.Samples.IsEmpty;
    }

    public float Volume { get; set; }

    /// <summary>Speed and pitch together. Never quite 0, so that every sound ends.</summary>
    public float Pitch { get; set => field = MathF.Max(SlowestPitch, value); } = 1;

    public bool Loop { get; set; }

    /// <summary>Time goes on, but nothing is heard.</summary>
    public bool Mute { get; set; }

    public bool IsPlaying => !isStopped && !hasEnded;

    /// <summary>Seconds since the beginning of the clip.</summary>
    public float Time => (float)(position / AudioClip.SampleRate);

    /// <summary>Fades out within a few milliseconds, since a cut would click.</summary>
    public void Stop() => isStopped = true;

    /// <summary>Adds what is heard now; false once nothing more will come.</summary>
    internal bool AddTo(Span<float> target)
    {
        ReadOnlySpan<float> samples = clip.Samples;
        float wantedVolume = isStopped || Mute ? 0 : Volume * accent;
        float volumeStep = (wantedVolume - heardVolume) / target.Length;
        double step = Pitch * detuning;
        for (int i = 0; i < target.Length && !HasPassedEnd(); i++)
        {
            int at = (int)position;
            float here = samples[at];
            float next = at + 1 < samples.Length ? samples[at + 1] : Loop ? samples[0] : 0;
            target[i] += (here + (next - here) * (float)(position - at)) * heardVolume;
            heardVolume += volumeStep;
            position += step;
        }
        heardVolume = wantedVolume;
        return IsPlaying;
    }

    /// <summary>Lets time go by unheard; false once nothing more will come.</summary>
    internal bool Skip(float seconds)
    {
        position += seconds * AudioClip.SampleRate * Pitch * detuning;
        HasPassedEnd();
        return IsPlaying;
    }

    private bool HasPassedEnd()
    {
        int length = clip.Samples.Length;
        if (position < length)
            return false;
        if (Loop && length > 0)
            position %= length;
        else
            hasEnded = true;
        return hasEnded;
    }
}
