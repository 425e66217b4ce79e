namespace Game;

/// <summary>The views through which the town is seen.</summary>
public enum SceneViewLayer
{
    Null = 0,
    MainSceneView = 1,
    EntranceReadyView = 2,
    AlchemyView = 3,
    WarriorsView = 4,
    ShopView = 5,
    InventoryView = 6,
    GuildView = 7,
    AchievementView = 8,

    /// <summary>The view of the spirits, in which the town greets who comes back from a run.</summary>
    SpriteView = 9,
}
