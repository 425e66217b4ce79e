using System.Collections;

namespace Game;

// Icons that burst out of a point, lie for a moment and are collected.
public sealed partial class ObjectFlyAnimator
{
    public const string DropName = "DropItem";

    /// <summary>The width of a drop at scale 1, in world units, whatever its picture.</summary>
    private const float DropSize = 4.2f;
    private const int DropOrder = 100;

    /// <summary>A drop of no kind, from the enemy into the bag. A count below 1 is the usual one.</summary>
    public Task PlayDropAnimation(int count = 0, Template? template = null, FlyRenderTier renderTier = FlyRenderTier.Gameplay) =>
        PlayDropAnimationAt(SpawnPosition, count, template, renderTier);

    public Task PlayDropAnimationAt(
        Vector3 customSpawnPos, int count = 0, Template? template = null, FlyRenderTier renderTier = FlyRenderTier.Gameplay) =>
        PlayDropAnimationWithConfigAsync(
            plainDrop with { DropPrefab = template }, 0, customSpawnPos, overrideCount: count > 0 ? count : null, renderTier: renderTier);

    /// <summary>
    /// Answers with the middle of the burst or, for what goes into the bag and is not collected here, with the place where it lay.
    /// A currency that is announced, or that has a pending gain, flies to its counter; the gain is completed however the drop ends.
    /// </summary>
    /// <param name="displayAmount">Written beside the first icon.</param>
    public async Task<Vector3> PlayDropAnimationWithConfigAsync(
        DropAnimationConfig config, int itemOid = 0, Vector3? overrideSpawnPos = null, Vector3? overrideBurstPos = null,
        Vector3? overrideTargetPos = null, int? overrideCount = null, bool isConsumableToBag = false, int displayAmount = 0,
        Action<int>? onEachCollect = null, bool notifyCurrencyArrival = false, CurrencyGainPresentation currencyPresentation = default,
        FlyRenderTier renderTier = FlyRenderTier.Gameplay)
    {
        bool isCounted = itemOid is Currencies.CrystalOid or Currencies.GoldOid
            && (notifyCurrencyArrival || currencyPresentation.IsValid);
        using CurrencyGainPresentation gain = isCounted && !currencyPresentation.IsValid
            ? CurrencyGainPresentation.BeginApplied(itemOid, displayAmount)
            : currencyPresentation;
        gain.Seal();

        Vector3 start = overrideSpawnPos ?? SpawnPosition;
        Vector3 center = overrideBurstPos ?? config.BurstCenter;
        List<Vector3> places = BurstPositions(center, overrideCount ?? config.DropCount, config.SpreadRadius);
        await StartRoutine(Drop());
        return isConsumableToBag ? places.FirstOrDefault(center) : center;

        IEnumerator Drop()
        {
            if (config.AdditionalVFX is { } sparks)
                ApplyRenderTier(ParticleEffect.PlayOnce(sparks, start).Object, renderTier);
            List<SceneObject> drops = places.ConvertAll(_ => CreateDrop(config, itemOid));
            drops.ForEach(drop => ApplyRenderTier(drop, renderTier));
            if (drops is [var first, ..] && first.GetInChildren<SpriteRenderer>(includeInactive: true) is { } icon)
                ObjectFlyAmountBadge.AttachTo(icon, displayAmount);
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
            : overrideTargetPos ?? config.CollectTarget;

        void Arrive(int index)
        {
            onEachCollect?.Invoke(index);
            if (isCounted)
                BattleViews.OnScreen(screen => screen.PlayCurrencyArrivalImpact(itemOid));
        }
    }

    /// <summary>One icon of a kind of drop, for a caller that flies it itself.</summary>
    public static SceneObject CreateDropAt(Vector3 position, DropAnimationConfig config)
    {
        SceneObject drop = CreateDrop(config, itemOid: 0);
        drop.Position = position;
        ApplyRenderTier(drop, FlyRenderTier.Gameplay);
        return drop;
    }

    public static ObjectFlyConfig CreateBurstConfigOverride(DropAnimationConfig config)
    {
        ObjectFlyConfig flight = ObjectFlyConfig.TreasureBurst;
        flight.useLimitedFinalRotation = config.UseLimitedFinalRotation;
        return flight;
    }

    /// <summary>An item shows its own picture, whatever the kind of drop.</summary>
    private static SceneObject CreateDrop(DropAnimationConfig config, int itemOid)
    {
        Sprite? picture = itemOid > 0 ? Sprites.Find($"item/{itemOid}") : null;
        if (picture is null && config.DropPrefab is { } template)
        {
            SceneObject copy = template.Create();
            copy.LocalScale = new Vector2(config.DropScale);
            return copy;
        }
        picture ??= Sprites.Get(config.CustomSprite);
        return new SceneObject(DropName) { LocalScale = new Vector2(config.DropScale * DropSize / picture.Size.X) }.Show(picture, 0).Object;
    }

    private static void ApplyRenderTier(SceneObject root, FlyRenderTier tier)
    {
        SortingGroup group = root.GetOrAdd<SortingGroup>();
        group.SortingLayer = tier == FlyRenderTier.RewardFx ? CanvasOrder.HigherLayer : SortingLayers.Default;
        group.Order = DropOrder;
    }
}
