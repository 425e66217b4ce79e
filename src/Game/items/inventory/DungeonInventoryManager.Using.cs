namespace DungeonInventorySystem;

// How items are used, spent and given up.
public sealed partial class DungeonInventoryManager
{
    /// <summary>An effect that waits ends when the scene is taken down, and the bag need not be the first to go.</summary>
    private bool IsRunGone => IsDestroyed || GameManager.InstanceOrNull == null;

    public static void TellItemCannotBeUsed(OperationScript? effect = null) =>
        UiPresentTool.showSystemToast(effect?.RefusalText ?? "当前无法使用道具").Forget();

    public static bool CanUse(ItemSO item) => item.useable && BindItemEffect(item)?.CanUse() != false;

    /// <summary>For a use that the player has not asked for: it is allowed, does something for them, and does not kill them.</summary>
    public static bool IsOfUse(ItemSO item) => CanUse(item) && item.onUseEffect is { IsOfUse: true };

    public static void UpdateUsedItemMap(Dictionary<long, Item> usedItems, ItemSO itemSo, long num)
    {
        if (!usedItems.TryGetValue(itemSo.serverId, out Item? used))
        {
            used = new Item { itemId = itemSo.itemId, serverId = itemSo.serverId, name = itemSo.ObjectName, oid = itemSo.oId };
            usedItems.Add(itemSo.serverId, used);
        }
        used.num = int.CreateSaturating(used.num + num);
    }

    /// <returns>False when the use was refused; nothing is spent then.</returns>
    public async Task<bool> UseItem(ItemSO? itemSo, int num = 1, bool saveCheckpoint = true)
    {
        // What is left to do for this one is known only when the one before it has acted.
        if (itemSo?.onUseEffect is GuardianWeapon)
            await Time.Until(() => IsRunGone || !CanUse(itemSo) || !IsOtherWeaponActing(itemSo));
        if (itemSo is null || IsRunGone || !CanSpend(itemSo, num))
            return false;
        if (!CanUse(itemSo))
        {
            TellItemCannotBeUsed(itemSo.onUseEffect);
            return false;
        }

        AudioManager.PlaySfx("SFX_Equip_Item");
        using (GameSaveData.KeepWhole())
        {
            using (Reserve(itemSo, num))
                await ApplyAndSpendAsync(itemSo, num);
            if (IsRunGone)
                return true;
            await (BindItemEffect(itemSo)?.doAfterEffect() ?? Task.CompletedTask);
            updateUsedItems(itemSo, num);
            SaveIf(saveCheckpoint, RunCheckpointReason.ItemUsedSafe);
        }
        return true;
    }

    /// <summary>Grants the effect of an item that is not held. False when there is no such item.</summary>
    public async Task<bool> UseItemDirectly(int oid, bool saveCheckpoint = true)
    {
        if (NewItem(oid) is not { } item)
            return false;
        AudioManager.PlaySfx("SFX_Equip_Item");
        using (GameSaveData.KeepWhole())
        {
            if (item.getUseEffect() is not null)
            {
                await PlayItemEffectPopupAsync(item, BindItemEffect(item)!.GetUseItemEffectPopup());
                await ApplyUnheldAsync(item);
                await BindItemEffect(item)!.doAfterEffect();
            }
            if (IsRunGone)
                return true;
            await OnUseItemAction.InvokeTriggersSafely(item);
            updateUsedItems(item, 1);
            SaveIf(saveCheckpoint, RunCheckpointReason.ItemUsedSafe);
        }
        return true;
    }

    /// <summary>The effect of an item that never lies in the bag. The player knows it from then on, as if it had.</summary>
    public static Task ApplyUnheldAsync(ItemSO item)
    {
        UserItemService.TryUnlockCatalogItem(item.oId);
        return BindItemEffect(item)?.DoEffectAsync(ItemUseContext.Empty) ?? Task.CompletedTask;
    }

