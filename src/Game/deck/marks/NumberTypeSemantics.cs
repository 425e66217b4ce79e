namespace KelmoroScript.Model;

/// <summary>
/// How a mark's list of number types is read: <see cref="NumberType.Normal"/> means none, and of the others only the last one counts.
/// </summary>
public static class NumberTypeSemantics
{
    /// <summary>A new list with the one type that counts, or an empty one.</summary>
    public static List<NumberType> Normalize(IEnumerable<NumberType>? types) =>
        TryGetActiveType(types, out NumberType active) ? [active] : [];

    public static bool HasActiveType(IEnumerable<NumberType>? types) => TryGetActiveType(types, out _);

    public static bool IsUnmodified(IEnumerable<NumberType>? types) => !HasActiveType(types);

    public static bool TryGetActiveType(IEnumerable<NumberType>? types, out NumberType active)
    {
        active = NumberType.Normal;
        foreach (NumberType type in types ?? [])
        {
            if (type != NumberType.Normal)
                active = type;
        }
        return active != NumberType.Normal;
    }
}
