namespace Persistence.TableRepo;

/// <summary>What all stores share: one live record of the save, and the ways to have it written. All their members are static.</summary>
public abstract class SaveStore<TData> where TData : class, ISaveObject, new()
{
    /// <summary>A record is saved under the name of its type: renaming one loses what players have stored in it.</summary>
    private static readonly int key = GlobalSave.SaveKeyHash(typeof(TData).Name);

    /// <summary>The save has to be loaded.</summary>
    public static TData Data =>
        SaveController.GetSaveObject<TData>(key) ?? throw new InvalidOperationException($"{typeof(TData).Name} has no save yet.");

    /// <summary>Has the change written with the next autosave.</summary>
    public static void SaveDelay() => SaveController.MarkAsSaveIsRequired();

    public static void Save() => SaveController.Save(forceSave: true);

    /// <summary>Of two records with one key, which only a damaged save has, the first holds.</summary>
    protected static Dictionary<TKey, TRecord> MapOf<TKey, TRecord>(List<TRecord> records, Func<TRecord, TKey> keyOf) where TKey : notnull
    {
        Dictionary<TKey, TRecord> map = new(records.Count);
        foreach (TRecord record in records)
        {
            if (!map.TryAdd(keyOf(record), record))
                Log.Warning($"[{typeof(TData).Name}] {keyOf(record)} stands twice in the save; the first record holds");
        }
        return map;
    }

    protected static void Upsert<TRecord>(List<TRecord> records, TRecord record, Predicate<TRecord> hasItsKey)
    {
        int index = records.FindIndex(hasItsKey);
        if (index < 0)
            records.Add(record);
        else
            records[index] = record;
        SaveDelay();
    }

    protected static void Replace<TRecord>(ref List<TRecord> records, List<TRecord>? others)
    {
        records = others ?? [];
        SaveDelay();
    }
}
