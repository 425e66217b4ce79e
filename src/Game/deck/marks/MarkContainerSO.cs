/*
 * Holds a bottle's marks, hint and defaults.
 */
namespace Components.ScriptObject.Script;

/// <summary>A bottle: the marks that a run starts with.</summary>
public class MarkContainerSO : BaseSO
{
    public string resourceShortageHint = "";
    public List<MarkEntity>? MarkEntities = [];
    public int DefaultMarkNumber = 1;
    public double DefaultAttackMultiplier = 1;
    public double DefaultCrystalMultiplier = 1;

    public void AddNewMarkEntity()
    {
        // The list may be null, so it is created when needed; the new mark draws its own random
        // uid.
        MarkEntities ??= [];
        MarkEntities.Add(new MarkEntity { markNumber = DefaultMarkNumber });
    }
}
