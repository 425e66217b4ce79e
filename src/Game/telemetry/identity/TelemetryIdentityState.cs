namespace Tevrane.Telemetry;

/// <summary>Gives the headers that vouch for the events of one binding.</summary>
public interface ITelemetryAuthHeaderProvider
{
    bool TryGetHeaders(string? identityContextId, out IReadOnlyList<(string Name, string Value)> headers);
}

/// <summary>The short-lived token that the collector gave for the signed-in player. It is never written down.</summary>
public sealed class TelemetryIdentityState(ITelemetryClock clock) : ITelemetryAuthHeaderProvider
{
    public const string HeaderName = "X-Track-Identity";

    private (string Token, string ContextId, long ExpiresAt)? binding;

    public bool IsBound => binding is { Token: not "" } bound && clock.UtcNowMilliseconds < bound.ExpiresAt;

    public void Set(string token, long expirationMilliseconds, string contextId) =>
        binding = (token.Trim(), contextId.Trim(), expirationMilliseconds);

    public void Clear() => binding = null;

    public bool TryGetHeaders(string? identityContextId, out IReadOnlyList<(string Name, string Value)> headers)
    {
        if (!IsBound)
            Clear();
        headers = binding is { ContextId: not "" } bound && bound.ContextId == identityContextId?.Trim() ? [(HeaderName, bound.Token)] : [];
        return headers.Count > 0;
    }
}
