/*
 * Draws two house interiors and the frames and seals of the achievements, with titles, glyphs and
 * rarity colours read from one town file. The constructor reads that file and passes its glyph
 * table to AddStyle, which makes the same set of pictures for any pair of colours.
 */
namespace Art;

/// <summary>The wall of names and the spirits' nest from inside, and the rows of the achievements.</summary>
internal sealed class CollectionShelf : Shelf
{
    public CollectionShelf()
    {
        var file = Entry.Of("town/achievements.json");
        string[] titles = [.. file.List("achievements").Select(achievement => achievement["title"])];
        Add("house/wall", (27, 63, 1146, 250), (s, box) => HouseBands.Band(s, box, (_, band) => CollectionArt.Wall(s, band, titles)))
            .Heavy();
        Add("house/nest", (27, 63, 1146, 170), (s, box) => HouseBands.Band(s, box, CollectionArt.Nest)).Heavy();

        var glyphs = file.Part("listIcons")!;
        // The hidden seal belongs to no rarity and no kind, so it stays outside AddStyle.
        Add(Icons.Seal("achievement/hidden", new Motif(glyphs["hidden"], Palette.Hint, Palette.Ink700)));
        // Locked takes its colours from the palette, since it is a state and not one of the file's
        // rarities.
        AddStyle("Locked", Palette.Hint, Palette.Ink700, glyphs);
        foreach (var rarity in new[] { "Common", "Rare", "Epic", "Legendary" })
        {
            // The first colour is the light one and the second the dark one. Each rarity named
            // above must therefore be in the file with at least two colours.
            var colours = file.Part("rarities")!.Part(rarity)!.Texts("colors")!;
            AddStyle(rarity, colours[0], colours[1], glyphs);
        }
    }

    /// <summary>
    /// One call gives a row, a ring and three seals, all under achievement/NAME/. The glyph table
    /// needs an entry for each of the three kinds.
    /// </summary>
    private void AddStyle(string name, Tint light, Tint dark, Entry glyphs)
    {
        Add($"achievement/{name}/row", 200, 230, (s, box) => CollectionArt.Row(s, box, light, dark)).Sliced(30).Bleeds(2);
        Add($"achievement/{name}/ring", 170, 170, (s, box) => CollectionArt.Ring(s, box, light)).Bleeds(4);
        foreach (var kind in new[] { "Battle", "Collect", "Narrative" })
            Add(Icons.Seal($"achievement/{name}/{kind}", new Motif(glyphs[kind], light, dark)));
    }
}
