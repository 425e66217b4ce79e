namespace WeaponSystem;

/// <summary>
/// The player's finger on a mark of the battle. A tap selects it for a refresh, a long press explains it, and a drag
/// puts it into a slot, swaps it with the mark there or takes it back to the hand.
/// </summary>
public sealed partial class DraggableMarkCtrl : Component, IPointerDown, IPointerUp, IPointerEnter, IPointerExit, IPointerFilter
{
    private const float FixedLongPressThreshold = 0.2f;
    private const float OccupiedSlotSwapDuration = 0.2f;
    private const float LongPressTrembleIntensity = 0.1f;
    private const float LongPressTrembleDuration = 0.2f;

    private static readonly GameLocal<SharedInput> shared = new(() => new SharedInput());

    public float dragSpeed = 34;

    /// <summary>How near a slot must be, in world units.</summary>
    public float checkRadius = 0.5f;

    /// <summary>How far the mark must move before a press is a drag, in world units.</summary>
    public float dragThreshold = 0.2f;
    public bool canDrag = true;

    private readonly List<Collider> nearby = [];
    private MistNumber mark = null!;
    private DungeonDropNumberShow look = null!;
    private WeaponSlotUICtrl? equippedSlot;
    private WeaponSlotUICtrl? hoverSlot;

    // From the press to the release.
    [NotCopied] private Gesture? gesture;

    public event Action<DraggableMarkCtrl>? OnDragStarted;
    public event Action<DraggableMarkCtrl>? OnDragEnded;
    public event Action<DraggableMarkCtrl>? OnReturnedToOrigin;
    public event Action<DraggableMarkCtrl, WeaponSlotUICtrl>? OnDroppedToSlot;
    public event Action<DraggableMarkCtrl, WeaponSlotUICtrl>? OnUnequippedFromSlot;

    public static event Action<DraggableMarkCtrl>? OnHandMarkLongPressed
    {
        add => shared.Value.LongPressed += value;
        remove => shared.Value.LongPressed -= value;
    }

    /// <summary>Whether marks take presses. A swap suspends it by the clock, so that nothing can leave it off.</summary>
    public static bool IsInteractionEnabled => shared.Value.TakesPresses && Time.UnscaledNow >= shared.Value.SwapEndsAt;

    /// <summary>Without it marks can still be tapped and long-pressed.</summary>
    public static bool IsDragEnabled => shared.Value.Drags;

    /// <summary>The mark under the finger.</summary>
    public static DraggableMarkCtrl? ActiveDragger => shared.Value.Active.IfAlive();

    public bool IsEquipped => equippedSlot != null;

    private static Vector2 PointerInWorld(Camera camera) => camera.ScreenToWorld(App.Current.Pointer.Position);

    public static void SetInteractionEnabled(bool enabled) => shared.Value.TakesPresses = enabled;

    public static void SetDragEnabled(bool enabled) => shared.Value.Drags = enabled;

    /// <summary>A mark that has already left its slot goes to the hand.</summary>
    public static void CancelActiveDrag()
    {
        if (ActiveDragger is { gesture: { } held } dragger)
        {
            dragger.LetGo();
            dragger.GoHome(held);
        }
    }

    /// <summary>A mark of the battle.</summary>
    [Template("MistNumber")]
    public static void Build(SceneObject mark)
    {
        DungeonDropNumberShow.Build(mark);
        mark.Add<BoxCollider>(touch => touch.Size = new Vector2(1.7f, 1.86f));
        mark.Add<DraggableMarkCtrl>();
    }

    /// <summary>The slot tells the mark when it takes it in and when it lets it go.</summary>
    public void SyncEquippedSlot(WeaponSlotUICtrl? slot)
    {
        equippedSlot = slot;
        look.pose.IsSlotted = slot != null;
        if (slot != null)
            look.pose.Kick(-5);
    }

    public bool IsRaycastLocationValid(Vector2 screenPoint, Camera? camera) => IsInteractionEnabled;

