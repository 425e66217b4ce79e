namespace Persistence.Save;

/// <summary>The root of the save file: all save objects and the time played.</summary>
public sealed class GlobalSave
{
    internal List<SavedDataContainer> Containers { get; init; } = [];

    /// <summary>Seconds played up to the last flush.</summary>
    internal float StoredGameTime { get; set; }

    internal float LastFlushTime { get; private set; }

    internal string? BuildId { get; init; }

    /// <summary>The game's clock as it was last told.</summary>
    public float Time { get; set; }

    public float GameTime => StoredGameTime + (Time - LastFlushTime);

    public DateTime LastExitTime { get; internal set; }

    /// <summary>The key of a unique name. Stored files rely on it.</summary>
    public static int SaveKeyHash(string name)
    {
        Span<int> lanes = [5381, 5381];
        for (int i = 0; i < name.Length && name[i] != 0; i++)
            lanes[i % 2] = (lanes[i % 2] * 33) ^ name[i];
        return lanes[0] + lanes[1] * 1566083941;
    }

    public void Init(float time) => Time = LastFlushTime = time;

    public T GetSaveObject<T>(string uniqueName) where T : class, ISaveObject, new() => GetSaveObject<T>(SaveKeyHash(uniqueName));

    /// <summary>Everybody gets the same live object; the next flush writes what it holds then.</summary>
    public T GetSaveObject<T>(int key) where T : class, ISaveObject, new()
    {
        SavedDataContainer? container = Containers.Find(one => one.Hash == key);
        if (container is null)
            Containers.Add(container = new SavedDataContainer(key, new T()));
        else if (!container.Restored)
            container.Restore<T>();
        return (T)container.SaveObject!;
    }

    public void Flush(bool updateLastExitTime)
    {
        Containers.ForEach(container => container.Flush());
        StoredGameTime = GameTime;
        LastFlushTime = Time;
        if (updateLastExitTime)
            LastExitTime = Engine.Time.UtcNow.ToLocalTime();
    }

    public void Info()
    {
        foreach (SavedDataContainer container in Containers)
        {
            Log.Info($"Hash: {container.Hash}");
            Log.Info($"Save Object: {container.SaveObject}");
        }
    }
}
