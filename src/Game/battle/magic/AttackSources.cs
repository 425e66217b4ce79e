namespace Game;

/// <summary>Tags among the extra arguments of an attack that say where it comes from.</summary>
public static class AttackSources
{
    public const string Magic = "magic";
}
