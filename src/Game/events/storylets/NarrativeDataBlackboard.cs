namespace Narrative;

/// <summary>What the story remembers. Writes wait in a queue until it is flushed into the save.</summary>
public sealed class NarrativeDataBlackboard
{
    // TODO: the immediate save mode and the clock come with the storylet engine.
    private const string Prefix = "ndb.";

    private static readonly GameLocal<NarrativeDataBlackboard> instance = new(() => new NarrativeDataBlackboard());

    private readonly Dictionary<string, string> pendingWrites = [];

    public static NarrativeDataBlackboard Instance => instance.Value;

    public static void FlushNarrativeSaveQueue() => Instance.FlushSaveQueue();

    public static void ClearNarrativeSaveQueue() => Instance.pendingWrites.Clear();

    public T GetScoped<T>(string key, string scope, T defaultValue) where T : IParsable<T> =>
        TryGet($"{scope}.{key}", out T value) ? value : defaultValue;

    public void SetScoped<T>(string key, T value, string scope) => Set($"{scope}.{key}", value);

    public bool TryGet<T>(string key, out T value) where T : IParsable<T>
    {
        string? text = pendingWrites.GetValueOrDefault(Prefix + key)
            ?? (NarrativeDataApi.HasKey(Prefix + key) ? NarrativeDataApi.GetString(Prefix + key) : null);
        return T.TryParse(typeof(T) == typeof(bool) && text is not null ? $"{text == "1"}" : text, null, out value!);
    }

    public void Set<T>(string key, T value) => pendingWrites[Prefix + key] = value is bool flag ? flag ? "1" : "0" : $"{value}";

    public int Add(string key, int delta)
    {
        int sum = (TryGet(key, out int known) ? known : 0) + delta;
        Set(key, sum);
        return sum;
    }

    public void FlushSaveQueue()
    {
        if (pendingWrites.Count == 0)
            return;
        foreach ((string key, string value) in pendingWrites)
            NarrativeDataApi.SetString(key, value);
        NarrativeDataApi.SaveDelay();
        pendingWrites.Clear();
    }
}
