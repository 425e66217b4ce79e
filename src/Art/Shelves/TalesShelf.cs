/*
 * Fills a shelf with the pictures of events and story pages, under the addresses the content files
 * give them. The constructor walks the event files, then the story's pages, then adds a few fixed
 * shapes. Add pairs an address and a size with a callback that draws on a Stage. An event without
 * its two glyphs or a page without its drawings throws, which stops the shelf from being built.
 */
namespace Art;

/// <summary>The pictures of events and of the opening story. An event of any land has one for each: "event_art_s1/Lava".</summary>
internal sealed class TalesShelf : Shelf
{
    public TalesShelf()
    {
        foreach (var tale in Entry.In("events", "EV_*.json")) AddEvent(tale);
        foreach (var (p, page) in Entry.Of("story/OpeningStoryIntroConfig.json").List("pages").Index())
            for (var n = 1; n <= StoryArt.StripsOfAPage; n++)
            {
                // Strips lie in one flat list, page after page, while their keys count from 1:
                // strip1 of the second page is at index StripsOfAPage. Past the end of the list
                // the lookup gives null, and the page is blamed.
                var strip = StoryArt.Strips.ElementAtOrDefault(p * StoryArt.StripsOfAPage + n - 1) ?? throw page.Fault("has no drawings");
                Add(page[$"strip{n}"], StoryArt.W, StoryArt.H, (s, _) => strip(s)).Heavy();
                if (page.Part($"text{n}") is { } text) Add(text["sprite"], 1060, 124, (s, box) => Caption(s, box, text["caption"]));
            }
        Add("story_ground", 1400, 2870, Ground).Dense(.25f);
        Add("story_frame", 1120, 560, Frame);
        Add("story_flare8", 256, 256, (s, box) =>
        {
            s.Glint(box.Cx, box.Cy, 116, Palette.White);
            s.Turned(45, box.Cx, box.Cy, () => s.Glint(box.Cx, box.Cy, 116, Palette.White));
        });
        Add("story_glow", 64, 256, (s, box) => s.Fill(Shape.Rect(box.Inset(20, 26), 12), Palette.White, 8));
        Add("story_dot", 96, 96, (s, box) => s.Fill(Shape.Circle(box.Cx, box.Cy, 22), Palette.White, 9));
    }

    private void AddEvent(Entry tale)
    {
        var (address, motif) = (tale["artAddress"], tale.Motif);
        if (motif.Glyph.Split('+').Length != 2) throw tale.Fault("needs two glyphs, joined by +");
        void AddIn(Land land, string name) =>
            Add(name, EventArt.W, EventArt.H, (s, _) => EventArt.Draw(s, motif, land)).Heavy().MadeOf((motif, land), motif.Glyph);

        // A pool that names no land leaves own at the enum's zero value. The plain address is then
        // drawn in that land, and every land also gets a picture under address/land.
        var isShared = !Enum.TryParse(tale["pool"], out Land own);
        AddIn(own, address);
        if (!isShared) return;
        foreach (var land in Enum.GetValues<Land>()) AddIn(land, $"{address}/{land}");
    }

    private static void Ground(Stage s, Box box)
    {
        s.Fill(Shape.Rect(box), Palette.Ink950);
        s.Mist(box, Palette.Ink700, .35f, 300, 1.6f, 3, .4f, .9f);
    }

    // It lies over a strip that is cut square, so it covers the corners with the colour of the ground.
    private static void Frame(Stage s, Box box)
    {
        var (ink, rim) = (Palette.Ink950, Shape.Rect(box.Inset(2), 10));
        s.Gradient((box.X, box.Bottom - 230, box.W, 230), (0, ink.Alpha(0)), (.55f, ink.Alpha(.62f)), (1, ink.Alpha(.88f)));
        // This ink must stay the same as the fill in Ground, or the covered corners would show.
        s.Fill(Shape.Rect(box).Minus(rim), ink);
        s.Line(rim, "#F4EEDF".Fade(.30f), 4);
    }

    // One that needs two lines breaks after its first sentence.
    private static void Caption(Stage s, Box box, string text)
    {
        var type = new Style(Face.Serif, 40, 56) { Colour = "#F4EEDF", Outline = 4, Shadow = 4 };
        // With the first 。 at index 5 the break goes in at 6, so the stop stays on the first line.
        s.Text(type.Width(text) > box.W ? text.Insert(text.IndexOf('。') + 1, "\n") : text, box, type);
    }
}
