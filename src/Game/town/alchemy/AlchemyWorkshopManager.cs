namespace Game;

public sealed class RecipeRuntimeState
{
    public bool IsUnlocked;
    public bool IsCompleted;
    public int CraftCount;
}

/// <summary>The workshop whose recipes unlock rules of the run.</summary>
public sealed class AlchemyWorkshopManager : GameManagerBase<AlchemyWorkshopManager>
{
    // TODO: crafting comes with the town.
    public static string GetUnlockKey(string id) => $"AlchemyWorkshop_{id}_Unlocked";

    public static string GetCompletedKey(string id) => $"AlchemyWorkshop_{id}_Completed";

    public static string GetCraftCountKey(string id) => $"AlchemyWorkshop_{id}_CraftCount";

    public static bool IsCompleted(string id) => IsTrue(Stored(GetCompletedKey(id)));

    /// <summary>Null when the save knows nothing of the recipe.</summary>
    public static RecipeRuntimeState? GetRuntimeStateFromStorage(string id)
    {
        (string unlocked, string completed, string crafts) =
            (Stored(GetUnlockKey(id)), Stored(GetCompletedKey(id)), Stored(GetCraftCountKey(id)));
        return unlocked + completed + crafts == ""
            ? null
            : new RecipeRuntimeState
            {
                IsUnlocked = IsTrue(unlocked), IsCompleted = IsTrue(completed), CraftCount = int.TryParse(crafts, out int count) ? count : 0,
            };
    }

    private static string Stored(string key) => CommonMapDataApi.GetString(key, "");

    private static bool IsTrue(string text) => bool.TryParse(text, out bool value) && value;

    // TODO: looks for the recipe that wakes the spirit, once the workshop stands.
    public static bool IsSpiritUnlockRecipeCompleted(long spiritOid) => false;
}
