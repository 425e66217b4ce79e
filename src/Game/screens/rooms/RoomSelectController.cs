/*
 * Deals a card for each room on offer and keeps the state the cards share: which one is armed, and
 * whether a pick is running. Cards call back into it: NotifyArmed when tapped, then DisarmAll,
 * TryBeginSelection and CancelSelection around a pick. Each step it also decides whether the
 * blessing bar and the bag are shown beside the cards. Build lays out the panel once;
 * InitializeSlots may then deal into it repeatedly.
 */
namespace Game;

/// <summary>The cards from which the player picks the next room. At most one is armed, and only one pick is made.</summary>
public sealed partial class RoomSelectController : Component
{
    public const string Address = "RoomSelectPanel";

    /// <summary>Above the in-run screen, below every panel.</summary>
    private const int Order = 70;

    /// <summary>Between the world and the in-run screen.</summary>
    private const int BlurOrder = -1;

    private const float SideFadeSeconds = 0.18f;

    public List<SceneObject> slotPositions = [];
    public SceneObject dismissBlocker = null!;

    private readonly List<RoomSelectSlotCtrl> _spawnedSlots = [];
    private RoomSelectSlotCtrl? _armedSlot;
    /// <summary>
    /// Set by TryBeginSelection and held until CancelSelection, which the picking card calls when
    /// its move has ended or failed.
    /// </summary>
    private bool _selectionInProgress;
    private Offer? offer;
    /// <summary>
    /// The state last applied to the bar and the bag, so that the check made each step starts a
    /// fade only on a change.
    /// </summary>
    private bool areSidesShown = true;

    public RoomDescriptionPopup DescriptionPopup { get; private set; } = null!;

    public IReadOnlyList<RoomSelectSlotCtrl> Slots => _spawnedSlots;

    /// <summary>A lone card stands in the middle.</summary>
    public void InitializeSlots()
    {
        ClearSlots();
        List<RoomSelectParam> rooms = GameInfoManager.Instance.getRoomList();
        ReportOfferOnce(rooms);
        // Of three places, 3 / 2 gives index 1, the middle one. Zip stops at the shorter list, so
        // two rooms fill the first two places and rooms beyond the places get no card.
        List<SceneObject> places = rooms.Count == 1 ? [slotPositions[slotPositions.Count / 2]] : slotPositions;
        foreach ((SceneObject place, RoomSelectParam room) in places.Zip(rooms))
        {
            RoomSelectSlotCtrl card = RoomSelectSlotCtrl.Build(place);
            // The count before adding is the card's index, which therefore matches the room's
            // place in the list and in the reported offer.
            card.SetupSlot(_spawnedSlots.Count, room);
            _spawnedSlots.Add(card);
        }
        AudioManager.PlaySfx("Mat_Paper");

        if (_spawnedSlots is not [var first, ..] || TutorialManager.IsOpeningTutorialInProgress())
            return;
        GuideTarget.Attach(first.Object, "RoomSelectPanel.GuideRoomCards");
        DataMgr.FireAsync(TriggerPoint.OnFirstRoomSelect).Forget();
    }

    public void ClearSlots()
    {
        // Disarming comes first, while the armed card still exists, as it changes that card's
        // objects.
        DisarmAll();
        CancelSelection();
        slotPositions.ForEach(place => place.Clear());
        _spawnedSlots.Clear();
    }

    public void NotifyArmed(RoomSelectSlotCtrl slot)
    {
        // A second tap on the armed card leaves it armed.
        if (_armedSlot != null && _armedSlot != slot)
            _armedSlot.Disarm();
        _armedSlot = slot;
        dismissBlocker.Active = true;
    }

    public void DisarmAll()
    {
        if (_armedSlot != null)
            _armedSlot.Disarm();
        _armedSlot = null;
        dismissBlocker.Active = false;
    }

    /// <summary>False while another pick runs.</summary>
    public bool TryBeginSelection()
    {
        // Takes the lock and tells whether it was free: of two calls in a row only the first gets
        // true.
        bool wasFree = !_selectionInProgress;
        _selectionInProgress = true;
        return wasFree;
    }

    public void CancelSelection() => _selectionInProgress = false;

    // A prayer that was the room's last reward may bring another choice of blessings, which needs the bar and the orb.
    protected override void OnStep() =>
        ShowBarAndBag(GameManager.InstanceOrNull is { } flow && !flow.WaitForPendingBuffSelectionsAsync().IsCompleted);

    /// <summary>
    /// Brings the bar and the bag back when the panel goes, since no further step would do it.
    /// </summary>
    protected override void OnDisabled() => ShowBarAndBag(true);

    // The cards take the whole width of the screen.
    private void ShowBarAndBag(bool isShown)
    {
        if (isShown == areSidesShown)
            return;
        areSidesShown = isShown;
        Component?[] sides = [App.Current.Scenes.Find<RogueBuffDisplayPanel>(), DungeonInventoryPanel.Instance];
        foreach (Component? side in sides)
        {
            if (side == null)
                continue;
            CanvasGroup group = side.Object.GetOrAdd<CanvasGroup>();
            // Pointer blocking switches at once, ahead of the fade. Any running fade is stopped
            // first, or two would pull at the same opacity when the state flips quickly.
            group.BlocksPointer = isShown;
            Tween.KillAll(group);
            group.FadeTo(isShown ? 1 : 0, SideFadeSeconds).Unscaled();
        }
    }

    [Template(Address)]
    private static void Build(SceneObject root)
    {
        GameScreen.AddCanvas(root, CanvasMode.Camera, Order).SortingLayer = SortingLayers.Default;
        SceneObject page = new SceneObject("Page", root).AsPage();
        SceneObject world = page.Layer("World");
        world.Add<Canvas>(canvas =>
        {
            canvas.OverrideSorting = true;
            canvas.SortingLayer = SortingLayers.Default;
            canvas.Order = BlurOrder;
        });
        world.BlurredVeil(0.34f);
        world.Add<RiseIn>(fade => fade.distance = 0);
        page.Veil(0.16f);
        // Silences the veils made so far. The dismiss blocker is created afterwards and must stay
        // so, because it has to receive taps.
        page.GetAllInChildren<Graphic>(includeInactive: true).ForEach(veil => veil.RaycastTarget = false);

        root.Add<RoomSelectController>(cards =>
        {
            // Created before the row of cards, so the cards lie over it and remain tappable while
            // it is active.
            cards.dismissBlocker = page.Veil(0, cards.DisarmAll).Object;
            cards.dismissBlocker.Name = "DismissBlocker";
            SceneObject row = page.Layer("Cards");
            // Places are 394 apart: a card's width of 364 and a gap of 30.
            cards.slotPositions = [.. new[] { 24, 418, 812 }.Select(x => row.Box("Place", (x, 548, 364, 1180)))];
            cards.DescriptionPopup = RoomDescriptionPopup.Build(page);
        });
    }
}
