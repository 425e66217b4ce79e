using System.Net.Http.Headers;

namespace Engine;

/// <summary>Sends requests over the network. It never throws: what went wrong stands in the reply.</summary>
public static class Http
{
    private static readonly GameLocal<HttpClient?> client = new(() =>
        App.Current.Options.Network is { } network
            ? new HttpClient(network, disposeHandler: false) { Timeout = Timeout.InfiniteTimeSpan }
            : null);

    /// <summary>Completes in every case.</summary>
    public static Task<HttpReply> Send(HttpCall call, CancellationToken cancel = default) =>
        client.Value is { } sender
            ? Background.Run(() => Exchange(sender, call, cancel))
            : Task.FromResult(new HttpReply(HttpError.Connection, 0, null, "The game is offline"));

    private static async Task<HttpReply> Exchange(HttpClient sender, HttpCall call, CancellationToken cancel)
    {
        using var limit = CancellationTokenSource.CreateLinkedTokenSource(cancel);
        // Real seconds: the other side knows nothing of the game's clock.
        if (call.Seconds > 0)
            limit.CancelAfter(TimeSpan.FromSeconds(call.Seconds));
        try
        {
            using HttpRequestMessage message = MessageOf(call);
            using HttpResponseMessage response = await sender.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, limit.Token);
            return await Read(response, limit.Token);
        }
        catch (OperationCanceledException)
        {
            return cancel.IsCancellationRequested
                ? new HttpReply(HttpError.Cancelled, 0, null, "Request cancelled")
                : new HttpReply(HttpError.Timeout, 0, null, "Request timeout");
        }
        catch (Exception failure) when (failure is HttpRequestException or IOException)
        {
            return new HttpReply(HttpError.Connection, 0, null, failure.Message);
        }
        catch (Exception failure)
        {
            return new HttpReply(HttpError.Request, 0, null, failure.Message);
        }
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
