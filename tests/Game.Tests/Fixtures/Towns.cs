/*
 * Opens a game with its tables loaded and the rules of TownRules in a scene, and gives short names
 * to the managers that tests then call.
 */
namespace Game.Tests.Fixtures;

/// <summary>The town's rules without its screens.</summary>
internal static class Towns
{
    public static AlchemyWorkshopManager Workshop => AlchemyWorkshopManager.Instance;
    public static TownShopManager TownShop => TownShopManager.Instance;
    public static WarriorsChoiceManager Gear => WarriorsChoiceManager.Instance;
    public static InventoryManager Store => InventoryManager.Ensure();

    public static TestGame Open(AppOptions? options = null)
    {
        var game = new TestGame(options);
        StartUp.LoadAll();
        // The load is awaited so that what TownRules.AddTo puts into the scene is there before a
        // test uses it.
        game.Await(App.Current.Scenes.Load(nameof(Towns), TownRules.AddTo)!.Completion);
        return game;
    }

    public static long Held(int oid) => InventoryLocalService.CountOf(oid);

    public static void UseTable(string json) =>
        TownTables.Current = new TownTables(new TownRow(GameJson.Read<System.Text.Json.JsonElement>(json)));
}
