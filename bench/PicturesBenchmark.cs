using Art;

namespace Bench;

/// <summary>What the pictures and sounds cost: the time to load a land, to draw a light picture, to render all sounds.</summary>
internal sealed class PicturesBenchmark : Benchmark
{
    public override void Run()
    {
        using Headless game = NewGame();
        Print("listing all pictures", Milliseconds(() => Album.Find("")), "ms");
        foreach (EnemyLocation land in Enum.GetValues<EnemyLocation>())
            Print($"loading the set of {land}", Milliseconds(() => Load(SetOf(land))), "ms", "under 1000");
        DrawLightPictures();

        SoundBook book = SoundBook.Read(ContentFiles.Text("sounds.json"), ContentFiles.Text("music.json"));
        Print("rendering all sounds and tunes on one core",
            Milliseconds(() => book.Addresses.ToList().ForEach(one => book.Load(one))) / 1000, "s", "under 10");
    }

    // One that takes much longer than a frame should be baked.
    private static void DrawLightPictures()
    {
        (double Time, string Address)[] drawn =
        [
            .. Album.All.Where(picture => !picture.IsHeavy && picture.Kind != "Figures")
                .Select(picture => (Milliseconds(() => picture.Image()), picture.Address)).OrderDescending(),
        ];
        Print("a light picture at first use, median", drawn[drawn.Length / 2].Time, "ms");
        foreach ((double time, string address) in drawn.Take(3))
            Print($"  {address}", time, "ms");
    }

    // Its backdrops before and after the fight, what moves in them, its desk, and a guardian in three colours.
    private static IEnumerable<Picture> SetOf(EnemyLocation land)
    {
        string guardian = $"figure/{830001 + (int)land}";
        string[] addresses = [$"BG_{land}_Start", $"BG_{land}_Final", $"fight/desk/{land}", $"{guardian}/Red", $"{guardian}/Blue",
            $"{guardian}/Yellow"];
        return addresses.Select(address => Album.Find(address)!)
            .Concat(Album.All.Where(picture => picture.Address.StartsWith($"land/{land}/")));
    }

    private static void Load(IEnumerable<Picture> pictures) => GC.KeepAlive(pictures.Select(picture => picture.Image()).ToList());
}
