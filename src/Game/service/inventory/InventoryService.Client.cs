/*
 * Translates between the game service's inventory JSON and ItemSO, and sends the use and equip
 * requests. Inventory replies pass through HandleQueryInventoryCallBack and ParseToItemsSOList,
 * which checks the required keys before ParseToItemSO reads any values. Single requests name an
 * item by its serverId, batch requests by its oId under the same key.
 */
using System.Text.Json.Nodes;
using static Game.ItemDataKeys;

namespace Game;

// The inventory as the game service keeps it.
public sealed partial class InventoryService
{
    /// <summary>
    /// Only the presence of these keys is checked; a key whose value is null passes and is read as
    /// 0 or false. ServerId, ItemId and the level fields are not required.
    /// </summary>
    private static readonly string[] requiredKeys = [Name, IsValid, Oid, Num, IsEquipped, ItemType];

    public static InventoryService Instance { get; } = new();

    private static InventoryModifyApi Api => InventoryModifyApi.Instance;

    public static bool ContainsAllRequiredKeys(JsonNode? itemData) => itemData is JsonObject item && requiredKeys.All(item.ContainsKey);

    /// <summary>
    /// A missing or null value becomes 0 or false, but one of the wrong JSON type makes the cast
    /// throw.
    /// </summary>
    public static ItemSO? ParseToItemSO(JsonNode itemData) => ParseToItemSO(
        (int?)itemData[Oid] ?? 0, (bool?)itemData[IsValid] ?? false, (int?)itemData[Num] ?? 0, (bool?)itemData[IsEquipped] ?? false,
        (long?)itemData[ServerId] ?? 0, (int?)itemData["itemLevel"] ?? 0, (int?)itemData["maxLevel"] ?? 0,
        (bool?)itemData["isLevelable"] ?? false, (int?)itemData[ItemId] ?? 0);

    /// <summary>Empty when any entry is incomplete; an item that the game does not know is left out.</summary>
    public static List<ItemSO> ParseToItemsSOList(JsonArray? itemsData)
    {
        if (itemsData is null)
            return [];
        // All or nothing: one incomplete entry among twenty gives an empty list, not nineteen
        // items. The check also rules out null entries, which the conversion relies on.
        if (itemsData.All(ContainsAllRequiredKeys))
            return [.. itemsData.Select(item => ParseToItemSO(item!)).OfType<ItemSO>()];
        Log.Error("One or more items in the list do not contain all required keys.");
        return [];
    }

    /// <summary>Usable definitions for the service's short records; an item that the game does not know is left out.</summary>
    public static List<ItemSO> DefinitionsOf(IEnumerable<Item?> records) =>
        [.. records.OfType<Item>()
            .Select(item => ParseToItemSO(item.oid, useable: true, item.num, serverId: item.serverId)).OfType<ItemSO>()];

    /// <summary>
    /// Null means that no reply came. An empty list can mean an empty inventory or an incomplete
    /// entry, so callers should keep the two apart.
    /// </summary>
    public static List<ItemSO>? HandleQueryInventoryCallBack(ServiceReply? response) =>
        response is null ? null : Response.Unwrap(response, reply => ParseToItemsSOList(reply.DataTo<JsonArray>()));

    public static string MapType(int key) => key switch { 1 => "/Equipement", 2 => "/Consumable", 3 => "/Material", _ => "" };

    public async Task<List<ItemSO>?> queryInventoryPlayerRoom(ItemTypeEnum type) =>
        HandleQueryInventoryCallBack(await Api.queryPlayerRoomInventory((long)type));

    public async Task<bool> useInventoryItem(ItemSO item, long useNum) =>
        Response.Unwrap(await Api.useItem(item.serverId, item.collapseNum, useNum, (long)item.categeryType), reply =>
        {
            // The remaining number comes from the service and is not worked out here: with 10 in
            // stock and 3 used, a restNum of 7 is written to the given item. Without restNum the
            // item keeps its old number.
            item.collapseNum = (int?)(reply.DataTo<JsonNode>() as JsonObject)?["restNum"] ?? item.collapseNum;
            return true;
        });

    public async Task<bool> equipeInventoryItem(ItemSO item) =>
        Response.Succeeded(await Api.equipeItem(item.serverId, (long)item.categeryType));

    public async Task<bool> disEquipeInventoryItem(ItemSO item) =>
        Response.Succeeded(await Api.disEquipeItem(item.serverId, (long)item.categeryType));

    // In a batch the service knows an item by its oid, although the key is the same.
    public async Task<bool> batchUseInventoryItem(List<ItemSO> usedInfos) => Response.Succeeded(await Api.batchUseItem(
        usedInfos.ConvertAll(item => new { serverId = item.oId, stockNum = item.collapseNum, useNum = 1, itemType = item.categeryType })));

    public async Task<bool> batchEquipeInventoryItem(List<ItemSO> usedInfos) =>
        Response.Succeeded(await Api.batchEquipeInventoryItem(usedInfos.ConvertAll(EquipRecord)));

    public async Task<bool> batchDisEquipeInventoryItem(List<ItemSO> usedInfos) =>
        Response.Succeeded(await Api.batchDisEquipeInventoryItem(usedInfos.ConvertAll(EquipRecord)));

    /// <summary>
    /// Shared by both batch calls, so equipping and taking off describe an item in the same way.
    /// </summary>
    private static object EquipRecord(ItemSO item) => new { serverId = item.oId, itemType = item.categeryType };
}
