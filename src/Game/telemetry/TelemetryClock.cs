namespace Tevrane.Telemetry;

/// <summary>The two times that telemetry reads, from any thread.</summary>
public interface ITelemetryClock
{
    /// <summary>Since the start of the game, whatever its speed.</summary>
    double RealtimeSeconds { get; }

    /// <summary>Unix time.</summary>
    long UtcNowMilliseconds { get; }
}

/// <summary>The clock of the game that creates it.</summary>
public sealed class TelemetryClock : ITelemetryClock
{
    private readonly Clock clock = App.Current.Clock;

    public double RealtimeSeconds => clock.UnscaledNow;

    public long UtcNowMilliseconds => new DateTimeOffset(clock.UtcNow).ToUnixTimeMilliseconds();
}
