namespace HourGlassSpace;

/// <summary>The row of spirits through which the player steps before a run.</summary>
public static class SpiritSelectionService
{
    public static List<SpiritCollecData> GetAvailableSpirits() =>
        SpiritCollecService.MergeStaticAndUserData().FindAll(spirit => spirit.isUnlocked);

    public static SpiritCollecData? GetCurrentSpirit(List<SpiritCollecData> spirits) =>
        spirits.Find(spirit => SpiritManager.Instance.IsSelected(spirit.oid));

    /// <summary>The selected spirit of the list, else its first.</summary>
    public static SpiritCollecData? GetCurrentOrDefaultSpirit(List<SpiritCollecData> spirits, bool saveIfMissing)
    {
        if (GetCurrentSpirit(spirits) is { } current)
            return current;
        if (saveIfMissing && spirits.Count > 0)
            SpiritManager.Instance.SelectSingleSpirit(spirits[0].oid);
        return spirits.FirstOrDefault();
    }

    public static int GetCurrentIndex(List<SpiritCollecData> spirits, SpiritCollecData? current) =>
        spirits.FindIndex(spirit => spirit.oid == current?.oid);
}
