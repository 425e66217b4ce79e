namespace NewEntryRevealSystem;

/// <summary>Plays a motion once, on real time. When its object is hidden meanwhile, the motion begins anew with the next showing.</summary>
internal sealed class ReplayedTween : Component
{
    private Func<Tween> make = null!;
    private Action<bool>? ended;
    private Tween? tween;

    /// <param name="ended">Told once whether it was played to its end.</param>
    public static void Play(SceneObject on, Func<Tween> make, Action<bool>? ended = null)
    {
        Stop(on);
        on.Add<ReplayedTween>(replay =>
        {
            replay.make = make;
            replay.ended = ended;
        });
    }

    public static void Stop(SceneObject on)
    {
        if (on.Get<ReplayedTween>() is { } running)
            running.End(isComplete: false);
    }

    protected override void OnEnabled() => tween = make().Unscaled().BoundTo(this).OnComplete(() => End(isComplete: true));

    protected override void OnDisabled() => tween?.Kill();

    protected override void OnDestroyed() => End(isComplete: false);

    private void End(bool isComplete)
    {
        Action<bool>? listener = ended;
        ended = null;
        Destroy();
        Guard.Run(listener, isComplete);
    }
}
