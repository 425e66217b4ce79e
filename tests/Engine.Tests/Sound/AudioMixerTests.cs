/*
 * Drives an AudioMixer by hand, without a game or a sound device: Play adds voices and each Fill
 * pulls the next stretch of samples. The mixer's output lags by Limiter.Delay samples, because the
 * limiter looks ahead, so tests that compare exact places call PassDelay after Play. The order of
 * the fills is the clock here, and an additional one shifts what the later ones hear. Each test
 * case has a mixer of its own.
 */
namespace Engine.Tests.Sound;

public class AudioMixerTests
{
    private readonly AudioMixer mixer = new();

    [Fact]
    public void A_clip_sounds_to_its_end_and_then_is_gone()
    {
        AudioVoice voice = mixer.Play(Steady(1000, 0.5f));
        PassDelay();

        Assert.Equal(Enumerable.Repeat(0.5f, 500), Fill(500));
        Assert.True(voice.IsPlaying);
        // The clip's 1000 samples are used up by 500 from the last fill and 500 from this one. The
        // other 200 must be exact silence.
        Assert.Equal([.. Enumerable.Repeat(0.5f, 500), .. new float[200]], Fill(700));
        Assert.False(voice.IsPlaying);
    }

    /// <summary>
    /// The length is divided by the pitch: 1000 / 0.5 = 2000 samples and 1000 / 2 = 500.
    /// </summary>
    [Theory]
    [InlineData(0.5f, 2000)]
    [InlineData(2, 500)]
    public void Pitch_stretches_a_clip(float pitch, int length)
    {
        mixer.Play(Steady(1000, 0.5f), pitch: pitch);
        PassDelay();

        float[] heard = Fill(3000);

        // Interpolation may blur the last samples, so the end may lie up to three samples early.
        Assert.InRange(Array.FindLastIndex(heard, sample => sample > 0.4f), length - 3, length);
    }

    [Fact]
    public void A_loop_goes_on_without_a_gap_until_it_is_stopped()
    {
        // One full turn of a sine in 480 samples, which is 100 Hz at 48000 samples a second. The
        // end meets the start, so a gap or a repeated sample at the seam would lower the strength
        // measured at 100 Hz.
        float[] wave = [.. Enumerable.Range(0, 480).Select(i => MathF.Sin(i * MathF.Tau / 480) / 2)];
        AudioVoice voice = mixer.Play(new AudioClip("loop", wave, isLoop: true));
        voice.Loop = true;
        PassDelay();

        float[] heard = Fill(4800);
        Assert.Equal(0.5, Ear.Strength(heard, 100), 0.001);

        voice.Stop();
        Assert.False(voice.IsPlaying);
        PassDelay();
        // IsPlaying turns false at once, but the sound fades out so that it does not click. The
        // fade is still heard in these 480 samples and is over by the next.
        Assert.InRange(Ear.Peak(Fill(480)), 0.1f, 0.5f);
        Assert.Equal(0, Ear.Peak(Fill(480)));
    }

    [Fact]
    public void A_crossfade_by_volume_is_smooth_and_keeps_its_sum()
    {
        AudioVoice leaving = mixer.Play(Steady(100000, 0.5f));
        AudioVoice coming = mixer.Play(Steady(100000, 0.5f), volume: 0);
        var heard = new List<float>();
        PassDelay();

        // The volumes add up to 1 in each step; halfway, both voices give 0.25. A step changes a
        // voice by about 0.017, so if the two did not glide alike within a block, the sum would
        // leave the tolerance of 0.001.
        for (int i = 1; i <= 30; i++)
        {
            leaving.Volume = 1 - i / 30f;
            coming.Volume = i / 30f;
            heard.AddRange(Fill(800));
        }

        Assert.All(heard, sample => Assert.Equal(0.5f, sample, 0.001f));
        leaving.Stop();
        Assert.Equal(0.5f, Fill(800)[^1], 0.001f);
    }

    [Fact]
    public void Many_loud_sounds_stay_below_the_ceiling()
    {
        for (int i = 0; i < 20; i++)
            mixer.Play(Steady(5000, 0.7f));

        // The voices add up to 20 * 0.7 = 14, far beyond the ceiling. The peak must meet it, not
        // just stay below.
        Assert.Equal(Limiter.Ceiling, Ear.Peak(Fill(5000)), 0.001f);
    }

    [Fact]
    public void A_blow_over_the_ceiling_is_turned_down_and_not_cut_flat()
    {
        float[] blow = [.. Enumerable.Range(0, 480).Select(i => 0.8f * MathF.Sin(i * MathF.Tau / 480))];
        mixer.Gain = 2;
        mixer.Play(new AudioClip("blow", blow));
        PassDelay();

        float[] heard = Fill(480);

        Assert.Equal(Limiter.Ceiling, Ear.Peak(heard), 0.001f);
        // At sample 60 the sine stands at 0.71 of its top at sample 120. If both were cut off at
        // the ceiling the ratio would be 1, so a value below 0.95 shows that the wave kept its
        // shape.
        Assert.InRange(heard[60] / heard[120], 0.65f, 0.95f);
    }

    [Fact]
    public void A_blow_bends_the_music_before_it_without_a_step()
    {
        mixer.Play(Steady(5000, 0.5f));
        Fill(512);
        PassDelay();
        mixer.Play(new AudioClip("blow", [.. new float[200], .. Enumerable.Repeat(1f, 500)]));

        // The blow has 200 silent samples in front and comes out Limiter.Delay later, so this
        // slice ends right before it is heard. The slice needs that sum to lie between 512 and
        // 1024.
        float[] before = [.. Fill(512), .. Fill(512)[..(Limiter.Delay + 200 - 512)]];

        // The music has already been turned down when the blow arrives, and no two neighbouring
        // samples on the way differ by more than 0.003.
        Assert.InRange(before[^1], 0.2f, 0.3f);
        Assert.All(before.Zip(before[1..]), pair => Assert.Equal(pair.First, pair.Second, 0.003f));
    }

    [Fact]
    public void Filling_takes_no_memory()
    {
        for (int i = 0; i < 5; i++)
            mixer.Play(Steady(1000 * (i + 1), 0.1f));
        var buffer = new float[512];
        // A first fill outside the measurement gets one-time allocations out of the way. The 20
        // measured fills cover 10240 samples, more than the longest clip, so voices that end are
        // measured too.
        mixer.Fill(buffer);

        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 20; i++)
            mixer.Fill(buffer);

        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    private static AudioClip Steady(int length, float level)
    {
        var samples = new float[length];
        Array.Fill(samples, level);
        return new AudioClip("steady", samples);
    }

    private void PassDelay() => Fill(Limiter.Delay);

    private float[] Fill(int length)
    {
        var samples = new float[length];
        mixer.Fill(samples);
        return samples;
    }
}
