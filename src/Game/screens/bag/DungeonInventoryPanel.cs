namespace Game;

/// <summary>The strip of the bag's slots at the right edge of the run's screen.</summary>
public sealed partial class DungeonInventoryPanel : Component
{
    // TODO: the slots and their motions.
    private static readonly GameLocal<Vector3?> lastUseFlyStartPos = new(() => null);

    /// <summary>Null while the strip is not shown.</summary>
    public static DungeonInventoryPanel? Instance => null;

    /// <summary>Where the item that is being used lies; what it gives flies from there.</summary>
    public static Vector3? LastUseFlyStartPos
    {
        get => lastUseFlyStartPos.Value;
        set => lastUseFlyStartPos.Value = value;
    }

    /// <summary>While this is set, new items wait to burst in from there.</summary>
    public Vector3? ItemBurstOrigin { get; set; }

    public int CurrentOrbLiftedSortingOrder => -1;

    public Task FlushItemBurstAsync() => Task.CompletedTask;

    public void RefreshSellButtons(bool animated) { }

    public void RefreshItemSlotByOid(int oid) { }

    public void TrembleItemByOid(int oid, string? popupMessage = null) { }

    public Vector3? GetSlotWorldPositionByOid(int oid) => null;

    public Vector3 GetNextEmptySlotPosition() => Object.Position;

    public void RequestOrbLift(Component requester) { }

    public void ReleaseOrbLift(Component requester) { }

    public void ApplyOrbLiftState() { }

    public void CloseSlidSlot() { }

    public Task PlayItemEffectAsync(ItemSO? item, BuffEffect? effect) => Task.CompletedTask;

    public void QueueReceiveEffectPopup(ItemSO? item, BuffEffect? effect) { }

    public Task QueueRuntimeItemEffectAsync(ItemSO? item, BuffEffect? effect) => Task.CompletedTask;
}
