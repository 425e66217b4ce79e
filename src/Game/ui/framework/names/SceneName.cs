namespace KelmoroSceneManager;

/// <summary>The game's scenes; each is loaded by the name of its member.</summary>
public enum SceneName
{
    MyRoomScene = 0,
    LoginScence = 1,
    DungeonRunningScene = 2,
    TownMenu = 3,
    WorkshopScene = 4,
    HallScene = 5,
    SpriteScene = 6,
    DungeonEntranceScene = 7,
    StoreScene = 8,
    ForestContentScene = 9,
    DungeonSelectScene = 10,
    LoadingScene = 11,
    TownShopScene = 12,
    WarriorsChoiceScene = 13,
    AlchemyWorkshopScene = 14,
    BaseContentScene = 15,
    GameLoadScene = 16,
    BossScene = 18,
    SpriteSpaceScene = 19,
    Null = 20,
}
