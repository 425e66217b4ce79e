using Art;

namespace Bench;

/// <summary>What the pictures and sounds cost: memory for a fight, the time to load a land, frames with a living backdrop.</summary>
internal sealed class PicturesBenchmark : Benchmark
{
    /// <summary>A texture is a third larger than its picture, for it carries smaller copies of itself.</summary>
    private const double BytesOfAPixel = 4 * 4 / 3.0;

    private static readonly string[] kindsInEveryFight = ["Controls", "Icons", "Marks", "Materials"];

    public override void Run()
    {
        using Headless game = NewGame();
        Print("listing all pictures", Milliseconds(() => Album.Find("")), "ms");
        foreach (EnemyLocation land in Enum.GetValues<EnemyLocation>())
            Print($"loading the set of {land}", Milliseconds(() => Load(SetOf(land))), "ms", "under 1000");

        Picture[] common = [.. Album.All.Where(picture => kindsInEveryFight.Contains(picture.Kind) && !picture.IsHeavy || IsFightPiece(picture))];
        IEnumerable<Picture> owned = Album.All.Where(picture => picture.Address.StartsWith("icon_buff_")).Take(30);
        double pixels = common.Concat(owned).Concat(SetOf(EnemyLocation.Poison)).Sum(picture => (double)picture.PixelWidth * picture.PixelHeight);
        Print("textures of all that a fight may show", pixels * BytesOfAPixel / (1 << 20), "MB", "under 200");
        DrawLightPictures();

        SoundBook book = SoundBook.Read(ContentFiles.Text("sounds.json"), ContentFiles.Text("music.json"));
        Print("rendering all sounds and tunes on one core",
            Milliseconds(() => book.Addresses.ToList().ForEach(one => book.Load(one))) / 1000, "s", "under 10");
        DrawBackdrops(game);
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

    private static void DrawBackdrops(Headless game)
    {
        new SceneObject("camera") { Tag = Camera.MainTag }.Add<Camera>();
        using var display = new Display(game);
        foreach (EnemyLocation land in Enum.GetValues<EnemyLocation>())
        {
            SceneObject scene = Assets.Get<Template>($"BG_{land}_Start")!.Create();
            foreach (string piece in new[] { $"fight/desk/{land}", "fight/blade", "fight/tray", "fight/board" })
                scene.Stand(piece, 0);
            Print($"{land} behind the desk, through OpenGL", 1000 / Milliseconds(display.Step, 60), "frames/s", "at least 30");
            scene.DestroyNow();
        }
    }

    private static bool IsFightPiece(Picture picture) => picture.Kind == "Fight" && !picture.Address.StartsWith("fight/desk/");

    // Its backdrops before and after the fight, what moves in them, its desk, and a guardian in three colours.
    private static IEnumerable<Picture> SetOf(EnemyLocation land)
    {
        string guardian = $"figure/{830001 + (int)land}";
        string[] addresses = [$"BG_{land}_Start", $"BG_{land}_Final", $"fight/desk/{land}", $"{guardian}/Red", $"{guardian}/Blue",
            $"{guardian}/Yellow"];
        return addresses.Select(address => Album.Find(address)!).Concat(Album.All.Where(picture => picture.Address.StartsWith($"land/{land}/")));
    }

    private static void Load(IEnumerable<Picture> pictures) => GC.KeepAlive(pictures.Select(picture => picture.Image()).ToList());
}
