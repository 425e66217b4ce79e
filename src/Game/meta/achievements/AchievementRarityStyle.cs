/*
 * Pairs a rarity's enum name, used as its label, with a colour; a rarity without its own case gets
 * white.
 */
namespace AchievementSystem;

public static class AchievementRarityStyle
{
    public static (string Label, Color Color) Get(AchievementRarity rarity) => ($"{rarity}", rarity switch
    {
        AchievementRarity.Rare => new Color(0.2f, 0.6f, 1),
        AchievementRarity.Epic => new Color(0.7f, 0.3f, 0.9f),
        AchievementRarity.Legendary => new Color(1, 0.55f, 0),
        _ => Color.White,
    });
}
