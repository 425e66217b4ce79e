/*
 * Loads storylets from JSON texts and hands them out by id or by trigger point. LoadAllAsync reads
 * each text through TryDeserializeStorylet and passes the good ones to Add. The lookup by trigger
 * is built from the ids on first use and thrown away on each change, so the two agree.
 */
using System.Diagnostics.CodeAnalysis;
using System.Text.Json;

namespace Narrative;

/// <summary>All storylets, by id and by the moments that may fire them.</summary>
public sealed class StoryRepository
{
    private readonly Dictionary<string, StoryletDef> byId = [];
    /// <summary>
    /// Null means out of date; whatever changes byId has to reset it.
    /// </summary>
    private ILookup<TriggerPoint, StoryletDef>? byTrigger;

    public IReadOnlyCollection<StoryletDef> All => byId.Values;

    /// <summary>
    /// Sorted before it is grouped, and grouping keeps the order, so each point lists its highest
    /// priority first. StoryEngine.TryFire relies on that when it takes the priority of the first
    /// candidate. A storylet without triggers is found only by id.
    /// </summary>
    private ILookup<TriggerPoint, StoryletDef> ByTrigger => byTrigger ??= All
        .OrderByDescending(storylet => storylet.priority)
        .SelectMany(storylet => storylet.triggers ?? [], (storylet, point) => (storylet, point))
        .ToLookup(pair => pair.point, pair => pair.storylet);

    /// <summary>
    /// False for blank text, broken JSON or an empty id, so a storylet that comes out always has an
    /// id to be filed under.
    /// </summary>
    public static bool TryDeserializeStorylet(string? text, [NotNullWhen(true)] out StoryletDef? storylet)
    {
        storylet = null;
        try
        {
            if (!string.IsNullOrWhiteSpace(text) && GameJson.ReadShared<StoryletDef>(text) is { id.Length: > 0 } read)
                storylet = read;
        }
        catch (JsonException failure)
        {
            Log.Error($"StoryRepository: Json 反序列化异常 -> {failure.Message}");
        }
        return storylet is not null;
    }

    public StoryletDef? Get(string id) => byId.GetValueOrDefault(id);

    /// <summary>The highest priority first.</summary>
    public IEnumerable<StoryletDef> GetByTrigger(TriggerPoint point) => ByTrigger[point];

    /// <summary>Of two with one id the later holds.</summary>
    public void Add(StoryletDef storylet)
    {
        if (byId.ContainsKey(storylet.id))
            Log.Warning($"StoryRepository: 发现重复 id={storylet.id}，以最新解析覆盖");
        byId[storylet.id] = storylet;
        byTrigger = null;
    }

    /// <summary>A storylet that can't be read is left out.</summary>
    public async Task LoadAllAsync(string label, bool clearExisting)
    {
        // Clearing happens before the wait, so storylets are missing while the load runs, and stay
        // missing if it fails.
        if (clearExisting)
            byId.Clear();
        // Add resets this too, but if no text can be read, Add never runs and cleared storylets
        // would still be found by trigger.
        byTrigger = null;
        AssetHandle<IReadOnlyList<string>> load = Assets.LoadAll<string>(label);
        IReadOnlyList<string>? texts = await load;
        load.Release();
        if (texts is null)
        {
            Log.Error($"StoryRepository: LoadAssetsAsync(label={label}) 失败");
            return;
        }
        foreach ((int index, string text) in texts.Index())
        {
            // The index serves only to name the address of a bad text in the log; the other texts
            // still load.
            if (TryDeserializeStorylet(text, out StoryletDef? storylet))
                Add(storylet);
            else
                Log.Error($"StoryRepository: JSON 解析失败 -> {Assets.Addresses<string>(label).ElementAtOrDefault(index)} (label={label})");
        }
        // Counting the trigger points builds the lookup here, ahead of the first query.
        Log.Info($"StoryRepository: 按 Label 加载完成 label={label}，共 {byId.Count} 个 Storylet，触发点数={ByTrigger.Count}");
    }
}
