/*
 * Sends the requests for shop goods, timed trades and upgrades. The shopTag goes with each of them
 * except cancelTimeTrade, which names its trade by tradeId alone.
 */
namespace apiCollections;

public sealed class TradeApi : ServiceApi<TradeApi>
{
    public Task<ServiceReply?> queryShopList(string shopTag) => Get("/trans/queryShopList", ("shopTag", shopTag));

    /// <summary>
    /// Goods are named by oid, whereas doUpgrade names its item by serverId.
    /// </summary>
    public Task<ServiceReply?> doTrade(string shopTag, int oid, int quantity) =>
        Post("/trans/doTrade", ("shopTag", shopTag), ("oid", oid), ("quantity", quantity));

    public Task<ServiceReply?> queryTimeTrade(string shopTag) => Get("/trans/queryTimeTrade", ("shopTag", shopTag));

    public Task<ServiceReply?> obtainTimeTrade(string shopTag, string tradeId) =>
        Post("/trans/obtainTimeTrade", ("shopTag", shopTag), ("tradeId", tradeId));

    /// <summary>
    /// The path speaks of details by tag, unlike the method's name.
    /// </summary>
    public Task<ServiceReply?> queryUpgradeListByShopTag(string shopTag) => Get("/trans/queryUpgradeDetailsByTag", ("shopTag", shopTag));

    public Task<ServiceReply?> doUpgrade(string shopTag, long serverId, int type) =>
        Post("/trans/doUpgrade", ("shopTag", shopTag), ("serverId", serverId), ("type", type));

    // The only one under "/trade/".
    public Task<ServiceReply?> cancelTimeTrade(string tradeId) => Post("/trade/cancelTimeTrade", ("tradeId", tradeId));
}
