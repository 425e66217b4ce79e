/*
 * Keeps two separate queues of words. Receive words wait per item until it lands, and
 * AddSlotWithBlink takes one entry per arrival. Runtime words are gathered for a moment, sorted by
 * slot and shown one after the other by a single loop, and the task given to each caller ends when
 * its words are done or the panel is gone.
 */
namespace Game;

// The words that items say beside their slots: when they come, when they are used, and while they are held.
public sealed partial class DungeonInventoryPanel
{
    private const float ReceivePopupDedupWindowSeconds = 0.35f;
    private const float RuntimePopupCoalesceMilliseconds = 50;

    public Task PlayItemEffectAsync(ItemSO? item, BuffEffect? effect) =>
        effect is not null && FindSlotByItem(item) is { } slot ? slot.PlayEffectAsync(effect) : Task.CompletedTask;

    /// <summary>Kept until the item has reached its slot; the same words are kept only once.</summary>
    public void QueueReceiveEffectPopup(ItemSO? item, BuffEffect? effect)
    {
        if (item is null || effect is null)
            return;
        // The list made here gets its first entry below, so a stored list is never empty and
        // DequeueReceiveEffectPopup can take queue[0].
        pendingReceiveEffectPopups.TryAdd(item, []);
        List<BuffEffect> queue = pendingReceiveEffectPopups[item];
        if (!queue.Exists(queued => queued.buffAdditionType == effect.buffAdditionType && queued.additionStr == effect.additionStr))
            queue.Add(effect);
    }

    /// <summary>What held items say at the same moment is shown one at a time, from the top slot down.</summary>
    public Task QueueRuntimeItemEffectAsync(ItemSO? item, BuffEffect? effect)
    {
        if (item is null || effect is null)
            return Task.CompletedTask;
        // The place is fixed when the words are queued. An item without a slot sorts last, and if
        // it still has none when its turn comes, its task just ends.
        int place = FindSlotByItem(item) is { } slot ? slot.Object.SiblingIndex : int.MaxValue;
        var request = new RuntimeItemEffectPopupRequest(item, effect, place, new TaskCompletionSource());
        pendingRuntimeItemEffectPopups.Add(request);
        if (!isProcessingRuntimeItemEffectPopupQueue)
            ProcessRuntimeItemEffectPopupQueueAsync().Forget();
        return request.Shown.Task;
    }

    private BuffEffect? DequeueReceiveEffectPopup(ItemSO item)
    {
        // Removes the whole list and puts back what follows the first entry, so no key is left
        // without words.
        if (!pendingReceiveEffectPopups.Remove(item, out List<BuffEffect>? queue))
            return null;
        if (queue.Count > 1)
            pendingReceiveEffectPopups[item] = queue[1..];
        return queue[0];
    }

    private void PlayReceiveEffectPopup(DungeonInventorySlot slot, ItemSO item, BuffEffect? effect)
    {
        if (slot != null && effect is not null && !ShouldSuppressRecentReceivePopup(item, effect))
            slot.PlayEffectAsync(effect).Forget();
    }

    /// <summary>
    /// The time is renewed even when the words are held back. The same words at 1.0, 1.3 and 1.6
    /// seconds show only once, since each follows the last by 0.3, within the 0.35 window.
    /// </summary>
    private bool ShouldSuppressRecentReceivePopup(ItemSO item, BuffEffect effect)
    {
        var key = (item, effect.buffAdditionType, effect.additionStr);
        bool isRecent = recentReceivePopupTimes.TryGetValue(key, out float then)
            && Time.UnscaledNow - then <= ReceivePopupDedupWindowSeconds;
        recentReceivePopupTimes[key] = Time.UnscaledNow;
        return isRecent;
    }

    private async Task ProcessRuntimeItemEffectPopupQueueAsync()
    {
        // Set before the first await, so a second request in the same moment joins this loop and
        // does not start another.
        isProcessingRuntimeItemEffectPopupQueue = true;
        // Words queued while a batch is showing wait for the next round, even if their slot lies
        // higher.
        while (pendingRuntimeItemEffectPopups.Count > 0)
        {
            await Time.After(RuntimePopupCoalesceMilliseconds);
            // The sort is stable: the words of one slot keep their order.
            List<RuntimeItemEffectPopupRequest> batch = [.. pendingRuntimeItemEffectPopups.OrderBy(request => request.SlotSiblingIndex)];
            pendingRuntimeItemEffectPopups.Clear();
            foreach (RuntimeItemEffectPopupRequest request in batch)
            {
                // Once the panel is gone nothing is shown, but the tasks still end, or their
                // callers would wait for ever.
                if (!IsDestroyed)
                    await Guard.RunAsync(() => PlayItemEffectAsync(request.Item, request.Effect));
                request.Shown.SetResult();
            }
        }
        isProcessingRuntimeItemEffectPopupQueue = false;
    }

    /// <summary>
    /// Ends only requests that no batch has taken yet; the loop ends the others. The list is
    /// emptied first because SetResult may run a waiting caller at once, and that caller may queue
    /// again.
    /// </summary>
    private void CancelPendingRuntimeItemEffectPopups()
    {
        List<RuntimeItemEffectPopupRequest> cancelled = [.. pendingRuntimeItemEffectPopups];
        pendingRuntimeItemEffectPopups.Clear();
        cancelled.ForEach(request => request.Shown.SetResult());
    }

    private readonly record struct RuntimeItemEffectPopupRequest(
        ItemSO Item, BuffEffect Effect, int SlotSiblingIndex, TaskCompletionSource Shown);
}
