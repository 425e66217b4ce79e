namespace Game;

public static class SpellIconAddresses
{
    public static string GetAddress(SpellVisualId id) => "SpellIcon_" + id switch
    {
        >= SpellVisualId.Fire1 and <= SpellVisualId.Thunder3 => $"{id}"[..^1] + "_" + $"{id}"[^1],
        _ => Enum.GetName(id) ?? nameof(SpellVisualId.Default),
    };
}
