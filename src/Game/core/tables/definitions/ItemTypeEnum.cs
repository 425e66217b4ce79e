/*
 * Classifies items from 1 upwards, so an unset value of 0 matches no member.
 */
namespace Game;

public enum ItemTypeEnum
{
    EQUIPEMENT = 1,
    CONSUMABLE = 2,
    MATERIAL = 3,
    OTHER = 4,
}
