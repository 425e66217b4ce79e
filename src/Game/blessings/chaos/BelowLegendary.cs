/*
 * Tests one blessing, or filters a list, for a rarity that compares lower than Legendary.
 */
namespace Game;

/// <summary>Chaos leaves legendary blessings alone.</summary>
public static class BelowLegendary
{
    extension(RogueBuffBase blessing)
    {
        public bool IsBelowLegendary => blessing.buffRarity < RogueBuffRarity.Legendary;
    }

    extension(List<RogueBuffBase> blessings)
    {
        // FindAll builds a new list, so a caller may remove blessings from the source while it
        // walks the result.
        public List<RogueBuffBase> ThoseBelowLegendary => blessings.FindAll(blessing => blessing.IsBelowLegendary);
    }
}
