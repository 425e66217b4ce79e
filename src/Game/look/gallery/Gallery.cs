/*
 * Leafs through the album's pictures and the sounds, one page at a time. Build makes the list of
 * pages and the fixed controls, and OnStart then shows the first page. Kind buttons, page buttons
 * and calls from outside all end in Show(int), which alone changes the shown index, empties the
 * shelf and fills it anew. The pages of one kind must stand next to each other in the list, as the
 * counter and the turning by kind count from the first of them.
 */
namespace Game;

/// <summary>The scene "Gallery": all pictures, kind by kind and page by page, and all sounds, each played by a tap.</summary>
public sealed class Gallery : Component
{
    public const string SceneName = "Gallery";
    public const string SoundsKind = "Sounds";

    private const float CaptionHeight = 44;

    /// <summary>
    /// Ends at 330 + 2130 = 2460, just above the counter and page buttons at 2490.
    /// </summary>
    private static readonly Rect area = new(24, 330, 1152, 2130);
    private static readonly Lettering small = Lettering.Label.At(26).Centered.OnOneLine.With(style => style with { MinSize = 12 });

    private List<Page> pages = [];
    private SceneObject shelf = null!;
    private Label title = null!, counter = null!;
    private AudioSource speaker = null!;
    private int shown;

    public string Kind => pages[shown].Kind;

    /// <summary>
    /// The clip last given to the speaker; it stays set when the sound ends or a second tap stops
    /// it.
    /// </summary>
    public AudioClip? Playing => speaker.Clip;

    /// <summary>A small line of text below a cell.</summary>
    internal static void Caption(SceneObject cell, string text) =>
        cell.Label("Caption", (-10, cell.Rect!.Height, cell.Rect.Width + 20, CaptionHeight), small, text);

    /// <summary>Turns to the first page of a kind.</summary>
    public void Show(string kind) => Show(pages.FindIndex(page => page.Kind == kind));

    protected override void OnStart() => Show(0);

    [Scene(SceneName)]
    private static void Build(Scene scene)
    {
        SceneObject root = GameScreen.AddTo(scene).Main.Layer(SceneName);
        root.Add<Image>(ground => ground.Color = Palette.Ink700);
        root.Add<Gallery>(gallery =>
        {
            // Sounds come last and are not split into pages: with rows of 124, 17 rows of three
            // fit into the height of 2130, which is room for 51.
            gallery.pages = [.. PicturePages(), new Page(SoundsKind, 3, 124, [.. Assets.Addresses<AudioClip>()])];
            gallery.speaker = root.Add<AudioSource>();
            gallery.shelf = root.Layer("Shelf");
            gallery.title = root.Label("Kind", (200, 170, 800, 120), Lettering.Heading.Gilded.Centered);
            gallery.counter = root.Label("Page", (200, 2490, 800, 104), Lettering.Name.Centered);
            root.RoundButton("PreviousKind", (60, 178, 104, 104), "previous-button", () => gallery.TurnKind(-1));
            root.RoundButton("NextKind", (1036, 178, 104, 104), "next-button", () => gallery.TurnKind(1));
            root.RoundButton("PreviousPage", (60, 2490, 104, 104), "previous-button", () => gallery.Show(gallery.shown - 1));
            root.RoundButton("NextPage", (1036, 2490, 104, 104), "next-button", () => gallery.Show(gallery.shown + 1));
        });
    }

    // Small pictures stand five in a row, whole screens two.
    private static IEnumerable<Page> PicturePages() =>
        from kind in Art.Album.All.GroupBy(picture => picture.Kind)
        let typical = kind.OrderBy(picture => picture.Width).ElementAt(kind.Count() / 2)
        let columns = typical.Width switch { <= 260 => 5, <= 700 => 3, _ => 2 }
        let height = area.Width / columns * Math.Clamp(typical.Height / typical.Width, 0.8f, 1.7f) + CaptionHeight
        from addresses in kind.Select(picture => picture.Address).Chunk(columns * (int)(area.Height / height))
        select new Page(kind.Key, columns, height, addresses);

    /// <summary>
    /// Lands on the first page of the neighbouring kind. Adding the count before the remainder
    /// keeps it from going negative: from the first of six kinds, -1 gives (0 - 1 + 6) % 6 = 5, the
    /// last.
    /// </summary>
    private void TurnKind(int by)
    {
        List<string> kinds = [.. pages.Select(page => page.Kind).Distinct()];
        Show(kinds[(kinds.IndexOf(Kind) + by + kinds.Count) % kinds.Count]);
    }

    private void Show(int index)
    {
        // Wraps one step past either end: with 12 pages, -1 becomes 11 and 12 becomes 0.
        // Show(string) passes -1 for a kind that no page has, and so ends on the last page.
        shown = (index + pages.Count) % pages.Count;
        Page page = pages[shown];
        title.Text = page.Kind;
        // If a kind fills the indices 4 to 6 and 5 is shown, this reads "2 / 3".
        counter.Text = $"{shown - pages.FindIndex(other => other.Kind == Kind) + 1} / {pages.Count(other => other.Kind == Kind)}";
        // The old cells go first, then the large pictures they showed, and only then are new ones
        // fetched; releasing later would hit the page being built.
        shelf.Clear();
        Sprites.ReleaseLarge();
        float width = area.Width / page.Columns;
        foreach ((int i, string address) in page.Addresses.Index())
        {
            // The whole-number division picks the row, the remainder the column. Cell 4 of the
            // sounds lies in column 1 and row 1: x = 24 + 384 + 16 = 424, y = 330 + 124 = 454, 352
            // wide and 80 high. The cell bears the address as its name, by which a test can tap
            // it.
            SceneObject cell = shelf.Box(address, area.X + i % page.Columns * width + 16, area.Y + i / page.Columns * page.RowHeight,
                width - 32, page.RowHeight - CaptionHeight);
            if (page.Kind == SoundsKind)
                AddSound(cell, address);
            else
                AddPicture(cell, address);
        }
    }

    private static void AddPicture(SceneObject cell, string address)
    {
        cell.Layer("Picture")
            .Add<Image>(image =>
            {
                image.Sprite = Sprites.Get(address);
                image.PreserveAspect = true;
            }).Rect.Fill(12, 24, 12, 12);
        Caption(cell, address);
    }

    private void AddSound(SceneObject cell, string address)
    {
        cell.MadeOf("ui/button/glass");
        cell.Add<Button>(button => button.Clicked = () => PlayAsync(address).Forget());
        cell.Label("Address", Zone.Whole, small, address);
    }

    // A second tap stops a tune.
    private async Task PlayAsync(string address)
    {
        AudioClip? clip = await Assets.Load<AudioClip>(address);
        // The gallery may have been left while the clip was loading, so the speaker is checked
        // again after the wait.
        if (clip is null || speaker == null)
            return;
        // Must be asked before the speaker is stopped and given its clip. Only a looping clip that
        // is still playing is stopped by its own tap; any other starts from the beginning.
        bool stops = clip.IsLoop && speaker.IsPlaying && speaker.Clip == clip;
        speaker.Stop();
        speaker.Clip = clip;
        speaker.Loop = clip.IsLoop;
        if (!stops)
            speaker.Play();
    }

    /// <summary>
    /// RowHeight includes the caption. PicturePages derives it from the kind's picture of middle
    /// width: one of 200 by 200 gives five columns, rows of 1152 / 5 + 44 = 274.4, and so seven
    /// rows or 35 pictures a page.
    /// </summary>
    private sealed record Page(string Kind, int Columns, float RowHeight, string[] Addresses);
}
