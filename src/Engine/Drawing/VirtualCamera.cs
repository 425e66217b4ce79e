namespace Engine;

/// <summary>A view that a <see cref="VirtualCameraDirector"/> may show: its object's place and turn, and a size.</summary>
public sealed class VirtualCamera : Component
{
    private static readonly GameLocal<List<VirtualCamera>> running = new(() => []);

    /// <summary>The highest one is shown.</summary>
    public int Priority { get; set; } = 10;

    /// <summary>Half the height of what it sees, in world units.</summary>
    public float OrthographicSize { get; set; } = 13.35f;

    /// <summary>All that run, in the order in which they began.</summary>
    public static IReadOnlyList<VirtualCamera> All => running.Value;

    internal override void BeganRunning() => running.Value.Add(this);

    internal override void CeasedRunning() => running.Value.Remove(this);
}
