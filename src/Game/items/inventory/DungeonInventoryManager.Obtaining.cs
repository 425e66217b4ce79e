namespace DungeonInventorySystem;

// How items, charges and materials come into the bag.
public sealed partial class DungeonInventoryManager
{
    private static ItemSO? HeldOrb => Items.Find(item => item.oId == ShopOrbOid);

    public static int FreeSlots => Math.Max(0, Run.MaxConsumableNum - Items.Count);

    /// <summary>Slots are counted, not charges. A shop orb joins the one that is held.</summary>
    public bool CanObtainConsumable(ItemSO? itemSo) =>
        itemSo is not null && (FreeSlots > 0 || itemSo.oId == ShopOrbOid && HeldOrb is not null);

    /// <summary>The item is in the bag before the first wait. False when there is no room for it.</summary>
    public async Task<bool> ObtainItem(
        ItemSO? itemSo, Vector3? flyStartPos = null, bool isWorldPosition = false, bool saveCheckpoint = true)
    {
        if (itemSo is null)
            return false;
        if (!CanObtainConsumable(itemSo))
        {
            TellBagIsFull(itemSo);
            return false;
        }
        await TakeInAsync(itemSo, flyStartPos, isWorldPosition, saveCheckpoint);
        return true;
    }

    /// <summary>For an item that the player is owed: one that the bag has no room for becomes what the market pays for it.</summary>
    /// <returns>False when it became crystals.</returns>
    public async Task<bool> ObtainOrPayAsync(ItemSO item, Func<int, Task> pay, Vector3? flyStartPos = null)
    {
        if (CanObtainConsumable(item))
            return await ObtainItem(item, flyStartPos);
        int crystals = DungeonShopManager.GetSellPriceForItem(item);
        UiPresentTool.showSystemToast($"背包已满，{item.ObjectName}转换为{crystals}水晶", 3, 1.5f).Forget();
        await pay(crystals);
        return false;
    }

    /// <summary>For a weapon against the guardian who is being fought, which nothing could replace: a full bag makes room for it.</summary>
    public Task SqueezeInAsync(int oid) => TakeInAsync(NewUsableItem(oid)!, null, isWorldPosition: false, saveCheckpoint: true);

    private async Task TakeInAsync(ItemSO itemSo, Vector3? flyStartPos, bool isWorldPosition, bool saveCheckpoint)
    {
        ItemSO held = PutIn(itemSo);
        UserItemService.TryUnlockCatalogItem(held.oId);
        AudioManager.PlayBeat("SFX_Reward_Get");
        QueueReceiveItemEffectPopup(held, BindItemEffect(held));

        // A restored item counts as having given its held effect, and the run may be saved while it flies in.
        (held.onUseEffect as HeldEffectItem)?.onReceiveEffect();
        await OnItemObtained.InvokeTriggersSafely(held, isWorldPosition ? WorldToCanvasPosition(flyStartPos) : flyStartPos);
        // It may have been used up while it flew in.
        if (!IsDestroyed && Items.Contains(held))
            BindItemEffect(held)?.onReceiveEffect();
        SaveIf(saveCheckpoint, RunCheckpointReason.ItemObtained);
    }

    /// <summary>One item with the charges of <paramref name="numGet"/>.</summary>
    /// <param name="flyDisplayAmount">Shown on the icon while it flies in.</param>
    public async Task<bool> ObtainItemByOid(
        int oid, int numGet, Vector3? flyStartPos = null, bool isWorldPosition = false, bool saveCheckpoint = true,
        int? flyDisplayAmount = null)
    {
        if (NewUsableItem(oid, numGet) is not { } item)
            return false;
        using Scope? badge = QueueObtainPresentation(oid, flyDisplayAmount);
        return await ObtainItem(item, flyStartPos, isWorldPosition, saveCheckpoint);
    }

    /// <summary>A copy for the bag, with the charges of so many.</summary>
    public static ItemSO? NewUsableItem(int oid, int count = 1)
    {
        if (NewItem(oid) is not { } item)
            return null;
        item.useable = true;
        item.collapseNum = Math.Max(1, item.collapseNum) * Math.Max(1, count);
        return item;
    }

