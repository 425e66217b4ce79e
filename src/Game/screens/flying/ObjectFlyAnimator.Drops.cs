using System.Collections;

namespace Game;

// Icons that burst out of a point, lie for a moment and are collected.
public sealed partial class ObjectFlyAnimator
{
    public const string DropName = "DropItem";

    /// <summary>The width of a drop at scale 1, in world units, whatever its picture.</summary>
    private const float DropSize = 4.2f;
    private const int DropOrder = 100;

    /// <summary>
    /// Answers with the middle of the burst or, for what goes into the bag and is not collected here, with the place where it lay.
    /// A currency that is announced, or that has a pending gain, flies to its counter; the gain is completed however the drop ends.
    /// </summary>
    /// <param name="displayAmount">Written beside the first icon.</param>
    public async Task<Vector3> PlayDropAnimationWithConfigAsync(
        DropAnimationConfig config, int itemOid, Vector3? overrideSpawnPos = null, Vector3? overrideBurstPos = null,
        Vector3? overrideTargetPos = null, int? overrideCount = null, bool isConsumableToBag = false, int displayAmount = 0,
        Action<int>? onEachCollect = null, bool notifyCurrencyArrival = false, CurrencyGainPresentation currencyPresentation = default,
        FlyRenderTier renderTier = FlyRenderTier.Gameplay)
    {
        bool isCounted = itemOid is Currencies.CrystalOid or Currencies.GoldOid
            && (notifyCurrencyArrival || currencyPresentation.IsValid);
        using CurrencyGainPresentation gain =
            isCounted && !currencyPresentation.IsValid ? CurrencyGainPresentation.BeginApplied(itemOid, displayAmount) : currencyPresentation;
        gain.Seal();

        Vector3 start = overrideSpawnPos ?? SpawnPosition;
        Vector3 center = overrideBurstPos ?? config.BurstCenter;
        List<Vector3> places = BurstPositions(center, overrideCount ?? config.DropCount, config.SpreadRadius);
        await StartRoutine(Drop());
        return isConsumableToBag ? places.FirstOrDefault(center) : center;

        IEnumerator Drop()
        {
            Sprite picture = Sprites.Find($"item/{itemOid}") ?? Sprites.Get(config.CustomSprite);
            List<SceneObject> drops =
                [.. places.Select((_, i) => CreateDrop(picture, config.DropScale, i == 0 ? displayAmount : 0, renderTier))];
            try
            {
                yield return BurstAndLie(drops, start, places, CreateBurstConfigOverride(config), config.StayDuration);
                if (!isConsumableToBag)
                    yield return CollectFlyAnimationAsync(drops, Target(), ObjectFlyConfig.Steal, DropStagger, Arrive);
            }
            finally
            {
                drops.ForEach(drop => drop.Destroy());
            }
        }

        Vector3 Target() => isCounted && BattleViews.Screen is { } screen
            ? screen.GetCurrencyArrivalTargetPosition(itemOid)
            : overrideTargetPos ?? CollectTargetPosition;

        void Arrive(int index)
        {
            onEachCollect?.Invoke(index);
            if (isCounted)
                BattleViews.OnScreen(screen => screen.PlayCurrencyArrivalImpact(itemOid));
        }
    }

    private static ObjectFlyConfig CreateBurstConfigOverride(DropAnimationConfig config)
    {
        ObjectFlyConfig flight = ObjectFlyConfig.TreasureBurst;
        flight.useLimitedFinalRotation = config.UseLimitedFinalRotation;
        return flight;
    }

    private static SceneObject CreateDrop(Sprite picture, float scale, int amount, FlyRenderTier tier)
    {
        var drop = new SceneObject(DropName) { LocalScale = new Vector2(scale * DropSize / picture.Size.X) };
        string layer = tier == FlyRenderTier.RewardFx ? CanvasOrder.HigherLayer : SortingLayers.Default;
        drop.Add<SortingGroup>(group => (group.SortingLayer, group.Order) = (layer, DropOrder));
        ObjectFlyAmountBadge.AttachTo(drop.Show(picture, 0), amount);
        return drop;
    }
}
