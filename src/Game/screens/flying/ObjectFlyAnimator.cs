namespace Game;

/// <summary>Flies gains to where they are counted.</summary>
public sealed partial class ObjectFlyAnimator : GameManagerBase<ObjectFlyAnimator>
{
    // TODO: the drops come with the flying gains.
    public DropAnimationConfig? enemyFlyToBag;
    public DropAnimationConfig? playerFlyToEnemy;

    public Vector3 SpawnPosition => default;
    public Vector3 BurstCenterPosition => default;
    public Vector3 CollectTargetPosition => default;

    public static List<Vector3> CalculateDropRowPositions(Camera? worldCamera, Vector3 center, int count) => [.. Enumerable.Repeat(center, count)];

    public Task<Vector3> PlayDropAnimationWithConfigAsync(
        DropAnimationConfig config, int itemOid, Vector3? overrideSpawnPos = null, Vector3? overrideBurstPos = null,
        Vector3? overrideTargetPos = null, int? overrideCount = null, bool isConsumableToBag = false, int? displayAmount = null,
        Action? onEachCollect = null, bool notifyCurrencyArrival = false, CurrencyGainPresentation currencyPresentation = default,
        FlyRenderTier renderTier = FlyRenderTier.Gameplay)
    {
        currencyPresentation.Complete();
        return Task.FromResult(overrideTargetPos ?? CollectTargetPosition);
    }
}
