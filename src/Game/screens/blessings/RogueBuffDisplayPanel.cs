namespace Game;

/// <summary>The bar of the owned blessings at the left edge of the run's screen. All that it changes in the run is their order.</summary>
public sealed partial class RogueBuffDisplayPanel : Component
{
    private const float SlotGap = 10;
    private const int SlotsAtFullSize = 7;
    private const float CrowdedSlotGap = 4;
    private const float CrowdedSlotSize = 100;

    /// <summary>No number of slots reaches further down than this, where the weapon lies.</summary>
    private const float LongestBar = 1040;

    private static readonly GameLocal<RogueBuffDisplayPanel?> instance = new(() => null);

    public SceneObject slotContainer = null!;
    public RogueBuffDescriptionPopup descriptionPopup = null!;

    private readonly List<RogueBuffDisplaySlot> slots = [];
    private readonly List<PendingPrayerAnim> pendingPrayerAnims = [];
    private readonly OneAtATime slotEffectGate = new();
    private int shownCapacity;
    private RogueBuffDisplaySlot? draggingSlot;
    private SceneObject? dragPreview;
    private Vector3 dragPreviewTarget;
    private Routine? settle;

    /// <summary>Null while there is no screen.</summary>
    public static RogueBuffDisplayPanel? Instance => instance.Value.IfAlive();

    /// <summary>While this is set, new blessings wait for <see cref="FlushPrayerBurstAsync"/> to burst in from there.</summary>
    public Vector3? PrayerBurstOrigin { get; set; }

    /// <summary>From the top down; the empty ones are last.</summary>
    public IReadOnlyList<RogueBuffDisplaySlot> Slots => slots;

    private static int Capacity => GamePlayInfo.CurrentOrNull?.MaxGraceBuffNum ?? 0;

    private static bool HasActiveRewardOffer =>
        GameInfoManager.Instance.getCurrentRoomInfo().RewardSelectionRuntime is { buffOfferActive: true } or { markOfferActive: true };

    private float SlotPitch => RogueBuffDisplaySlot.Size + (slots.Count > SlotsAtFullSize ? CrowdedSlotGap : SlotGap);

    public static RogueBuffDisplayPanel AddTo(SceneObject page)
    {
        SceneObject root = page.Box(nameof(RogueBuffDisplayPanel), (24, 440, RogueBuffDisplaySlot.Size, 882));
        Zone firstSlots = (0, 0, RogueBuffDisplaySlot.Size, 5 * RogueBuffDisplaySlot.Size + 4 * SlotGap);
        GuideTarget.Attach(root.Box("FirstSlots", firstSlots), "RogueBuffDisplayPanel.GuideBar");
        TutorialBindPoint.AddTo(root, TutorialBindTarget.RogueBuffDisplayPanel, TutorialLockKey.BuffPanel);
        return root.Add<RogueBuffDisplayPanel>(panel =>
        {
            panel.slotContainer = root.Box("Slots", (0, 0, 0, 0));
            panel.descriptionPopup = RogueBuffDescriptionPopup.AddTo(root);
        });
    }

    public RogueBuffDisplaySlot? FindSlotByBuffInstanceId(long id) => slots.Find(slot => slot.LinkedBuff?.InstanceId == id).IfAlive();

    public Vector3? GetBuffSlotPosition(long buffInstanceId) =>
        FindSlotByBuffInstanceId(buffInstanceId) is { } slot ? slot.Object.Position : null;

    /// <summary>Ends when the blessing has flown in; at once when it comes from nowhere or waits for a burst.</summary>
    public async Task AddBuffSlot(RogueBuffBase buff, Vector3? flyStartPos = null)
    {
        if (FindSlotByBuffInstanceId(buff.InstanceId) != null)
            return;
        RogueBuffDisplaySlot slot = slots.Find(slot => slot.IsEmpty).IfAlive() is { } free ? free : CreateEmptySlot();
        slot.Initialize(this, buff);
        SyncVisibleSlotCapacity();
        var arrival = new PendingPrayerAnim(buff, slot);
        slot.SetContentVisible(false);
        if (PrayerBurstOrigin is not null)
        {
            pendingPrayerAnims.Add(arrival);
            return;
        }
        if (flyStartPos is { } from)
            await SlotFlights.FlyInAsync(buff.imageUI, from, slot.Object);
        Land(arrival);
    }

    /// <summary>The blessings that have waited scatter in the middle of the screen, and then fly to their slots.</summary>
    public async Task FlushPrayerBurstAsync()
    {
        List<PendingPrayerAnim> arrivals = [.. pendingPrayerAnims];
        Vector3? origin = PrayerBurstOrigin;
        pendingPrayerAnims.Clear();
        PrayerBurstOrigin = null;
        await Task.WhenAll(arrivals.Select(async (arrival, index) =>
        {
            if (origin is { } from)
                await SlotFlights.BurstInAsync(arrival.Buff.imageUI, from, arrival.TargetSlot.Object, index, arrivals.Count);
            Land(arrival);
        }));
    }

    /// <summary>Its slot moves behind the others and dissolves there.</summary>
    public void RemoveBuffSlot(long buffInstanceId)
    {
        if (FindSlotByBuffInstanceId(buffInstanceId) is not { } leaving)
            return;
        int place = slots.IndexOf(leaving);
        RemoveAsync().Forget();
        SyncVisibleSlotCapacity();
        foreach (RogueBuffDisplaySlot moved in slots.Skip(place).Where(slot => !slot.IsEmpty))
            Settling.Begin(moved.Object);

        async Task RemoveAsync()
        {
            await PlaySwapVacateAsync(buffInstanceId);
            if (!IsDestroyed)
                SyncVisibleSlotCapacity();
        }
    }

