/*
 * Guards the balances, the bag size and the shop discounts behind setters that tell listeners
 * about changes. Gold is announced before it is stored, and crystals both before and after, so a
 * listener that reads the balance sees a different value depending on the event. Discounts are
 * kept by source key and multiplied together when a price is asked for. Handlers run through
 * Guard.Run and live in the shared Listeners object, not in this model.
 */
namespace KelmoroScript.Model;

// Balances, the size of the bag and the shop's discounts.
public sealed partial class GamePlayInfo
{
    private const string ShopDiscountRecipeId = "910018";
    private const double RecipeDiscountMultiplier = 0.9;

    public delegate void OnMoneyObtain(DropType dropType, float resultValue, float changeValue);

    /// <summary>Raised while the old balance is still stored.</summary>
    public static event OnMoneyObtain OnGoldObtain
    {
        add => listeners.Value.Gold += value;
        remove => listeners.Value.Gold -= value;
    }

    /// <summary>Raised while the old balance is still stored.</summary>
    public static event OnMoneyObtain OnCrystalObtain
    {
        add => listeners.Value.Crystal += value;
        remove => listeners.Value.Crystal -= value;
    }

    /// <summary>
    /// Raised once the new balance can be read from CrystalCount.
    /// </summary>
    public static event OnMoneyObtain OnCrystalObtainAfter
    {
        add => listeners.Value.CrystalAfter += value;
        remove => listeners.Value.CrystalAfter -= value;
    }

    public static event Action OnShopDiscountChanged
    {
        add => listeners.Value.ShopDiscount += value;
        remove => listeners.Value.ShopDiscount -= value;
    }

    public static event Action OnMaxConsumableChanged
    {
        add => listeners.Value.MaxConsumable += value;
        remove => listeners.Value.MaxConsumable -= value;
    }

    public int GoldCount
    {
        get => goldCount;
        set
        {
            Announce(listeners.Value.Gold, DropType.GOLD, goldCount, value);
            goldCount = value;
        }
    }

    public int CrystalCount
    {
        get => crystalCount;
        set => SetCrystalBalance(value);
    }

    /// <summary>How many consumables the bag holds.</summary>
    public int MaxConsumableNum
    {
        // Only the reading has a floor of 1; the field may lie lower. From 3, a change of -4
        // stores -1 and reads as 1, and +4 then brings back 3.
        get => Math.Max(1, maxConsumableNum);
        set
        {
            maxConsumableNum = value;
            Guard.Run(listeners.Value.MaxConsumable);
        }
    }

    /// <summary>Counts on below 1, so that a change and its negation cancel out.</summary>
    public void ChangeMaxConsumableNum(int delta) => MaxConsumableNum = maxConsumableNum + delta;

    public void ApplyCrystalDelta(int delta)
    {
        // The sum is made as a long, so a large gain stops at int.MaxValue and does not wrap. A
        // balance of 10 with a delta of -15 ends at 0.
        if (delta != 0)
            CrystalCount = (int)Math.Clamp((long)crystalCount + delta, 0, int.MaxValue);
    }

    public void RestoreCrystalBalance(int value) => CrystalCount = Math.Max(0, value);

    public void RegisterShopDiscount(string? key, int percent)
    {
        // Clamped before the comparison, so registering 120 over a stored 100 counts as no change
        // and raises nothing.
        percent = Math.Clamp(percent, 0, 100);
        if (string.IsNullOrEmpty(key) || shopDiscountSources.TryGetValue(key, out int known) && known == percent)
            return;
        shopDiscountSources[key] = percent;
        Guard.Run(listeners.Value.ShopDiscount);
    }

    public void UnregisterShopDiscount(string? key)
    {
        // Raises the event only if the key was there; null is ignored.
        if (key is not null && shopDiscountSources.Remove(key))
            Guard.Run(listeners.Value.ShopDiscount);
    }

    /// <summary>
    /// A copy, so changes to it do not reach the live discounts.
    /// </summary>
    public Dictionary<string, int> ExportShopDiscountSources() => new(shopDiscountSources);

    /// <summary>
    /// Replaces all sources and leaves out empty keys. The event is raised even when the outcome is
    /// the same or empty.
    /// </summary>
    public void RestoreShopDiscountSources(IReadOnlyDictionary<string, int>? sources)
    {
        shopDiscountSources.Clear();
        foreach ((string key, int percent) in sources?.Where(source => source.Key != "") ?? [])
            shopDiscountSources[key] = Math.Clamp(percent, 0, 100);
        Guard.Run(listeners.Value.ShopDiscount);
    }

    public IReadOnlyList<double> GetActiveShopDiscountMultipliers() =>
        [.. shopDiscountSources.Values.Select(percent => 1 - percent / 100.0)];

    /// <summary>What is left of a price after all discounts, in whole percent.</summary>
    public int GetCurrentShopPricePercent() => (int)(GetShopDiscountMultiplier() * 100);

    /// <summary>
    /// Discounts multiply and do not add up: 20 and 10 percent leave 0.8 * 0.9 = 0.72. With the
    /// recipe completed that becomes 0.648, which GetCurrentShopPricePercent cuts to 64. With no
    /// discounts the product stays 1.
    /// </summary>
    public double GetShopDiscountMultiplier()
    {
        double share = GetActiveShopDiscountMultipliers().Aggregate(1.0, (product, multiplier) => product * multiplier);
        return AlchemyWorkshopManager.IsCompleted(ShopDiscountRecipeId) ? share * RecipeDiscountMultiplier : share;
    }

    private void SetCrystalBalance(int value)
    {
        // Kept because the second announcement still needs the old balance after the field has
        // been overwritten.
        int before = crystalCount;
        Announce(listeners.Value.Crystal, DropType.CRYSTAL, before, value);
        crystalCount = value;
        Announce(listeners.Value.CrystalAfter, DropType.CRYSTAL, before, value);
    }

    // A screen that fails must not cost the player the new balance.
    private static void Announce(OnMoneyObtain? subscribers, DropType money, int before, int after)
    {
        // Each subscriber gets a guard of its own, and a null delegate yields no rounds. The
        // difference is taken as a long so that it cannot overflow.
        foreach (OnMoneyObtain subscriber in Delegate.EnumerateInvocationList(subscribers))
            Guard.Run(() => subscriber(money, after, (long)after - before));
    }
}
