using System.Runtime.CompilerServices;

namespace Engine;

public enum LoopMode
{
    /// <summary>Each round begins at the start.</summary>
    Restart,

    /// <summary>Every second round runs backwards.</summary>
    BackAndForth,
}

/// <summary>
/// A motion over time. It starts by itself in the next frame and is eased by out-quad unless told otherwise.
/// Awaiting it always ends: true when it completed, false when it was killed.
/// </summary>
public abstract partial class Tween
{
    private readonly TaskCompletionSource<bool> completion = new();
    private Action? completed;
    private Action? killed;
    private Action? applyElapsed;
    private EngineObject? boundTo;
    private float elapsed;
    private float delay;
    private int loops = 1;
    private int roundBefore;
    private LoopMode loopMode;

    protected Tween() => App.Current.Motion.Add(this);

    /// <summary>Seconds of one round.</summary>
    public abstract float Duration { get; }

    /// <summary>Seconds with delay and all rounds; endless ones give infinity.</summary>
    public float TotalDuration => delay + (loops < 0 ? float.PositiveInfinity : Duration * loops);

    /// <summary>Seconds until its end.</summary>
    public float Remaining => IsRunning ? TotalDuration - elapsed : 0;

    public bool IsRunning { get; private set; } = true;

    public bool IsPaused { get; set; }

    /// <summary>Finds the tween again, for <see cref="KillAll"/>.</summary>
    public object? Target { get; private set; }

    public Task<bool> Completion => completion.Task;

    internal bool IsUnscaled { get; private set; }

    internal long CreatedInFrame { get; } = Time.Frame;

    internal bool IsBoundObjectGone => boundTo is not null && boundTo.IsDestroyed;

    protected EaseFunction EaseWith { get; private set; } = Ease.OutQuad;

    public TaskAwaiter<bool> GetAwaiter() => Completion.GetAwaiter();

    public Tween WithEase(EaseFunction ease)
    {
        EaseWith = ease;
        return this;
    }

    /// <summary>Repeats; −1 repeats for ever.</summary>
    public Tween WithLoops(int count, LoopMode mode = LoopMode.Restart)
    {
        loops = count == 0 ? 1 : count;
        loopMode = mode;
        return this;
    }

    public Tween WithDelay(float seconds)
    {
        delay = float.MaxNumber(0, seconds);
        return this;
    }

    /// <summary>Goes on at time scale 0.</summary>
    public Tween Unscaled()
    {
        IsUnscaled = true;
        return this;
    }

    /// <summary>Ends with the object, and is found by it.</summary>
    public Tween BoundTo(EngineObject owner)
    {
        boundTo = owner;
        Target ??= owner;
        return this;
    }

    public Tween For(object target)
    {
        Target = target;
        return this;
    }

    public Tween OnComplete(Action callback)
    {
        completed += callback;
        return this;
    }

    /// <summary>Called at every end, after the completion.</summary>
    public Tween OnKill(Action callback)
    {
        killed += callback;
        return this;
    }

    /// <summary>Ends it where it stands, or at its end when <paramref name="complete"/> is set.</summary>
    public void Kill(bool complete = false)
    {
        if (!IsRunning)
            return;
        if (complete)
            GoTo(float.IsFinite(TotalDuration) ? TotalDuration : delay + Duration);
        End(complete);
    }

    /// <summary>Jumps to its end and completes.</summary>
    public void Complete() => Kill(complete: true);

    /// <summary>Jumps to a time; what must be called on the way is called.</summary>
    public void GoTo(float seconds)
    {
        elapsed = Math.Clamp(seconds, 0, TotalDuration);
        if (elapsed < delay)
            return;
        Guard.Run(applyElapsed ??= ApplyElapsed);
    }

    /// <summary>Kills all tweens of a target.</summary>
    public static void KillAll(object target, bool complete = false) => App.Current.Motion.KillAll(target, complete);

    internal void Step(float seconds)
    {
        if (IsBoundObjectGone)
        {
            Kill();
            return;
        }
        if (IsPaused)
            return;
        GoTo(elapsed + seconds);
        if (IsRunning && elapsed >= TotalDuration)
            End(true);
    }

    /// <summary>Shows the state after so many seconds of one round.</summary>
    protected abstract void Apply(float seconds, bool isNewRound);

    protected virtual void OnEnded(bool isComplete) { }

    private void ApplyElapsed()
    {
        float inRounds = elapsed - delay;
        if (Duration <= 0)
        {
            Apply(0, isNewRound: false);
            return;
        }
        int round = (int)(inRounds / Duration);
        if (loops > 0 && round >= loops)
            round = loops - 1;
        bool isNewRound = round != roundBefore;
        // A round is shown to its end before the next one begins.
        for (; roundBefore < round; roundBefore++)
            Apply(InRound(roundBefore, Duration), isNewRound: false);
        roundBefore = round;
        Apply(InRound(round, inRounds - round * Duration), isNewRound && loopMode == LoopMode.Restart);
    }

    private float InRound(int round, float seconds) =>
        loopMode == LoopMode.BackAndForth && round % 2 == 1 ? Duration - seconds : seconds;

    private void End(bool isComplete)
    {
        if (!IsRunning)
            return;
        IsRunning = false;
        OnEnded(isComplete);
        if (isComplete)
            Guard.Run(completed);
        Guard.Run(killed);
        completion.TrySetResult(isComplete);
    }
}
