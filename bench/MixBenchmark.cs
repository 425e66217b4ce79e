/*
 * Records the same guardian fight three times, once in full and twice with one volume slider at
 * zero, and compares the loudness of the recordings. Record drives everything by frames and not by
 * a clock: the automatic player acts, the game steps, and the audio fills the samples of that
 * frame. Run then turns the sample arrays into loudness and peak figures.
 */
namespace Bench;

/// <summary>A minute of a guardian's fight at the default sliders, as the speaker gets it: the whole mix, then music and effects alone.</summary>
internal sealed class MixBenchmark : Benchmark
{
    private const int Guardian = 830001;
    /// <summary>
    /// Samples for one frame at 60 frames a second: a rate of 48,000 would give 800.
    /// </summary>
    private const int FrameSamples = AudioClip.SampleRate / 60;
    private const int Frames = 60 * 60;
    /// <summary>
    /// Health for both sides, so high that the fight should outlast the 3,600 recorded frames.
    /// </summary>
    private const int Endless = 1_000_000;

    public override void Run()
    {
        float[] mix = [], music = [], effects = [];
        // Silencing the effects leaves the music and the other way round, so each array is named
        // after what remains.
        Parallel.Invoke(
            () => mix = Record(),
            () => music = Record(SettingsUIPanelCtrl.PREF_SFX_VOLUME),
            () => effects = Record(SettingsUIPanelCtrl.PREF_BGM_VOLUME));
        float musicLoudness = Loudness.Integrated(music);
        float effectsLoudness = Loudness.Integrated(effects);
        Print("loudness of the mix", Loudness.Integrated(mix), "LUFS", "-23 to -18");
        // A peak of 1 is 0 dB and one of 0.5 about -6 dB. The absolute value lets negative swings
        // count too.
        Print("its highest peak", 20 * Math.Log10(mix.Max(MathF.Abs)), "dB", "at most -1");
        Print("music alone", musicLoudness, "LUFS");
        Print("effects alone", effectsLoudness, "LUFS");
        Print("music against effects", musicLoudness - effectsLoudness, "dB", "about -8");
    }

    private static float[] Record(string? silencedSlider = null)
    {
        using Headless game = NewGame();
        if (silencedSlider is not null)
            Preferences.SetFloat(silencedSlider, 0);
        new SceneObject(nameof(AudioManager)).Add<AudioManager>();
        game.Await(BattleArena.StartAsync(new BattlePlan { Room = RoomConfigLoader.RoomsPerZone, EnemyOid = Guardian, HealthPoints = Endless }));
        BattleArena.Enemy.BasicData.SetMaxHealthPoint(Endless);
        BattleArena.Enemy.BasicData.SetHealthPoint(Endless);

        var samples = new float[Frames * FrameSamples];
        var player = new AutoPlayer(game.Finger);
        for (int frame = 0; frame < Frames; frame++)
        {
            player.Step();
            game.Step();
            // Frame 2 fills the stretch from 2 * FrameSamples on, so the stretches join without
            // gap or overlap.
            game.App.Audio.Fill(samples.AsSpan(frame * FrameSamples, FrameSamples));
        }
        return samples;
    }
}
