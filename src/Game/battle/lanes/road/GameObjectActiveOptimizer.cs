namespace Game;

/// <summary>Takes its object away once that has been seen and has left the view again.</summary>
public class GameObjectActiveOptimizer : Component
{
    /// <summary>The view, with room for the size of what leaves it.</summary>
    private static readonly Rect View = Rect.FromMinMax(new Vector2(-0.1f), new Vector2(1.1f));

    /// <summary>Otherwise it is only switched off.</summary>
    public bool optimizeByDestroy = true;
    public float inactivityDuration = 2;

    private bool wasSeen;
    private float timeSinceLastSeen;

    public bool isWithinCameraView { get; private set; } = true;

    public void OnBecameVisible()
    {
        timeSinceLastSeen = 0;
        isWithinCameraView = true;
        Object.Active = true;
    }

    public void OnBecameInvisible()
    {
        isWithinCameraView = false;
        Object.Active = optimizeByDestroy;
    }

    protected override void OnFixedStep()
    {
        bool isSeen = Camera.Main is { } camera && View.Contains(camera.WorldToViewport(Object.Position2));
        if (isSeen && !wasSeen)
            OnBecameVisible();
        else if (wasSeen && !isSeen)
            OnBecameInvisible();
        wasSeen = isSeen;
        if (!isWithinCameraView && (timeSinceLastSeen += Time.Delta) >= inactivityDuration && optimizeByDestroy)
            Object.Destroy();
    }
}
