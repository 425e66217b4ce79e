namespace localCollections;

/// <summary>The same request under the name by which the local services know it.</summary>
public sealed class PlayerStatusApi : ServiceApi<PlayerStatusApi>
{
    public Task<ServiceReply?> queryPlayerStatus() => apiCollections.PlayerStatusApi.Instance.queryPlayerStatus();
}
