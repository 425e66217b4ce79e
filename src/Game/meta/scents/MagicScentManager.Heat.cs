namespace HourGlassSpace;

// A won run pays spirit dust for the heat of its scents, as far as its bottle has not been paid for that heat before.
public sealed partial class MagicScentManager
{
    public int GetTotalLevel() => MagicScentService.GetTotalLevel();

    public int GetTotalHeat() => MagicScentService.GetTotalHeat();

    public int GetContainerTotalHeat(int containerOid) => UserContainerMagicScentDataApi.GetTotalHeat(containerOid);

    public int GetContainerTotalLevel(int containerOid) => GetContainerSelectedScentDatas(containerOid).Sum(scent => scent.selectedLevel);

    /// <summary>The heat up to which the bottle has been paid.</summary>
    public int GetContainerRewardLevel(int containerOid) => UserContainerMagicScentDataApi.GetRewardLevel(containerOid);

    public int CalculatePendingRewardLevel(int containerOid) =>
        UserContainerMagicScentDataApi.CalculateRewardLevelIncrease(containerOid, GetContainerTotalHeat(containerOid));

    public int CalculatePendingDust(int containerOid) =>
        UserContainerMagicScentDataApi.DustPerLevel * CalculatePendingRewardLevel(containerOid);

    public int GetCurrentRunTotalHeat() => GetCurrentRunSelectedScentDatas().Sum(scent => scent.currentHeatValue);

    public int SettleCurrentRunReward() => SettleContainerReward(GetCurrentRunContainerOid(), GetCurrentRunTotalHeat());

    public int SettleContainerReward(int containerOid) => SettleContainerReward(containerOid, GetContainerTotalHeat(containerOid));

    /// <returns>The dust that was granted. Heat that could not be paid stays open.</returns>
    public int SettleContainerReward(int containerOid, int currentHeat)
    {
        int increase = containerOid < 1 ? 0 : UserContainerMagicScentDataApi.CalculateRewardLevelIncrease(containerOid, currentHeat);
        if (increase == 0)
            return 0;
        if (!InventoryManager.Ensure().ObtainItem(Currencies.SpiritDustOid, increase * UserContainerMagicScentDataApi.DustPerLevel))
        {
            Log.Error("[MagicScentManager] 发放精灵粉尘失败");
            return 0;
        }
        int dust = UserContainerMagicScentDataApi.SettleReward(containerOid, currentHeat);
        Log.Info($"[MagicScentManager] 成功发放 {dust} 精灵粉尘");
        Log.Info($"[MagicScentManager] 容器{containerOid}通关奖励: 热度{currentHeat} → 获得{dust}精灵粉尘");
        return dust;
    }
}
