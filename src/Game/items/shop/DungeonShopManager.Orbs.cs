/*
 * Spends shop orbs, on a new stock when the player refreshes and on a possible penalty when the
 * stall is first seen. EnsureShopReadyForCurrentRoomAsync stocks the room if needed, then settles
 * the opening penalty once for that room. A refresh fixes its cost in pendingRefreshCost before
 * the orbs are counted, and RestockAsync clears it after payment. Both kinds of payment finish in
 * SettleOrbs, which tidies the bag's orb entry and updates the number on screen.
 */
namespace Game;

// What is paid with orbs: a new stock and, under a certain scent, the first look at the stall.
public sealed partial class DungeonShopManager
{
    public const string TooFewOrbs = "命运变换球不足";

    private const int PenalisedRefreshOrbCost = 2;

    private static ItemSO? Orb => Run.DungeonInventoryConsumables.Find(item => item.oId == ItemSO.ShopOrbOid);

    public static int GetShopOrbCount() => Math.Max(0, Orb?.collapseNum ?? 0);

    public static float GetRefreshPenaltyChance() => MagicScentManager.Instance.GetShopRefreshPenaltyChance();

    /// <summary>Leaves one entry for the orbs in the bag, even when none is left.</summary>
    public static void RestoreShopOrbInventoryCount(int count)
    {
        // The entry already in the bag is preferred; the resource is loaded when there is none. If
        // neither is found, nothing changes.
        if ((Orb ?? AddressableResourceLoader<ItemSO>.Instance.GetResource(ItemSO.ShopOrbOid)) is not { } orb)
            return;

        List<ItemSO> held = Run.DungeonInventoryConsumables;
        held.RemoveAll(item => item.oId == ItemSO.ShopOrbOid && item != orb);
        if (!held.Contains(orb))
            held.Add(orb);
        orb.collapseNum = Math.Max(0, count);
        DungeonInventoryManager.EnsureRuntimeConsumableChargeCap(orb);
    }

    public async Task EnsureShopReadyForCurrentRoomAsync()
    {
        bool needsStock = !HasShopStockForCurrentRoom();
        if (needsStock)
            GenerateShopStock();
        // The penalty must stand left of the ||: the other way round, a room that has just been
        // stocked would skip it.
        if (await ResolveShopOpenPenaltyAsync() || needsStock)
            SaveCheckpoint(RunCheckpointReason.ShopOpened);
    }

    /// <summary>The least that the next refresh can cost.</summary>
    public int GetRefreshCostPreview() => RefreshCostIf(isPenalised: GetRefreshPenaltyChance() >= 1);

    public int GetRefreshCostPreviewMax() => RefreshCostIf(isPenalised: GetRefreshPenaltyChance() > 0);

    /// <summary>
    /// True while the outcome is open, with a chance between 0 and 1 and no cost rolled yet. Once
    /// pendingRefreshCost is set, both previews return it.
    /// </summary>
    public bool HasVariableRefreshCostPreview() => GetRefreshCostPreview() < GetRefreshCostPreviewMax();

    public int ResolveRefreshCostForAttempt()
    {
        // Zero means that no cost has been rolled. A rolled one stays until it is paid or the shop
        // binds to another room.
        if (pendingRefreshCost < 1)
            pendingRefreshCost = RefreshCostIf(RollPenalty());
        return pendingRefreshCost;
    }

    /// <summary>Pays orbs for a new stock. A cost that can't be paid is saved, so that a restart does not roll it again.</summary>
    public Task<bool> RefreshShopList()
    {
        // Rolled before the orbs are counted, so that the checkpoint of a failed attempt already
        // holds the cost.
        int cost = ResolveRefreshCostForAttempt();
        if (Orb is { } orb && orb.collapseNum >= cost)
            return DealAsync(RunCheckpointReason.ShopRefreshed, () => RestockAsync(orb, cost));

        Run.GameSaveData.SaveRunCheckpointIfSafe(RunCheckpointReason.ShopRefreshed);
        if (Run.DungeonInventoryConsumables.Count == 0)
        {
            UiPresentTool.showError("背包为空", "INVENTORY_EMPTY");
        }
        else
        {
            if (DungeonInventoryPanel.Instance is { } strip)
                strip.TrembleItemByOid(ItemSO.ShopOrbOid, TooFewOrbs);
            Log.Info($"[DungeonShopManager] RefreshShopList failed: Not enough ShopOrbs. Need {cost}, have {GetShopOrbCount()}");
        }

        return Task.FromResult(false);
    }

    /// <summary>
    /// With a chance of 0 the pattern fails first and no draw is taken from Chance.Rules.
    /// </summary>
    private static bool RollPenalty() => GetRefreshPenaltyChance() is > 0 and var chance && Chance.Rules.Chance(chance);

    private static async Task<bool> TryChargeShopOpenPenaltyOnceAsync()
    {
        if (!RollPenalty() || Orb is not { collapseNum: > 0 } orb)
            return false;

        await Bag.ConsumeItemSilently(orb);
        SettleOrbs();
        return true;
    }

    private static void SettleOrbs()
    {
        // Writes the count back unchanged; the point is the side effect, which puts a missing
        // entry back with 0 and drops duplicates.
        RestoreShopOrbInventoryCount(GetShopOrbCount());
        BattleViews.OnScreen(screen => screen.SetShopOrbNum());
    }

    private int RefreshCostIf(bool isPenalised) =>
        pendingRefreshCost >= 1 ? pendingRefreshCost : isPenalised ? PenalisedRefreshOrbCost : BaseRefreshOrbCost;

    /// <returns>False when it had been decided in this room before.</returns>
    private async Task<bool> ResolveShopOpenPenaltyAsync()
    {
        if (shopOpenPenaltyRoomIndex == RoomIndex && shopOpenPenaltyResolved)
            return false;

        // Room and flag are set before the await, so a second call during the charge finds the
        // matter decided and can't charge again.
        shopOpenPenaltyRoomIndex = RoomIndex;
        shopOpenPenaltyResolved = true;
        shopOpenPenaltyCharged = await TryChargeShopOpenPenaltyOnceAsync();
        return true;
    }

    private async Task<bool> RestockAsync(ItemSO orb, int cost)
    {
        // Payment comes first: if it fails, stock, count and pending cost stay as they were. The
        // bag is told not to save, as the new stock isn't there yet.
        if (!await Bag.UseItem(orb, cost, saveCheckpoint: false))
            return false;

        GenerateShopStock();
        refreshCount++;
        // Needed here because GenerateShopStock resets the cost only when the room has changed.
        pendingRefreshCost = 0;
        SettleOrbs();
        return true;
    }
}
