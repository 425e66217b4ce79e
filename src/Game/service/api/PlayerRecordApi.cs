/*
 * Asks for the status of the player's record with a plain GET.
 */
namespace apiCollections;

public sealed class PlayerRecordApi : ServiceApi<PlayerRecordApi>
{
    public Task<ServiceReply?> queryPlayerStatus() => Get("/player/queryPlayerRecordStatus");
}
