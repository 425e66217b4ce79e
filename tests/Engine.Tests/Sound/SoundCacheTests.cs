/*
 * Checks that a SoundBook keeps rendered sounds as files in the folders given to KeptIn and reads
 * them back. Load builds a new book each time, so a second call stands for a later start of the
 * game and shares nothing with the first but the folder. Several tests swap the kept file for a
 * tiny clip, whose length then shows whether a sound was read or rendered.
 */
namespace Engine.Tests.Sound;

public sealed class SoundCacheTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("sounds").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void A_later_start_reads_what_an_earlier_one_rendered()
    {
        AudioClip rendered = Load("S D5 0/1/100 -6");
        string file = Assert.Single(Directory.GetFiles(folder));
        Wav.Write(file, new AudioClip("Effect", [0.5f, -0.25f]));

        // The tolerance allows for rounding in the file's sample format.
        Assert.Equal([0.5f, -0.25f], Load("S D5 0/1/100 -6").Samples.ToArray(), (one, other) => MathF.Abs(one - other) < 0.0001f);
        Assert.True(rendered.Samples.Length > 2);
    }

    [Fact]
    public void A_changed_recipe_replaces_what_was_kept()
    {
        Load("S D5 0/1/100 -6");
        AudioClip changed = Load("S D5 0/1/500 -6");

        // The new recipe lasts about 500 ms and the old one about 100, so a stale file would be
        // too short.
        Assert.True(changed.Length > 0.4f);
        Assert.Single(Directory.GetFiles(folder));
    }

    [Fact]
    public void A_damaged_file_is_rendered_again()
    {
        AudioClip rendered = Load("S D5 0/1/100 -6");
        string file = Assert.Single(Directory.GetFiles(folder));
        byte[] whole = File.ReadAllBytes(file);
        // Cuts off the last 100 bytes, as an interrupted write might.
        File.WriteAllBytes(file, whole[..^100]);

        Assert.Equal(rendered.Samples.Length, Load("S D5 0/1/100 -6").Samples.Length);
        // Rendering again also repairs the file, byte for byte.
        Assert.Equal(whole, File.ReadAllBytes(file));
    }

    [Fact]
    public void A_folder_that_cannot_be_written_leaves_it_to_the_next()
    {
        // A plain file stands where the first folder should be, so nothing can be created in it
        // and the sound goes to the spare.
        string blocked = Path.Combine(folder, "file"), spare = Path.Combine(folder, "spare");
        File.WriteAllText(blocked, "");
        Book("S D5 0/1/100 -6", blocked, spare).Load("Effect");
        Wav.Write(Assert.Single(Directory.GetFiles(spare)), new AudioClip("Effect", [0.5f]));

        Assert.Equal(1, Book("S D5 0/1/100 -6", blocked, spare).Load("Effect")!.Samples.Length);
    }

    [Fact]
    public void Sounds_play_when_nothing_can_be_kept()
    {
        string blocked = Path.Combine(folder, "file");
        File.WriteAllText(blocked, "");
        // The warning goes to the log of the entered game, where the test can read it.
        using var game = new TestGame();
        using App.Scope _ = game.App.Enter();

        Assert.NotNull(Book("S D5 0/1/100 -6", blocked).Load("Effect"));
        Assert.Contains(game.Lines, line => line.Level == LogLevel.Warning && line.Text.Contains(blocked));
    }

    private AudioClip Load(string layers) => Book(layers, folder).Load("Effect")!;

    private static SoundBook Book(string layers, params string[] folders) => SoundBook.Read(
        $$"""[ { "address": "Effect", "note": "", "reverb": 0, "layers": "{{layers}}" } ]""",
        """{ "instruments": {}, "sections": {}, "tunes": [] }""").KeptIn(folders);
}