    /// <summary>Takes charges without effect, sound or checkpoint. Nothing happens when there are too few.</summary>
    public async Task ConsumeItemSilently(ItemSO? itemSo, int num = 1)
    {
        if (itemSo is null || !CanSpend(itemSo, num))
            return;
        using (Reserve(itemSo, num))
            await TakeChargesAsync(itemSo, num);
    }

    /// <returns>False when the item is not held, is in use or is already leaving.</returns>
    public async Task<bool> AbandonItem(ItemSO? itemSo, bool saveCheckpoint = true)
    {
        if (itemSo is null || !Items.Contains(itemSo) || IsReserved(itemSo))
            return false;
        using (Reserve(itemSo, itemSo.collapseNum))
            await RemoveAsync(itemSo);
        SaveIf(saveCheckpoint, RunCheckpointReason.ItemRemoved);
        return true;
    }

    /// <summary>
    /// For an item or a blessing that leaves the player a choice: the run is saved only when it is made, so that a game which
    /// is closed before that still has the item, or the count that the blessing has reached.
    /// </summary>
    public void SaveAfterChoice(Task choice)
    {
        if (!choice.IsCompleted)
            SaveAfterAsync(choice).Forget();
    }

    private static void updateUsedItems(ItemSO item, int num)
    {
        if (Run.DungeonInventoryConsumableUsage.Find(used => used.Oid == item.oId) is { } inRun)
            inRun.Count += num;
        else
            Run.DungeonInventoryConsumableUsage.Add(new ItemCount { Oid = item.oId, Count = num });

        if (Run.DungeonCurrentRoomConsumableUsage.Find(used => used.Oid == item.oId) is { } inRoom)
            inRoom.Num += num;
        else
            Run.DungeonCurrentRoomConsumableUsage.Add(new SubItem { Oid = item.oId, Num = num, ServerId = item.serverId });
    }

    private async Task SaveAfterAsync(Task choice)
    {
        using (GameSaveData.KeepWhole())
            await choice;
        SaveIf(true, RunCheckpointReason.ItemUsedSafe);
    }

    private bool IsOtherWeaponActing(ItemSO weapon) =>
        reservedItems.Keys.Any(used => used != weapon && used.onUseEffect is GuardianWeapon);

    private bool CanSpend(ItemSO item, int charges) =>
        charges >= 1 && item.collapseNum >= charges && Items.Contains(item) && !IsReserved(item);

    // Every effect that has run costs its charge, whatever fails afterwards.
    private async Task ApplyAndSpendAsync(ItemSO item, int charges)
    {
        Task popup = PlayItemEffectPopupAsync(item, item.onUseEffect?.GetUseItemEffectPopup());
        int applied = 0;
        try
        {
            for (; applied < charges; applied++)
                await (BindItemEffect(item)?.DoEffectAsync(ItemUseContext.Empty) ?? Task.CompletedTask);
            if (IsRunGone)
                return;
            await OnUseItemAction.InvokeTriggersSafely(item);
            await OnInventoryItemUsed.InvokeTriggersSafely(item);
            await popup;
        }
        finally
        {
            if (applied > 0)
                await TakeChargesAsync(item, applied);
        }
    }

    private Task TakeChargesAsync(ItemSO item, int charges) => item.reduceItemWithNum(charges) ? Task.CompletedTask : RemoveAsync(item);

    private async Task RemoveAsync(ItemSO item)
    {
        int chargesLeft = item.collapseNum;
        if (chargesLeft > 0)
            await PlayItemEffectPopupAsync(item, BindItemEffect(item)?.GetRemoveItemEffectPopup());
        if (IsDestroyed)
            return;
        item.TriggerRemoveEffect();
        for (int charge = 0; charge < chargesLeft; charge++)
            BindItemEffect(item)?.onRemoveEffect();
        await OnItemAbandon.InvokeTriggersSafely(item);
        Items.Remove(item);
    }
}
