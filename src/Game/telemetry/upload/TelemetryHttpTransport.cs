/*
 * Turns a serialized batch into one HTTP POST to the telemetry host. Send checks the sending
 * policy, asks the header provider for the headers of the binding, and filters them through
 * IsAllowedAuthHeader. Post then adds the content type and a timeout of at least one second.
 */
namespace Tevrane.Telemetry;

/// <summary>Carries a batch to the collector.</summary>
public interface ITelemetryTransport
{
    Task<HttpReply> Send(byte[] requestJson, string? identityContextId);
}

/// <summary>One POST for each batch, with the identity's header when the batch was recorded under its binding.</summary>
public sealed class TelemetryHttpTransport(ITelemetryAuthHeaderProvider authHeaderProvider, int timeoutSeconds) : ITelemetryTransport
{
    public const string Path = "/p/vask-vask-game-service/ma/track/reportBatch";

    /// <summary>
    /// Blank names and values are refused. A local login token is refused under the two account
    /// headers, whatever their case.
    /// </summary>
    public static bool IsAllowedAuthHeader(string name, string value) =>
        !string.IsNullOrWhiteSpace(name) && !string.IsNullOrWhiteSpace(value)
        && !(name.ToLowerInvariant() is "authorization" or "userid" && AccountLoginManager.IsLocalToken(value));

    public Task<HttpReply> Send(byte[] requestJson, string? identityContextId)
    {
        // Looks like a lost connection, which TelemetryUploadWorker answers with a retry, so the
        // events stay queued.
        if (!TelemetryRuntimePolicy.IsSendingAllowed)
            return Task.FromResult(new HttpReply(HttpError.Connection, 0, null, "telemetry_transport_disabled"));
        authHeaderProvider.TryGetHeaders(identityContextId, out IReadOnlyList<(string Name, string Value)> headers);
        return Http.Send(Post(Path, requestJson, timeoutSeconds, headers.Where(header => IsAllowedAuthHeader(header.Name, header.Value))));
    }

    internal static HttpCall Post(string path, byte[] json, int timeoutSeconds, IEnumerable<(string, string)> headers) =>
        new(ServiceSettings.TelemetryHost + path, json)
        {
            Headers = [("Content-Type", "application/json"), .. headers],
            Seconds = Math.Max(1, timeoutSeconds),
        };
}
