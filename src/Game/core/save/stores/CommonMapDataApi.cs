using System.Text.Json;

namespace Persistence.TableRepo;

public sealed class CommonMapData : ISaveObject
{
    public long version;
    public SerializableStringStringDictionary Dictionary = new();
}

/// <summary>Lasting texts by key, for everybody. Whoever sets one calls SaveDelay. Before the save is loaded it is empty.</summary>
public abstract class CommonMapDataApi : SaveStore<CommonMapData>
{
    private const string SelectMarkKey = "SelectMarkFlag";
    private const string UnlockMarkKey = "UnlockMarkFlag";

    public static bool IsDataReady => SaveController.IsSaveLoaded;

    private static Dictionary<string, string> Map => Data.Dictionary.Dict;

    public static bool HasKey(string key) => IsDataReady && Map.ContainsKey(key);

    public static string GetString(string key, string defaultValue = "") =>
        IsDataReady ? Map.GetValueOrDefault(key, defaultValue) : defaultValue;

    public static void SetString(string key, string value)
    {
        if (CheckDataForWrite(key))
            Map[key] = value;
    }

    /// <summary>A stored text that is no flag reads as false.</summary>
    public static bool GetFlag(string key, bool whenMissing = false) =>
        HasKey(key) ? bool.TryParse(GetString(key), out bool flag) && flag : whenMissing;

    public static int GetNumber(string key) => int.TryParse(GetString(key), out int number) ? number : 0;

    /// <summary>Sets the value's text and has it written with the next autosave.</summary>
    public static void Store<T>(string key, T value)
    {
        SetString(key, $"{value}");
        SaveDelay();
    }

    public static bool CheckDataForWrite(string key)
    {
        if (!IsDataReady)
            Log.Warning($"[CommonMapDataApi] 存档尚未加载，本次写入已被丢弃：key = {key}");
        return IsDataReady;
    }

    public static void SetSelectMarkFlag(string containerOid) => SetString(SelectMarkKey, containerOid);

    /// <summary>The oid of the chosen bottle. Without a choice the default becomes it.</summary>
    public static string GetSelectMarkFlag(string defaultValue)
    {
        if (IsDataReady && GetString(SelectMarkKey) == "")
        {
            SetSelectMarkFlag(defaultValue);
            SaveDelay();
        }
        return GetString(SelectMarkKey, defaultValue);
    }

    /// <summary>The oids of the unlocked bottles, as a new set.</summary>
    public static HashSet<string> GetUnlockMarkFlagSet()
    {
        if (ReadUnlocked() is { } stored)
            return stored;
        HashSet<string> starting = [$"{MarkContainerSelectionService.StartingContainerOid}"];
        if (IsDataReady)
            StoreUnlocked(starting);
        return starting;
    }

    public static void UnlockOneMarkContainerByOid(string containerOid)
    {
        if (CheckDataForWrite(UnlockMarkKey))
            StoreUnlocked([.. GetUnlockMarkFlagSet(), containerOid]);
    }

    private static HashSet<string>? ReadUnlocked()
    {
        string text = GetString(UnlockMarkKey);
        try
        {
            return text is "" or "{}" ? null : GameJson.Read<HashSet<string>>(text);
        }
        catch (JsonException)
        {
            Log.Warning($"[CommonMapDataApi] {UnlockMarkKey} can't be read and starts afresh: {text}");
            return null;
        }
    }

    private static void StoreUnlocked(HashSet<string> oids)
    {
        SetString(UnlockMarkKey, GameJson.Write(oids));
        SaveDelay();
    }
}
