namespace Game;

/// <summary>What an offer of the dungeon shop is.</summary>
public enum DungeonShopItemType
{
    ITEM = 0,
    ITEM_ONUSE = 1,
    SPACE_STONE = 2,
    BUFF = 3,
}
