/*
 * Asks the game service for the player's stats and turns the JSON of its reply into a
 * PlayerStatusModel. ModelOf splits the data into status and equippedList and hands each to its
 * own converter.
 */
using System.Text.Json.Nodes;

namespace Game;

/// <summary>The player's stats as the game service knows them.</summary>
public static class PlayerStatusService
{
    /// <summary>Nothing when the service does not answer.</summary>
    public static async Task<PlayerStatusModel?> QueryPlayerStatus() =>
        await PlayerStatusApi.Instance.queryPlayerStatus() is { } reply ? Response.Unwrap(reply, ModelOf) : null;

    /// <summary>Nothing when the service's envelope holds no data.</summary>
    public static PlayerStatusModel? ModelOf(Response envelope)
    {
        if (envelope.data is not { } sent || JsonNode.Parse(sent.GetRawText()) is not JsonObject data)
            return null;
        // A missing status still gives a model, with these four numbers at 0; only absent or
        // non-object data gives null.
        PlayerStatusModel model = convertObjectToModel(data["status"] as JsonObject ?? []);
        model.equipementIds = ConvertToEquipVarList(data["equippedList"] as JsonArray ?? []);
        return model;
    }

    public static PlayerStatusModel convertObjectToModel(JsonObject status) => new()
    {
        attackPower = (float?)status["attackPower"] ?? 0,
        attackMultiplier = (float?)status["attackMultiplier"] ?? 0,
        maxHealthPoints = (float?)status["maxHealthPoints"] ?? 0,
        defense = (float?)status["defense"] ?? 0,
    };

    /// <summary>
    /// A null entry or a missing field becomes 0, so the list stays as long as the array.
    /// </summary>
    public static List<equipVar> ConvertToEquipVarList(JsonArray equipped) =>
        [.. equipped.Select(piece => new equipVar((int?)piece?["oid"] ?? 0, (long?)piece?["serverId"] ?? 0))];
}
