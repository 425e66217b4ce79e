using System.Text.Json;

namespace Game;

/// <summary>A value of the town's table. A member that is missing, or of another kind than asked for, reads as the fallback.</summary>
public readonly record struct TownRow(JsonElement Json)
{
    public bool Exists => Json.ValueKind == JsonValueKind.Object;

    public TownRow this[string name] => new(Exists && Json.TryGetProperty(name, out JsonElement member) ? member : default);

    public IEnumerable<TownRow> Elements =>
        Json.ValueKind == JsonValueKind.Array ? Json.EnumerateArray().Select(row => new TownRow(row)) : [];

    public string? Text => Json.ValueKind == JsonValueKind.String ? Json.GetString() : null;

    public int? Integer => Json.ValueKind == JsonValueKind.Number && Json.TryGetInt32(out int value) ? value : null;

    public float? Number => Json.ValueKind == JsonValueKind.Number ? Json.GetSingle() : null;

    public bool IsTrue => Json.ValueKind == JsonValueKind.True;

    /// <summary>The root's member of that name, else that of the first of its "rows" that has one.</summary>
    public TownRow Block(string name) => this["rows"].Elements.Prepend(this).Select(row => row[name]).FirstOrDefault(block => block.Exists);
}
