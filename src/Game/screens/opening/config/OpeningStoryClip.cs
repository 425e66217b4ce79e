namespace Game;

/// <summary>A keyed motion of a strip: its height above the frame's middle, its tilt and its size.</summary>
public sealed class OpeningStoryClip(string address, float duration, OpeningStoryClip.Pose[] keys)
{
    private readonly Curve height = Curve.Smooth([.. keys.Select(key => (key.time, key.y))]);
    private readonly Curve tilt = Curve.Smooth([.. keys.Select(key => (key.time, key.angle))]);
    private readonly Curve size = Curve.Smooth([.. keys.Select(key => (key.time, key.scale))]);

    public string Address => address;

    public float Duration => duration;

    /// <summary>The JSON reader fills a constructor's parameter only where a member has its name.</summary>
    public Pose[] Keys => keys;

    public void Sample(RectNode target, float time)
    {
        target.AnchoredPosition = target.AnchoredPosition with { Y = height.At(time) };
        target.Object.LocalRotation = tilt.At(time);
        target.Object.LocalScale = new Vector2(size.At(time));
    }

    public sealed record Pose(float time, float y, float angle, float scale = 1);
}
