/*
 * Holds the wording of the house panels and the rule book, one nested record for each, loaded from
 * a single JSON file. A panel takes its own part from All while it is being built, as the fitting
 * room does.
 */
namespace Game;

/// <summary>What the houses and the rule book say.</summary>
internal sealed record HouseWords(
    HouseWords.Workshop AlchemyWorkshopPanel, HouseWords.Shop TownShopPanel, HouseWords.Gear WarriorsChoicePanel,
    HouseWords.Cellar StockUIPanel, HouseWords.RuleBook TutorialCodexPanel, Dictionary<ItemRarityEnum, string> itemRarities)
{
    public static HouseWords All => ContentFiles.Shared<HouseWords>("town/words.json");

    public sealed record Workshop(
        string title, string oneTime, string repeatable, string craft, string repeatableBadge, string craftedBadge, string oneTimeEmpty,
        string repeatableEmpty);

    public sealed record Shop(
        string title, string repeatable, string oneTime, string sell, string buy, string sellOne, string sellAll, string repeatableEmpty,
        string oneTimeEmpty, string sellEmpty);

    /// <summary>
    /// The fitting room joins reset and resetHint into one line with a full-width colon, so neither
    /// text should bring its own.
    /// </summary>
    public sealed record Gear(string title, string reset, string resetHint);

    /// <param name="kinds">The tabs, from left to right.</param>
    public sealed record Cellar(string title, string hint, OrderedDictionary<SecondTypeEnum, string> kinds);

    public sealed record RuleBook(string title);
}
