namespace HourGlassSpace;

// The spirits that the game service keeps, beside the player's own. Nothing in play asks for them.
public sealed partial class SpiritManager
{
    public enum PoolType
    {
        Normal = 0,
        Special = 1,
    }

    /// <summary>The dust for so many levels above the spirit's own, without a cap.</summary>
    public static int getRequiredMaterialCount(SpiritSO? spiritSo, int levelsToUpgrade) =>
        Enumerable.Range((spiritSo?.SpiritLevel ?? 0) + 1, Math.Max(0, levelsToUpgrade))
            .Sum(level => GetDustCostForLevel(spiritSo?.Type ?? SpiritSO.SpiritType.RARE, level));

    public Task<List<SpiritSO>> GetSpiritList() => SpiritService.Instance.GetSpiritList();

    public Task<PoolInfo> GetPool(PoolType poolType) => SpiritService.Instance.GetPoolSpiritList(poolType);

    public Task<DrawResult> GetDrawSpiritList(PoolType poolType, int drawCount) => SpiritService.Instance.DrawSpirit(poolType, drawCount);

    public Task<SpiritSO?> GetDailySpirit() => SpiritService.Instance.GetDailySpirit();

    public Task<int> GetDailySpiritReward() => SpiritService.Instance.GetDailySpiritReward();

    public Task<SpiritSO?> CollectSpirit(SpiritSO spiritSo) => SpiritService.Instance.CollectSpirit(spiritSo);

    public Task<SpiritSO?> UpgradeSpiritLevel(SpiritSO spiritSo, int upgradeLevel) =>
        SpiritService.Instance.UpgradeSpirit(spiritSo, upgradeLevel, getRequiredMaterialCount(spiritSo, upgradeLevel));
}
