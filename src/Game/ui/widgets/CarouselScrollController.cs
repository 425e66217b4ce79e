using System.Collections;

namespace Game;

/// <summary>
/// Turns a horizontal scroll view into a carousel: the item in the middle is the selected one and is larger. The items stay
/// unseen until <see cref="SetInitialIndex"/> has been called, so call it after filling the content.
/// </summary>
public sealed class CarouselScrollController : Component, IDrag, IScroll
{
    private const float Arrived = 0.001f;

    public ScrollView scrollRect = null!;

    /// <summary>The share of the remaining way that a snap covers in a second.</summary>
    public float snapSpeed = 10;

    /// <summary>The extra scale of the item in the middle.</summary>
    public float scaleOffset = 0.2f;

    /// <summary>How far from the middle the extra scale ends, in pixels of the canvas.</summary>
    public float scaleRange = 300;
    public Action<int>? onItemSelected;

    private CanvasGroup contentCanvasGroup = null!;
    private Routine? initialising;
    private bool isInitialising;
    private bool isDragging;
    private float? snapTarget;

    /// <summary>The item that code asked for; it is reported on arrival, and none on the way there.</summary>
    private int? pendingIndex;

    public int CurrentIndex { get; private set; } = -1;

    public bool IsAtRest => !isInitialising && !isDragging && snapTarget is null;

    private IReadOnlyList<SceneObject> Items => scrollRect.Content.Object.Children;

    private int NearestByPosition => Clamp((int)MathF.Round(scrollRect.HorizontalPosition * (Items.Count - 1), MidpointRounding.ToEven));

    public static float GetNormalizedPositionByIndex(int index, int count) => count < 2 ? 0 : index / (count - 1f);

    /// <summary>Opens on an item without a visible jump, and without reporting it.</summary>
    public void SetInitialIndex(int index)
    {
        initialising?.Stop();
        Hide();
        pendingIndex = null;
        snapTarget = null;
        JumpTo(index);
        initialising = StartRoutine(ShowWhenSettled(index));
    }

    public void SnapToIndex(int index)
    {
        index = Clamp(index);
        if (Items.Count == 0 || index == CurrentIndex && snapTarget is null)
            return;
        isDragging = false;
        pendingIndex = index;
        snapTarget = GetNormalizedPositionByIndex(index, Items.Count);
    }

    /// <summary>Ends the way to the item that was asked for at once, and reports it.</summary>
    public void Arrive()
    {
        if (snapTarget is not { } target)
            return;
        int? asked = pendingIndex;
        scrollRect.HorizontalPosition = target;
        snapTarget = null;
        pendingIndex = null;
        if (asked is { } index)
            OnItemSelected(index);
    }

    public void SetScalesByIndex(int index)
    {
        for (int i = 0; i < Items.Count; i++)
            Enlarge(Items[i], nearness: 1 - 0.5f * Math.Abs(i - index));
    }

    public void UpdateChildrenScale()
    {
        if (Items.Count == 0 || isInitialising)
            return;
        RectNode window = scrollRect.Viewport;
        (int nearest, float least) = (0, float.MaxValue);
        for (int i = 0; i < Items.Count; i++)
        {
            float distance = MathF.Abs(window.Object.ToLocal(Items[i].Position2).X - window.Local.Center.X);
            Enlarge(Items[i], nearness: 1 - distance / scaleRange);
            if (distance < least)
            {
                nearest = i;
                least = distance;
            }
        }
        if (pendingIndex is null && nearest != CurrentIndex)
            OnItemSelected(nearest);
    }

    /// <summary>Leaves room at both ends, so that the first and the last item can reach the middle.</summary>
    public void UpdateLayoutPadding()
    {
        Layout.RebuildAll();
        float itemWidth = Items.Count > 0 ? Items[0].Rect!.Width : 0;
        int room = (int)MathF.Round((scrollRect.Viewport.Width - itemWidth) / 2, MidpointRounding.ToEven);
        HorizontalLayout row = scrollRect.Content.Object.GetOrAdd<HorizontalLayout>();
        row.Padding = row.Padding with { Left = room, Right = room };
    }

    public void CheckSelection()
    {
        if (Items.Count > 0 && NearestByPosition != CurrentIndex)
            OnItemSelected(NearestByPosition);
    }

    public bool TakesDrag(PointerEvent pointer) => scrollRect.TakesDrag(pointer);

    public void OnBeginDrag(PointerEvent pointer)
    {
        isDragging = true;
        snapTarget = null;
        pendingIndex = null;
    }

    public void OnDrag(PointerEvent pointer)
    {
    }

    public void OnEndDrag(PointerEvent pointer)
    {
        isDragging = false;
        if (Items.Count >= 2)
            snapTarget = GetNormalizedPositionByIndex(NearestByPosition, Items.Count);
    }

    // The wheel goes item by item; left to the scroll view it would stop between two.
    public void OnScroll(PointerEvent pointer) => SnapToIndex((pendingIndex ?? CurrentIndex) - MathF.Sign(pointer.Scroll.Y));

    protected override void OnCreated()
    {
        if (scrollRect == null)
            scrollRect = Object.Get<ScrollView>()!;
        scrollRect.Inertia = false;
        scrollRect.WheelStep = 0;
        contentCanvasGroup = scrollRect.Content.Object.GetOrAdd<CanvasGroup>();
    }

    protected override void OnEnabled() => Hide();

    protected override void OnDisabled() => isDragging = false;

    protected override void OnStep()
    {
        UpdateChildrenScale();
        if (snapTarget is not { } target || isDragging)
            return;
        float position = float.Lerp(scrollRect.HorizontalPosition, target, Math.Clamp(Time.Delta * snapSpeed, 0, 1));
        if (MathF.Abs(position - target) < Arrived)
            Arrive();
        else
            scrollRect.HorizontalPosition = position;
    }

    private void OnItemSelected(int index)
    {
        CurrentIndex = index;
        Guard.Run(onItemSelected, index);
    }

    private void Hide()
    {
        isInitialising = true;
        contentCanvasGroup.Alpha = 0;
    }

    // Items may take their sizes only in their first frame.
    private IEnumerator ShowWhenSettled(int index)
    {
        yield return null;
        JumpTo(index);
        isInitialising = false;
        contentCanvasGroup.Alpha = 1;
        UpdateChildrenScale();
    }

    private void JumpTo(int index)
    {
        UpdateLayoutPadding();
        CurrentIndex = Clamp(index);
        scrollRect.HorizontalPosition = GetNormalizedPositionByIndex(CurrentIndex, Items.Count);
        SetScalesByIndex(CurrentIndex);
    }

    private void Enlarge(SceneObject item, float nearness) =>
        item.LocalScale = new Vector2(1 + MathF.Pow(Math.Clamp(nearness, 0, 1), 2) * scaleOffset);

    private int Clamp(int index) => Math.Clamp(index, 0, Math.Max(0, Items.Count - 1));
}
