/*
 * Keeps the story's memory in NarrativeDataApi, with a queue of writes in front of it. Reads look
 * into the queue first, so a value counts as soon as it is set. In Queued mode a write stays in
 * memory until FlushSaveQueue hands it on, and ClearSaveQueue drops it; in Immediate mode it goes
 * straight to the store.
 */
namespace Narrative;

/// <summary>The blackboard of the lasting save. Writes wait in a queue until it is flushed.</summary>
public sealed class NarrativeDataBlackboard() : TextBlackboard(Prefix)
{
    private const string Prefix = "ndb.";

    private static readonly GameLocal<NarrativeDataBlackboard> instance = new(() => new NarrativeDataBlackboard());

    /// <summary>
    /// By full key, prefix included. A key written twice keeps only its last text, so the count is
    /// of keys, not of writes.
    /// </summary>
    private readonly Dictionary<string, string> pendingWrites = [];

    public static NarrativeDataBlackboard Instance => instance.Value;

    public override int PendingSaveCount => pendingWrites.Count;

    public static void FlushNarrativeSaveQueue() => Instance.FlushSaveQueue();

    public static void ClearNarrativeSaveQueue() => Instance.ClearSaveQueue();

    public static int GetPendingSaveCount() => Instance.PendingSaveCount;

    /// <summary>Lets a storylet be told once more.</summary>
    public static bool RemoveNarrativeSeen(string id) => id != "" && Instance.RemoveScoped(SeenFlags.KeyOf(id), SeenFlags.Scope);

    /// <summary>
    /// Works at once in either save mode; a removal is never queued.
    /// </summary>
    public bool RemoveScoped(string key, string scope)
    {
        // The base class adds the prefix only in TryGet and Set, so it is added by hand here:
        // STL_ZONE_0 gives "ndb.Global.seen.STL_ZONE_0".
        string fullKey = Prefix + Scoped(key, scope);
        // The single | runs both removals. With || a queued value would hide the stored one, which
        // would then come back.
        bool wasHeld = pendingWrites.Remove(fullKey) | NarrativeDataApi.Remove(fullKey);
        if (wasHeld)
            NarrativeDataApi.SaveDelay();
        return wasHeld;
    }

    public override void FlushSaveQueue()
    {
        if (pendingWrites.Count == 0)
        {
            Log.Info("[NarrativeDataBlackboard] 保存队列为空，无需执行");
            return;
        }
        Log.Info($"[NarrativeDataBlackboard] 正在执行保存队列，共 {pendingWrites.Count} 个数据项");
        foreach ((string key, string value) in pendingWrites)
            NarrativeDataApi.SetString(key, value);
        // One save is asked for after all values are handed over, and only then is the queue
        // emptied.
        NarrativeDataApi.SaveDelay();
        pendingWrites.Clear();
        Log.Info("[NarrativeDataBlackboard] 保存队列执行完成，数据已落盘");
    }

    /// <summary>
    /// Reads fall back to the stored values afterwards.
    /// </summary>
    public override void ClearSaveQueue()
    {
        if (pendingWrites.Count > 0)
            Log.Info($"[NarrativeDataBlackboard] 清空保存队列，丢弃 {pendingWrites.Count} 个未保存的数据项");
        pendingWrites.Clear();
    }

    protected override string? Read(string fullKey) =>
        pendingWrites.GetValueOrDefault(fullKey) ?? (NarrativeDataApi.HasKey(fullKey) ? NarrativeDataApi.GetString(fullKey) : null);

    protected override void Write(string fullKey, string text)
    {
        if (SaveMode == NarrativeSaveMode.Queued)
        {
            pendingWrites[fullKey] = text;
            return;
        }
        // An older queued text for this key has to go, or it would hide the new value and
        // overwrite it at the next flush.
        pendingWrites.Remove(fullKey);
        NarrativeDataApi.SetString(fullKey, text);
        NarrativeDataApi.SaveDelay();
    }
}
