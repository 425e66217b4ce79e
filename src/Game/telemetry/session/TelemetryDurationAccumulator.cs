/*
 * Adds up the time between Start and Pause calls, on top of an initial amount, using only the
 * times that callers pass in.
 */
namespace Tevrane.Telemetry;

/// <summary>A stopwatch that is told the time, in seconds.</summary>
public sealed class TelemetryDurationAccumulator(long initialMilliseconds = 0)
{
    private double accumulatedSeconds = Math.Max(0, initialMilliseconds) / 1000.0;
    private double? segmentStartSeconds;

    public bool IsRunning => segmentStartSeconds is not null;

    public void Start(double now) => segmentStartSeconds ??= now;

    public void Pause(double now)
    {
        accumulatedSeconds = Seconds(now);
        segmentStartSeconds = null;
    }

    public void SetRunning(bool isRunning, double now)
    {
        if (isRunning)
            Start(now);
        else
            Pause(now);
    }

    public long ElapsedMilliseconds(double now) => long.CreateSaturating(Math.Round(Seconds(now) * 1000, MidpointRounding.AwayFromZero));

    /// <summary>
    /// Works the same while running or paused: 1500 ms at first, started at 10 and read at 12.25,
    /// gives 3.75. A time before the start adds nothing.
    /// </summary>
    private double Seconds(double now) => accumulatedSeconds + Math.Max(0, now - segmentStartSeconds ?? 0);
}
