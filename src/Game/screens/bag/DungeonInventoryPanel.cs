/*
 * Mirrors the run's consumables as a column of slots and passes taps and holds between the slots
 * and the description popup. OnStart fills slots for what is already held, then listens to the
 * bag, whose events lead to flights, removals and the shop's cost display. SyncVisibleSlotCapacity
 * fits the number of slots to the run's limit whenever that or the content changes. Panels can ask
 * for the shop orb to be lifted above them, and the panel remembers who asked, so the lift
 * survives the orb arriving later.
 */
namespace Game;

/// <summary>The strip of the bag's slots at the right edge of the run's screen. It follows the bag, and changes nothing in it.</summary>
public sealed partial class DungeonInventoryPanel : Component
{
    private const string BagGuideTargetId = "DungeonInventoryPanel.GuideBag";
    private const string FateOrbGuideTargetId = "DungeonInventoryPanel.FateOrb";
    private const int OrbLiftSortingOrderOffset = 200;
    private const float SlotGap = 10;

    /// <summary>More slots than these grow smaller, so that they stay clear of the desk.</summary>
    private const float SlotsAtFullSize = 7;

    private static readonly GameLocal<DungeonInventoryPanel?> instance = new(() => null);
    private static readonly GameLocal<Vector3?> lastUseFlyStartPos = new(() => null);

    public SceneObject slotContainer = null!;
    public DungeonItemDescriptionPopup descriptionPopup = null!;

    /// <summary>
    /// A set, so asking twice counts once. With two panels asking, the orb comes down only when
    /// both have released it.
    /// </summary>
    private readonly HashSet<Component> orbLiftRequesters = [];
    private readonly List<PendingItemAnim> pendingItemAnims = [];
    private readonly Dictionary<ItemSO, List<BuffEffect>> pendingReceiveEffectPopups = [];
    private readonly Dictionary<(ItemSO Item, BuffEffectType Type, string Text), float> recentReceivePopupTimes = [];
    private readonly List<RuntimeItemEffectPopupRequest> pendingRuntimeItemEffectPopups = [];
    private bool isProcessingRuntimeItemEffectPopupQueue;
    /// <summary>
    /// Kept from OnStart so that OnDestroyed unregisters from the same bag. It stays null when
    /// there was no manager, and then no trigger was registered.
    /// </summary>
    private DungeonInventoryManager? bag;

    /// <summary>Null while there is no screen.</summary>
    public static DungeonInventoryPanel? Instance => instance.Value.IfAlive();

    /// <summary>Where the item that is being used lies; what it gives flies from there.</summary>
    public static Vector3? LastUseFlyStartPos
    {
        get => lastUseFlyStartPos.Value;
        set => lastUseFlyStartPos.Value = value;
    }

    /// <summary>While this is set, new items wait for <see cref="FlushItemBurstAsync"/> to burst in from there.</summary>
    public Vector3? ItemBurstOrigin { get; set; }

    /// <summary>From the top down.</summary>
    public List<DungeonInventorySlot> Slots =>
        [.. slotContainer.Children.Where(slot => slot != null).Select(slot => slot.Get<DungeonInventorySlot>()!)];

    public bool OrbShouldLift => orbLiftRequesters.Count > 0;

    /// <summary>-1 while the orb is not lifted.</summary>
    public int CurrentOrbLiftedSortingOrder => OrbShouldLift ? GetHighestAncestorCanvasOrder() + OrbLiftSortingOrderOffset : -1;

    public static DungeonInventoryPanel AddTo(SceneObject page)
    {
        Zone column = (1060, 440, DungeonInventorySlot.Size, 756);
        SceneObject root = page.Box(nameof(DungeonInventoryPanel), column);
        // The guide points at the first three slots with the two gaps between them, not at the
        // whole column.
        Zone firstSlots = (0, 0, DungeonInventorySlot.Size, 3 * DungeonInventorySlot.Size + 2 * SlotGap);
        GuideTarget.Attach(root.Box("FirstSlots", firstSlots), BagGuideTargetId);
        TutorialBindPoint.AddTo(root, TutorialBindTarget.DungeonInventoryPanel, TutorialLockKey.InventoryPanel);
        return root.Add<DungeonInventoryPanel>(panel =>
        {
            panel.slotContainer = root.Layer("Slots");
            // The pivot is the upper right corner, so that corner stays in place when
            // SyncVisibleSlotCapacity scales the slots down.
            panel.slotContainer.Rect!.Pivot = Vector2.One;
            Zone.Whole.ApplyTo(panel.slotContainer.Rect);
            panel.slotContainer.Add<VerticalLayout>(slots => slots.Spacing = SlotGap);
            panel.descriptionPopup = DungeonItemDescriptionPopup.AddTo(root);
        });
    }

