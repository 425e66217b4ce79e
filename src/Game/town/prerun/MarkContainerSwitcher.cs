/*
 * Steps through the available bottles and equips the one it lands on. The arrows and a finished
 * swipe both end in SwitchContainerByDirection, which reads the list and the stored choice anew,
 * equips the neighbour, raises OnContainerChanged and starts the slide. Name, picture and badge
 * change halfway through that slide, while the icon is faded out. Drag, slide and reset move the
 * icon through Place, relative to the home that OnCreated notes, so nothing may move it before
 * then.
 */
namespace Game;

/// <summary>Shows one bottle at a time; its arrows, or a swipe over its object, equip the one before or after.</summary>
public sealed class MarkContainerSwitcher : Component, IDrag
{
    private const float FaintestPreview = 0.72f;

    public Label containerNameText = null!;

    /// <summary>What slides.</summary>
    public Image containerIcon = null!;
    public Button previousButton = null!;
    public Button nextButton = null!;
    public SceneObject? equippedBadge;
    public float swipeThreshold = 80;
    public float slideDistance = 180;
    public float slideDuration = 0.22f;

    private List<MarkContainerSO> availableContainers = [];
    private Tween? slide;
    private Vector2 home;
    private bool isDragging;

    public event Action<MarkContainerSO>? OnContainerChanged;

    public MarkContainerSO? CurrentContainer { get; private set; }

    private bool IsSliding => slide is { IsRunning: true };

    private float Offset => containerIcon.Rect.AnchoredPosition.X - home.X;

    /// <summary>Takes the stored choice, or else stores the first bottle that is open.</summary>
    public MarkContainerSO? RefreshCurrent()
    {
        availableContainers = MarkContainerSelectionService.GetAvailableContainerSOs();
        CurrentContainer = MarkContainerSelectionService.GetCurrentOrDefaultContainer(availableContainers, saveIfMissing: true);
        ApplyContainerVisual();
        RefreshButtonState();
        return CurrentContainer;
    }

    /// <returns>Whether another bottle is equipped now. The row stops at both ends.</returns>
    public bool SwitchContainerByDirection(int direction)
    {
        // One tween at a time moves the icon, so a step during a slide is refused, not queued.
        if (IsSliding)
            return false;
        RefreshCurrent();
        if (!MarkContainerSelectionService.TryGetAdjacentContainer(
                availableContainers, direction, saveIfMissing: true, out _, out MarkContainerSO? target)
            || !EquipmentSelectionToast.TryEquip(target))
            return false;
        // Set before the event and the button state, so that listeners can already read it and
        // RefreshButtonState finds the new index.
        CurrentContainer = target;
        AudioManager.PlaySfx("UI_Click_Small");
        Guard.Run(OnContainerChanged, target);
        RefreshButtonState();
        PlaySwitchAnimation(direction);
        return true;
    }

    /// <summary>
    /// A drag that begins during a slide stays ignored to its end, even if the slide finishes
    /// first.
    /// </summary>
    public void OnBeginDrag(PointerEvent pointer) => isDragging = !IsSliding;

    public void OnDrag(PointerEvent pointer)
    {
        if (!isDragging)
            return;
        // With the defaults the limit is max(80, 180 / 2) = 90: dragged by 45, the icon moves 45
        // and fades to 0.86; beyond 90 it stays at 0.72.
        float limit = MathF.Max(swipeThreshold, slideDistance / 2);
        float offset = Math.Clamp(TravelOf(pointer).X, -limit, limit);
        Place(offset, float.Lerp(1, FaintestPreview, MathF.Abs(offset) / limit));
    }

    public void OnEndDrag(PointerEvent pointer)
    {
        if (!isDragging)
            return;
        isDragging = false;
        Vector2 travel = TravelOf(pointer);
        // Sideways travel must reach the threshold and be no less than the vertical: (100, 60)
        // counts, (100, 120) does not.
        bool isSwipe = MathF.Abs(travel.X) >= MathF.Max(swipeThreshold, MathF.Abs(travel.Y));
        // A swipe to the left has a negative X and so asks for the next bottle. After a short,
        // steep or refused swipe the icon glides back from where it was let go.
        if (!isSwipe || !SwitchContainerByDirection(-MathF.Sign(travel.X)))
            slide = Slide(Offset, containerIcon.Color.A, toOffset: 0, toAlpha: 1, Ease.OutCubic).BoundTo(this);
    }

    protected override void OnCreated()
    {
        home = containerIcon.Rect.AnchoredPosition;
        previousButton.Sounding("").Clicked = () => SwitchContainerByDirection(-1);
        nextButton.Sounding("").Clicked = () => SwitchContainerByDirection(1);
    }

    protected override void OnEnabled() => RefreshCurrent();

    protected override void OnDisabled()
    {
        // A killed slide may not have reached its middle callback, so the old bottle can still be
        // on show; OnEnabled puts that right through RefreshCurrent.
        slide?.Kill();
        isDragging = false;
        Place(0, 1);
    }

    /// <summary>In pixels of the design, so that a swipe is as long in every window.</summary>
    private Vector2 TravelOf(PointerEvent pointer) =>
        (pointer.Position - pointer.PressPosition) * Object.Rect!.Width / Object.Rect.ScreenRect().Width;

    private void ApplyContainerVisual()
    {
        containerNameText.Text = CurrentContainer?.ObjectName ?? "";
        containerIcon.Show(CurrentContainer?.imageUI);
        ShowBadge(MarkContainerSelectionService.IsSelectedContainer(CurrentContainer?.oId ?? 0));
    }

    private void ShowBadge(bool isShown)
    {
        if (equippedBadge != null)
            equippedBadge.Active = isShown;
    }

    private void RefreshButtonState()
    {
        int index = MarkContainerSelectionService.IndexOfContainer(availableContainers, CurrentContainer?.oId ?? 0);
        previousButton.Interactable = index > 0;
        nextButton.Interactable = index >= 0 && index < availableContainers.Count - 1;
    }

    private void PlaySwitchAnimation(int direction)
    {
        ShowBadge(false);
        // For direction 1 the icon goes from its present offset to -180, changes while it is
        // clear, and comes in from 180. Starting at the present offset keeps a swipe from jumping.
        slide = new Sequence()
            .Append(Slide(Offset, containerIcon.Color.A, -direction * slideDistance, toAlpha: 0, Ease.InCubic))
            .AppendCallback(ApplyContainerVisual)
            .Append(Slide(direction * slideDistance, 0, toOffset: 0, toAlpha: 1, Ease.OutCubic))
            .BoundTo(this);
    }

    private Tween Slide(float fromOffset, float fromAlpha, float toOffset, float toAlpha, EaseFunction ease) => Tween
        .Run(slideDuration / 2, share => Place(float.Lerp(fromOffset, toOffset, share), float.Lerp(fromAlpha, toAlpha, share)))
        .WithEase(ease);

    private void Place(float offset, float alpha)
    {
        containerIcon.Rect.AnchoredPosition = home + new Vector2(offset, 0);
        containerIcon.Color = Color.White.WithAlpha(alpha);
    }
}
