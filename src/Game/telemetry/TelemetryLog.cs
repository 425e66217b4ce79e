namespace Tevrane.Telemetry;

/// <summary>Telemetry's warnings, each kind at most once a minute. Its threads keep the log of the game that started them.</summary>
public sealed class TelemetryLog(Log log, ITelemetryClock clock)
{
    public const double LogIntervalSeconds = 60;

    private static readonly GameLocal<TelemetryLog> current = new(() => new TelemetryLog(App.Current.Log, new TelemetryClock()));

    private readonly Dictionary<string, double> lastWritten = [];

    public static TelemetryLog Current => current.Value;

    public void Warning(string key, string message, Exception? failure = null)
    {
        lock (lastWritten)
        {
            double now = clock.RealtimeSeconds;
            if (lastWritten.TryGetValue(key, out double last) && now - last < LogIntervalSeconds)
                return;
            lastWritten[key] = now;
        }
        string cause = failure is null ? "" : $" ({failure.GetType().Name}: {failure.Message})";
        log.Add(new LogEntry(LogLevel.Warning, $"[Telemetry] {message}{cause}"));
    }

    /// <summary>Does the work, and turns its failure into the warning.</summary>
    /// <returns>False after a failure.</returns>
    public bool Guard(string key, string message, Action work)
    {
        try
        {
            work();
            return true;
        }
        catch (Exception failure)
        {
            Warning(key, message, failure);
            return false;
        }
    }
}
