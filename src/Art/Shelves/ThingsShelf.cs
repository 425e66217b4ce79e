/*
 * Turns the entries of the content files into icons, one kind after another, in the constructor.
 * The entry supplies the address and the motif, and its kind decides the form: a tile, a
 * brass-framed square, a seal or a drawn bottle. AddItem chooses between tile and bottle by the
 * item's recipe. An unknown recipe or a rarity without colours throws while the shelf is being
 * built.
 */
namespace Art;

/// <summary>What the content files list: items, blessings, spirits, recipes, scents, achievements, pages of the rule book.</summary>
internal sealed class ThingsShelf : Shelf
{
    public ThingsShelf()
    {
        foreach (var item in Items.All) AddItem(item);
        // The thing by itself, as it stands in counters and prices and flies to the bag.
        AddPattern("item/", (address, id) => Icons.Piece(address, Items.MotifOf(id)), "300018", "300019", "210001");
        foreach (var blessing in Entry.In("blessings").SelectMany(god => god.List("blessings")))
            Add(Icons.Tile($"icon_buff_{blessing.Id}", blessing.Motif));
        foreach (var spirit in Entry.Of("town/spirits.json").List("spirits"))
            Add(Icons.Tile($"SpiritIcons/{spirit.Id}", spirit.Motif, spirit.As<Rarity>("rarity")));
        foreach (var recipe in Entry.Of("town/alchemyWorkshop.json").List("recipes")) AddInBrass($"icon_recipe_{recipe.Id}", recipe.Motif);
        // The address takes displayOrder, not the id, so reordering the scents moves their
        // pictures to other names.
        foreach (var scent in Entry.Of("town/scents.json").List("scents")) AddInBrass($"icon_scent_{scent["displayOrder"]}", scent.Motif);
        foreach (var page in Entry.Of("town/rule-book.json").List().Where(page => page.Maybe("image") != null)) AddInBrass(page["image"],
            page.Motif);
        AddAchievements(Entry.Of("town/achievements.json"));
    }

    private void AddItem(Entry item)
    {
        switch (item.Maybe("recipe"))
        {
            case null:
                Add(Icons.Tile(item.Id, item.Motif, item.As<Rarity>("rarity")));
                // An item with an address of its own gets the same tile a second time under that
                // name.
                if (item.Maybe("address") is { } address) Add(Icons.Tile(address, item.Motif, item.As<Rarity>("rarity")));
                break;
            case "bottle":
                AddBottle(item);
                break;
            case var unknown:
                throw item.Fault($"asks for the recipe \"{unknown}\", which does not exist");
        }
    }

    // Small bottles show their marks without digits.
    private void AddBottle(Entry item)
    {
        var flask = new Flask(item);
        Add(item.Id, 840, 1040, (s, box) => MarkBottle.Draw(s, flask, box.Cx, box.Bottom - 4, 1000)).Bleeds(80).Dense(.75f).Heavy()
            .MadeOf(flask.Recipe);
        // The small bottle is the large one at .3: 840 by 1040 becomes 252 by 312, the 1000 given
        // to Draw becomes 300, and the bleed of 80 becomes 24. Change them together to keep the
        // proportions.
        Add($"bottle/{item.Id}/small", 252, 312, (s, box) => MarkBottle.Draw(s, flask, box.Cx, box.Bottom - 1, 300, numbers: false))
            .Bleeds(24).Heavy().MadeOf(flask.Recipe);
    }

    private void AddInBrass(string address, Motif motif) => Add(Icons.Square(address, motif, 192, .22f, (s, box) =>
    {
        s.Tile(box.Cx, box.Cy, box.W, motif);
        s.Frame(box, box.W * .18f, Palette.Brass400, box.W * .045f);
    }));

    private void AddAchievements(Entry file)
    {
        foreach (var achievement in file.List("achievements"))
        {
            // A missing table, rarity or colour list ends in the same fault. The first two colours
            // are used, so a list needs at least two.
            var colours = file.Part("rarities")?.Part(achievement["rarity"])?.Texts("colors")
                ?? throw achievement.Fault("has a rarity without colours");
            Add(Icons.Seal($"icon_achievement_{achievement.Id}", new Motif(achievement["art"], colours[0], colours[1])));
        }
    }
}
