/*
 * Carries obtained items from the bag's event to their slots and clears the slots of items that
 * leave. AddSlotWithBlink picks the target slot first, then lets the item fly at once or, while
 * ItemBurstOrigin is set, wait until FlushItemBurstAsync sends the waiting items together. Both
 * ways end in LandAsync, which shows the item and says its words.
 */
namespace Game;

// How items fly into their slots, one by one or in a burst, and how they leave.
public sealed partial class DungeonInventoryPanel
{
    /// <summary>The items that have waited scatter in the middle of the screen, and then fly to their slots.</summary>
    public async Task FlushItemBurstAsync()
    {
        List<PendingItemAnim> arrivals = [.. pendingItemAnims];
        Vector3 origin = ItemBurstOrigin ?? SlotFlights.ScreenCenter;
        // List and origin are cleared before the first await, so an item obtained during the burst
        // flies by itself and is not sent twice.
        pendingItemAnims.Clear();
        ItemBurstOrigin = null;
        await Task.WhenAll(arrivals.Select(async (arrival, index) =>
        {
            await SlotFlights.BurstInAsync(arrival.Item.imageUI, origin, arrival.TargetSlot.Object, index, arrivals.Count);
            await LandAsync(arrival);
        }));
    }

    private async Task AddSlotWithBlink(ItemSO item, Vector3? start)
    {
        // Both queues are read before the early return below, so that what was meant for this
        // arrival is not left over for a later one.
        bag!.TryDequeueObtainPresentation(item, out int? amount);
        BuffEffect? receivePopup = DequeueReceiveEffectPopup(item);
        // A blessing that heard of it first may have used it up.
        if (!GamePlayInfo.Current.DungeonInventoryConsumables.Contains(item))
            return;

        DungeonInventorySlot? known = FindSlotByItem(item);
        // An item that already has a slot only blinks if it has no starting point or a burst is
        // being gathered; with a starting point and no burst it still flies.
        if (known != null && (start is null || ItemBurstOrigin is not null))
        {
            Refresh(known);
            await known.PlayBlinkAsync();
            PlayReceiveEffectPopup(known, item, receivePopup);
            return;
        }

        // The slot is taken before the flight, so an item arriving meanwhile finds another one.
        var arrival = new PendingItemAnim(item, known != null ? known : TakeEmptySlot(item), receivePopup);
        SyncVisibleSlotCapacity();
        arrival.TargetSlot.SetContentVisible(known != null);
        if (ItemBurstOrigin is not null)
        {
            pendingItemAnims.Add(arrival);
            return;
        }
        await SlotFlights.FlyInAsync(item.imageUI, start ?? SlotFlights.ScreenCenter, arrival.TargetSlot.Object, amount ?? 0);
        await LandAsync(arrival);
    }

    private async Task RemoveSlotWithBlink(ItemSO item)
    {
        if (FindSlotByItem(item) is not { } slot)
            return;
        await slot.PlayDisappearAnimationAsync();
        if (IsDestroyed)
            return;
        // Emptied only after the icon has dissolved. The sync then drops the slot if the strip is
        // over its limit: with 5 filled slots and a limit of 2, losing one item leaves 4.
        slot.InitializeAsEmpty();
        SyncVisibleSlotCapacity();
    }

    private async Task LandAsync(PendingItemAnim arrival)
    {
        // During the flight the slot may have gone or been given to another item; then nothing is
        // shown and nothing said.
        if (arrival.TargetSlot == null || arrival.TargetSlot.LinkedItem != arrival.Item)
            return;
        arrival.TargetSlot.SetContentVisible(true);
        await arrival.TargetSlot.PlayAppearAnimationAsync();
        PlayReceiveEffectPopup(arrival.TargetSlot, arrival.Item, arrival.ReceivePopup);
    }

    private readonly record struct PendingItemAnim(ItemSO Item, DungeonInventorySlot TargetSlot, BuffEffect? ReceivePopup);
}
