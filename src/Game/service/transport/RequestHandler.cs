namespace Game;

/// <summary>Numbers the requests and keeps them until their reply has been delivered.</summary>
public sealed class RequestHandler : Component
{
    private static readonly GameLocal<int> currentId = new(() => 0);

    private readonly Dictionary<int, CancellationTokenSource> activeRequests = [];

    public int ActiveCount => activeRequests.Count;

    public static int GetNextId() => ++currentId.Value;

    /// <summary>The callback gets nothing when the request fails. A number that is in use drops the request.</summary>
    public void AddRequest(int id, HttpCall call, ApiSocket.GeneralCallBack callback)
    {
        if (!activeRequests.ContainsKey(id))
            Exchange(id, call, callback).Forget();
    }

    /// <summary>Their callbacks are not called.</summary>
    public void CancelAllRequests()
    {
        CancellationTokenSource[] requests = [.. activeRequests.Values];
        activeRequests.Clear();
        Array.ForEach(requests, request => request.Cancel());
    }

    protected override void OnDestroyed() => CancelAllRequests();

    private async Task Exchange(int id, HttpCall call, ApiSocket.GeneralCallBack callback)
    {
        using CancellationTokenSource request = activeRequests[id] = new CancellationTokenSource();
        try
        {
            HttpReply reply = await Http.Send(call, request.Token);
            // Offline the failure is known at once, but no caller is answered inside its own call.
            await Task.Yield();
            if (reply is { IsSuccess: true, Body: { } body })
                await Response.PrepareAsync(body);
            if (request.IsCancellationRequested)
                return;
            if (!reply.IsSuccess)
                Log.Warning($"[RequestHandler] {call.Address} failed: {reply.Message}");
            callback(reply.IsSuccess ? new Dictionary<string, object?> { [ApiSocketKeyWords.responseData] = reply.Body } : null);
        }
        finally
        {
            activeRequests.Remove(id);
        }
    }
}
