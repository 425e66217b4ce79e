using System.Collections;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization.Metadata;

namespace Persistence.Save;

/// <summary>One save object: its stored text, and the live object once somebody has asked for it.</summary>
public sealed class SavedDataContainer(int hash, string json)
{
    private static readonly JsonSerializerOptions forgiving = new(GameJson.Options)
    {
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { PassOverNulls } },
    };

    public SavedDataContainer(int hash, ISaveObject saveObject) : this(hash, "") => SaveObject = saveObject;

    public int Hash { get; } = hash;

    public string Json { get; private set; } = json;

    public ISaveObject? SaveObject { get; private set; }

    public bool Restored => SaveObject is not null;

    /// <summary>Of a text that does not fit the record only the misfits are lost, and the whole text is kept beside the save.</summary>
    public void Restore<T>() where T : class, ISaveObject, new()
    {
        try
        {
            SaveObject = JsonSerializer.Deserialize<T>(Json, forgiving) ?? new T();
        }
        catch (Exception failure) when (failure is JsonException or InvalidOperationException or FormatException)
        {
            Log.Error($"[Save Controller]: {typeof(T).Name} can be read only in part: {failure.Message}");
            Serializer.KeepAside($"{SaveController.SAVE_FILE_NAME}.{typeof(T).Name}", Json);
            SaveObject = Salvage<T>() ?? new T();
        }
    }

    public void Flush()
    {
        if (SaveObject is null)
            return;
        SaveObject.Flush();
        Json = GameJson.Write<object>(SaveObject);
    }

    private T? Salvage<T>() where T : class
    {
        try
        {
            if (JsonNode.Parse(Json) is not JsonObject members)
                return null;
            JsonMisfits.Drop(members, forgiving.GetTypeInfo(typeof(T)));
            return members.Deserialize<T>(forgiving);
        }
        catch (Exception failure) when (failure is JsonException or InvalidOperationException or ArgumentException)
        {
            return null;
        }
    }

    // So no store ever meets a missing list or a missing entry.
    private static void PassOverNulls(JsonTypeInfo type)
    {
        foreach (JsonPropertyInfo member in type.Properties)
        {
            if (member.Set is not { } set)
                continue;
            member.Set = (owner, value) =>
            {
                while (value is IList { IsFixedSize: false } list && list.Contains(null))
                    list.Remove(null);
                if (value is not null)
                    set(owner, value);
            };
        }
    }
}
