/*
 * Tests AudioSource inside a running game, where a sound can move on in two ways: by the frames of
 * game.Step while no device asks for samples, or by Audio.Fill, with which a test plays the part
 * of the device. Radio makes a source with a steady clip of one second at level 0.5, so a sample's
 * value tells the volume directly. Heard reads one such sample past the limiter's delay. A
 * TestGame has to exist before either helper is used.
 */
namespace Engine.Tests.Sound;

public sealed class AudioSourceTests
{
    private const int FramesPerSecond = 60;

    /// <summary>
    /// One second at pitch 2 lasts 30 frames: the source still plays after 29 and is done after 31.
    /// The frame on either side leaves room for rounding.
    /// </summary>
    [Theory]
    [InlineData(1, 1)]
    [InlineData(2, 0.5f)]
    [InlineData(0.5f, 2)]
    public void Without_a_device_a_clip_ends_when_it_would_have_ended(float pitch, float seconds)
    {
        using var game = new TestGame();
        AudioSource source = Radio();
        source.Pitch = pitch;
        source.Play();
        game.Step((int)(seconds * FramesPerSecond) - 1);
        Assert.True(source.IsPlaying);
        game.Step(2);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void A_device_that_stops_pulling_does_not_halt_the_sounds()
    {
        using var game = new TestGame();
        AudioSource source = Radio();
        // Pulling samples once before Play makes the game count on a device, so the frames that
        // follow do not move the sound by themselves.
        game.App.Audio.Fill(new float[480]);
        source.Play();
        game.Step();
        game.App.Audio.Fill(new float[4800]);
        game.Step();
        // Only the 4800 samples pulled count, a tenth of a second, and the two frames add nothing.
        // After that nobody pulls, and the game must notice and carry the sound to its end by
        // frames.
        Assert.Equal(0.1f, source.Time, 0.001f);
        game.Until(() => !source.IsPlaying, seconds: 2);
    }

    [Fact]
    public void A_looping_clip_plays_until_it_is_told_to_stop()
    {
        using var game = new TestGame();
        AudioSource source = Radio();
        source.Loop = true;
        source.Play();
        // 150 frames are 2.5 seconds, which puts a clip of one second in the middle of its third
        // round.
        game.Step(150);
        Assert.Equal(0.5f, source.Time, 0.02f);
        source.Stop();
        Assert.False(source.IsPlaying);
    }

    [Theory]
    [InlineData("disabled")]
    [InlineData("inactive")]
    [InlineData("destroyed")]
    [InlineData("another clip")]
    public void A_source_falls_silent_when_it_is(string state)
    {
        using var game = new TestGame();
        AudioSource source = Radio();
        source.Play();
        game.Step();
        switch (state)
        {
            case "disabled":
                source.Enabled = false;
                break;
            case "inactive":
                source.Object.Active = false;
                break;
            case "destroyed":
                source.DestroyNow();
                break;
            case "another clip":
                // A new clip stops the old one and does not start by itself.
                source.Clip = Clip(seconds: 2);
                break;
        }
        Assert.False(source.IsPlaying);
        // IsPlaying changes at once, while the mixer still fades the voice. Skipping 480 samples
        // gets past that fade.
        Assert.Equal(0, Heard(skip: 480));
    }

    [Fact]
    public void What_is_set_while_a_clip_plays_is_heard_at_once()
    {
        using var game = new TestGame();
        AudioSource source = Radio();
        source.Play();
        Assert.Equal(0.5f, Heard(), 0.001f);
        source.Volume = 0.5f;
        // A change of volume glides, so the skipped samples let it arrive: 0.5 * 0.5 = 0.25. Mute
        // below silences the source but leaves it playing.
        Assert.Equal(0.25f, Heard(skip: 480), 0.001f);
        source.Mute = true;
        Assert.Equal(0, Heard(skip: 480));
        Assert.True(source.IsPlaying);
    }

    [Fact]
    public void A_sound_that_comes_often_is_never_quite_the_same()
    {
        using var game = new TestGame();
        AudioSource source = new SceneObject("radio").Add<AudioSource>();
        // Stray makes each playing differ a little in level and pitch.
        source.Clip = new AudioClip("blow", Enumerable.Repeat(0.5f, AudioClip.SampleRate).ToArray()) { Stray = 100 };
        var playings = new List<(float Level, float Seconds)>();
        for (int i = 0; i < 8; i++)
        {
            source.Play();
            float level = Heard();
            // Half a second is pulled on top of what Heard took, so source.Time shows the pitch of
            // this playing: a higher one has got further in the clip.
            game.App.Audio.Fill(new float[AudioClip.SampleRate / 2]);
            playings.Add((level, source.Time));
            source.Stop();
            // Flushes what Stop leaves in the mixer, so that it does not add to the level of the
            // next round.
            Heard();
        }

        Assert.All(playings, playing => Assert.InRange(playing.Level, 0.44f, 0.57f));
        Assert.All(playings, playing => Assert.InRange(playing.Seconds, 0.48f, 0.55f));
        Assert.Equal(8, playings.Distinct().Count());
        // The variation belongs to the single playing. If it were stored in the source, it would
        // pile up from one Play to the next.
        Assert.Equal(1, source.Pitch);
    }

    [Fact]
    public void A_clip_can_begin_in_its_middle()
    {
        using var game = new TestGame();
        AudioSource source = Radio();
        // A quarter of a second is left, which is 15 frames: still playing after 14 and over after
        // 16.
        source.Play(from: 0.75f);
        game.Step(14);
        Assert.True(source.IsPlaying);
        game.Step(2);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void Without_a_clip_nothing_plays()
    {
        using var game = new TestGame();
        AudioSource source = Radio();
        // Play without a clip must be a quiet no-op, not an exception.
        source.Clip = null;
        source.Play();
        Assert.False(source.IsPlaying);
    }

    private static AudioSource Radio() => new SceneObject("radio").Add<AudioSource>(source => source.Clip = Clip(seconds: 1));

    private static AudioClip Clip(int seconds)
    {
        var samples = new float[seconds * AudioClip.SampleRate];
        Array.Fill(samples, 0.5f);
        return new AudioClip("steady", samples);
    }

    /// <summary>
    /// Returns the last of Limiter.Delay + 1 samples, which is the first one mixed after the
    /// skipped stretch. Each call moves the sounds on by the skip and the delay, so calling it
    /// changes source.Time.
    /// </summary>
    private static float Heard(int skip = 0)
    {
        App.Current.Audio.Fill(new float[skip]);
        var samples = new float[Limiter.Delay + 1];
        App.Current.Audio.Fill(samples);
        return samples[^1];
    }
}