    public DungeonInventorySlot? FindSlotByItem(ItemSO? item) => item is null ? null : Slots.Find(slot => slot.LinkedItem == item);

    /// <summary>
    /// A slot without an item yields null, which equals no number, so even an oid of 0 does not
    /// find an empty slot.
    /// </summary>
    public DungeonInventorySlot? FindSlotByOid(int oid) => Slots.Find(slot => slot.LinkedItem?.oId == oid);

    public Vector3? GetSlotWorldPositionByOid(int oid) => FindSlotByOid(oid) is { } slot ? slot.Object.Position : null;

    /// <summary>
    /// The topmost free slot, the same one TakeEmptySlot would fill, or the container's own
    /// position when none is free.
    /// </summary>
    public Vector3 GetNextEmptySlotPosition() =>
        Slots.Find(slot => slot.IsEmpty) is { } free ? free.Object.Position : slotContainer.Position;

    public void RefreshSellButtons(bool animated) => Slots.ForEach(slot => slot.RefreshSellButtonState(animated));

    public void RefreshItemSlotByOid(int oid)
    {
        if (FindSlotByOid(oid) is { } slot)
            Refresh(slot);
    }

    /// <summary>
    /// An item that is not in the strip is passed over, and a blank message leaves just the
    /// tremble. While the orb is lifted, the words are asked to be topmost too.
    /// </summary>
    public void TrembleItemByOid(int oid, string? popupMessage = null)
    {
        if (FindSlotByOid(oid) is not { } slot)
            return;
        slot.PlayTremble();
        if (!string.IsNullOrWhiteSpace(popupMessage))
            UiPresentTool.showFloatingPopup(slot.Object, popupMessage, new Vector2(0, 70), 0.9f, topMost: OrbShouldLift);
    }

    public void CloseSlidSlot() => Slots.ForEach(slot => slot.SlideBackImmediate());

    /// <summary>At most one slot is open.</summary>
    public void OnSlotClicked(DungeonInventorySlot tapped)
    {
        // Tapping an open slot falls to the else branch and closes it. For slots that are already
        // closed SlideBack returns at once.
        foreach (DungeonInventorySlot slot in Slots)
        {
            if (slot == tapped && !slot.IsSlid)
                slot.SlideLeft();
            else
                slot.SlideBack();
        }
    }

    public void OnSlotPressDown(ItemSO item, RectNode source) => descriptionPopup.Show(item, source);

    public void OnSlotPressUp() => descriptionPopup.Hide();

    /// <summary>The shop orb stands above the panels for as long as any of them asks for it.</summary>
    public void RequestOrbLift(Component requester)
    {
        if (orbLiftRequesters.Add(requester))
            ApplyOrbLiftState();
    }

    public void ReleaseOrbLift(Component requester)
    {
        if (orbLiftRequesters.Remove(requester))
            ApplyOrbLiftState();
    }

    /// <summary>
    /// Also called when the orb gets its slot, since a panel may have asked before there was an
    /// orb. The orb carries a canvas of its own only while lifted; removing it returns the orb to
    /// the strip's normal order.
    /// </summary>
    public void ApplyOrbLiftState()
    {
        if (FindSlotByOid(ItemSO.ShopOrbOid) is not { } orb)
            return;
        if (OrbShouldLift)
            Lift(orb.Object, CurrentOrbLiftedSortingOrder);
        else if (orb.Object.Get<Canvas>() is { } lifted)
            lifted.DestroyNow();
    }

    protected override void OnCreated() => instance.Value = this;

    /// <summary>
    /// The event is static and outlives the panel, so each subscription needs the matching removal
    /// in OnDisabled.
    /// </summary>
    protected override void OnEnabled() => GamePlayInfo.OnMaxConsumableChanged += SyncVisibleSlotCapacity;

    protected override void OnDisabled() => GamePlayInfo.OnMaxConsumableChanged -= SyncVisibleSlotCapacity;

    /// <summary>
    /// Items first, then capacity: 3 items with a limit of 5 give 3 filled and 2 empty slots, while
    /// 7 items keep 7 slots. Words queued for items already held are dropped, because these do not
    /// fly in. The triggers come last, so only later changes are animated.
    /// </summary>
    protected override void OnStart()
    {
        foreach (ItemSO item in GamePlayInfo.CurrentOrNull?.DungeonInventoryConsumables ?? [])
            TakeEmptySlot(item);
        pendingReceiveEffectPopups.Clear();
        SyncVisibleSlotCapacity();

        bag = DungeonInventoryManager.InstanceOrNull;
        if (bag == null)
            return;
        bag.OnItemObtained.RegisterTrigger(AddSlotWithBlink);
        bag.OnItemAbandon.RegisterTrigger(RemoveSlotWithBlink);
        bag.OnInventoryItemUsed.RegisterTrigger(OnItemUsed);
    }

