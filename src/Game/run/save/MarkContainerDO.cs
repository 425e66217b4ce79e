/*
 * Carries the run's bottle between the live MarkContainerSO and the save. From takes its id, marks
 * and three defaults; ToContainer looks the bottle up by that id and lays the saved values over
 * it, so whatever is not saved comes from the game's own resource.
 */
namespace KelmoroScript.Model;

/// <summary>The run's bottle in the save.</summary>
public sealed class MarkContainerDO
{
    public int oId;
    public List<MarkEntityDO>? MarkEntities;
    public int DefaultMarkNumber = 1;
    public double DefaultAttackMultiplier = 1;
    public double DefaultCrystalMultiplier = 1;

    public static MarkContainerDO From(MarkContainerSO bottle) => new()
    {
        oId = bottle.oId,
        MarkEntities = bottle.MarkEntities?.ConvertAll(MarkEntityDO.From),
        DefaultMarkNumber = bottle.DefaultMarkNumber,
        DefaultAttackMultiplier = bottle.DefaultAttackMultiplier,
        DefaultCrystalMultiplier = bottle.DefaultCrystalMultiplier,
    };

    /// <summary>Null when the game no longer has this bottle.</summary>
    public MarkContainerSO? ToContainer()
    {
        if (AddressableResourceLoader<MarkContainerSO>.Instance.GetResource(oId) is not { } bottle)
            return null;
        // Saved marks replace those of the resource; without saved ones the list becomes empty,
        // not null.
        bottle.MarkEntities = MarkEntities?.ConvertAll(mark => mark.ToMark()) ?? [];
        bottle.DefaultMarkNumber = DefaultMarkNumber;
        bottle.DefaultAttackMultiplier = DefaultAttackMultiplier;
        bottle.DefaultCrystalMultiplier = DefaultCrystalMultiplier;
        return bottle;
    }
}
