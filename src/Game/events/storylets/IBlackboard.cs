namespace Narrative;

/// <summary>What the story remembers: numbers, flags and texts by key.</summary>
public interface IBlackboard
{
    /// <summary>Whole seconds since 1970.</summary>
    long Now { get; }

    NarrativeSaveMode SaveMode { get; set; }

    int PendingSaveCount { get; }

    bool TryGet<T>(string key, out T value) where T : IParsable<T>;

    void Set<T>(string key, T value);

    /// <returns>The sum.</returns>
    int Add(string key, int delta);

    T GetScoped<T>(string key, string scope, T defaultValue) where T : IParsable<T>;

    void SetScoped<T>(string key, T value, string scope);

    void FlushSaveQueue();

    void ClearSaveQueue();
}
