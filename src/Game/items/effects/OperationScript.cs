using System.Text.Json.Serialization;

namespace Game;

/// <summary>What an item does. Its content entry names the class and fills its public fields; each copy of the item has its own.</summary>
public abstract class OperationScript
{
    /// <summary>The copy that this effect belongs to, from the first call on.</summary>
    [JsonIgnore]
    public ItemSO? RuntimeItem { get; private set; }

    protected static PlayerStatusController Player => PlayerStatusController.Instance;

    public void BindRuntimeItem(ItemSO item) => RuntimeItem = item;

    /// <summary>The effect of one charge.</summary>
    public abstract Task DoEffectAsync(ItemUseContext context);

    /// <summary>Asked only before a use from the bag.</summary>
    public virtual bool CanUse() => true;

    /// <summary>
    /// Whether anything good would come of a use now. The player may use the item all the same; whatever uses one in their place
    /// asks <see cref="DungeonInventoryManager.IsOfUse"/>.
    /// </summary>
    public virtual bool IsOfUse => true;

    /// <summary>What the player reads when <see cref="CanUse"/> says no.</summary>
    public virtual string RefusalText => "当前无法使用道具";

    public virtual void onReceiveEffect() { }

    /// <summary>Runs in place of <see cref="onReceiveEffect"/> for an item that a restored run brings along.</summary>
    public virtual void onRestoreEffect() { }

    /// <summary>Runs once for each charge with which the item leaves the bag.</summary>
    public virtual void onRemoveEffect() { }

    /// <summary>Runs when the charges have been taken, and a used-up item has left its slot.</summary>
    public virtual Task doAfterEffect() => Task.CompletedTask;

    public virtual BuffEffect? GetRuntimeItemEffectPopup() => null;

    public virtual BuffEffect? GetUseItemEffectPopup() => null;

    public virtual BuffEffect? GetReceiveItemEffectPopup() => null;

    public virtual BuffEffect? GetRemoveItemEffectPopup() => null;

    protected static BuffEffect? CreateItemEffectPopup(BuffEffectType effectType, string? text, bool isPositiveNum = true) =>
        string.IsNullOrWhiteSpace(text) ? null : new BuffEffect(effectType, text, isPositiveNum);

    protected static string ColorizeItemEffectText(BuffEffectType effectType, string text, bool isPositiveNum = true) =>
        DungeonInventorySlot.ColorizeEffectText(effectType, text, isPositiveNum);

    /// <summary>Takes the mark that carried the item out of the run. A use from the bag has none, and fails.</summary>
    protected Task<MarkLifecycleResult> PermanentlyRemoveSourceAsync(ItemUseContext context, MarkLifecycleReason reason)
    {
        if (context.MarkUid is { } uid)
            return MarkDeckService.Instance.PermanentlyRemoveAsync(uid, reason, context.PresentationAnchor);
        Log.Warning($"[{GetType().Name}] Permanent mark removal requires an ItemUseContext with an exact UID.");
        return Task.FromResult(MarkLifecycleResult.Failed(0, MarkLifecycleScope.RunPermanent, reason));
    }

    protected Task QueueRuntimeItemEffectPopupAsync() => DungeonInventoryPanel.Instance is { } panel
        ? panel.QueueRuntimeItemEffectAsync(RuntimeItem, GetRuntimeItemEffectPopup())
        : Task.CompletedTask;
}
