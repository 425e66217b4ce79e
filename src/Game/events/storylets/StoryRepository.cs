using System.Text.Json;

namespace Narrative;

/// <summary>All storylets, by id and by the moments that may fire them.</summary>
public sealed class StoryRepository
{
    private readonly Dictionary<string, StoryletDef> byId = [];

    public StoryletDef? Get(string id) => byId.GetValueOrDefault(id);

    /// <summary>The highest priority first.</summary>
    public IEnumerable<StoryletDef> GetByTrigger(TriggerPoint point) =>
        byId.Values.Where(storylet => storylet.triggers?.Contains(point) == true).OrderByDescending(storylet => storylet.priority);

    /// <summary>A storylet that can't be read is left out; of two with one id the later holds.</summary>
    public async Task LoadAllAsync(string label, bool clearExisting)
    {
        if (clearExisting)
            byId.Clear();
        AssetHandle<IReadOnlyList<string>> load = Assets.LoadAll<string>(label);
        foreach (StoryletDef storylet in (await load ?? []).Select(Read).OfType<StoryletDef>())
        {
            if (byId.ContainsKey(storylet.id))
                Log.Warning($"StoryRepository: 发现重复 id={storylet.id}，以最新解析覆盖");
            byId[storylet.id] = storylet;
        }
        load.Release();
        int points = byId.Values.SelectMany(storylet => storylet.triggers ?? []).Distinct().Count();
        Log.Info($"StoryRepository: 按 Label 加载完成 label={label}，共 {byId.Count} 个 Storylet，触发点数={points}");
    }

    private static StoryletDef? Read(string text)
    {
        try
        {
            return GameJson.ReadShared<StoryletDef>(text) is { id.Length: > 0 } storylet ? storylet : throw new JsonException("It has no id.");
        }
        catch (JsonException failure)
        {
            Log.Error($"StoryRepository: Json 反序列化异常 -> {failure.Message}");
            return null;
        }
    }
}
