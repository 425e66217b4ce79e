/*
 * Binds telemetry to a player's account by posting the access token to the collector and storing
 * the identity token that comes back. Bind clears the stored identity, checks that a request may
 * go out, sends it and passes the reply to AcceptAsync or Refuse. AcceptAsync relies on
 * TryApplyResponse, the one place here that sets the shared TelemetryIdentityState. Nothing is
 * retried here; the outcome tells the caller what happened. Cancellation is checked after each
 * wait, so that a late reply can't set an identity.
 */
using System.Text.Json.Nodes;

namespace Tevrane.Telemetry;

/// <summary>Trades the account's access token for a token of the collector. The request holds a key, so it goes over https only.</summary>
public sealed class TelemetryIdentityBinder(TelemetryIdentityState identityState, int timeoutSeconds)
{
    public const string Path = "/p/vask-vask-game-service/ma/track/identity/tap";

    private static TelemetryLog Warnings => TelemetryLog.Current;

    /// <summary>
    /// A 503 or 429 may pass, and so may a connection or data error whatever the status; a 403
    /// without such an error is final.
    /// </summary>
    public static bool IsTransientFailure(HttpReply reply) =>
        reply is { Status: 0 or 408 or 429 or >= 500 } or { Error: HttpError.Connection or HttpError.Data };

    public static byte[] BuildRequestJson(
        string deviceId, string sessionId, string identityContextId, string clientId, AccessToken token) =>
        TelemetryJson.Object(json =>
        {
            json.WriteString("deviceId", deviceId);
            json.WriteString("sessionId", sessionId);
            json.WriteString("identityContextId", identityContextId);
            json.WriteString("clientId", clientId);
            json.WriteStartObject("accessToken");
            json.WriteString("kid", token.KeyId);
            json.WriteString("token_type", token.TokenType);
            json.WriteString("mac_key", token.MacKey);
            json.WriteString("mac_algorithm", token.MacAlgorithm);
            json.WriteStartArray("scope");
            foreach (string scope in token.Scopes)
                json.WriteStringValue(scope);
            json.WriteEndArray();
            json.WriteEndObject();
        });

    /// <summary>One attempt. A reply that comes after it was cancelled binds nothing.</summary>
    public async Task<TelemetryIdentityBindOutcome> Bind(
        string deviceId, string sessionId, string identityContextId, string clientId, AccessToken token, CancellationToken cancel)
    {
        // Comes before the checks, so a skipped, failed or cancelled attempt doesn't leave an
        // earlier identity in place.
        identityState.Clear();
        // The policy also accepts plain http as an address, so the scheme has to be checked again
        // here. Returning now means the body with the key is not even built.
        if (!TelemetryRuntimePolicy.IsSendingAllowed || TelemetryRuntimePolicy.Address is not { Scheme: "https" }
            || string.IsNullOrWhiteSpace(clientId))
        {
            return TelemetryIdentityBindOutcome.Skipped;
        }

        byte[] body = BuildRequestJson(deviceId, sessionId, identityContextId, clientId, token);
        HttpReply reply = await Http.Send(TelemetryHttpTransport.Post(Path, body, timeoutSeconds, []), cancel);
        // The cancelled attempt ends without a warning and isn't reported as transient, even if
        // the reply was a success.
        if (cancel.IsCancellationRequested)
            return TelemetryIdentityBindOutcome.PermanentFailure;
        return reply.IsSuccess ? await AcceptAsync(reply.Body, identityContextId, cancel) : Refuse(reply);
    }

    /// <summary>
    /// False stands for an empty body, a refusal, an unreadable reply or a cancellation; the
    /// identity is then left unset.
    /// </summary>
    public async Task<bool> TryApplyResponse(string? body, string identityContextId, CancellationToken cancel)
    {
        if (string.IsNullOrWhiteSpace(body))
            return false;
        // The parser's own message may quote the reply, and with it the token.
        try
        {
            (string Token, long ExpiresAt)? sent = await Background.Run(() => Read(TelemetryJson.ParseReply(body)));
            // Parsing was another wait, so cancellation is checked once more, right before the
            // token is stored.
            if (sent is not var (token, expiresAt) || cancel.IsCancellationRequested)
                return false;
            identityState.Set(token, expiresAt, identityContextId);
            return true;
        }
        catch (Exception)
        {
            // The exception is deliberately not passed on to the warning, which would write its
            // message to the log.
            Warnings.Warning("identity-response", "Could not parse telemetry identity response.");
            return false;
        }
    }

    private static (string Token, long ExpiresAt)? Read(JsonObject reply)
    {
        // A missing isSuccess, or one sent as the text "true", counts as a refusal, since only a
        // JSON true passes.
        if (TelemetryJson.SuccessOf(reply) != true || TelemetryJson.DataOf(reply) is not { } data)
            return null;
        // Interpolation turns a missing member into an empty text instead of failing, and reads an
        // expiresAt of 1700 and of "1700" alike. A blank token or an expiry that is no whole
        // number gives null.
        string token = $"{data["identityToken"]}";
        return !string.IsNullOrWhiteSpace(token) && long.TryParse($"{data["expiresAt"]}", out long expiresAt) ? (token, expiresAt) : null;
    }

    private static TelemetryIdentityBindOutcome Refuse(HttpReply reply)
    {
        bool isTransient = IsTransientFailure(reply);
        Warnings.Warning("identity-request", isTransient
            ? $"Identity binding temporarily failed (HTTP {reply.Status}); retrying."
            : $"Identity binding was rejected (HTTP {reply.Status}).");
        return isTransient ? TelemetryIdentityBindOutcome.TransientFailure : TelemetryIdentityBindOutcome.PermanentFailure;
    }

    /// <summary>
    /// Any success reply that can't be applied is a permanent failure, not a transient one.
    /// </summary>
    private async Task<TelemetryIdentityBindOutcome> AcceptAsync(string? body, string identityContextId, CancellationToken cancel)
    {
        if (await TryApplyResponse(body, identityContextId, cancel))
        {
            Log.Info("[Telemetry] Identity binding succeeded; subsequent uploads use the verified telemetry identity.");
            return TelemetryIdentityBindOutcome.Bound;
        }
        // A cancelled attempt is no rejection, so it is not logged as one. An unreadable reply can
        // log two warnings, as the two keys are limited separately.
        if (!cancel.IsCancellationRequested)
            Warnings.Warning("identity-rejected", "Identity binding was rejected; telemetry continues as guest.");
        return TelemetryIdentityBindOutcome.PermanentFailure;
    }
}
