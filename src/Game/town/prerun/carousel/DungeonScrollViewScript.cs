namespace Game;

/// <summary>A row of dungeon cards that is swiped or stepped through. With one maze, the hatch has no use for it.</summary>
public sealed class DungeonScrollViewScript : Component, IDrag
{
    public RectNode dungeonContent = null!;
    public Button previousDungeonBtn = null!;
    public Button nextDungeonBtn = null!;
    public int startIndex;

    /// <summary>From one card to the next.</summary>
    public float totalSlotWidth;

    /// <summary>The share of the remaining way that a snap covers in a second.</summary>
    public float snapSpeed = 10;
    public float precisionThreshold = 0.5f;

    /// <summary>The share of the screen's width beyond which a drag steps one card.</summary>
    public float swipeThreshold = 0.15f;

    /// <summary>Pixels a second for each further card.</summary>
    public float fastSwipeSpeedThreshold = 4000;

    private (float Time, float ContentX)? dragStart;

    public int CurrentIndex { get; private set; }

    private int Count => dungeonContent.Object.Children.Count;

    private float ContentX
    {
        get => dungeonContent.AnchoredPosition.X;
        set => dungeonContent.AnchoredPosition = dungeonContent.AnchoredPosition with { X = value };
    }

    public void OnPreviousButtonClick() => Move(-1);

    public void OnNextButtonClick() => Move(1);

    public void OpenButton() => previousDungeonBtn.Object.Active = nextDungeonBtn.Object.Active = true;

    public void CloseButton() => previousDungeonBtn.Object.Active = nextDungeonBtn.Object.Active = false;

    public bool TakesDrag(PointerEvent pointer) => Count >= 2;

    public void OnBeginDrag(PointerEvent pointer) => dragStart = (Time.Now, ContentX);

    public void OnDrag(PointerEvent pointer) => ContentX = dragStart!.Value.ContentX + pointer.Position.X - pointer.PressPosition.X;

    public void OnEndDrag(PointerEvent pointer)
    {
        Vector2 travel = pointer.Position - pointer.PressPosition;
        float seconds = Time.Now - dragStart!.Value.Time;
        float speed = seconds > 0 ? travel.Length() / seconds : 0;
        dragStart = null;
        if (travel.Length() / App.Current.Screen.Width > swipeThreshold)
            Move(-MathF.Sign(travel.X));
        if (speed > fastSwipeSpeedThreshold)
            Move((int)(speed / fastSwipeSpeedThreshold) * (travel.X < 0 ? 1 : -1));
    }

    protected override void OnStart()
    {
        previousDungeonBtn.Clicked = OnPreviousButtonClick;
        nextDungeonBtn.Clicked = OnNextButtonClick;
        CurrentIndex = startIndex;
        ContentX = -CurrentIndex * totalSlotWidth;
    }

    protected override void OnStep()
    {
        float target = -CurrentIndex * totalSlotWidth;
        if (dragStart is not null || ContentX == target)
            return;
        bool hasArrived = MathF.Abs(ContentX - target) < precisionThreshold;
        ContentX = hasArrived ? target : float.Lerp(ContentX, target, MathF.Min(1, snapSpeed * Time.Delta));
    }

    private void Move(int cards) => CurrentIndex = Math.Clamp(CurrentIndex + cards, 0, Math.Max(0, Count - 1));
}
