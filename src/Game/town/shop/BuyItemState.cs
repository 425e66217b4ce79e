namespace Game;

/// <summary>How far the player is with a good. It reads and writes the save, so it is never out of date.</summary>
public sealed class BuyItemState(string id, bool startsUnlocked = false)
{
    private readonly string unlockKey = $"TownShop_{id}_U";
    private readonly string purchasedKey = $"TownShop_{id}_P";

    public bool IsUnlocked
    {
        get => CommonMapDataApi.GetFlag(unlockKey, whenMissing: startsUnlocked);
        internal set => CommonMapDataApi.Store(unlockKey, value);
    }

    /// <summary>A repeatable good never is.</summary>
    public bool IsPurchased
    {
        get => CommonMapDataApi.GetFlag(purchasedKey);
        internal set => CommonMapDataApi.Store(purchasedKey, value);
    }
}