    public void OnPointerEnter(PointerEvent pointer) => look.pose.IsHovered = true;

    public void OnPointerExit(PointerEvent pointer) => look.pose.IsHovered = false;

    public void OnPointerDown(PointerEvent pointer)
    {
        if (!IsInteractionEnabled || World.IsBlocked || pointer.Camera is not { } camera)
            return;
        CancelActiveDrag();
        shared.Value.Active = this;
        gesture = new Gesture(camera, Object.Position, Object.Position2 - PointerInWorld(camera), equippedSlot, Time.UnscaledNow);
        look.SyncMarkSorting(isDragging: true);
        if (mark.isVisible)
            StartRoutine(UITrembleEffect.TrembleDecayRealtime(look.body, LongPressTrembleIntensity, LongPressTrembleDuration));
        OnDragStarted?.Invoke(this);
    }

    public void OnPointerUp(PointerEvent pointer)
    {
        if (gesture is not { } held)
            return;
        bool isBlocked = World.IsBlocked;
        // A flick may be over before the mark has caught up with it.
        if (!isBlocked && IsDragEnabled && canDrag)
            Follow(held, 1);
        WeaponSlotUICtrl? target = hoverSlot;
        LetGo();

        if (held.IsDrag && !isBlocked)
            Drop(held, target);
        else
            GoHome(held);
        if (held.IsDrag || held.IsLongPress || isBlocked)
            return;
        if (IsEquipped)
            AudioManager.PlaySfx("UI_Click_Small");
        else if (MarkDeckService.InstanceOrNull is { } deck)
            deck.ClickMark(mark.uid);
    }

    protected override void OnCreated()
    {
        mark = Object.Get<MistNumber>()!;
        look = Object.Get<DungeonDropNumberShow>()!;
    }

    protected override void OnDisabled() => LetGo();

    protected override void OnStep()
    {
        if (gesture is not { } held || World.IsBlocked)
            return;
        if (!held.IsLongPress && !held.IsDrag && Time.UnscaledNow - held.PressedAt >= FixedLongPressThreshold)
            BeginLongPress(held);
        if (IsDragEnabled && canDrag)
            Follow(held, MathF.Min(1, Time.UnscaledDelta * dragSpeed));
        if (held.IsLongPress && held.IsDrag)
            UiPresentTool.UpdateInformationDialogPosition(Object.ToScreen(), HeightOnScreen(held));
    }

    private void BeginLongPress(Gesture held)
    {
        held.IsLongPress = true;
        if (!mark.isVisible)
            return;
        MarkTooltip.Show(mark, Object.ToScreen(), HeightOnScreen(held), showColorAttribute: true);
        shared.Value.LongPressed?.Invoke(this);
    }

    private static float HeightOnScreen(Gesture held) => 1.3f * MarkPose.Diameter * held.Camera.PixelsPerUnit;

    /// <summary>Ends the gesture and all that shows it; the mark stays where it is.</summary>
    private void LetGo()
    {
        if (gesture is not { } held)
            return;
        gesture = null;
        shared.Value.Active = null;
        BattleController.DraggingMark = null;
        look.SyncMarkSorting(isDragging: false);
        look.pose.Lean = 0;
        Hover(null);
        if (held.IsLongPress)
            UiPresentTool.closeInformationDialog();
    }

    /// <param name="Grip">From the pointer to the mark's middle.</param>
    /// <param name="Slot">Where the mark sat when it was pressed.</param>
    private sealed record Gesture(Camera Camera, Vector3 From, Vector2 Grip, WeaponSlotUICtrl? Slot, float PressedAt)
    {
        public bool IsDrag { get; set; }

        public bool IsLongPress { get; set; }

        public bool WasRefused { get; set; }
    }

    private sealed class SharedInput
    {
        public bool TakesPresses = true;
        public bool Drags = true;
        public float SwapEndsAt;
        public DraggableMarkCtrl? Active;
        public Action<DraggableMarkCtrl>? LongPressed;
    }
}
