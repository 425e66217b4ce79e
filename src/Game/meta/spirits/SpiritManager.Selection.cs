namespace HourGlassSpace;

// The spirit that comes along, which is marked in its record of the save, and what it brings to a run.
public sealed partial class SpiritManager
{
    public IReadOnlyList<long> SelectedSpiritOids =>
        [.. UserSpiritDataApi.GetAll().FindAll(spirit => spirit.isSelected)
            .Select(spirit => spirit.oid).Where(IsUnlocked).Take(MaxSelectCount)];

    public bool IsSelected(long oid) => SelectedSpiritOids.Contains(oid);

    /// <summary>Takes the place of whoever was selected.</summary>
    public bool SelectSingleSpirit(long oid)
    {
        if (!IsUnlocked(oid))
            return Refuse($"Spirit {oid} is not unlocked.");
        if (!IsSelected(oid))
            SaveSelection([oid]);
        return true;
    }

    /// <summary>Only while there is room.</summary>
    public bool SelectSpirit(long oid)
    {
        if (SelectedSpiritOids.Count >= MaxSelectCount)
            return Refuse($"最多只能选择 {MaxSelectCount} 个精灵");
        if (!IsUnlocked(oid))
            return Refuse($"精灵 {oid} 尚未解锁");
        SaveSelection([.. SelectedSpiritOids, oid]);
        return true;
    }

    public bool DeselectSpirit(long oid)
    {
        if (!IsSelected(oid))
            return false;
        SaveSelection([.. SelectedSpiritOids.Where(selected => selected != oid)]);
        return true;
    }

    public void ClearSelection() => SaveSelection([]);

    public List<SpiritCollecData> GetSelectedSpiritDatas() =>
        [.. SelectedSpiritOids.Select(SpiritCollecService.Find).OfType<SpiritCollecData>()];

    /// <summary>A copy of the selected spirit's definition, at its level, for the run to activate.</summary>
    public SpiritSO? GetSelectedSpiritSO()
    {
        if (GetSelectedSpiritDatas() is not [var spirit, ..]
            || AddressableResourceLoader<SpiritSO>.Instance.GetResource($"{spirit.oid}") is not { } definition)
            return null;
        definition.SpiritName = spirit.name;
        definition.SpiritLevel = spirit.level;
        return definition;
    }

    public SpiritBonusStats GetTotalEntryStats() =>
        GetSelectedSpiritDatas().Aggregate(default(SpiritBonusStats), (total, spirit) => total + spirit.CurrentStats);

    /// <summary>For a new run only: a restored one has these stats already.</summary>
    public async Task ApplySelectedSpiritsOnEntry()
    {
        if (PlayerStatusController.InstanceOrNull is not { } player)
            return;
        SpiritBonusStats stats = GetTotalEntryStats();
        player.ModifyAttackPower(stats.AttackBonus);
        float maximumBefore = player.maxHealthPoints;
        player.ModifyMaxHealthPointsFlat(stats.MaxHealthBonus);
        await player.ModifyHealthPoints(player.maxHealthPoints - maximumBefore);
        player.ModifyDefense(stats.DefenseBonus);
        Log.Info($"[SpiritManager] 应用精灵属性: ATK+{stats.AttackBonus}, MaxHP+{stats.MaxHealthBonus}, DEF+{stats.DefenseBonus}");
    }

    private void SaveSelection(List<long> oids)
    {
        UserSpiritDataApi.GetAll().ForEach(spirit => spirit.isSelected = oids.Contains(spirit.oid));
        UserSpiritDataApi.SaveDelay();
        Guard.Run(selectionChanged, oids);
    }
}