    protected override void OnDestroyed()
    {
        // Done before the bag is looked at, because callers may be waiting for words even if there
        // never was a bag.
        CancelPendingRuntimeItemEffectPopups();
        if (bag == null)
            return;
        bag.OnItemObtained.UnregisterTrigger(AddSlotWithBlink);
        bag.OnItemAbandon.UnregisterTrigger(RemoveSlotWithBlink);
        bag.OnInventoryItemUsed.UnregisterTrigger(OnItemUsed);
    }

    private static void Refresh(DungeonInventorySlot slot)
    {
        slot.UpdateCountDisplay();
        slot.RefreshSellButtonState(animated: false);
    }

    private static void Lift(SceneObject part, int order)
    {
        // Lifting again reuses the canvas and only sets its order anew.
        Canvas canvas = part.GetOrAdd<Canvas>();
        canvas.OverrideSorting = true;
        canvas.SortingLayer = CanvasOrder.Layer;
        canvas.Order = order;
    }

    // The bag takes the charge only after it has told of the use.
    private static Task OnItemUsed(ItemSO item)
    {
        if (item.oId == ItemSO.ShopOrbOid)
            ShowRefreshCostNextFrame().Forget();
        return Task.CompletedTask;

        static async Task ShowRefreshCostNextFrame()
        {
            await Time.NextFrame();
            // The shop may have closed during the frame that was waited for.
            if (RunningShopPanelCtrl.ActiveInstance is { } shop)
                shop.RefreshRefreshCostDisplay();
        }
    }

    /// <summary>
    /// Starts at the panel and walks up, so the orb's own canvas is not counted and lifting it
    /// again does not raise it further. With ancestors at 10 and 40 the result is 40, and the
    /// lifted orb gets 240; orders below 0 count as 0.
    /// </summary>
    private int GetHighestAncestorCanvasOrder()
    {
        int highest = 0;
        for (SceneObject? at = Object; at != null; at = at.Parent)
        {
            if (at.Get<Canvas>() is { } canvas)
                highest = Math.Max(highest, canvas.Order);
        }
        return highest;
    }

    /// <summary>A slot is added when none is free, so that nothing is held unseen. The shop orb moves to the top.</summary>
    private DungeonInventorySlot TakeEmptySlot(ItemSO item)
    {
        // Adds a slot even beyond the run's limit; SyncVisibleSlotCapacity leaves it alone while
        // it is filled.
        DungeonInventorySlot slot = Slots.Find(slot => slot.IsEmpty) is { } free ? free : DungeonInventorySlot.AddTo(slotContainer);
        slot.Initialize(this, item);
        if (slot.HoldsShopOrb)
        {
            // The other slots move down by one and keep their order among themselves.
            slot.Object.SiblingIndex = 0;
            GuideTarget.Attach(slot.Object, FateOrbGuideTargetId);
            ApplyOrbLiftState();
        }
        return slot;
    }

    // Only empty slots go, and those from the end: an item keeps its place.
    private void SyncVisibleSlotCapacity()
    {
        // Without a run the limit is 0, so the empty slots go.
        int capacity = GamePlayInfo.CurrentOrNull?.MaxConsumableNum ?? 0;
        // Counted once: a panel that is being taken down shows no slots, however many are added.
        for (int missing = capacity - Slots.Count; missing > 0; missing--)
            DungeonInventorySlot.AddTo(slotContainer);
        // Stops at the limit or when no empty slot is left. With a limit of 2, the row item,
        // empty, item, empty, empty loses its last two slots and then the gap. With five items
        // nothing goes.
        while (Slots.Count > capacity && Slots.FindLast(slot => slot.IsEmpty) is { } spare)
            spare.Object.DestroyNow();
        // Up to 7 slots keep their full size; 10 slots are scaled to 0.7.
        slotContainer.LocalScale = new Vector2(SlotsAtFullSize / MathF.Max(SlotsAtFullSize, Slots.Count));
        // Rebuilt at once, because a flight may ask for its slot's position right after this.
        Layout.Rebuild(slotContainer.Rect!);
        RefreshSellButtons(animated: false);
    }
}
