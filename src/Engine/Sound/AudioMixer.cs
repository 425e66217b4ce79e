namespace Engine;

/// <summary>
/// All that sounds at the moment. A sound device pulls the mix with <see cref="Fill"/>;
/// without one the sounds go by in silence and end when they would have ended.
/// </summary>
public sealed class AudioMixer
{
    /// <summary>After so many seconds without a pull the device counts as lost.</summary>
    private const float LongestPause = 0.5f;

    private readonly Lock gate = new();
    private readonly List<AudioVoice> voices = [];
    private readonly Limiter limiter = new();
    private volatile bool wasPulled;
    private float sincePull = LongestPause;

    /// <summary>How much louder the whole mix is made. What comes to lie over the ceiling is held down again.</summary>
    public float Gain { get; set; } = 1;

    /// <param name="from">Seconds of the clip that are left out.</param>
    public AudioVoice Play(AudioClip clip, float volume = 1, float pitch = 1, float from = 0)
    {
        var voice = new AudioVoice(clip, volume, from) { Pitch = pitch };
        lock (gate)
            voices.Add(voice);
        return voice;
    }

    /// <summary>Fades out whatever sounds.</summary>
    public void StopAll()
    {
        lock (gate)
            voices.ForEach(voice => voice.Stop());
    }

    /// <summary>Writes the next samples of the mix: one channel at 48 kHz. Called on the device's thread.</summary>
    public void Fill(Span<float> samples)
    {
        wasPulled = true;
        samples.Clear();
        lock (gate)
        {
            for (int i = voices.Count - 1; i >= 0; i--)
            {
                if (!voices[i].AddTo(samples))
                    voices.RemoveAt(i);
            }
        }
        Mixing.Scale(samples, Gain);
        limiter.Apply(samples);
    }

    /// <summary>Called once a frame; moves the sounds on when no device does.</summary>
    internal void Step(float elapsed)
    {
        sincePull = wasPulled ? 0 : sincePull + elapsed;
        wasPulled = false;
        if (sincePull < LongestPause)
            return;
        lock (gate)
        {
            for (int i = voices.Count - 1; i >= 0; i--)
            {
                if (!voices[i].Skip(elapsed))
                    voices.RemoveAt(i);
            }
        }
    }
}
