namespace Engine;

/// <summary>Gives the camera on its object the view of the highest virtual camera, and glides there when that changes.</summary>
public sealed class VirtualCameraDirector : Component
{
    private View from;
    private float progress = 1;

    /// <summary>Seconds from one view to the next.</summary>
    public float BlendTime { get; set; } = 1;

    public EaseFunction BlendEase { get; set; } = Ease.InOutSine;

    /// <summary>Glides on at time scale 0.</summary>
    public bool IsUnscaled { get; set; }

    /// <summary>The director of the main camera, or null.</summary>
    public static VirtualCameraDirector? Main =>
        Camera.Main is { } camera && camera.Object.Get<VirtualCameraDirector>() is { IsRunning: true } director ? director : null;

    /// <summary>The view that is shown or approached; null without one.</summary>
    public VirtualCamera? Live { get; private set; }

    /// <summary>True from the moment at which a priority asks for another view until that one is reached.</summary>
    public bool IsBlending => IsRunning && Live != null && (progress < 1 || Highest() != Live);

    /// <summary>Completes when the camera rests, or the director no longer runs.</summary>
    public Task Arrived() => Time.Until(() => !IsBlending);

    /// <summary>Shows the highest view at once.</summary>
    public void Cut()
    {
        Live = null;
        Direct(0);
    }

    protected internal override void OnFollowStep() => Direct(IsUnscaled ? Time.UnscaledDelta : Time.Delta);

    private void Direct(float seconds)
    {
        if (Object.Get<Camera>() is not { } camera || Highest() is not { } wanted)
        {
            Live = null;
            return;
        }
        if (!ReferenceEquals(wanted, Live))
        {
            from = new View(Object.Position2, Object.Rotation, camera.OrthographicSize);
            progress = Live == null ? 1 : 0;
            Live = wanted;
        }
        progress = BlendTime > 0 ? MathF.Min(1, progress + seconds / BlendTime) : 1;
        float share = progress < 1 ? BlendEase(progress) : 1;
        Object.Position2 = Vector2.Lerp(from.Place, wanted.Object.Position2, share);
        Object.Rotation = float.Lerp(from.Rotation, wanted.Object.Rotation, share);
        camera.OrthographicSize = float.Lerp(from.Size, wanted.OrthographicSize, share);
    }

    // Among equals the one that is shown stays.
    private VirtualCamera? Highest()
    {
        VirtualCamera? best = Live != null && Live.IsRunning ? Live : null;
        IReadOnlyList<VirtualCamera> all = VirtualCamera.All;
        for (int i = 0; i < all.Count; i++)
        {
            if (best == null || all[i].Priority > best.Priority)
                best = all[i];
        }
        return best;
    }

    private readonly record struct View(Vector2 Place, float Rotation, float Size);
}
