/*
 * Keeps scaled and real time side by side, moved only by Advance, which App.Frame calls early in
 * each frame. TakeFixedStep then pays out the scaled time in equal portions, and CompleteDelays
 * later ends the waits that After has queued by real time.
 */
namespace Engine;

/// <summary>The only source of time. Tests and the headless host advance it as they like.</summary>
public sealed class Clock(DateTime startedAt)
{
    public const float FixedStep = 0.02f;

    /// <summary>A long hitch is not played back as one giant step.</summary>
    private const float LongestScaledStep = 0.1f;

    private readonly PriorityQueue<Delay, (double Due, long Order)> delays = new();
    private float unusedFixedTime;
    private long delayOrder;

    public float Scale { get; set; } = 1;
    public float Delta { get; private set; }
    public float UnscaledDelta { get; private set; }
    public double Now { get; private set; }
    public double UnscaledNow { get; private set; }
    public long Frame { get; private set; }
    public DateTime UtcNow => startedAt.AddSeconds(UnscaledNow) + UtcShift;

    /// <summary>Lets a test move the calendar.</summary>
    public TimeSpan UtcShift { get; set; }

    /// <summary>Completes after so many real milliseconds; cancelled with the token.</summary>
    public Task After(double milliseconds, CancellationToken cancel = default)
    {
        if (cancel.IsCancellationRequested)
            return Task.FromCanceled(cancel);
        // Written as a negation so that NaN, too, completes at once.
        if (!(milliseconds > 0))
            return Task.CompletedTask;
        var delay = new Delay();
        if (cancel.CanBeCanceled)
            delay.Cancellation = cancel.Register(() => delay.TrySetCanceled(cancel), useSynchronizationContext: true);
        // The counter breaks ties: of two waits due at the same moment, the one asked for first
        // ends first.
        delays.Enqueue(delay, (UnscaledNow + milliseconds / 1000, delayOrder++));
        return delay.Task;
    }

    internal void Advance(float elapsed)
    {
        Frame++;
        UnscaledDelta = elapsed;
        UnscaledNow += elapsed;
        // After a hitch of 0.5 seconds at scale 1, Delta is 0.1 while UnscaledDelta stays 0.5.
        Delta = MathF.Min(elapsed, LongestScaledStep) * Scale;
        Now += Delta;
        unusedFixedTime += Delta;
    }

    internal bool TakeFixedStep()
    {
        // A Delta of 0.05 gives two steps, and the remaining 0.01 is kept for the next frame.
        if (unusedFixedTime < FixedStep)
            return false;
        unusedFixedTime -= FixedStep;
        return true;
    }

    internal void CompleteDelays()
    {
        while (delays.TryPeek(out Delay? delay, out (double Due, long) at) && at.Due <= UnscaledNow)
        {
            delays.Dequeue();
            delay.Cancellation.Dispose();
            // A cancelled delay stays queued until it is due; the Try form then does nothing
            // instead of throwing.
            delay.TrySetResult();
        }
    }

    private sealed class Delay : TaskCompletionSource
    {
        public CancellationTokenRegistration Cancellation;
    }
}