    /// <summary>Any item of these rarities; one that is named twice counts double.</summary>
    public Task<bool> ObtainSpecialTypeItem(IEnumerable<ItemRarityEnum> itemRarityEnums, bool excludeSpecialMechanicItems = false)
    {
        List<int> oids = ConsumableOids.Of(itemRarityEnums);
        if (excludeSpecialMechanicItems)
            oids.RemoveAll(ConsumableOids.SpecialMechanicConsumableOids.Contains);
        return oids.Count == 0 ? Task.FromResult(false) : ObtainItemByOid(Chance.Rules.Pick(oids), 1);
    }

    /// <summary>Never a legendary one.</summary>
    public int GetRandomConsumableOid() =>
        Chance.Rules.Pick(ConsumableOids.Of([ItemRarityEnum.Common, ItemRarityEnum.Good, ItemRarityEnum.Rare, ItemRarityEnum.Epic]));

    /// <summary>Gives charges back to an item in the bag, before the first wait. False when it gained none.</summary>
    public async Task<bool> RestoreConsumableCharge(ItemSO? item, int amount = 1, bool allowTemporaryOverflow = false)
    {
        if (item is null || amount < 1 || !Items.Contains(item))
            return false;
        EnsureRuntimeConsumableChargeCap(item);
        int gained = allowTemporaryOverflow ? amount : Math.Min(amount, item.maxNum - item.collapseNum);
        if (gained == 0)
            return false;
        item.collapseNum += gained;
        BindItemEffect(item);
        await OnItemObtained.InvokeTriggersSafely(item, null);
        return true;
    }

    /// <summary>Materials take no slot.</summary>
    public void ObtainSpecialMaterial(int oid, int num)
    {
        GameManager.Instance.ObtainSpecialMaterial(oid, num);
        UserItemService.TryUnlockCatalogItem(oid);
        OnSpecialMaterialChange.InvokeTriggers().Forget();
    }

    /// <summary>Hands out the amounts that wait for icons of this item, oldest first.</summary>
    public bool TryDequeueObtainPresentation(ItemSO itemSO, out int? flyDisplayAmount)
    {
        ObtainPresentationContext? oldest = pendingObtainPresentationContexts.Find(context => context.Oid == itemSO.oId);
        flyDisplayAmount = oldest?.FlyDisplayAmount;
        return oldest is not null && pendingObtainPresentationContexts.Remove(oldest);
    }

    private static ItemSO PutIn(ItemSO item)
    {
        if (item.oId == ShopOrbOid && HeldOrb is { } orb)
        {
            orb.collapseNum += Math.Max(1, item.collapseNum);
            item = orb;
        }
        else
        {
            Items.Add(item);
        }
        EnsureRuntimeConsumableChargeCap(item);
        return item;
    }

    private static void QueueReceiveItemEffectPopup(ItemSO itemSo, OperationScript? effect)
    {
        if (DungeonInventoryPanel.Instance is { } panel)
            panel.QueueReceiveEffectPopup(itemSo, effect?.GetReceiveItemEffectPopup());
    }

    // One camera sees the world and the bag's canvas, so only the depth differs.
    private static Vector3? WorldToCanvasPosition(Vector3? world) =>
        world is { } point && DungeonInventoryPanel.Instance is { } panel ? point with { Z = panel.Object.Position.Z } : null;

    private Scope? QueueObtainPresentation(int oid, int? amount)
    {
        if (amount is not > 0)
            return null;
        var context = new ObtainPresentationContext(oid, amount.Value);
        pendingObtainPresentationContexts.Add(context);
        return new Scope(() => pendingObtainPresentationContexts.Remove(context));
    }

    private void TellBagIsFull(ItemSO lost)
    {
        if (fullInventoryObtainMessageSuppressionDepth > 0)
            return;
        UiPresentTool.showSystemToast("背包已满，无法获得更多物品").Forget();
        // A line of its own above that one, since several things may be lost at once.
        UiPresentTool.showSystemToast($"没能带走：{lost.ObjectName}").Forget();
        Log.Warning($"背包已满！当前物品数量: {Items.Count}, 最大容量: {Run.MaxConsumableNum}");
    }

    // A class, so that each obtain takes back its own context and not an equal one.
    private sealed class ObtainPresentationContext(int oid, int flyDisplayAmount)
    {
        public int Oid => oid;

        public int FlyDisplayAmount => flyDisplayAmount;
    }
}
