namespace RogueFramework;

// The player's order of the blessings. The saved records hold it; the live blessings and their callbacks follow them.
public sealed partial class RogueManager
{
    /// <summary>Sorts the records by their order and numbers them anew from 0. Those without a place follow as they stand.</summary>
    public static void NormalizeSavedBuffOrder(List<Buff> records)
    {
        // The sort is stable, and having no place is the largest order there is.
        List<Buff> sorted = [.. records.OrderBy(record => record.OrderIndex)];
        for (int place = 0; place < sorted.Count; place++)
        {
            records[place] = sorted[place];
            records[place].OrderIndex = place;
        }
    }

    /// <summary>Takes over the order of the blessing bar, which shows graces and divine blessings in one row.</summary>
    public void UpdateBuffOrder(IReadOnlyList<long>? orderedInstanceIds, bool saveToDisk = true)
    {
        var places = (orderedInstanceIds ?? []).Index().Where(slot => slot.Item > 0).DistinctBy(slot => slot.Item)
            .ToDictionary(slot => slot.Item, slot => slot.Index);
        if (places.Count == 0 || GamePlayInfo.CurrentOrNull is null)
            return;
        bool gracesMoved = ApplyOrderMapToSavedBuffs(Save.SelectedGraceBuffs, places);
        bool divineMoved = ApplyOrderMapToSavedBuffs(Save.SelectedDivineBuffs, places);
        ApplySavedOrderToRuntime(Save.SelectedGraceBuffs, Run.SelectedGraceBuffDict);
        ApplySavedOrderToRuntime(Save.SelectedDivineBuffs, Run.SelectedDivineBuffDict);
        ResortRegisteredPriorityActions();
        // A write in the middle of a fight or a claim would keep its pay and offer it again. The next checkpoint takes the order along.
        if ((gracesMoved || divineMoved) && saveToDisk && GameSaveData.IsSafeToWrite())
            TrySaveGameData();
    }

    /// <summary>Tells whether any record has moved.</summary>
    private static bool ApplyOrderMapToSavedBuffs(List<Buff> records, Dictionary<long, int> places)
    {
        List<Buff> before = [.. records];
        foreach (Buff record in records)
            record.OrderIndex = places.GetValueOrDefault(record.InstanceId, record.OrderIndex);
        NormalizeSavedBuffOrder(records);
        return !before.SequenceEqual(records);
    }

    private static int GetNextBuffOrderIndex(BuffLogicType kind)
    {
        List<Buff> records = Save.GetSavedBuffList(kind) ?? [];
        NormalizeSavedBuffOrder(records);
        return records.Count;
    }

    private static void NormalizeBuffOrderForType(BuffLogicType kind)
    {
        if (Run.GetRuntimeBuffDict(kind) is not { } owned || Save.GetSavedBuffList(kind) is not { } records)
            return;
        NormalizeSavedBuffOrder(records);
        ApplySavedOrderToRuntime(records, owned);
        ResortRegisteredPriorityActions();
    }

    private static void ApplySavedOrderToRuntime(List<Buff> records, Dictionary<long, RogueBuffBase> owned)
    {
        foreach (Buff record in records)
            owned.GetValueOrDefault(record.InstanceId)?.RuntimeOrder = record.OrderIndex;
    }

    private static void ResortRegisteredPriorityActions()
    {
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
