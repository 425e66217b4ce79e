/*
 * Asks for the player's status with a plain GET.
 */
namespace apiCollections;

public sealed class PlayerStatusApi : ServiceApi<PlayerStatusApi>
{
    public Task<ServiceReply?> queryPlayerStatus() => Get("/playerStatus/queryPlayerStatus");
}
