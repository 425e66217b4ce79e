/*
 * Keeps one record per bottle with its chosen scent levels and rewarded heat. Every access goes
 * through GetByContainerId, which creates a missing record, so even a read can add to the save.
 * For a reward, the caller passes the current heat to SettleReward, which raises the rewarded
 * level and returns the dust to grant.
 */
namespace Persistence.TableRepo;

public sealed class UserContainerMagicScentData : ISaveObject
{
    public long version;
    public List<UserContainerMagicScentDO> containers = [];
}

/// <summary>For each bottle: the chosen level of each scent, and the heat for which it has been rewarded.</summary>
public abstract class UserContainerMagicScentDataApi : SaveStore<UserContainerMagicScentData>
{
    public const int MaxRewardLevelIncrease = 10;
    public const int DustPerLevel = 2;

    /// <summary>An unknown bottle gets its record now.</summary>
    public static UserContainerMagicScentDO GetByContainerId(int containerOid)
    {
        if (Data.containers.Find(container => container.containerOid == containerOid) is { } known)
            return known;
        Data.containers.Add(new UserContainerMagicScentDO { containerOid = containerOid });
        SaveDelay();
        return Data.containers[^1];
    }

    public static int GetScentLevel(int containerOid, long scentOid) => GetByContainerId(containerOid).GetScentLevel(scentOid);

    public static void SetScentLevel(int containerOid, long scentOid, int level)
    {
        GetByContainerId(containerOid).SetScentLevel(scentOid, level);
        SaveDelay();
    }

    public static int GetRewardLevel(int containerOid) => GetByContainerId(containerOid).rewardLevel;

    public static void SetRewardLevel(int containerOid, int level)
    {
        GetByContainerId(containerOid).rewardLevel = level;
        SaveDelay();
    }

    public static List<ContainerScentSelection> GetSelections(int containerOid) => GetByContainerId(containerOid).selections;

    public static void ClearSelections(int containerOid)
    {
        // The selections stay in the list at level 0, which yields no heat.
        GetSelections(containerOid).ForEach(selection => selection.selectedLevel = 0);
        SaveDelay();
    }

    /// <summary>
    /// Levels count from 1 and the heat values from 0: with values 2, 5, 9, level 2 gives 5. Level
    /// 0, a level past the end and an unknown scent give 0.
    /// </summary>
    public static int GetTotalHeat(int containerOid) => GetSelections(containerOid).Sum(selection =>
        DataMgr.StaticMagicScent.TryGet(selection.scentOid, out StaticMagicScentDO? scent)
            ? scent.heatValues?.ElementAtOrDefault(selection.selectedLevel - 1) ?? 0
            : 0);

    /// <summary>
    /// From reward level 4, heat 7 gives 3, heat 20 gives 10 instead of 16, and heat 3 gives 0, so
    /// the level never falls here.
    /// </summary>
    public static int CalculateRewardLevelIncrease(int containerOid, int currentHeat) =>
        Math.Clamp(currentHeat - GetRewardLevel(containerOid), 0, MaxRewardLevelIncrease);

    /// <returns>The spirit dust that the caller has to grant.</returns>
    public static int SettleReward(int containerOid, int currentHeat)
    {
        // Has to be computed before the level is raised. From level 4, heat 7 sets level 7 and
        // returns 6; a second call with that heat returns 0.
        int increase = CalculateRewardLevelIncrease(containerOid, currentHeat);
        if (increase > 0)
            SetRewardLevel(containerOid, GetRewardLevel(containerOid) + increase);
        return increase * DustPerLevel;
    }
}
