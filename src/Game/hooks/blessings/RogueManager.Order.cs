namespace RogueFramework;

// The player's order of the blessings. The saved records hold it; the live blessings and their callbacks follow them.
public sealed partial class RogueManager
{
    /// <summary>Takes over the order of the blessing bar, which shows graces and divine blessings in one row.</summary>
    public void UpdateBuffOrder(IReadOnlyList<long>? orderedInstanceIds, bool saveToDisk = true)
    {
        var places = (orderedInstanceIds ?? []).Index().Where(slot => slot.Item > 0).DistinctBy(slot => slot.Item)
            .ToDictionary(slot => slot.Item, slot => slot.Index);
        if (places.Count == 0 || GamePlayInfo.CurrentOrNull is null)
            return;
        bool changed = Rearrange(BuffLogicType.GraceBuff, places) | Rearrange(BuffLogicType.DivineBuff, places);
        if (changed && saveToDisk)
            TrySaveGameData();
    }

    private static bool Rearrange(BuffLogicType kind, Dictionary<long, int> places)
    {
        List<Buff> records = Save.GetSavedBuffList(kind)!;
        List<long> before = records.ConvertAll(record => record.InstanceId);
        foreach (Buff record in records)
            record.OrderIndex = places.GetValueOrDefault(record.InstanceId, record.OrderIndex);
        NormalizeBuffOrderForType(kind);
        return !before.SequenceEqual(records.Select(record => record.InstanceId));
    }

    private static int GetNextBuffOrderIndex(BuffLogicType kind)
    {
        List<Buff> records = Save.GetSavedBuffList(kind) ?? [];
        SavedBuffOrder.Normalize(records);
        return records.Count;
    }

    private static void NormalizeBuffOrderForType(BuffLogicType kind)
    {
        if (Run.GetRuntimeBuffDict(kind) is not { } owned || Save.GetSavedBuffList(kind) is not { } records)
            return;
        SavedBuffOrder.Normalize(records);
        foreach (Buff record in records)
            owned.GetValueOrDefault(record.InstanceId)?.RuntimeOrder = record.OrderIndex;
        if (RogueActionHandler.InstanceOrNull is { } handler)
            handler.ResortPriorityActions();
    }

    private static void TrySaveGameData()
    {
        try
        {
            Save.SaveToDisk();
        }
        catch (Exception failure)
        {
            Log.Warning($"[RogueManager] Failed to save buff order: {failure.Message}");
        }
    }
}
