namespace Game;

/// <summary>The masks come in pairs that wear each other's faces.</summary>
public static class EnemyMaskMorphNameResolver
{
    public static string GetChangedName(int oid, string fallback) =>
        EnemyCard.All.FirstOrDefault(card => card.Id == PairOf(oid)) is { Record.name: { Length: > 0 } name } ? name : fallback;

    private static int? PairOf(int oid) => oid switch { 810031 => 810032, 810032 => 810031, 810033 => 810034, 810034 => 810033, _ => null };
}
