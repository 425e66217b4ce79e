namespace KelmoroScript.Model;

/// <summary>The run's bottle in the save.</summary>
public sealed class MarkContainerDO
{
    public int oId;
    public List<MarkEntityDO>? MarkEntities;
    public int DefaultMarkNumber = 1;
    public double DefaultAttackMultiplier = 1;
    public double DefaultCrystalMultiplier = 1;
}
