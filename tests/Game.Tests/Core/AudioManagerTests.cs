/*
 * Drives the audio manager through a simulated game and judges it by its sources: their clip,
 * volume, time and number. Each test calls Start first, which makes the game, some silent clips of
 * one second and the manager; then it asks for sounds and steps frames, 60 to a second, so that
 * loads and fades can go on. Where the order of loads matters, a test holds one back with
 * Assets.Delay and lets it finish later.
 */
namespace Game.Tests.Core;

public sealed class AudioManagerTests
{
    private static AudioManager Audio => AudioManager.Instance;

    /// <summary>
    /// Looks only at the manager's own object and what is below it, and anew on each read, so a
    /// result kept from before a step does not follow later changes.
    /// </summary>
    private static AudioSource[] Playing => [.. Audio.Object.GetAllInChildren<AudioSource>().Where(source => source.IsPlaying)];

    [Theory]
    [InlineData("GameLoadScene", "RoomSelectBGM")]
    [InlineData("MyRoomScene", "BossBattleBGM")]
    [InlineData("Elsewhere", "DefaultSceneBGM")]
    public void A_scene_brings_its_music(string scene, string tune)
    {
        using TestGame game = Start();
        // Music is playing before the load, so the scene has to replace it or, in the second case,
        // keep it.
        AudioManager.PlayBossBattleBgm();

        game.Await(game.App.Scenes.Load(scene, _ => { }).Completion);
        game.Step(40);

        Assert.Equal(tune, Assert.Single(Playing).Clip!.Name);
        // The clip of a tune that was replaced must have been released, or two would be loaded.
        Assert.Equal(1, Assets.CountLoaded<AudioClip>());
    }

    [Fact]
    public void Of_switches_that_overlap_the_last_one_is_heard()
    {
        using TestGame game = Start();
        var slowLoad = new TaskCompletionSource();
        // This tune can't load until SetResult, and by then two newer requests have been made, so
        // its late arrival must not be heard.
        Assets.Delay("DefaultSceneBGM", slowLoad.Task);

        AudioManager.PlayRoomSelectBgm();
        game.Step(10);
        AudioManager.PlaySceneBgm("DefaultScene");
        AudioManager.PlayBossBattleBgm();
        game.Step(10);
        // Game time stands still from here on, yet the last switch must still come to its end.
        Time.Scale = 0;
        AudioManager.PlayRoomSelectBgm();
        slowLoad.SetResult();
        game.App.LoseFocus();
        game.Step(60);

        AudioSource heard = Assert.Single(Playing);
        // The jingle test finds the same tune at 0.5; here, after the loss of focus, it is
        // expected at 0.15.
        Assert.Equal(("RoomSelectBGM", 0.15f), (heard.Clip!.Name, heard.Volume));
    }

    [Fact]
    public void A_tune_that_comes_back_goes_on_with_its_next_phrase()
    {
        using TestGame game = Start();
        // The phrases start at 0, 3 and 6 s. Left after some 4 s, the tune comes back at 6; left
        // again after some 7 s, it has no later phrase and begins at 0.
        Assets.Put("NormalBattleBGM", new AudioClip("NormalBattleBGM", new float[10 * AudioClip.SampleRate]) { Phrases = [0, 3, 6] });
        float TimeAfterSwitch()
        {
            // The switch needs a frame to show. That frame moves the time by about 0.017 s, which
            // the tolerance of 0.1 covers.
            game.Step();
            return Playing.Single(source => source.Clip!.Name == "NormalBattleBGM").Time;
        }

        AudioManager.PlayNormalBattleBgm();
        Assert.Equal(0, TimeAfterSwitch(), 0.1f);
        game.Step(4 * 60);
        AudioManager.PlayRoomSelectBgm();
        game.Step(60);
        AudioManager.PlayNormalBattleBgm();
        Assert.Equal(6, TimeAfterSwitch(), 0.1f);
        game.Step(60);
        AudioManager.PlayRoomSelectBgm();
        game.Step(60);
        AudioManager.PlayNormalBattleBgm();
        Assert.Equal(0, TimeAfterSwitch(), 0.1f);
        game.Step(4 * 60);
        // The tune is playing already, and the restart takes it to 0 instead of a later phrase: 61
        // frames on, its time is about 1.02 s.
        AudioManager.PlayNormalBattleBgm(forceRestart: true);
        game.Step(60);
        Assert.Equal(1, TimeAfterSwitch(), 0.1f);
    }

    [Theory]
    [InlineData(0.5f, 0)]
    [InlineData(0, 0.5f)]
    public void A_jingle_has_the_room_for_itself_if_it_is_heard(float sfxVolume, float musicBeneath)
    {
        using TestGame game = Start();
        // At 0.5 the jingle is heard and the music must fall to 0; at 0 it can't be heard, so the
        // music keeps its 0.5.
        Audio.sfxVolume = sfxVolume;
        Assets.Put("Jingle_Win", new AudioClip("Jingle_Win", new float[2 * AudioClip.SampleRate]));
        AudioManager.PlayBossBattleBgm();
        game.Step(60);

        // The switch and the jingle start in the same frame, so the tune that is just coming in
        // has to give way too.
        AudioManager.PlayRoomSelectBgm();
        AudioManager.PlaySfx("Jingle_Win");
        // The jingle lasts 120 frames: it is still on after these 40 and long over after the 240
        // that follow.
        game.Step(40);
        Assert.All(Playing.Where(source => source.Loop), music => Assert.Equal(musicBeneath, music.Volume));
        game.Step(4 * 60);

        AudioSource music = Assert.Single(Playing);
        Assert.Equal(("RoomSelectBGM", 0.5f), (music.Clip!.Name, music.Volume));
    }

