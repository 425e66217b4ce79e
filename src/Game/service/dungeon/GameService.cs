/*
 * Fetches rewards, blessings and the run's bag, and turns the service's JSON into game objects.
 * openReward hands its result to GameManager, while selectBuff and queryDungeonInventory return
 * lists. Those two give an empty list for a missing reply as well as for an empty one, so callers
 * cannot tell them apart.
 */
using System.Text.Json.Nodes;

namespace dungeonMain;

/// <summary>The rewards, blessings and bag of a run that the game service leads.</summary>
public sealed class GameService
{
    public static GameService Instance { get; } = new();

    /// <summary>Copies of the blessings that the game knows, each with the rarity that the service gave it.</summary>
    public static List<RogueBuffBase> ParseToRogueBuffBaseList(JsonArray? buffDatas)
    {
        List<RogueBuffBase> blessings = [];
        // A missing array gives no rounds, and OfType drops JSON nulls, which appear here as null
        // references.
        foreach (JsonNode sent in buffDatas?.OfType<JsonNode>() ?? [])
        {
            if (AddressableResourceLoader<RogueBuffBase>.Instance.GetResource($"{sent["oid"]}") is not { } blessing)
                continue;
            // A blessing sent without a rarity keeps the one it was loaded with.
            blessing.buffRarity = (RogueBuffRarity?)(int?)sent["rarity"] ?? blessing.buffRarity;
            blessings.Add(blessing);
        }
        return blessings;
    }

    public async Task openReward(int rewardId)
    {
        // Without a reply the flow hears nothing. A reply that unwraps to null is still passed on,
        // so HanldeRewardResult has to accept null.
        if (await DungeonApi.Instance.queryReward(rewardId) is not { } reply)
            return;
        RewardResult? reward = Response.Unwrap(reply, envelope => envelope.DataTo<RewardResult>());
        if (GameManager.InstanceOrNull is { } flow)
            await flow.HanldeRewardResult(reward);
    }

    public async Task<List<RogueBuffBase>> selectBuff(string faction, List<SelectBuffParam> buffList) =>
        await DungeonApi.Instance.selectBuff(faction, buffList) is { } reply
            ? Response.Unwrap(reply, envelope => ParseToRogueBuffBaseList(envelope.DataTo<JsonObject>()?["buffList"] as JsonArray)) ?? []
            : [];

    public async Task<List<ItemSO>> queryDungeonInventory(ItemTypeEnum type) =>
        await InventoryModifyApi.Instance.queryDungeonInventory((long)type) is { } reply
            ? Response.Unwrap(reply, envelope => InventoryService.ParseToItemsSOList(envelope.DataTo<JsonNode>() as JsonArray)) ?? []
            : [];
}
