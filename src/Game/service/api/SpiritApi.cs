/*
 * Sends the requests for owned spirits, their upgrades, draws and the daily spirit. Upgrading and
 * collecting are POSTs; Draw and GetDailySpiritReward go out as GETs, like the lists.
 */
namespace apiCollections;

public sealed class SpiritApi : ServiceApi<SpiritApi>
{
    public Task<ServiceReply?> GetOwnerSpirits() => Get("/spirit/ownerList");

    public Task<ServiceReply?> UpgradeSpirit(int oid, int upgradeLevel, int upgradeCount) =>
        Post("/spirit/upgradeLevel", ("oid", oid), ("upgradeLevel", upgradeLevel), ("upgradeCount", upgradeCount));

    public Task<ServiceReply?> CollectSpirit(int oid) => Post("/spirit/collect", ("oid", oid));

    /// <summary>
    /// The enum value itself goes into the query, here and in Draw; how it is written out is left
    /// to the socket.
    /// </summary>
    public Task<ServiceReply?> GetDrawPool(SpiritManager.PoolType poolType) => Get("/spirit/drawPool", ("poolType", poolType));

    // The capital is the service's.
    public Task<ServiceReply?> Draw(SpiritManager.PoolType poolType, int count) =>
        Get("/spirit/Draw", ("poolType", poolType), ("count", count));

    public Task<ServiceReply?> GetDailySpirit() => Get("/spirit/dailySpirit");

    public Task<ServiceReply?> GetDailySpiritReward() => Get("/spirit/getDailySpiritReward");
}
