/*
 * Turns the replies of SpiritApi into SpiritSO definitions and plain counts. Each public method
 * awaits one call and opens its reply through Read; models then go through DefinitionOf, which
 * finds the spirit by its oid, while counts come from the shared record Sent.
 */
namespace HourGlassSpace;

/// <summary>The spirits that the game service keeps. A failure gives an empty result; a spirit that the game lacks is left out.</summary>
public sealed class SpiritService
{
    public static SpiritService Instance { get; } = new();

    private static SpiritApi Api => SpiritApi.Instance;

    public async Task<List<SpiritSO>> GetSpiritList() => DefinitionsOf(Read<List<SpiritModel?>>(await Api.GetOwnerSpirits()));

    public async Task<PoolInfo> GetPoolSpiritList(SpiritManager.PoolType poolType)
    {
        // Read gives null after a failure; the empty record then leads to a pool with no spirits,
        // no log and a count of 0.
        Sent pool = Read<Sent>(await Api.GetDrawPool(poolType)) ?? new Sent();
        return new PoolInfo(DefinitionsOf(pool.spiritList), pool.drawedCount ?? 0, pool.drawLogList ?? []);
    }

    public async Task<DrawResult> DrawSpirit(SpiritManager.PoolType poolType, int drawCount)
    {
        Sent draw = Read<Sent>(await Api.Draw(poolType, drawCount)) ?? new Sent();
        return new DrawResult(DefinitionsOf(draw.spiritList), draw.spiritDustCount ?? 0, draw.gemCount ?? 0);
    }

    public async Task<SpiritSO?> GetDailySpirit() => DefinitionOf(Read<SpiritModel>(await Api.GetDailySpirit()));

    /// <returns>The dust that the service has granted.</returns>
    public async Task<int> GetDailySpiritReward() => Read<Sent>(await Api.GetDailySpiritReward())?.spiritDustCount ?? 0;

    public async Task<SpiritSO?> UpgradeSpirit(SpiritSO spiritSo, int upgradeLevel, int upgradeCount) =>
        DefinitionOf(Read<SpiritModel>(await Api.UpgradeSpirit(spiritSo.oId, upgradeLevel, upgradeCount)));

    public async Task<SpiritSO?> CollectSpirit(SpiritSO spiritSo) => DefinitionOf(Read<SpiritModel>(await Api.CollectSpirit(spiritSo.oId)));

    /// <summary>
    /// A null reply ends here, before Response could log it. Other failures are logged or shown to
    /// the player there.
    /// </summary>
    private static T? Read<T>(ServiceReply? reply) => reply is null ? default : Response.HandleDictionaryResponse<T>(reply);

    /// <summary>
    /// OfType drops the nulls from DefinitionOf, so three models of which one has an unknown oid
    /// give two spirits, in the order of the reply.
    /// </summary>
    private static List<SpiritSO> DefinitionsOf(List<SpiritModel?>? models) => [.. (models ?? []).Select(DefinitionOf).OfType<SpiritSO>()];

    private static SpiritSO? DefinitionOf(SpiritModel? model)
    {
        if (model is null || AddressableResourceLoader<SpiritSO>.Instance.GetResource(model.oid) is not { } spirit)
            return null;
        // The player's state is written onto the very object that the loader returned, so whoever
        // else holds that object sees the new values too.
        spirit.Collected = model.collected;
        spirit.SpiritLevel = model.spiritLevel;
        return spirit;
    }

    /// <summary>Every member that a reply about a pool, a draw or a reward may have.</summary>
    private sealed record Sent(
        List<SpiritModel?>? spiritList = null, int? drawedCount = null, List<DrawLog>? drawLogList = null,
        int? spiritDustCount = null, int? gemCount = null);
}
