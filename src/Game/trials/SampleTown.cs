/*
 * Builds a save at a chosen stage by setting unlocks, levels and money straight on the managers
 * that keep them. EnterAsync and SaveFor both prepare the run model and then call Reach. The first
 * goes on to load the town scene and wait for it; the second first loads the save and tables
 * itself, since Reach reads both. Reach adds to the state it finds and clears nothing.
 */
namespace Game;

/// <summary>Saves for step scenes, tests and the bench. Nothing is paid for what they hold.</summary>
public static class SampleTown
{
    public const int MidwayKills = 180;

    private static readonly string[] earlyRecipes =
        ["910001", "910004", "910005", "910007", "910011", "910012", "910015", "910016", "910025"];

    /// <summary>Fills the save and loads the town; ends when the town stands.</summary>
    public static async Task EnterAsync(TownProgress progress, bool hearsStories = false)
    {
        // Set before the scene loads, so the town finds the flag already in place when it starts.
        DataMgr.HasToldEverything = !hearsStories;
        GameLoadManager.EnsureRunModel();
        Reach(progress);
        await App.Current.Scenes.Load(nameof(SceneName.MyRoomScene))!;
        // The end of the load is not taken as enough: the ring must be alive, and one more frame
        // passes before callers go on.
        await Time.Until(() => RingRotationManager.IsAlive);
        await Time.NextFrame();
    }

    /// <summary>Writes such a save into the data folder of a game that has not started yet.</summary>
    public static void SaveFor(TownProgress progress)
    {
        SaveController.Load();
        StartUp.LoadAll();
        GameLoadManager.EnsureRunModel();
        Reach(progress);
        App.Current.LoseFocus();
        App.Current.GainFocus();
    }

    /// <summary>Adds to the save what a player owns by then.</summary>
    public static void Reach(TownProgress progress)
    {
        // Leaves before the toasts are touched, so a new save stays exactly as it was.
        if (progress == TownProgress.New)
            return;
        // Keeps the unlocks below from raising toasts; the last line subscribes again.
        AchievementToast.UnsubscribeFromEvents();
        bool ownsAll = progress == TownProgress.Everything;
        UnlockConditions.TotalKillCount = ownsAll ? 5000 : MidwayKills;
        FillStore(ownsAll);
        foreach (string id in ownsAll ? [.. TownTables.Current.Recipes.Keys] : earlyRecipes)
            Craft(TownTables.Current.Recipes[id]);
        // The index counts the chosen spirits, not the whole list: of eleven, Midway takes those
        // at 0, 5 and 10, which gain 0, 1 and 2 levels.
        foreach ((int index, StaticSpiritDO spirit) in Share(SpiritCollecService.GetAllStatic(), ownsAll).Index())
            Summon(spirit.oid, levelsGained: ownsAll ? spirit.maxLevel : index);
        foreach (EquipmentStaticData gear in TownTables.Current.Gear.Take(ownsAll ? int.MaxValue : 3))
            WarriorsChoiceManager.SetLevel(gear.Type, ownsAll ? gear.MaxLevel : 2);
        foreach (StaticAchievementDO achievement in Share(AchievementService.GetAllStatic(), ownsAll))
            AchievementService.Unlock(achievement.id!);
        foreach (int entry in Share(DataMgr.CatalogEntry.All.Select(card => card.oid), ownsAll))
            CatalogService.Unlock(entry);
        AchievementToast.SubscribeToEvents();
    }

    /// <summary>
    /// Takes all, or the first of every five: twelve things give three, and a list that isn't empty
    /// gives at least one.
    /// </summary>
    private static List<T> Share<T>(IEnumerable<T> things, bool all) => [.. things.Where((_, index) => all || index % 5 == 0)];

    private static void FillStore(bool ownsAll)
    {
        InventoryManager store = InventoryManager.Ensure();
        store.ObtainItem(Currencies.GoldOid, ownsAll ? 99_000 : 418);
        store.ObtainItem(Currencies.SecretGemOid, ownsAll ? 120 : 3);
        store.ObtainItem(Currencies.OpenGemOid, ownsAll ? 120 : 6);
        store.ObtainItem(Currencies.SpiritDustOid, ownsAll ? 900 : 24);
        foreach (int thing in TownTables.Current.Sellables.Keys.Take(ownsAll ? int.MaxValue : 6))
            store.ObtainItem(thing, ownsAll ? 40 : 5);
    }

    private static void Craft(RecipeStaticData recipe)
    {
        RecipeRuntimeState state = AlchemyWorkshopManager.GetRuntimeState(recipe.Id)!;
        state.IsUnlocked = true;
        // A repeatable recipe stays open though it has been crafted once.
        state.IsCompleted = !recipe.Repeatable;
        state.CraftCount = 1;
    }

    private static void Summon(long oid, int levelsGained)
    {
        // The spirit's own recipe is crafted too, even outside the early ones. Doing it twice
        // changes nothing, as Craft assigns its values.
        if (AlchemyWorkshopManager.GetSpiritRecipe(oid) is { } recipe)
            Craft(recipe);
        SpiritCollecService.Unlock(oid);
        if (levelsGained > 0)
            SpiritCollecService.Upgrade(oid, levelsGained);
    }
}
