namespace apiCollections;

/// <summary>
/// One family of the game service's endpoints. An operation sends one signed request and hands the reply back unread; after a
/// failed exchange, or with nobody to send it, the reply is absent.
/// </summary>
public abstract class ServiceApi<T> where T : ServiceApi<T>, new()
{
    private static readonly GameLocal<T> instance = new(() => new T());

    public static T Instance => instance.Value;

    protected static Task<ServiceReply?> Get(string path, params (string Key, object? Value)[] query) =>
        Send((socket, answer) => socket.ApiCallWithTokenGet(path, query.ToDictionary(), answer));

    protected static Task<ServiceReply?> Post(string path, params (string Key, object? Value)[] body) =>
        Send((socket, answer) => socket.ApiCallWithTokenPost(path, body.ToDictionary(), answer));

    private static Task<ServiceReply?> Send(Action<ApiSocket, ApiSocket.GeneralCallBack> call)
    {
        if (ServiceLocator.GetService<ApiSocket>() is not { } socket || UserInformation.Find() == null)
            return Task.FromResult<ServiceReply?>(null);
        var reply = new TaskCompletionSource<ServiceReply?>();
        call(socket, reply.SetResult);
        return reply.Task;
    }
}
