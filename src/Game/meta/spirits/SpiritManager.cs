/*
 * Prices and records a spirit's growth: the static methods work out bonuses and dust from rarity
 * and level, and the instance methods check the spirit, take payment, write through
 * SpiritCollecService and then raise an event. A refused step returns false before anything is
 * recorded. The events are static to subscribers, but their handlers are held by the current
 * Instance, which the selection code shares.
 */
namespace HourGlassSpace;

/// <summary>Levels the player's spirits for dust, and keeps the choice of the one that comes along.</summary>
public sealed partial class SpiritManager
{
    public const int MaxSelectCount = 1;

    private static readonly GameLocal<SpiritManager> instance = new(() => new SpiritManager());

    private Action<long>? spiritUnlocked;
    private Action<long>? spiritLevelChanged;
    private Action<List<long>>? selectionChanged;

    public static event Action<long> OnSpiritUnlocked
    {
        add => Instance.spiritUnlocked += value;
        remove => Instance.spiritUnlocked -= value;
    }

    public static event Action<long> OnSpiritLevelChanged
    {
        add => Instance.spiritLevelChanged += value;
        remove => Instance.spiritLevelChanged -= value;
    }

    public static event Action<List<long>> OnSelectionChanged
    {
        add => Instance.selectionChanged += value;
        remove => Instance.selectionChanged -= value;
    }

    public static SpiritManager Instance => instance.Value;

    /// <summary>
    /// A negative level counts as zero, and a rarity with no arm of its own gets the last one. An
    /// Epic spirit at level 5 gets 30 and 20.
    /// </summary>
    public static SpiritBonusStats CalculateStats(SpiritRarity rarity, int level)
    {
        int levels = Math.Max(0, level);
        return rarity switch
        {
            SpiritRarity.Legendary => new SpiritBonusStats(6 * levels, 6 * levels),
            SpiritRarity.Epic => new SpiritBonusStats(6 * levels, 4 * levels),
            _ => new SpiritBonusStats(3 * levels, 4 * levels),
        };
    }

    /// <summary>The dust that the step up to this level costs.</summary>
    public static int GetDustCostForLevel(SpiritRarity rarity, int level) => (rarity, level) switch
    {
        (SpiritRarity.Legendary, >= 7) => 3,
        (SpiritRarity.Legendary or SpiritRarity.Epic, >= 4) => 2,
        _ => 1,
    };

    /// <summary>
    /// The type's number is added to Rare, so SpiritType must keep the same order as SpiritRarity
    /// from Rare upwards.
    /// </summary>
    public static int GetDustCostForLevel(SpiritSO.SpiritType type, int level) => GetDustCostForLevel(SpiritRarity.Rare + (int)type, level);

    /// <summary>
    /// Sums the steps from currentLevel + 1 to targetLevel, both included. Legendary from 5 to 8
    /// costs 2 + 3 + 3 = 8; a target at or below the current level costs 0.
    /// </summary>
    public static int GetUpgradeCost(SpiritRarity rarity, int currentLevel, int targetLevel) =>
        Enumerable.Range(currentLevel + 1, Math.Max(0, targetLevel - currentLevel)).Sum(level => GetDustCostForLevel(rarity, level));

    /// <summary>
    /// An oid without a record counts as locked.
    /// </summary>
    public bool IsUnlocked(long oid) => SpiritCollecService.Find(oid) is { isUnlocked: true };

    public int GetLevel(long oid) => SpiritCollecService.Find(oid)?.level ?? 0;

    public bool UnlockSpiritDirect(long oid)
    {
        if (IsUnlocked(oid))
            return Refuse($"精灵 {oid} 已经解锁");
        if (SpiritCollecService.Unlock(oid) is null)
            return false;
        Guard.Run(spiritUnlocked, oid);
        return true;
    }

    /// <summary>Pays for every level that is passed, and stops at the spirit's last.</summary>
    public bool UpgradeSpiritDirect(long oid, int deltaLevel = 1)
    {
        if (SpiritCollecService.Find(oid) is not { isUnlocked: true } spirit)
            return Refuse($"精灵 {oid} 尚未解锁，无法升级");
        if (spirit.isMaxLevel)
            return Refuse($"精灵 {oid} 已满级");
        // Without this a delta of -1 would cost 0 and still reach Upgrade.
        if (deltaLevel < 1)
            return false;
        // Capped before pricing, so that levels beyond the last are not paid for: at 8 of 10,
        // asking for 5 gains and charges 2.
        int gained = Math.Min(deltaLevel, spirit.maxLevel - spirit.level);
        var cost = new CostItem(Currencies.SpiritDustOid, GetUpgradeCost(spirit.rarity, spirit.level, spirit.level + gained));
        if (!InventoryManager.Ensure().TryPay([cost]))
            return Refuse("升级材料不足");
        // Comes after the payment, so a failed one leaves the level alone, and before the event,
        // whose handlers may read the level.
        SpiritCollecService.Upgrade(oid, gained);
        Guard.Run(spiritLevelChanged, oid);
        return true;
    }

    private static bool Refuse(string reason)
    {
        Log.Info(reason);
        return false;
    }
}
