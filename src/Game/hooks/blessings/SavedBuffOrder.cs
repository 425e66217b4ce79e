namespace RogueFramework;

/// <summary>The player's order among saved blessings.</summary>
public static class SavedBuffOrder
{
    /// <summary>
    /// Sorts the records by their order and numbers them 0, 1, … anew. Those that never had a place follow in their list order.
    /// Tells whether anything changed.
    /// </summary>
    public static bool Normalize(List<Buff> records)
    {
        // The sort is stable, and having no place is the largest order there is.
        List<Buff> sorted = [.. records.OrderBy(record => record.OrderIndex)];
        bool changed = false;
        for (int place = 0; place < sorted.Count; place++)
        {
            changed |= !ReferenceEquals(records[place], sorted[place]) || sorted[place].OrderIndex != place;
            records[place] = sorted[place];
            records[place].OrderIndex = place;
        }
        return changed;
    }
}
