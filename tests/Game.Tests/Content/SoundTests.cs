/*
 * Loads the rendered clips into one shared table and measures them: loudness, peak, loss on small
 * speakers, likeness of effects, length and phrases. Many tests hand their subjects, a measure and
 * a limit to AssertNone, which gathers the faults before it fails, so that one run names each clip
 * that is off. The check of the instruments works apart from the table: it writes a scale for each
 * melody player, renders it and listens for the notes.
 */
using System.Text.Json.Nodes;
using Engine.Tests.Sound;

namespace Game.Tests.Content;

/// <summary>Listens to the game's own effects and tunes, as the build has rendered them.</summary>
public sealed class SoundTests
{
    /// <summary>After so many quiet seconds a tune seems to have stopped.</summary>
    private const int Stretch = 3;

    /// <summary>
    /// Static, because xUnit makes a new instance of the class for each test case, and the clips
    /// would otherwise be loaded again each time.
    /// </summary>
    private static readonly IReadOnlyDictionary<string, AudioClip> sounds =
        SoundAssets.Book.Addresses.AsParallel().ToDictionary(address => address, address => SoundAssets.Book.Load(address)!);

    private static IEnumerable<AudioClip> Tunes => sounds.Values.Where(clip => SoundAssets.IsMusic(clip.Name));

    private static IEnumerable<AudioClip> Effects => sounds.Values.Where(clip => !SoundAssets.IsMusic(clip.Name));

    [Fact]
    public void Every_recipe_can_be_rendered() => Assert.Empty(SoundAssets.Book.Faults);

    /// <summary>Loudness in LUFS: the loudest tenth of a second of an effect, all of a tune.</summary>
    [Theory]
    [InlineData("UI_Click_Small UI_Click_Confirm UI_Cancel UI_Error UI_Popup BasicButtonSFX SelectSFX "
        + "SFX_Mark_Click SFX_Monster_Select SFX_Equip_Item", -18.5f, -13.5f)]
    [InlineData("Atk_Hit_Flesh Atk_Hit_Break SFX_Damage_1 SFX_Damage_2 SFX_Damage_3 SFX_Damage_4", -11, -5.5f)]
    [InlineData("Jingle_Win Jingle_Lose", -13.5f, -10.5f)]
    [InlineData("LoginScenceBGM HallSceneBGM RoomSelectBGM TownMenuBGM DefaultSceneBGM", -24.5f, -20.5f)]
    [InlineData("NormalBattleBGM BossBattleBGM", -28, -27)]
    public void Sounds_of_a_kind_are_equally_loud(string addresses, float quietest, float loudest) =>
        AssertNone(addresses.Split(' ').Select(address => sounds[address]), LoudnessOf,
            loudness => loudness < quietest || loudness > loudest, $"LUFS, {quietest} to {loudest}");

    [Fact]
    public void Each_damage_tier_is_louder_and_longer_than_the_last()
    {
        AudioClip[] tiers = [.. Enumerable.Range(1, 4).Select(tier => sounds[$"SFX_Damage_{tier}"])];

        // Sorting leaves the tiers in place only if none is quieter than the one before it; the
        // next line asks the same of their length.
        Assert.Equal(tiers, tiers.OrderBy(LoudnessOf));
        Assert.Equal(tiers, tiers.OrderBy(clip => clip.Length));
    }

    /// <summary>
    /// A peak of 1 is 0 dB and one of 0.5 about -6 dB, so the limit of -1 dB lies near 0.89. Pure
    /// silence gives minus infinity and passes.
    /// </summary>
    [Fact]
    public void No_sound_comes_near_the_limit() =>
        AssertNone(sounds.Values, clip => 20 * MathF.Log10(Ear.Peak(clip.Samples)), peak => peak > -1, "dB at its peak, at most -1");

    [Fact]
    public void Small_speakers_carry_every_effect() =>
        AssertNone(Effects, clip => Ear.LossBelow(250, clip.Samples), loss => loss > 6, "dB lost above 250 Hz, at most 6");

    [Fact]
    public void No_two_effects_are_nearly_the_same()
    {
        (string Name, float[] Shape)[] shapes = [.. Effects.AsParallel().Select(clip => (clip.Name, Ear.ShapeOf(clip.Samples)))];
        // The ordinal comparison takes each pair once and no effect with itself: three effects
        // give three pairs, not nine.
        AssertNone(
            from one in shapes
            from other in shapes
            where string.CompareOrdinal(one.Name, other.Name) < 0
            select (Name: $"{one.Name} and {other.Name}", Alikeness: Ear.Alikeness(one.Shape, other.Shape)),
            pair => pair.Name, pair => pair.Alikeness, alikeness => alikeness > 0.9f, "alike, at most 0.9");
    }

    /// <summary>
    /// A window of three seconds starts at each whole second: a tune of 43.6 s has 40 starts, 0 to
    /// 39, and its last window ends at 42. If the tune has -22 LUFS and a window -33, that window
    /// is 11 dB below and is told. A tune shorter than three seconds would make the count negative,
    /// and Range would throw.
    /// </summary>
    [Fact]
    public void No_tune_seems_to_stop() => AssertNone(
        from tune in Tunes.AsParallel()
        let loudness = LoudnessOf(tune)
        from second in Enumerable.Range(0, (int)tune.Length - Stretch)
        select (Name: $"{tune.Name} from {second} s on", Below: loudness - LoudnessOf(tune, second, second + Stretch)),
        stretch => stretch.Name, stretch => stretch.Below, below => below > 10, "dB below its tune, at most 10");

