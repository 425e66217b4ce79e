namespace Game;

/// <summary>The hand that shows a new player what to drag where.</summary>
public static class GuideGestureHand
{
    // TODO: comes with the opening tutorial.
    public static void Show(string fromTargetId, string toTargetId) { }

    public static void Hide() { }
}