    [Fact]
    public void Effects_wait_for_one_load_and_share_ten_sources()
    {
        using TestGame game = Start();
        var load = new TaskCompletionSource();
        Assets.Delay("UI_Error", load.Task);

        Audio.LoadSfxAsync(["UI_Error"]).Forget();
        // One play more than there are sources, all waiting for the load begun above. The eleventh
        // has to reuse a source, which gives the one warning checked at the end.
        for (int i = 0; i < 11; i++)
            AudioManager.PlaySfx("UI_Error");
        load.SetResult();
        game.Step();
        Assert.Equal(10, Playing.Length);

        Audio.UnloadSfx("UI_Error");
        Audio.Object.DestroyNow();
        // Twelve requests share one record, and unloading followed by destroying releases it once,
        // not twice.
        Assert.Equal(1, Assert.Single(ResourceLifetimeRegistry.Records).ReleaseCount);
        Assert.Equal("All SFX sources busy, reusing SFX Sources", Assert.Single(game.Lines, line => line.Level == LogLevel.Warning).Text);
    }

    [Fact]
    public void When_all_sources_are_busy_the_oldest_sounds_give_way()
    {
        using TestGame game = Start();
        for (int i = 0; i < 10; i++)
            AudioManager.PlaySfx("UI_Error");

        AudioManager.PlaySfx("RoomSelectBGM");
        AudioManager.PlaySfx("BossBattleBGM");

        // Had the second sound taken the source of the first instead of an older one, only one
        // would be left here.
        Assert.Equal(2, Playing.Count(source => source.Clip!.Name != "UI_Error"));
    }

    [Fact]
    public void A_quick_run_of_one_sound_cuts_off_its_own_tails_and_no_other_sound()
    {
        using TestGame game = Start();
        AudioManager.PlaySfx("BossBattleBGM");
        for (int beat = 0; beat < 12; beat++)
        {
            AudioManager.PlayBeat("UI_Error");
            game.Step();
        }

        // A clip outlasts these 12 frames, so without the cut 13 sounds would want the ten
        // sources. What remains is the other sound and two beats.
        Assert.Equal(3, Playing.Length);
        Assert.DoesNotContain(game.Lines, line => line.Level == LogLevel.Warning);
    }

    [Fact]
    public void Beats_of_one_frame_sound_as_one()
    {
        using TestGame game = Start();
        // With the clip loaded beforehand, both beats are played within one frame and can be
        // counted without a step.
        game.Await(Audio.LoadSfxAsync(["UI_Error"]));

        AudioManager.PlayBeat("UI_Error");
        AudioManager.PlayBeat("UI_Error");

        Assert.Single(Playing);
    }

    [Fact]
    public void A_beat_that_follows_too_soon_is_left_out()
    {
        using TestGame game = Start();
        game.Await(Audio.LoadSfxAsync(["UI_Error"]));
        for (int beat = 0; beat < 10; beat++)
        {
            AudioManager.PlayBeat("UI_Error", gap: 0.25f);
            game.Step();
        }
        // The ten beats span less than 0.17 s, which is within the gap of 0.25, so only the first
        // sounds.
        Assert.Single(Playing);

        // The next beat comes 20 frames, or 0.33 s, after the one that was heard, but only 11
        // frames after the last one left out. It sounds, so a beat left out does not start the gap
        // anew.
        game.Step(10);
        AudioManager.PlayBeat("UI_Error", gap: 0.25f);
        Assert.Equal(2, Playing.Length);
    }

    [Fact]
    public void Stopping_all_effects_leaves_the_music()
    {
        using TestGame game = Start();
        AudioManager.PlayBossBattleBgm();
        AudioManager.PlaySfx("UI_Error");
        game.Step(5);
        Assert.Equal(2, Playing.Length);

        AudioManager.StopAllSfx();

        // No frame is stepped after the stop, so the effect has to end at once.
        Assert.Equal("BossBattleBGM", Assert.Single(Playing).Clip!.Name);
    }

    [Fact]
    public void A_sound_at_a_place_has_a_source_of_its_own_that_goes_with_it()
    {
        using TestGame game = Start();
        // Counts sources in the whole scene, since the one made for the place need not be below
        // the manager.
        int sources = game.App.Scenes.FindAll<AudioSource>().Count;

        AudioManager.PlaySfxAtPosition("UI_Error", Vector3.One);
        game.Step(5);
        Assert.Equal(sources + 1, game.App.Scenes.FindAll<AudioSource>().Count);
        // Two seconds, longer than the clip, after which its source must be gone.
        game.Step(120);

        Assert.Equal(sources, game.App.Scenes.FindAll<AudioSource>().Count);
    }

    [Fact]
    public void The_plain_button_has_its_sound()
    {
        using TestGame game = Start();
        game.Await(Audio.LoadSfxAsync(["BasicButtonSFX"]));

        AudioManager.PlayBasicButtonSfx();

        Assert.Contains(Playing, source => source.Clip!.Name == "BasicButtonSFX");
    }

    /// <summary>
    /// The caller owns the game and has to dispose it. The clips are put in before the manager is
    /// added, so they are there for whatever it loads.
    /// </summary>
    private static TestGame Start()
    {
        var game = new TestGame();
        foreach (string address in new[] { "RoomSelectBGM", "BossBattleBGM", "DefaultSceneBGM", "UI_Error" })
            Assets.Put(address, new AudioClip(address, new float[AudioClip.SampleRate]));
        new SceneObject("AudioManager").Add<AudioManager>();
        return game;
    }
}
