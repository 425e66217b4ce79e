/*
 * Changes scent levels in two selections, one kept for each container and one for the account. A
 * change first asks CanModifySelection, then writes through the container's data API or
 * MagicScentService, and last hands the resulting selection to selectionChanged. Setting or
 * cycling a container's scent also needs a current container, whose oid is at least 1.
 */
namespace HourGlassSpace;

// Changing the selection of a bottle or of the account, which an unfinished run forbids.
public sealed partial class MagicScentManager
{
    public bool CanModifySelection()
    {
        if (IsRunSelectionLocked)
            Log.Warning("[MagicScentManager] Magic scent selection is locked while a run is unfinished.");
        return !IsRunSelectionLocked;
    }

    /// <returns>The scent's next level in the current bottle, which after the last is 0; -1 when refused.</returns>
    public int CycleContainerScentLevel(long scentOid)
    {
        if (!CanModifyContainer("切换") || MagicScentService.Find(scentOid) is not { } scent)
            return -1;
        // Level 0 counts as a state too, hence maxLevel + 1: with a maxLevel of 3 the levels run
        // 0, 1, 2, 3, 0.
        int next = (UserContainerMagicScentDataApi.GetScentLevel(_currentContainerOid, scentOid) + 1) % (scent.maxLevel + 1);
        // Storing and announcing are left to this call, so listeners hear of the change once.
        SetContainerScentLevel(scentOid, next);
        return next;
    }

    public void SetContainerScentLevel(long scentOid, int level)
    {
        if (!CanModifyContainer("设置") || MagicScentService.Find(scentOid) is not { } scent)
            return;
        UserContainerMagicScentDataApi.SetScentLevel(_currentContainerOid, scentOid, Math.Clamp(level, 0, scent.maxLevel));
        Guard.Run(selectionChanged, GetContainerSelectedScentDatas(_currentContainerOid));
    }

    /// <summary>
    /// Works on the given container, so no current one has to be set.
    /// </summary>
    public void ClearContainerSelection(int containerOid)
    {
        if (!CanModifySelection())
            return;
        UserContainerMagicScentDataApi.ClearSelections(containerOid);
        Guard.Run(selectionChanged, GetContainerSelectedScentDatas(containerOid));
    }

    /// <inheritdoc cref="MagicScentService.CycleLevel"/>
    public int CycleLevel(long oid)
    {
        int next = CanModifySelection() ? MagicScentService.CycleLevel(oid) : -1;
        // Only -1 means refused; 0 is a real change, the scent being deselected, and has to be
        // announced as well.
        if (next >= 0)
            AnnounceSelection();
        return next;
    }

    public bool SetLevel(long oid, int level)
    {
        if (!CanModifySelection() || !MagicScentService.SetLevel(oid, level))
            return false;
        AnnounceSelection();
        return true;
    }

    public void ClearSelection()
    {
        if (!CanModifySelection())
            return;
        MagicScentService.ClearAllSelections();
        AnnounceSelection();
    }

    public bool IsSelected(long oid) => GetSelectedLevel(oid) > 0;

    /// <summary>
    /// An unknown oid reads as level 0, the same as a scent that is not selected.
    /// </summary>
    public int GetSelectedLevel(long oid) => MagicScentService.Find(oid)?.selectedLevel ?? 0;

    private void AnnounceSelection() => Guard.Run(selectionChanged, GetSelectedScentDatas());

    private bool CanModifyContainer(string change)
    {
        if (!CanModifySelection())
            return false;
        if (_currentContainerOid < 1)
            Log.Warning($"[MagicScentManager] 未设置当前容器，无法{change}魔香等级");
        return _currentContainerOid > 0;
    }
}
