/*
 * Checks the game's content files against each other: who drops a core or a material, by the
 * enemies' records, must agree with the item descriptions, the spirits' conditions and the rule
 * book. No game is started; the tests read JSON and search the texts for names and numbers.
 */
using System.Text.Json.Nodes;

namespace Game.Tests.Town;

/// <summary>Who wants a material or a spirit can read whom to beat for it.</summary>
public sealed class SourcesTests
{
    private const int Boss = 2;

    private static readonly string ruleBook = ContentFiles.Text("town/rule-book.json");

    /// <summary>Every enemy with each thing that it drops.</summary>
    private static IEnumerable<(string Enemy, int Category, int Oid)> Drops =>
        from file in ContentFiles.In("enemies")
        let record = JsonNode.Parse(ContentFiles.Text(file))!["record"]!
        from drop in record["dropItems"]?.AsArray() ?? []
        select ($"{record["name"]}", (int)record["category"]!, (int)drop!["itemOId"]!);

    [Fact]
    public void A_core_names_the_guardian_who_carries_it_and_so_do_its_spirit_and_the_rule_book()
    {
        JsonObject[] cores = [.. ContentFiles.Entries("items/cores.json", "items")];
        string[] spirits = [.. ContentFiles.Entries("town/spirits.json", "spirits").Select(spirit => $"{spirit["unlockCondition"]}")];
        Assert.All(cores, core =>
        {
            // Single also demands that exactly one drop entry among the enemies has this core; a
            // second carrier fails the test here.
            string carrier = Drops.Single(drop => drop.Oid == (int)core["id"]!).Enemy;
            Assert.Contains(carrier, $"{core["description"]}");
            Assert.Contains(spirits, condition => condition.Contains($"{carrier}的〔{core["name"]}〕"));
            Assert.Contains($"{carrier}：{core["name"]}。", ruleBook);
        });
    }

    [Fact]
    public void The_rule_book_tells_which_materials_only_strong_enemies_have()
    {
        foreach (JsonObject material in ContentFiles.Entries("items/materials.json", "items"))
        {
            // Only a category below 1 makes a material common; categories 1 and 2 count as strong
            // enemies.
            bool isCommon = Drops.Any(drop => drop.Oid == (int)material["id"]! && drop.Category < Boss - 1);
            // The punctuation carries the meaning: a common material follows the colon and has
            // another after it, while one of strong enemies closes the list before the full stop.
            Assert.Contains(isCommon ? $"：{material["name"]}、" : $"、{material["name"]}。", ruleBook);
        }
    }

    [Fact]
    public void A_spirit_without_a_core_says_how_many_enemies_it_waits_for() => Assert.All(
        ContentFiles.Entries("town/spirits.json", "spirits"),
        spirit => Assert.Contains($"{spirit["recipe"]!["unlockConditions"]!["killCount"]}", $"{spirit["unlockCondition"]}"));
}
