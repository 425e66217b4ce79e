namespace Game;

/// <summary>How far the player is with a recipe. It reads and writes the save, so it is never out of date.</summary>
public sealed class RecipeRuntimeState(string id, bool startsUnlocked = false)
{
    private readonly string unlockKey = AlchemyWorkshopManager.GetUnlockKey(id);
    private readonly string completedKey = AlchemyWorkshopManager.GetCompletedKey(id);
    private readonly string craftCountKey = AlchemyWorkshopManager.GetCraftCountKey(id);

    public bool IsUnlocked
    {
        get => CommonMapDataApi.GetFlag(unlockKey, whenMissing: startsUnlocked);
        internal set => CommonMapDataApi.Store(unlockKey, value);
    }

    /// <summary>A repeatable recipe never is; its crafts are counted.</summary>
    public bool IsCompleted
    {
        get => CommonMapDataApi.GetFlag(completedKey);
        internal set => CommonMapDataApi.Store(completedKey, value);
    }

    public int CraftCount
    {
        get => CommonMapDataApi.GetNumber(craftCountKey);
        internal set => CommonMapDataApi.Store(craftCountKey, value);
    }

    internal bool IsStored =>
        CommonMapDataApi.HasKey(unlockKey) || CommonMapDataApi.HasKey(completedKey) || CommonMapDataApi.HasKey(craftCountKey);
}
