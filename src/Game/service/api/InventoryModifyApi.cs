/*
 * Sends the requests that list, use, put on and take off items. Putting on and taking off share a
 * path and differ only in the flag goEquip, so changing a path affects both directions. The single
 * operations send the item's id as "serverId"; the batch ones pass the caller's objects on under
 * "UseList" without looking at their shape.
 */
namespace apiCollections;

public sealed class InventoryModifyApi : ServiceApi<InventoryModifyApi>
{
    private const string EquipPath = "/inventory/operateEquipeItem";
    /// <summary>
    /// Serves three operations: goEquip is true for putting on and false for taking off, and
    /// TriggerObtainItem sends id and type without that flag.
    /// </summary>
    private const string BatchEquipPath = "/inventory/batchEquipeInventoryItem";

    public Task<ServiceReply?> queryPlayerRoomInventory(long type) =>
        Get("/inventory/queryRoomInventoryByCondition", ("type", type), ("thirdType", ""));

    public Task<ServiceReply?> queryDungeonInventory(long type) => Get("/inventory/queryDungeonInventoryByCondition", ("type", type));

    /// <summary>
    /// Sends the stock beside the number to use; the two are not compared here.
    /// </summary>
    public Task<ServiceReply?> useItem(long id, long stockNum, long useNum, long itemType) =>
        Post("/inventory/useRoomInventoryItem", ("serverId", id), ("stockNum", stockNum), ("useNum", useNum), ("itemType", itemType));

    public Task<ServiceReply?> equipeItem(long id, long itemType) =>
        Post(EquipPath, ("serverId", id), ("itemType", itemType), ("goEquip", true));

    public Task<ServiceReply?> disEquipeItem(long id, long itemType) =>
        Post(EquipPath, ("serverId", id), ("itemType", itemType), ("goEquip", false));

    public Task<ServiceReply?> batchUseItem(IReadOnlyList<object> batchUseInfo) =>
        Post("/inventory/batchUseInventoryItem", ("UseList", batchUseInfo));

    public Task<ServiceReply?> batchEquipeInventoryItem(IReadOnlyList<object> batchUseInfo) =>
        Post(BatchEquipPath, ("UseList", batchUseInfo), ("goEquip", true));

    public Task<ServiceReply?> batchDisEquipeInventoryItem(IReadOnlyList<object> batchUseInfo) =>
        Post(BatchEquipPath, ("UseList", batchUseInfo), ("goEquip", false));

    // The service has no path of its own for this.
    public Task<ServiceReply?> TriggerObtainItem(long id, string type) => Post(BatchEquipPath, ("id", id), ("type", type));
}
