namespace Game;

/// <summary>A swipe over it moves the running player one lane to that side.</summary>
public sealed class RunningOperationCtrl : Component, IDrag
{
    /// <summary>The shortest swipe, in widths of the control.</summary>
    public float moveThresholdRatio = 0.1f;

    private bool inputEnabled = true;

    public static void TriggerLeftMove() => PlayerMoveController.Instance.goLeft(1);

    public static void TriggerRightMove() => PlayerMoveController.Instance.goRight(1);

    public static void HandleSwipe(Vector2 direction)
    {
        if (direction.X > 0)
            TriggerRightMove();
        else
            TriggerLeftMove();
    }

    public void SetInputEnabled(bool isEnabled) => inputEnabled = isEnabled;

    public void OnDrag(PointerEvent pointer) { }

    public void OnEndDrag(PointerEvent pointer)
    {
        Vector2 swipe = pointer.Position - pointer.PressPosition;
        if (inputEnabled && swipe.Length() >= moveThresholdRatio * Object.Rect!.ScreenRect().Width)
            HandleSwipe(swipe);
    }
}
