using System.Text.Json.Nodes;

namespace HourGlassSpace;

/// <summary>The items that the game service's hourglass gathers over time.</summary>
public sealed class HourGlassService
{
    public static HourGlassService Instance { get; } = new();

    /// <returns>Absent after a failure.</returns>
    public async Task<List<ItemSO>?> obtainHourItem() => Response.Unwrap(
        await HourGlassApi.Instance.obtainHourItems(), reply => InventoryService.ParseToItemsSOList(reply.DataTo<JsonNode>() as JsonArray));

    public async Task<bool> upgradeHourItem() => Response.Succeeded(await HourGlassApi.Instance.upgradeHourItem());
}
