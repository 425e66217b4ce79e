namespace Persistence.TableDataObject;

/// <summary>The scents chosen for one bottle, and up to which heat it has been rewarded.</summary>
public sealed class UserContainerMagicScentDO
{
    public int containerOid;
    public int rewardLevel;
    public List<ContainerScentSelection> selections = [];

    public int GetScentLevel(long scentOid) => selections.Find(selection => selection.scentOid == scentOid)?.selectedLevel ?? 0;

    public void SetScentLevel(long scentOid, int level)
    {
        if (selections.Find(selection => selection.scentOid == scentOid) is { } known)
            known.selectedLevel = level;
        else
            selections.Add(new ContainerScentSelection { scentOid = scentOid, selectedLevel = level });
    }
}
