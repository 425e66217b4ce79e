/*
 * Moves the kill count and the stored recipe states directly, for trying out the workshop. A new
 * kill count is followed by the usual CheckUnlockConditions, while the bulk methods use Unlock and
 * RecordCraft and so write to the save like real play.
 */
namespace Game;

// Short cuts for developers. Nothing is paid or granted by them.
public sealed partial class AlchemyWorkshopManager
{
    public int inspectorKillCount;

    public void SetKillCountForTesting(int killCount)
    {
        inspectorKillCount = Math.Max(0, killCount);
        SetKillCountFromInspector();
    }

    public void SetKillCountFromInspector()
    {
        UnlockConditions.TotalKillCount = inspectorKillCount;
        Log.Info($"[AlchemyWorkshop] Kill count set to {UnlockConditions.TotalKillCount}");
        // The check only switches recipes on, so lowering the count locks nothing again.
        CheckUnlockConditions();
    }

    public void LogCurrentKillCount() => Log.Info($"[AlchemyWorkshop] Current total kill count: {UnlockConditions.TotalKillCount}");

    public void UnlockAllRecipes()
    {
        foreach (RecipeStaticData recipe in Recipes)
            Unlock(recipe.Id);
        Log.Info("[AlchemyWorkshop] All recipes unlocked for testing.");
    }

    public void CompleteAllRecipes()
    {
        foreach (RecipeStaticData recipe in Recipes)
        {
            Unlock(recipe.Id);
            // A repeatable recipe gains one craft on each call; another is merely marked as
            // completed again.
            RecordCraft(recipe);
        }
        Log.Info("[AlchemyWorkshop] All recipes completed for testing.");
    }

    public void ResetAllUnlockStates()
    {
        // The kill count stays as it is, so the next CheckUnlockConditions reopens recipes whose
        // conditions are still met.
        foreach ((RecipeStaticData recipe, RecipeRuntimeState state) in GetAllStatuses())
        {
            state.IsUnlocked = recipe.StartUnlocked;
            state.IsCompleted = false;
            state.CraftCount = 0;
        }
        Log.Info("[AlchemyWorkshop] All recipe states reset to default.");
    }
}
