namespace Game;

// How items fly into their slots, one by one or in a burst, and how they leave.
public sealed partial class DungeonInventoryPanel
{
    private const float BurstRadius = 1.5f;
    private const float BurstHoldMilliseconds = 1000;

    private static ObjectFlyConfig IntoSlot => new() { pathType = FlyPathType.Bezier, bezierControlOffset = new Vector3(0, 5, 0) };

    private Vector3 ScreenCenter => Object.Parent!.Position;

    /// <summary>The items that have waited scatter in the middle of the screen, and then fly to their slots.</summary>
    public async Task FlushItemBurstAsync()
    {
        List<PendingItemAnim> arrivals = [.. pendingItemAnims];
        Vector3 origin = ItemBurstOrigin ?? ScreenCenter;
        pendingItemAnims.Clear();
        ItemBurstOrigin = null;
        if (arrivals.Count == 0)
            return;

        await Task.WhenAll(arrivals.Select((arrival, index) => FlyInAsync(arrival, $"FlyDummyItem_{index}", async (flights, icon) =>
        {
            await flights.ObjectFlyAnimationAsync(icon, origin, ScatterPoint(index, arrivals.Count), ObjectFlyConfig.TreasureBurst);
            await Pace.After(BurstHoldMilliseconds);
            if (icon != null && arrival.TargetSlot != null)
                await flights.ObjectFlyAnimationAsync(icon, icon.Position, arrival.TargetSlot.Object.Position, IntoSlot);
        })));
    }

    private async Task AddSlotWithBlink(ItemSO item, Vector3? start)
    {
        bag!.TryDequeueObtainPresentation(item, out int? amount);
        BuffEffect? receivePopup = DequeueReceiveEffectPopup(item);
        // A blessing that heard of it first may have used it up.
        if (!GamePlayInfo.Current.DungeonInventoryConsumables.Contains(item))
            return;

        DungeonInventorySlot? known = FindSlotByItem(item);
        if (known != null && (start is null || ItemBurstOrigin is not null))
        {
            Refresh(known);
            await known.PlayBlinkAsync();
            PlayReceiveEffectPopup(known, item, receivePopup);
            return;
        }

        var arrival = new PendingItemAnim(item, known != null ? known : TakeEmptySlot(item), receivePopup);
        SyncVisibleSlotCapacity();
        arrival.TargetSlot.SetContentVisible(known != null);
        if (ItemBurstOrigin is not null)
        {
            pendingItemAnims.Add(arrival);
            return;
        }
        await FlyInAsync(arrival, "FlyDummyInventoryItem", (flights, icon) =>
        {
            UIFlyAmountBadge.AttachTo(icon, amount ?? 0);
            return flights.ObjectFlyAnimationAsync(icon, start ?? ScreenCenter, arrival.TargetSlot.Object.Position, IntoSlot);
        });
    }

    private async Task RemoveSlotWithBlink(ItemSO item)
    {
        if (FindSlotByItem(item) is not { } slot)
            return;
        await slot.PlayDisappearAnimationAsync();
        if (IsDestroyed)
            return;
        slot.InitializeAsEmpty();
        SyncVisibleSlotCapacity();
    }

    /// <summary>The slot shows its item afterwards, however the flight ends.</summary>
    private async Task FlyInAsync(PendingItemAnim arrival, string iconName, Func<ObjectFlyAnimator, SceneObject, Task> fly)
    {
        // Nothing flies while play is halted, and whoever halted it may be waiting for this item.
        if (Time.Scale > 0 && ObjectFlyAnimator.InstanceOrNull is { } flights)
        {
            SceneObject layer = GlobalUIManager.Instance.RewardFxRoot is { } aboveAll ? aboveAll : Object;
            Image icon = layer.Picture(iconName, (0, 0, DungeonInventorySlot.Size, DungeonInventorySlot.Size));
            icon.Show(arrival.Item.imageUI);
            await Guard.RunAsync(() => fly(flights, icon.Object));
            icon.Object.Destroy();
        }
        if (arrival.TargetSlot == null || arrival.TargetSlot.LinkedItem != arrival.Item)
            return;
        arrival.TargetSlot.SetContentVisible(true);
        await arrival.TargetSlot.PlayAppearAnimationAsync();
        PlayReceiveEffectPopup(arrival.TargetSlot, arrival.Item, arrival.ReceivePopup);
    }

    private Vector3 ScatterPoint(int index, int count)
    {
        if (count == 1)
            return ScreenCenter;
        (float sin, float cos) = MathF.SinCos(float.DegreesToRadians(360f / count * index + Chance.Looks.Range(-15f, 15f)));
        return ScreenCenter + BurstRadius * Chance.Looks.Range(0.7f, 1.3f) * new Vector3(cos, sin, 0);
    }

    private readonly record struct PendingItemAnim(ItemSO Item, DungeonInventorySlot TargetSlot, BuffEffect? ReceivePopup);
}
