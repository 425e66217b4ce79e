namespace Engine;

/// <summary>A finished sound: one channel of samples at 48 kHz. Shared by everything that plays it, so never changed.</summary>
public sealed class AudioClip(string name, float[] samples, bool isLoop = false)
{
    public const int SampleRate = 48000;

    /// <summary>The address under which the clip is asked for.</summary>
    public string Name { get; } = name;

    /// <summary>True when the end runs into the beginning without a seam.</summary>
    public bool IsLoop { get; } = isLoop;

    /// <summary>Seconds at which the phrases of a tune begin.</summary>
    public IReadOnlyList<float> Phrases { get; init; } = [0];

    /// <summary>How far the pitch of each playing strays from the asked one, in cents: a sound that comes often then tires less.</summary>
    public float Stray { get; init; }

    /// <summary>Seconds at pitch 1.</summary>
    public float Length => (float)samples.Length / SampleRate;

    public ReadOnlySpan<float> Samples => samples;
}
