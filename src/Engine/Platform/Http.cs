/*
 * Carries out a call as a GET or POST and turns each outcome into an HttpReply. Send hands the
 * work to Exchange in the background, or answers at once that the game is offline when the options
 * hold no network. Exchange sets the time limit, lets Ask follow redirects and Read judge the
 * final response, and maps exceptions to error kinds. Redirects are followed here by hand, because
 * OpenNetwork switches off the handler's own following, which would not keep the rules in
 * Redirected.
 */
using System.Net.Http.Headers;

namespace Engine;

/// <summary>Sends requests over the network. It never throws: what went wrong stands in the reply.</summary>
public static class Http
{
    /// <summary>In bytes. Reading stops where a reply grows beyond it, and the request has failed.</summary>
    public const int LongestReply = 4 << 20;

    private const int MostRedirects = 5;

    /// <summary>
    /// The handler comes from the app's options, so disposing the client must leave it open. The
    /// client's own timeout is off because each call brings its limit in Seconds.
    /// </summary>
    private static readonly GameLocal<HttpClient?> client = new(() =>
        App.Current.Options.Network is { } network
            ? new HttpClient(network, disposeHandler: false)
            {
                Timeout = Timeout.InfiniteTimeSpan,
                MaxResponseContentBufferSize = LongestReply,
            }
            : null);

    /// <summary>The machine's network, for <see cref="AppOptions.Network"/>.</summary>
    public static SocketsHttpHandler OpenNetwork() => new() { AllowAutoRedirect = false };

    /// <summary>Completes in every case.</summary>
    public static Task<HttpReply> Send(HttpCall call, CancellationToken cancel = default) =>
        client.Value is { } sender
            ? Background.Run(() => Exchange(sender, call, cancel))
            : Task.FromResult(new HttpReply(HttpError.Connection, 0, null, "The game is offline"));

    private static async Task<HttpReply> Exchange(HttpClient sender, HttpCall call, CancellationToken cancel)
    {
        // One limit spans the redirects and the reading together; a redirect does not start the
        // time anew.
        using var limit = CancellationTokenSource.CreateLinkedTokenSource(cancel);
        // Real seconds: the other side knows nothing of the game's clock.
        if (call.Seconds > 0)
            limit.CancelAfter(TimeSpan.FromSeconds(call.Seconds));
        try
        {
            using HttpResponseMessage response = await Ask(sender, call, MostRedirects, limit.Token);
            return await Read(response, limit.Token);
        }
        catch (OperationCanceledException)
        {
            // The linked token fires for both causes, so only the caller's own token tells a
            // cancellation from a timeout. If both have happened, it counts as cancelled.
            return cancel.IsCancellationRequested
                ? new HttpReply(HttpError.Cancelled, 0, null, "Request cancelled")
                : new HttpReply(HttpError.Timeout, 0, null, "Request timeout");
        }
        catch (Exception failure) when (failure is HttpRequestException or IOException)
        {
            // A reply longer than LongestReply also ends here, since the client throws
            // HttpRequestException when its buffer would overflow.
            return new HttpReply(HttpError.Connection, 0, null, failure.Message);
        }
        catch (Exception failure)
        {
            return new HttpReply(HttpError.Request, 0, null, failure.Message);
        }
    }

    private static async Task<HttpResponseMessage> Ask(HttpClient sender, HttpCall call, int redirectsLeft, CancellationToken cancel)
    {
        using HttpRequestMessage message = MessageOf(call);
        // Returns only once the whole body is buffered, so the size limit takes effect here and
        // not in Read.
        HttpResponseMessage response = await sender.SendAsync(message, cancel);
        // With 5 redirects allowed, at most 6 requests go out. A redirect that is refused or one
        // too many is returned as it is, and Read reports it as a failed status.
        if (redirectsLeft == 0 || Redirected(call, message.RequestUri!, response) is not { } next)
            return response;
        response.Dispose();
        return await Ask(sender, next, redirectsLeft - 1, cancel);
    }

    /// <summary>The call that a reply asks for instead. The headers may name the user: no other server gets them, nor an open line.</summary>
    private static HttpCall? Redirected(HttpCall call, Uri from, HttpResponseMessage response)
    {
        if ((int)response.StatusCode is not (301 or 302 or 303 or 307 or 308) || response.Headers.Location is not { } location)
            return null;
        var to = new Uri(from, location);
        // Lets http on port 80 move to https on port 443 of the same host, though scheme and port
        // both change. From port 8080 the same step is refused, as is any step from https back to
        // http.
        bool isMadeSafe = to.Scheme == Uri.UriSchemeHttps && to.IsDefaultPort && from.IsDefaultPort;
        if (to.Host != from.Host || !isMadeSafe && (to.Scheme != from.Scheme || to.Port != from.Port))
            return null;
        // 307 and 308 repeat the POST with its body; after 301, 302 or 303 the missing body makes
        // MessageOf build a GET. Headers and Seconds carry over.
        return call with { Address = to.AbsoluteUri, Body = (int)response.StatusCode is 307 or 308 ? call.Body : null };
    }

    private static async Task<HttpReply> Read(HttpResponseMessage response, CancellationToken cancel)
    {
        int status = (int)response.StatusCode;
        string body;
        try
        {
            body = await response.Content.ReadAsStringAsync(cancel);
        }
        catch (InvalidOperationException failure)
        {
            // Thrown when the reply names a character set that the runtime does not know. The
            // status has arrived by then and is kept.
            return new HttpReply(HttpError.Data, status, null, failure.Message);
        }
        return response.IsSuccessStatusCode
            ? new HttpReply(HttpError.None, status, body, null)
            : new HttpReply(HttpError.Status, status, body, $"HTTP {status} {response.ReasonPhrase}");
    }

    private static HttpRequestMessage MessageOf(HttpCall call)
    {
        // A query goes out as its caller has escaped it: the other side may compare or sign the very bytes.
        var asWritten = new UriCreationOptions { DangerousDisablePathAndQueryCanonicalization = call.Address.Contains('?') };
        // Null decides, not length: an empty array still makes a POST.
        var message = new HttpRequestMessage(call.Body is null ? HttpMethod.Get : HttpMethod.Post, new Uri(call.Address, asWritten));
        if (call.Body is not null)
            message.Content = new ByteArrayContent(call.Body);
        foreach ((string name, string value) in call.Headers)
        {
            if (name.Equals("Content-Type", StringComparison.OrdinalIgnoreCase) && message.Content is not null)
                message.Content.Headers.ContentType = MediaTypeHeaderValue.Parse(value);
            else
                message.Headers.TryAddWithoutValidation(name, value);
        }
        return message;
    }
}
