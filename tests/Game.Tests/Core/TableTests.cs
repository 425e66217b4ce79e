/*
 * Checks how the static tables get from JSON text to rows and lookups. Text is put under a name
 * into Assets or read from the content folder, a table loads it asynchronously while the game is
 * stepped by Await, and the test then queries the rows. The later tests load the real content with
 * StartUp.LoadAll and compare the filters and the catalog and achievement lookups with the
 * complete tables or with what the player has unlocked.
 */
using System.Text.Json;

namespace Game.Tests.Core;

public sealed class TableTests
{
    /// <summary>
    /// Both a bare array and an object with rows are accepted, property names match in either case,
    /// and a null name or an unknown property does no harm. Empty text and a JSON null count as a
    /// loaded table without rows.
    /// </summary>
    [Theory]
    [InlineData("""{"version":3,"rows":[{"oid":2},{"OID":1,"name":null,"other":0}]}""", "2 1")]
    [InlineData("""[{"oid":2},{"oid":1}]""", "2 1")]
    [InlineData("null", "")]
    [InlineData("", "")]
    public void Rows_come_in_the_order_of_the_file(string text, string oids)
    {
        using var game = new TestGame();
        Assets.Put("table", text);
        var table = new StaticItemRepo("table");

        game.Await(table.LoadAsync());

        Assert.True(table.IsLoaded);
        Assert.Equal(oids, string.Join(' ', table.All.Select(row => row.oid)));
    }

    /// <summary>
    /// Unlike empty text, an object without rows is an error, as are an empty rows list, a repeated
    /// id, a null id and a null row.
    /// </summary>
    [Theory]
    [InlineData("{}")]
    [InlineData("""{"rows":[]}""")]
    [InlineData("""[{"oid":1},{"oid":1}]""")]
    [InlineData("""[{"oid":null}]""")]
    [InlineData("[null]")]
    public void A_faulty_table_fails_with_the_beginning_of_its_text_and_stays_empty(string text)
    {
        using var game = new TestGame();
        // Padding makes the text longer than the snippet, so the message has to cut it at 256
        // characters; the cases are all shorter than that, which is why padding them to 256 gives
        // the expected ending.
        Assets.Put("table", text.PadRight(1000));
        var table = new StaticItemRepo("table");

        string message = Assert.Throws<InvalidDataException>(() => game.Await(table.LoadAsync())).Message;

        Assert.StartsWith("JsonStaticTable Load failed for 'table': ", message);
        Assert.EndsWith($"\nJSON snippet: {text.PadRight(256)}", message);
        // Matters most for the repeated id: its first row is valid by itself and still must not be
        // left in the table.
        Assert.False(table.TryGet(1, out _));
    }

    [Fact]
    public void A_tables_text_comes_from_the_catalog_before_the_folder_and_a_missing_file_is_named()
    {
        using var game = new TestGame();
        var provider = new DefaultJsonProvider("items");
        // The file has to be read before the Put below, since a catalog text of the same name
        // takes its place from then on.
        Task<string> fromFile = provider.LoadJsonAsync("pools");
        game.Await(fromFile);
        Assert.Equal(ContentFiles.Text("items/pools.json"), fromFile.Result);

        Assets.Put("pools", """[{"oid":1,"firstType":"a","name":"x"},{"oid":2,"firstType":"b","name":"x"}]""");
        var table = new ItemTable("pools", provider);
        game.Await(table.LoadAsync());

        Assert.Equal((2, 2), (table.ByFirstType("b").Single().oid, table.ByName("x").Count()));
        Assert.Contains("none.json", Assert.Throws<FileNotFoundException>(() => game.Await(provider.LoadJsonAsync("none"))).Message);
    }

    [Fact]
    public void The_rule_book_orders_its_groups_by_their_first_entry_and_may_be_missing()
    {
        using var game = new TestGame { ExpectsErrors = true };
        Assets.Put("rules", """
            [{"oid":1,"category":"b","order":3},{"oid":2,"category":"a","subCategory":"x","order":5},
             {"oid":3,"category":"a","order":1},{"oid":4}]
            """);
        // A group ranks by the lowest order among its entries: a has 5 and 1, so it comes before b
        // with 3, and inside a the entry without a subcategory (1) comes before x (5). Entry 4 has
        // no category and is not counted, hence 3. The missing file ends in an empty table instead
        // of an exception.
        StaticCodexEntryRepo rules = new("rules"), missing = new("none");

        game.Await(Task.WhenAll(rules.LoadAsync(), missing.LoadAsync()));

        Assert.Equal(["a", "b"], rules.Categories);
        Assert.Equal(["", "x"], rules.GroupedBySubCategory("a").Select(group => group.SubCategory));
        Assert.Equal((3, 0), (rules.Count, missing.Count));
    }

