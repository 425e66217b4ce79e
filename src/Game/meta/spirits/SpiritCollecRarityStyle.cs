/*
 * Maps a spirit's rarity to its label and colour, with a white entry for values that have no case
 * of their own.
 */
namespace Game;

public static class SpiritCollecRarityStyle
{
    public static (string Label, Color Color) Get(SpiritRarity rarity) => rarity switch
    {
        SpiritRarity.Rare => ("稀有", new Color(0.3f, 0.7f, 1)),
        SpiritRarity.Epic => ("史诗", new Color(0.78f, 0.36f, 0.95f)),
        SpiritRarity.Legendary => ("传说", new Color(1, 0.72f, 0.22f)),
        _ => ("未知", Color.White),
    };
}
