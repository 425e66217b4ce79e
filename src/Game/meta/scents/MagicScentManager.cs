/*
 * Decides which scents count at a given moment. There are three sources: the snapshot in the save,
 * the selection of a bottle, and the account-wide selection of MagicScentService when no bottle is
 * known. During an unfinished run GetSelectedScentDatas takes the run's scents, otherwise those of
 * the current bottle. Selections hold just an id and a level, and BuildSelectedScentDatas joins
 * them with the static rows into full scents.
 */
namespace HourGlassSpace;

/// <summary>
/// The magic scents that make a run harder. Each bottle has its own selection, and a run keeps the one that it began with.
/// </summary>
public sealed partial class MagicScentManager
{
    private static readonly GameLocal<MagicScentManager> instance = new(() => new MagicScentManager());

    private Action<List<MagicScentData>>? selectionChanged;
    private int _currentContainerOid;

    public static event Action<List<MagicScentData>> OnSelectionChanged
    {
        add => Instance.selectionChanged += value;
        remove => Instance.selectionChanged -= value;
    }

    public static MagicScentManager Instance => instance.Value;

    /// <summary>From the start of a run to its settlement.</summary>
    public bool IsRunSelectionLocked => Save is { IsNewGame: false, IsCompleted: false };

    private static GameSaveData? Save => GamePlayInfo.CurrentOrNull?.GameSaveData;

    /// <summary>
    /// Walks the static rows rather than the selections, so the result has the order of the table
    /// and a selection without a row drops out. If an id occurs twice, its first entry decides.
    /// </summary>
    public static List<MagicScentData> BuildSelectedScentDatas(List<ContainerScentSelection> selections) => selections.Count == 0 ? [] :
    [
        .. from row in MagicScentService.GetAllStatic()
           let level = selections.Find(selection => selection.scentOid == row.oid)?.selectedLevel ?? 0
           where level > 0
           select new MagicScentData(row, isUnlocked: true, level),
    ];

    public void SetCurrentContainer(int containerOid)
    {
        _currentContainerOid = containerOid;
        Log.Info($"[MagicScentManager] 设置当前容器: {containerOid}");
    }

    /// <summary>The bottle whose scents the town shows; 0 until one has been set.</summary>
    public int GetCurrentContainerOid() => _currentContainerOid;

    /// <summary>
    /// The stored choice is read while no valid bottle is set, and is then kept in the field, so a
    /// bottle that was set explicitly is not overridden.
    /// </summary>
    public int GetOrRestoreCurrentContainerOid()
    {
        if (_currentContainerOid < 1 && MarkContainerSelectionService.GetSelectedContainerOid() is > 0 and var stored)
            SetCurrentContainer(stored);
        return _currentContainerOid;
    }

    /// <summary>
    /// The save's bottle comes first, then the one in the current play info, then the town's. An id
    /// below 1 counts as no bottle in each of these steps.
    /// </summary>
    public int GetCurrentRunContainerOid()
    {
        if (Save is { RunMagicScentContainerOid: > 0 } save)
            return save.RunMagicScentContainerOid;
        return GamePlayInfo.CurrentOrNull?.MarkContainerSo is { oId: > 0 } bottle ? bottle.oId : GetOrRestoreCurrentContainerOid();
    }

    /// <summary>
    /// Makes new selection objects, so a later level change on the bottle's own objects does not
    /// reach the snapshot. Level 0 entries are left out.
    /// </summary>
    public List<ContainerScentSelection> CreateContainerSelectionSnapshot(int containerOid) => containerOid < 1 ? [] :
    [
        .. from selection in UserContainerMagicScentDataApi.GetSelections(containerOid)
           where selection.selectedLevel > 0
           select new ContainerScentSelection { scentOid = selection.scentOid, selectedLevel = selection.selectedLevel },
    ];

    public List<MagicScentData> GetContainerSelectedScentDatas(int containerOid) =>
        BuildSelectedScentDatas(UserContainerMagicScentDataApi.GetSelections(containerOid));

    /// <summary>
    /// A captured snapshot counts even when it is empty: a run that began without scents stays
    /// without them, whatever the bottle holds now.
    /// </summary>
    public List<MagicScentData> GetCurrentRunSelectedScentDatas() => Save is { RunMagicScentSnapshotCaptured: true } save
        ? BuildSelectedScentDatas(save.RunMagicScentSelections)
        : SelectedFor(GetCurrentRunContainerOid());

    /// <summary>Those of the unfinished run, else those that the next one would have.</summary>
    public List<MagicScentData> GetSelectedScentDatas() =>
        IsRunSelectionLocked ? GetCurrentRunSelectedScentDatas() : SelectedFor(GetOrRestoreCurrentContainerOid());

    /// <summary>
    /// The fallback lists the account's scents, which also unlocks them.
    /// </summary>
    private List<MagicScentData> SelectedFor(int containerOid) =>
        containerOid < 1 ? MagicScentService.GetSelectedScents() : GetContainerSelectedScentDatas(containerOid);
}
