namespace Game;

/// <summary>The workshop's recipes and what has been made of them.</summary>
public sealed class AlchemyWorkshopManager : Component
{
    // TODO: the workshop. Until it stands no recipe is completed.
    public static bool IsSpiritUnlockRecipeCompleted(long spiritOid) => false;
}