    /// <summary>Each instrument plays a melody alone: what is heard most in each note must be the note that is written.</summary>
    [Fact]
    public void Instruments_play_what_is_written()
    {
        JsonNode music = JsonNode.Parse(ContentFiles.Text("music.json"))!;
        // The spread fills the array at once, which must happen before the tunes it reads are
        // replaced below.
        string[] players =
        [
            .. from tune in music["tunes"]!.AsArray()
               from layer in tune!["layers"]!.AsArray()
               where (string?)layer!["play"] is "melody" or "firsts"
               select (string)layer["instrument"]!,
        ];
        // At the tempo of 60 set below, each of these notes takes one second, and the slices at
        // the end of the test count on that.
        music["sections"] = JsonNode.Parse("""{ "Scale": { "chords": "Dm", "melody": "D4:2 F4:2 A4:2 C5:2 D5:2 F5:2 A5:2 -:2" } }""");
        // The instrument's name is also the address of its tune, so one that plays in several
        // layers may appear only once.
        music["tunes"] = new JsonArray([.. players.Distinct().Select(player => JsonNode.Parse($$"""
            {
              "address": "{{player}}", "note": "", "tempo": 60, "loudness": -20, "form": ["Scale"],
              "layers": [{ "instrument": "{{player}}", "play": "melody", "gain": 0 }]
            }
            """))]);
        // Only the sections and tunes were replaced; the rest of music.json goes in as it is
        // written.
        SoundBook solos = SoundBook.Read("[]", music.ToJsonString());

        Assert.Empty(solos.Faults);
        // The numbers are MIDI notes, from 62 for D4 to 81 for A5. Note n is heard in the first
        // quarter of second n. The player stands in both tuples so that a failure names the
        // instrument.
        Assert.All(solos.Addresses, player => Assert.Equal(
            (player, "62 65 69 72 74 77 81"),
            (player, string.Join(' ', Enumerable.Range(0, 7).Select(note =>
                Ear.NoteIn(solos.Load(player)!.Samples.Slice(note * AudioClip.SampleRate, AudioClip.SampleRate / 4)))))));
    }

    [Theory]
    [InlineData("LoginScenceBGM", 80)]
    [InlineData("HallSceneBGM", 55.4f)]
    [InlineData("RoomSelectBGM", 43.6f)]
    [InlineData("NormalBattleBGM", 61)]
    [InlineData("BossBattleBGM", 55.7f)]
    [InlineData("TownMenuBGM", 51.4f)]
    [InlineData("DefaultSceneBGM", 58.2f)]
    public void Tunes_run_in_a_circle_of_their_length(string address, float seconds)
    {
        Assert.True(sounds[address].IsLoop);
        // The tolerance lets 55.4 stand for anything from 55.34 to 55.46 s.
        Assert.Equal(seconds, sounds[address].Length, 0.06f);
    }

    /// <summary>Most rooms are left after seconds: with few places to come back to, their tunes would seem to have no middle.</summary>
    [Fact]
    public void A_tune_can_come_back_in_many_places() => Assert.All(Tunes, tune =>
        Assert.All(tune.Phrases.Zip(tune.Phrases.Skip(1).Append(tune.Length)), phrase => Assert.InRange(phrase.Second - phrase.First, 5, 15)));

    /// <summary>
    /// The choice hangs on IsLoop, not on the IsMusic that parts tunes from effects.
    /// </summary>
    private static float LoudnessOf(AudioClip clip) =>
        clip.IsLoop ? Loudness.Integrated(clip.Samples) : Loudness.Loudest(clip.Samples, seconds: 0.1f);

    /// <summary>
    /// Turns whole seconds into sample positions, with the end left out. A range past the end of
    /// the clip throws, so the caller has to keep within its length.
    /// </summary>
    private static float LoudnessOf(AudioClip clip, int from, int to) =>
        Loudness.Integrated(clip.Samples[(from * AudioClip.SampleRate)..(to * AudioClip.SampleRate)]);

    private static void AssertNone(IEnumerable<AudioClip> clips, Func<AudioClip, float> measure, Predicate<float> isWrong, string limit) =>
        AssertNone(clips, clip => clip.Name, measure, isWrong, limit);

    /// <summary>
    /// The measure runs on several threads at once, so it must not change shared state, and the
    /// order of the faults is not fixed. A Jingle_Win measured at -9.25 would be told as
    /// "Jingle_Win: -9.25 LUFS, -13.5 to -10.5".
    /// </summary>
    private static void AssertNone<T>(
        IEnumerable<T> subjects, Func<T, string> name, Func<T, float> measure, Predicate<float> isWrong, string limit)
    {
        string[] faults =
        [
            .. from subject in subjects.AsParallel()
               let value = measure(subject)
               where isWrong(value)
               select $"{name(subject)}: {value:0.0#} {limit}",
        ];
        Faults.None(faults);
    }
}
