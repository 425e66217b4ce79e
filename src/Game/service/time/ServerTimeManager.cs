/*
 * Tells the time in Unix seconds by adding the uptime since the last anchor to the timestamp of
 * that anchor. SyncServerTime sets the anchor from the server, and a return of focus or the end of
 * a pause moves it forward by the calendar. After FallbackToLocalTime the machine's clock answers
 * instead, until the next sync.
 */
namespace Game;

/// <summary>The server's time in Unix seconds: the last one it told, and the time that has passed here since.</summary>
public sealed class ServerTimeManager : GameManagerBase<ServerTimeManager>
{
    private long serverTimestampAtSync;
    private double localUptimeAtSync;
    /// <summary>
    /// Before a sync the anchor is timestamp 0 at uptime 0, so this is the calendar moment at which
    /// the uptime was 0.
    /// </summary>
    private DateTime localTimeAtSync = Time.UtcNow.AddSeconds(-Uptime);
    private bool useFallbackLocalTime;

    private static double Uptime => App.Current.Clock.UnscaledNow;

    public void SyncServerTime(long serverTimestamp)
    {
        useFallbackLocalTime = false;
        CountFrom(serverTimestamp);
    }

    public void FallbackToLocalTime() => useFallbackLocalTime = true;

    /// <summary>
    /// An anchor of 1000 taken at uptime 50.0 gives 1012 at uptime 62.7, as the cast cuts the
    /// fraction.
    /// </summary>
    public long GetServerNow() => useFallbackLocalTime
        ? new DateTimeOffset(Time.UtcNow).ToUnixTimeSeconds()
        : serverTimestampAtSync + (long)(Uptime - localUptimeAtSync);

    public string GetTimeSourceLabel() => useFallbackLocalTime ? "本地时间" : "服务端时间";

    protected override void OnCreated()
    {
        base.OnCreated();
        if (InstanceOrNull == this)
            Object.KeepAcrossScenes();
    }

    protected override void OnEnabled()
    {
        App.Current.FocusGained += RefreshBySystemClock;
        App.Current.PauseChanged += OnPauseChanged;
    }

    protected override void OnDisabled()
    {
        App.Current.FocusGained -= RefreshBySystemClock;
        App.Current.PauseChanged -= OnPauseChanged;
    }

    private void OnPauseChanged(bool isPaused)
    {
        if (!isPaused)
            RefreshBySystemClock();
    }

    // The uptime may have stood still while the machine slept; its calendar has not.
    private void RefreshBySystemClock() => CountFrom(serverTimestampAtSync + (long)(Time.UtcNow - localTimeAtSync).TotalSeconds);

    /// <summary>
    /// The three fields describe one moment and must change together, or the uptime and the
    /// calendar would count from different anchors.
    /// </summary>
    private void CountFrom(long timestamp)
    {
        serverTimestampAtSync = timestamp;
        localUptimeAtSync = Uptime;
        localTimeAtSync = Time.UtcNow;
    }
}