    /// <summary>Leaves the slot empty where it is, so that the next blessing takes this place.</summary>
    public async Task PlaySwapVacateAsync(long buffInstanceId)
    {
        if (FindSlotByBuffInstanceId(buffInstanceId) is not { } slot)
            return;
        OnSlotDragEnded(slot);
        slot.Cleanup();
        await slot.PlayDisappearAnimationAsync();
        if (slot != null)
            slot.InitializeAsEmpty();
    }

    /// <summary>The next effect may begin while the words of this one fade.</summary>
    public Task PlaySlotEffectAsync(long buffInstanceId, BuffEffect buffEffect) =>
        PlayInTurnAsync(buffInstanceId, awaitFullAnimation: false, buffEffect);

    public Task PlaySlotEffectSequentialAsync(long buffInstanceId, BuffEffect first, BuffEffect second) =>
        PlayInTurnAsync(buffInstanceId, awaitFullAnimation: true, first, second);

    public Task PlaySlotEffectFullAsync(long buffInstanceId, BuffEffect effect) =>
        PlayInTurnAsync(buffInstanceId, awaitFullAnimation: true, effect);

    public void RefreshSellButtons(bool animated) => slots.ForEach(slot => slot.RefreshSellButtonState(animated));

    public void EnterSwapMode(Action<RogueBuffBase> onSwapPicked) =>
        slots.ForEach(slot => slot.ShowSwapButton(onSwapPicked, DungeonShopManager.GetSellPriceForBuff(slot.LinkedBuff)));

    public void ExitSwapMode() => slots.ForEach(slot => slot.HideSwapButton());

    /// <summary>While an offer is open the order is not saved, for that would save the choice half made.</summary>
    public void SyncBuffOrderFromSlots(bool saveToDisk)
    {
        if (RogueManager.InstanceOrNull is { } blessings)
            blessings.UpdateBuffOrder([.. slots.Select(slot => slot.LinkedBuff?.InstanceId ?? 0)], saveToDisk && !HasActiveRewardOffer);
    }

    protected override void OnCreated() => instance.Value = this;

    protected override void OnStart()
    {
        foreach (RogueBuffBase buff in GamePlayInfo.CurrentOrNull?.OwnedBuffs.OrderBy(buff => buff.RuntimeOrder).ToList() ?? [])
            AddBuffSlot(buff).Forget();
        SyncVisibleSlotCapacity();
    }

    // The capacity is watched, because the start and the restore of a run set it without telling anyone.
    protected override void OnLateStep()
    {
        if (Capacity != shownCapacity)
            SyncVisibleSlotCapacity();
        if (dragPreview != null)
            Slide();
    }

    protected override void OnDisabled() => EndSlide();

    private static void Land(PendingPrayerAnim arrival)
    {
        if (arrival.TargetSlot == null || arrival.TargetSlot.LinkedBuff != arrival.Buff)
            return;
        arrival.TargetSlot.SetContentVisible(true);
        arrival.TargetSlot.PlayAppearAnimationAsync().Forget();
    }

    private Task PlayInTurnAsync(long buffInstanceId, bool awaitFullAnimation, params BuffEffect[] effects) =>
        slotEffectGate.RunAsync(async () =>
        {
            foreach (BuffEffect effect in effects)
            {
                if (FindSlotByBuffInstanceId(buffInstanceId) is { IsRunning: true } slot)
                    await slot.PlayEffectAsync(effect, awaitFullAnimation);
            }
        });

    private RogueBuffDisplaySlot CreateEmptySlot()
    {
        slots.Add(RogueBuffDisplaySlot.AddTo(slotContainer));
        return slots[^1];
    }

    // Only empty slots go: a bar may hold more blessings than its capacity.
    private void SyncVisibleSlotCapacity()
    {
        shownCapacity = Capacity;
        while (slots.Count < shownCapacity)
            CreateEmptySlot();
        while (slots.Count > shownCapacity && slots.FindLast(slot => slot.IsEmpty).IfAlive() is { } spare)
        {
            slots.Remove(spare);
            spare.Object.Destroy();
        }
        List<RogueBuffDisplaySlot> unlinked = slots.FindAll(slot => slot.LinkedBuff is null);
        slots.RemoveAll(unlinked.Contains);
        slots.AddRange(unlinked);
        SeatSlots();
    }

    private void SeatSlots()
    {
        float crowded = MathF.Min(CrowdedSlotSize / RogueBuffDisplaySlot.Size, LongestBar / (SlotPitch * slots.Count));
        slotContainer.LocalScale = new Vector2(slots.Count > SlotsAtFullSize ? crowded : 1);
        foreach ((int place, RogueBuffDisplaySlot slot) in slots.Index())
            slot.Object.Rect!.AnchoredPosition = SeatOf(place);
    }

    private Vector2 SeatOf(int place) => new(RogueBuffDisplaySlot.Size / 2, -RogueBuffDisplaySlot.Size / 2 - place * SlotPitch);

    private readonly record struct PendingPrayerAnim(RogueBuffBase Buff, RogueBuffDisplaySlot TargetSlot);
}