    [Fact]
    public void A_map_by_rarity_uses_the_declared_texts()
    {
        var options = new JsonSerializerOptions { Converters = { new EnumKeyDictionaryConverter<ItemRarityEnum, int>() } };

        // Epic is not one of the declared texts, so its pair is skipped while the others are kept,
        // and writing uses the declared texts again.
        var map = JsonSerializer.Deserialize<Dictionary<ItemRarityEnum, int>>("""{"COMMON":1,"Epic":2,"RARE":3}""", options);

        Assert.Equal("""{"COMMON":1,"RARE":3}""", JsonSerializer.Serialize(map, options));
    }

    [Fact]
    public void A_failed_loader_does_not_stop_the_next()
    {
        using var game = new TestGame { ExpectsErrors = true };
        // With the spirit table gone, the preload reports an error, yet the catalog entries must
        // still be found afterwards.
        Assets.TakeOut(StaticTableTexts.Spirits);

        StartUp.LoadAll();

        Assert.Contains(game.Errors, error => error.StartsWith("[StartUp] The static data preload failed"));
        Assert.NotNull(CatalogInfoLoader.GetCatalogEntryInfo(810001));
    }

    [Fact]
    public void The_filters_of_a_table_find_each_row_once_and_a_listing_is_a_copy()
    {
        using var game = new TestGame();
        StartUp.LoadAll();
        StaticAchievementRepo achievements = DataMgr.StaticAchievement;

        // OrderBy is stable and GetValues lists the enum in ascending order, so the two sequences
        // are equal only if each row turns up under exactly one value and keeps its table order
        // within it.
        Assert.Equal(achievements.All.OrderBy(row => row.type), Enum.GetValues<AchievementType>().SelectMany(achievements.ByType));
        Assert.Equal(achievements.All.OrderBy(row => row.rarity), Enum.GetValues<AchievementRarity>().SelectMany(achievements.ByRarity));
        Assert.Equal(
            DataMgr.StaticSpirit.All.OrderBy(row => row.rarity), Enum.GetValues<SpiritRarity>().SelectMany(DataMgr.StaticSpirit.ByRarity));
        Assert.All(
            DataMgr.CatalogEntry.All.GroupBy(row => row.catalogType),
            kind => Assert.Equal(kind.ToList(), DataMgr.CatalogEntry.ByCatalogType(kind.Key)));
        Assert.Empty(DataMgr.CatalogEntry.ByCatalogType(null));

        // Clearing the returned list must leave the table itself alone, so gold is still found.
        DataMgr.StaticItem.ListAll().Clear();
        Assert.Contains(InventoryLocalService.QueryAllStaticItem(), row => row.oid == Currencies.GoldOid);
    }

    [Fact]
    public void The_lookups_of_achievements_and_items_show_what_the_player_has_reached()
    {
        using TestGame game = Towns.Open();
        // First throws when every card is already unlocked, so the test needs a player who still
        // has one to gain.
        int item = CatalogService.GetAllStaticDict().Values.First(card => card.state != CatalogEntryState.Unlocked).oid;

        CatalogService.Unlock(item);
        CatalogService.Unlock(810001);
        AchievementService.Unlock(AchievementIds.FIRST_BATTLE_WIN);

        Assert.Equal(CatalogEntryState.Unlocked, CatalogService.GetAllStaticDict()[item].state);
        // 810001 can be unlocked as a catalog entry but is no item, so the item lookup must leave
        // it out.
        Assert.DoesNotContain(810001, CatalogService.GetAllStaticDict().Keys);
        Assert.Equivalent(
            AchievementService.Find(AchievementIds.FIRST_BATTLE_WIN),
            AchievementService.GetAllStaticDict()[AchievementIds.FIRST_BATTLE_WIN]);
    }
}
