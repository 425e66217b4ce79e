/*
 * Sends events to the tracking endpoint as soon as they are reported, apart from the queued
 * telemetry. ReportEvent wraps its one event in a list for ReportBatch, which asks SocketFor
 * whether sending is possible, fills in what the caller left out and posts with or without the
 * player's token. The returned task completes when the socket calls back with the reply. The
 * device id is kept in the preferences, while the session id lasts as long as this object.
 */
namespace apiCollections;

/// <summary>Reports events straight through the game service's client: one request for each call, without a queue or a retry.</summary>
public sealed class TrackApi
{
    public const string TrackReportBatchApiUrl = "/ma/track/reportBatch";
    public const string TrackDeviceIdCacheKey = "track.device.id";

    private const int LongestNameInId = 32;

    private static readonly GameLocal<TrackApi> instance = new(() => new TrackApi());

    /// <summary>
    /// Made once per object, so all batches without a session id of their own share this one.
    /// </summary>
    private readonly string trackSessionId = TelemetryTexts.NewId();
    private readonly TelemetryClock clock = new();

    public static TrackApi Instance => instance.Value;

    public Task<Dictionary<string, object?>?> ReportEvent(
        string eventName, Dictionary<string, object?>? payload = null, string? eventId = null, long? eventTime = null,
        string? deviceId = null, string? sessionId = null, string? platform = null, string? appVersion = null, string? channel = null,
        long? clientTime = null) =>
        ReportBatch([new(eventName, payload, eventId, eventTime)], deviceId, sessionId, platform, appVersion, channel, clientTime);

    /// <returns>The reply; nothing when the events were not sent or not answered.</returns>
    public Task<Dictionary<string, object?>?> ReportBatch(
        IReadOnlyList<TrackEventItem> events, string? deviceId = null, string? sessionId = null, string? platform = null,
        string? appVersion = null, string? channel = null, long? clientTime = null)
    {
        // Bridges the socket's callback to a task. SetResult throws if it is called a second time,
        // so the socket must call back once per request.
        var reply = new TaskCompletionSource<Dictionary<string, object?>?>();
        if (SocketFor(events) is not { } socket)
            return Task.FromResult<Dictionary<string, object?>?>(null);
        // Only null is replaced by a default; an empty string from the caller is sent as it is.
        // The channel has no default and may go out as null.
        Dictionary<string, object?> payload = new()
        {
            ["deviceId"] = deviceId ?? GetOrCreateTrackDeviceId(),
            ["sessionId"] = sessionId ?? trackSessionId,
            ["platform"] = platform ?? TelemetryRuntimePolicy.Platform,
            ["appVersion"] = appVersion ?? GameSetup.Version,
            ["channel"] = channel,
            ["clientTime"] = clientTime ?? clock.UtcNowMilliseconds,
            ["events"] = events.Select(BuildTrackEventPayload).ToList(),
        };
        // The token variant is for real accounts; guests and local logins still report, but
        // without a token.
        if (HasValidTrackLogin(UserInformation.Find()))
            socket.ApiCallWithTokenPost(TrackReportBatchApiUrl, payload, reply.SetResult);
        else
            socket.ApiCallObjectPost(TrackReportBatchApiUrl, payload, reply.SetResult);
        return reply.Task;
    }

    private static ApiSocket? SocketFor(IReadOnlyList<TrackEventItem> events)
    {
        // Consent comes first, so without it neither the service nor the events are looked at.
        // Each refusal logs its own message and ends in null.
        if (!PrivacyConsentManager.HasAcceptedCurrentVersion())
            Log.Info("[Privacy] 未同意隐私政策，跳过埋点上报。");
        else if (ServiceLocator.GetService<ApiSocket>() is not { } socket)
            Log.Error("TrackApi 无法获取 ApiSocket 服务");
        else if (events.Count == 0)
            Log.Warning("埋点上报事件列表为空");
        else
            return socket;
        return null;
    }

    /// <summary>
    /// Both the token and the user id must be present and not local; one of them alone counts as no
    /// login.
    /// </summary>
    private static bool HasValidTrackLogin(UserInformation? user) => user != null && IsReal(user.UserToken) && IsReal(user.UserId);

    private static bool IsReal(string? credential) => !string.IsNullOrEmpty(credential) && !AccountLoginManager.IsLocalToken(credential);

    private static string GetOrCreateTrackDeviceId()
    {
        // Saved at once, so the id made on first use is still there if the game ends abruptly.
        // Later calls find it and write nothing.
        if (Preferences.GetString(TrackDeviceIdCacheKey) == "")
        {
            Preferences.SetString(TrackDeviceIdCacheKey, TelemetryTexts.NewId());
            Preferences.Save();
        }
        return Preferences.GetString(TrackDeviceIdCacheKey);
    }

    /// <summary>
    /// An empty event id is replaced just like a missing one, whereas the time is replaced only
    /// when it is null.
    /// </summary>
    private Dictionary<string, object?> BuildTrackEventPayload(TrackEventItem item) => new()
    {
        ["eventId"] = item.EventId.Or(GenerateTrackEventId(item.EventName)),
        ["eventName"] = item.EventName ?? "",
        ["eventTime"] = item.EventTime ?? clock.UtcNowMilliseconds,
        ["payload"] = item.Payload ?? [],
    };

    private string GenerateTrackEventId(string? eventName)
    {
        // "Shop.Open 2" becomes "shop_open2", giving an id such as track_shop_open2_1700000000000_
        // and 16 hexadecimal digits. The random end keeps ids apart when equal names fall in the
        // same millisecond.
        string name = TelemetryEventFactory.SanitizeEventName(eventName, LongestNameInId);
        return $"track_{name}_{clock.UtcNowMilliseconds}_{TelemetryTexts.NewId()[..16]}";
    }
}
