namespace WeaponSystem;

/// <summary>
/// What effects add to the values of marks for a while. Each effect writes under a source name of its own,
/// so that it can take its share back without disturbing the others.
/// </summary>
public sealed class MarkRuntimeValueResolver
{
    private readonly List<Modifier> modifiers = [];

    /// <summary>Replaces what the source has added to the mark so far.</summary>
    public void SetModifier(string? source, int markUid, float value)
    {
        ClearModifier(source, markUid);
        if (!string.IsNullOrEmpty(source) && value != 0)
            modifiers.Add(new Modifier(source, markUid, value));
    }

    public void ClearModifier(string? source, int markUid) => modifiers.RemoveAll(one => one.Source == source && one.MarkUid == markUid);

    public void ClearSourceExcept(string? source, IReadOnlySet<int>? activeUids) =>
        modifiers.RemoveAll(one => one.Source == source && activeUids?.Contains(one.MarkUid) != true);

    public void ClearSource(string? source) => ClearSourceExcept(source, null);

    public void ClearMark(int markUid) => modifiers.RemoveAll(one => one.MarkUid == markUid);

    public void ClearAll() => modifiers.Clear();

    public List<int> GetMarkUidsForSource(string? source) => [.. modifiers.Where(one => one.Source == source).Select(one => one.MarkUid)];

    public float GetTotalModifier(int markUid) => GetTotalModifierExcept(null, markUid);

    public float GetTotalModifierExcept(string? source, int markUid)
    {
        float total = 0;
        foreach (Modifier one in modifiers)
        {
            if (one.MarkUid == markUid && one.Source != source)
                total += one.Value;
        }
        return total;
    }

    public float GetValue(MistNumber? mistNumber) => mistNumber == null ? 0 : mistNumber.finalValue + GetTotalModifier(mistNumber.uid);

    private readonly record struct Modifier(string Source, int MarkUid, float Value);
}
