/*
 * Grades an item's rarity; an ItemSO left unset is Common, 0.
 */
namespace Game;

public enum ItemRarityEnum
{
    Common = 0,
    Good = 1,
    Rare = 2,
    Epic = 3,
    Legendary = 4,
}
