using System.Diagnostics.CodeAnalysis;

namespace Game;

/// <summary>Which bottles may be taken into a run, and which one is.</summary>
public static class MarkContainerSelectionService
{
    public const int StartingContainerOid = BattleController.MarkContainerOidStandard;

    public static IReadOnlyList<int> DefaultContainerOids { get; } =
    [
        BattleController.MarkContainerOidStandard, BattleController.MarkContainerOidPoor, BattleController.MarkContainerOidCostly,
        BattleController.MarkContainerOidMerchant,
    ];

    public static string? GetUnlockRecipeIdForContainer(int containerOid) => containerOid switch
    {
        BattleController.MarkContainerOidPoor => "910001",
        BattleController.MarkContainerOidCostly => "910002",
        BattleController.MarkContainerOidMerchant => "910003",
        _ => null,
    };

    public static bool IsContainerUnlocked(int containerOid) => containerOid > 0
        && (CommonMapDataApi.GetUnlockMarkFlagSet().Contains($"{containerOid}")
            || GetUnlockRecipeIdForContainer(containerOid) is { } recipe && AlchemyWorkshopManager.IsCompleted(recipe));

    public static MarkContainerSO? GetContainerSO(int containerOid) =>
        containerOid < 1 ? null : AddressableResourceLoader<MarkContainerSO>.Instance.GetResource(containerOid);

    public static MarkContainerData ToData(MarkContainerSO so) => new(so, IsContainerUnlocked(so.oId));

    /// <param name="sourceContainers">All bottles of the game when none are given.</param>
    public static List<MarkContainerData> BuildContainerDataList(IEnumerable<MarkContainerSO>? sourceContainers = null) =>
        [.. (sourceContainers ?? Load(DefaultContainerOids)).Select(ToData)];

    /// <summary>The unlocked ones of those given, else of all. Some bottle is offered even when none is unlocked.</summary>
    public static List<MarkContainerSO> GetAvailableContainerSOs(IEnumerable<MarkContainerSO>? configuredContainers = null)
    {
        List<MarkContainerSO> available = [.. (configuredContainers ?? []).Where(bottle => IsContainerUnlocked(bottle.oId))];
        if (available.Count == 0)
            available.AddRange(Load(DefaultContainerOids.Where(IsContainerUnlocked)));
        if (available.Count == 0)
            available.AddRange(Load([GetSelectedContainerOid(), StartingContainerOid]).Take(1));
        return available;
    }

    /// <returns>-1 when what is stored is no number.</returns>
    public static int GetSelectedContainerOid() =>
        int.TryParse(CommonMapDataApi.GetSelectMarkFlag($"{StartingContainerOid}"), out int oid) ? oid : -1;

    public static bool IsSelectedContainer(int containerOid) => containerOid > 0 && containerOid == GetSelectedContainerOid();

    /// <summary>The selected bottle, else the first. Without a list, among all that are available.</summary>
    public static MarkContainerSO? GetCurrentOrDefaultContainer(
        List<MarkContainerSO>? availableContainers = null, bool saveIfMissing = false)
    {
        List<MarkContainerSO> bottles = availableContainers is { Count: > 0 } ? availableContainers : GetAvailableContainerSOs();
        if (bottles.Find(bottle => IsSelectedContainer(bottle.oId)) is { } selected)
            return selected;
        if (saveIfMissing && bottles.Count > 0)
            SelectContainer(bottles[0].oId);
        return bottles.FirstOrDefault();
    }

    /// <summary>The selected bottle if it is unlocked, else the first that is, else the first.</summary>
    public static MarkContainerData? GetCurrentOrDefaultData(List<MarkContainerData> containers, bool saveIfMissing = false)
    {
        if (containers.Find(bottle => bottle.isUnlocked && IsSelectedContainer(bottle.oid)) is { } selected)
            return selected;
        MarkContainerData? first = containers.Find(bottle => bottle.isUnlocked) ?? containers.FirstOrDefault();
        if (saveIfMissing && first is not null)
            SelectContainer(first.oid);
        return first;
    }

    /// <summary>The bottle before or after the current one; the row does not wrap around.</summary>
    public static bool TryGetAdjacentContainer(
        List<MarkContainerSO> availableContainers, int direction, bool saveIfMissing, out MarkContainerSO? current,
        [NotNullWhen(true)] out MarkContainerSO? target)
    {
        current = GetCurrentOrDefaultContainer(availableContainers, saveIfMissing);
        int index = IndexOfContainer(availableContainers, current?.oId ?? 0);
        target = index < 0 || direction == 0 ? null : availableContainers.ElementAtOrDefault(index + Math.Sign(direction));
        return target is not null;
    }

    public static int IndexOfContainer(List<MarkContainerSO> containers, int containerOid) =>
        containers.FindIndex(bottle => bottle.oId == containerOid);

    /// <summary>An unfinished run keeps its bottle: another one is not saved, and nothing is said.</summary>
    public static void SelectContainer(int containerOid, bool save = true, bool syncMagicScent = true)
    {
        if (containerOid < 1 || save && MagicScentManager.Instance.IsRunSelectionLocked && !IsSelectedContainer(containerOid))
            return;
        if (save)
        {
            CommonMapDataApi.SetSelectMarkFlag($"{containerOid}");
            CommonMapDataApi.SaveDelay();
        }
        if (syncMagicScent)
            MagicScentManager.Instance.SetCurrentContainer(containerOid);
    }

    private static IEnumerable<MarkContainerSO> Load(IEnumerable<int> oids) => oids.Select(GetContainerSO).OfType<MarkContainerSO>();
}
