/*
 * Carries the shop's state into a ShopRuntimeDTO and back. ExportShopRuntime writes the fields out
 * as they are, while RestoreShopRuntime makes its checks before the first assignment, so a refused
 * record leaves the current shop untouched. In both directions the pending mark action goes
 * through CloneShopMarkActionDTO, which turns an inactive or empty one into null.
 */
using System.Diagnostics.CodeAnalysis;

namespace Game;

// The shop in the run's save.
public sealed partial class DungeonShopManager
{
    /// <summary>Null while there is neither a stock nor a removal that was begun.</summary>
    public ShopRuntimeDTO? ExportShopRuntime()
    {
        bool hasStock = ShopPresentList.Count > 0;
        // Stock counts only once the shop is opened; a pending mark action is enough by itself.
        if (!(hasStock && shopOpened) && !HasPendingMarkAction(pendingMarkAction))
            return null;

        return new ShopRuntimeDTO
        {
            roomIndex = shopStockRoomIndex,
            shopOpened = shopOpened,
            stockGenerated = hasStock,
            openPenaltyRoomIndex = shopOpenPenaltyRoomIndex,
            openPenaltyResolved = shopOpenPenaltyResolved,
            openPenaltyCharged = shopOpenPenaltyCharged,
            refreshCount = refreshCount,
            pendingRefreshCost = pendingRefreshCost,
            stock = ShopPresentList.ConvertAll(offer => offer.ToRecord()),
            pendingMarkAction = CloneShopMarkActionDTO(pendingMarkAction),
        };
    }

    /// <summary>Refuses a record of another room, and one of which nothing is left that the game knows.</summary>
    public bool RestoreShopRuntime(ShopRuntimeDTO? runtime)
    {
        if (runtime is null || runtime.roomIndex != RoomIndex)
            return false;

        // A missing list counts as empty, and records that FromRecord turns into null are dropped:
        // six saved with two unknown leave four offers.
        List<DungeonShopItemModel> stock =
            [.. (runtime.stock ?? []).Select(DungeonShopItemModel.FromRecord).OfType<DungeonShopItemModel>()];
        if (stock.Count == 0 && !HasPendingMarkAction(runtime.pendingMarkAction))
            return false;

        ShopPresentList = stock;
        shopStockRoomIndex = runtime.roomIndex;
        shopOpened = true;
        // A record without a valid penalty room is taken to mean its own room.
        shopOpenPenaltyRoomIndex = runtime.openPenaltyRoomIndex > 0 ? runtime.openPenaltyRoomIndex : runtime.roomIndex;
        // Resolved holds for this room alone: in room 7, a penalty resolved in room 6 restores as
        // unresolved and is decided afresh. Charged can't be true without resolved.
        shopOpenPenaltyResolved = runtime.openPenaltyResolved && shopOpenPenaltyRoomIndex == RoomIndex;
        shopOpenPenaltyCharged = shopOpenPenaltyResolved && runtime.openPenaltyCharged;
        refreshCount = Math.Max(0, runtime.refreshCount);
        // A value of 1 or more is reused by the next refresh instead of a new roll.
        pendingRefreshCost = Math.Max(0, runtime.pendingRefreshCost);
        pendingMarkAction = CloneShopMarkActionDTO(runtime.pendingMarkAction);
        return true;
    }

    private static bool HasPendingMarkAction([NotNullWhen(true)] ShopMarkActionDTO? action) => action is { active: true, marks.Count: > 0 };

    /// <summary>
    /// Builds a new object with its own list, so that later changes to the shop's action don't
    /// reach the saved one, or the reverse.
    /// </summary>
    private static ShopMarkActionDTO? CloneShopMarkActionDTO(ShopMarkActionDTO? action) => !HasPendingMarkAction(action) ? null : new()
    {
        active = true,
        isAdd = action.isAdd,
        selectCountMax = action.selectCountMax,
        cost = action.cost,
        checkpointReason = action.checkpointReason,
        marks = [.. action.marks.OfType<MarkEntityDO>().Select(mark => mark.Copy())],
    };
}
