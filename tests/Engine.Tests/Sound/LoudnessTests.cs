/*
 * Feeds synthetic sine tones to Loudness and compares the results with expected levels, on a
 * frequency-weighted scale where 997 Hz at full amplitude reads 0.
 */
namespace Engine.Tests.Sound;

public sealed class LoudnessTests
{
    [Theory]
    [InlineData(997, 1, 0)]
    [InlineData(997, 0.1f, -20)]
    [InlineData(100, 1, -1.8f)]
    [InlineData(8000, 1, 3.3f)]
    public void A_tone_is_as_loud_as_an_ear_finds_it(float frequency, float amplitude, float loudness) =>
        Assert.Equal(loudness, Loudness.Integrated(Tone(frequency, amplitude, seconds: 2)), 0.5f);

    [Fact]
    public void Pauses_make_a_sound_no_quieter()
    {
        // A plain mean over all 24 seconds would read about 7.8 dB too low, as the tone fills just
        // 4 of them.
        float[] withPause = [.. Tone(997, 0.1f, seconds: 4), .. new float[20 * AudioClip.SampleRate]];

        Assert.Equal(-20, Loudness.Integrated(withPause), 0.5f);
        Assert.Equal(-20, Loudness.Loudest(withPause, seconds: 0.1f), 0.1f);
        // Silence reads as the floor of -70 instead of minus infinity.
        Assert.Equal(-70, Loudness.Integrated(new float[AudioClip.SampleRate]));
    }

    private static float[] Tone(float frequency, float amplitude, int seconds) =>
        [.. Enumerable.Range(0, seconds * AudioClip.SampleRate).Select(i => amplitude * MathF.Sin(i * frequency * MathF.Tau / AudioClip.SampleRate))];
}
