using System.Diagnostics.CodeAnalysis;

namespace Game;

// The keeper removes a mark. The marks to choose from are drawn once and stand until one has been paid for.
public sealed partial class DungeonShopManager
{
    private const int RemovalCandidates = 5;

    /// <summary>A removal that was begun keeps its price, whatever discounts come or go.</summary>
    public int RemovalCost =>
        pendingMarkAction is { cost: >= 1 } action ? action.cost : getActionCrystalCost(RemoveMarkActionBaseCost, enableDiscount: true);

    /// <summary>Draws the marks and saves them. False when the run has none.</summary>
    public bool BeginRemoveMarkAction(int cost)
    {
        List<MarkEntity> marks = GameManager.Instance.GetToDeleteMarkEntities(RemovalCandidates);
        if (marks.Count == 0)
            return false;

        SavePendingRemoveMarkAction(marks, selectCountMax: 1, RunCheckpointReason.ShopSpecialAction, cost);
        SaveCheckpoint(RunCheckpointReason.ShopSpecialAction);
        return true;
    }

    public void SavePendingRemoveMarkAction(List<MarkEntity> marks, int selectCountMax, RunCheckpointReason checkpointReason, int cost)
    {
        ClearPendingRemoveMarkAction();
        if (marks.Count == 0)
            return;

        BindToCurrentRoom();
        pendingMarkAction = new ShopMarkActionDTO
        {
            active = true,
            selectCountMax = Math.Max(1, selectCountMax),
            cost = Math.Max(0, cost),
            checkpointReason = checkpointReason,
            marks = marks.ConvertAll(MarkEntityDO.From),
        };
    }

    /// <summary>The marks as they are now: one may have been changed or lost since they were drawn.</summary>
    public bool TryRestorePendingRemoveMarkAction(
        [NotNullWhen(true)] out List<MarkEntity>? marks, out int selectCountMax, out RunCheckpointReason checkpointReason)
    {
        marks = null;
        selectCountMax = 0;
        checkpointReason = RunCheckpointReason.ShopSpecialAction;
        if (pendingMarkAction is not { isAdd: false } action || shopStockRoomIndex != RoomIndex)
            return false;

        marks = [.. action.marks.SelectMany(saved => Run.RunMarkEntities.Where(mark => mark.uid == saved.uid).Take(1))];
        selectCountMax = Math.Max(1, action.selectCountMax);
        if (action.checkpointReason != RunCheckpointReason.None && Enum.IsDefined(action.checkpointReason))
            checkpointReason = action.checkpointReason;
        return marks.Count > 0;
    }

    public void ClearPendingRemoveMarkAction() => pendingMarkAction = null;

    /// <summary>Says so above the anchor when the crystals are short.</summary>
    public bool CanPayPendingRemoveMarkAction(SceneObject anchor)
    {
        if (Run.CrystalCount >= RemovalCost)
            return true;

        ShowCrystalShortage(anchor);
        return false;
    }

    public static void ShowCrystalShortage(SceneObject anchor)
    {
        UiPresentTool.showFloatingPopup(anchor, "水晶不足", new Vector2(0, 30), 0.9f, topMost: true);
        AudioManager.PlaySfx("UI_Error");
    }

    /// <summary>Pays for the pending removal and carries it out. When no mark goes, the crystals come back and the offer stands.</summary>
    public async Task<bool> BuyRemovalAsync(IReadOnlyList<int> uids)
    {
        int cost = RemovalCost;
        return Run.CrystalCount >= cost && await DealAsync(RunCheckpointReason.ShopSpecialAction, async () =>
        {
            MarkDeckService deck = MarkDeckService.Instance;
            int[] owned = [.. uids.Where(IsInDeck)];
            Bag.LostCrystal(cost);
            await Guard.RunAsync(() => deck.PermanentlyRemoveBatchAsync(owned, MarkLifecycleReason.Shop));
            if (owned.All(IsInDeck))
            {
                Bag.RefundCrystal(cost);
                return false;
            }

            ClearPendingRemoveMarkAction();
            return true;
        });

        static bool IsInDeck(int uid) => Run.RunMarkEntities.Exists(mark => mark.uid == uid);
    }
}
