namespace Game.Tests.Content;

/// <summary>Measures the game's own effects and tunes.</summary>
public sealed class SoundTests
{
    private const int Moment = AudioClip.SampleRate / 20;

    private static readonly SoundBook book = SoundBook.Read(ReadContent("sounds.json"), ReadContent("music.json"));

    private static readonly Dictionary<string, AudioClip> rendered = [];

    [Fact]
    public void Every_recipe_can_be_rendered() => Assert.Empty(book.Faults);

    /// <summary>Loudness in decibels: the loudest twentieth of a second.</summary>
    [Theory]
    [InlineData("UI_Click_Small UI_Click_Confirm UI_Cancel UI_Error UI_Popup BasicButtonSFX SelectSFX "
        + "SFX_Mark_Click SFX_Monster_Select SFX_Equip_Item", -21, -17)]
    [InlineData("Atk_Hit_Flesh Atk_Hit_Break SFX_Damage_1 SFX_Damage_2 SFX_Damage_3 SFX_Damage_4", -16.5f, -10)]
    [InlineData("Jingle_Win Jingle_Lose", -11, -9.5f)]
    [InlineData("LoginScenceBGM HallSceneBGM RoomSelectBGM NormalBattleBGM BossBattleBGM TownMenuBGM DefaultSceneBGM", -24.5f, -17.5f)]
    public void Sounds_of_a_kind_are_equally_loud(string addresses, float quietest, float loudest)
    {
        foreach (string address in addresses.Split(' '))
        {
            float loudness = Loudness(Load(address).Samples);
            Assert.True(loudness >= quietest && loudness <= loudest, $"{address}: {loudness:0.0} dB");
        }
    }

    [Fact]
    public void Each_damage_tier_is_louder_and_longer_than_the_last()
    {
        AudioClip[] tiers = [.. Enumerable.Range(1, 4).Select(tier => Load($"SFX_Damage_{tier}"))];

        Assert.Equal(tiers, tiers.OrderBy(clip => Loudness(clip.Samples)));
        Assert.Equal(tiers, tiers.OrderBy(clip => clip.Length));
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
        AudioClip tune = Load(address);

        Assert.True(tune.IsLoop);
        Assert.Equal(seconds, tune.Length, 0.06f);
    }

    private static AudioClip Load(string address)
    {
        if (!rendered.TryGetValue(address, out AudioClip? clip))
            rendered[address] = clip = book.Load(address) ?? throw new ArgumentException($"There is no sound \"{address}\".");
        return clip;
    }

    private static string ReadContent(string file) => File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "content", file));

    private static float Loudness(ReadOnlySpan<float> samples)
    {
        float loudest = 0;
        for (int at = 0; at < samples.Length; at += Moment / 4)
            loudest = MathF.Max(loudest, Energy(samples[at..Math.Min(at + Moment, samples.Length)]));
        return 10 * MathF.Log10(loudest / Moment);
    }

    private static float Energy(ReadOnlySpan<float> samples)
    {
        float energy = 0;
        foreach (float sample in samples)
            energy += sample * sample;
        return energy;
    }
}
