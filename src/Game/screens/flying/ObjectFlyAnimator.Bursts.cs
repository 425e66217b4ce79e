/*
 * Builds two-stage flights out of the simpler ones: objects burst from a point to scattered
 * places, lie there and are collected at a target. One entry makes copies of a template, hands
 * them to the one for existing objects and destroys them afterwards. BurstAndLie is the first half
 * on its own, which the drops with a config share.
 */
using System.Collections;

namespace Game;

// Copies of a template that burst out of a point.
public sealed partial class ObjectFlyAnimator
{
    /// <summary>
    /// Seconds between one start and the next, in the burst and again in the collection: the fifth
    /// of five sets off 0.2 seconds after the first.
    /// </summary>
    private const float DropStagger = 0.05f;
    private const float DropItemScale = 0.25f;

    /// <summary>The copies stay where they land, unless the flight removes them.</summary>
    public Task TreasureBurstAnimationAsync(
        Template template, int count, Vector3 centerPos, float spreadRadius = 2, ObjectFlyConfig? config = null) =>
        SpawnAndFlyAnimationAsync(template, count, centerPos, BurstPositions(centerPos, count, spreadRadius),
            config ?? ObjectFlyConfig.TreasureBurst, DropStagger);

    /// <summary>The copies lie for a moment, fly on to the target and are gone, however the flight ends.</summary>
    public async Task BurstThenCollectAnimationAsync(
        Template template, int count, Vector3 burstCenterPos, Vector3 collectTargetPos, float spreadRadius = 2, float stayDuration = 1,
        ObjectFlyConfig? burstConfig = null, ObjectFlyConfig? collectConfig = null, Action? onBurstComplete = null,
        Action<int>? onEachCollect = null, Vector3? spawnPos = null)
    {
        // Enumerable.Range throws on a negative count, so that is raised to zero and makes no
        // copies.
        List<SceneObject> copies = [.. Enumerable.Range(0, Math.Max(0, count)).Select(_ => template.Create())];
        // Comes before the flight, because a config with relative scale takes the size at launch
        // as its base.
        copies.ForEach(copy => copy.LocalScale = new Vector2(DropItemScale));
        await BurstThenCollectExistingObjects(
            copies, burstCenterPos, collectTargetPos, spreadRadius, stayDuration, burstConfig, collectConfig, onBurstComplete,
            onEachCollect, spawnPos);
        copies.ForEach(copy => copy.Destroy());
    }

    /// <summary>
    /// The objects remain the caller's to destroy. An empty list completes at once without calling
    /// back.
    /// </summary>
    public Task BurstThenCollectExistingObjects(
        List<SceneObject> existingObjects, Vector3 burstCenterPos, Vector3 collectTargetPos, float spreadRadius = 2, float stayDuration = 1,
        ObjectFlyConfig? burstConfig = null, ObjectFlyConfig? collectConfig = null, Action? onBurstComplete = null,
        Action<int>? onEachCollect = null, Vector3? spawnPos = null)
    {
        return existingObjects.Count == 0 ? Task.CompletedTask : StartRoutine(BurstThenCollect()).Completion;

        IEnumerator BurstThenCollect()
        {
            List<Vector3> places = BurstPositions(burstCenterPos, existingObjects.Count, spreadRadius);
            ObjectFlyConfig burst = burstConfig ?? ObjectFlyConfig.TreasureBurst;
            yield return BurstAndLie(existingObjects, spawnPos ?? burstCenterPos, places, burst, stayDuration, onBurstComplete);
            // Each sets off from where it lies now, so this must wait for the burst and the stay
            // to finish.
            yield return CollectFlyAnimationAsync(existingObjects, collectTargetPos, collectConfig, DropStagger, onEachCollect);
        }
    }

    /// <summary>
    /// The callback runs once, when the last drop has landed and before the stay begins.
    /// </summary>
    private IEnumerator BurstAndLie(
        List<SceneObject> drops, Vector3 start, List<Vector3> places, ObjectFlyConfig flight, float staySeconds, Action? onLanded = null)
    {
        yield return MultiObjectFlyAnimationAsync(drops, start, places, flight, DropStagger);
        onLanded?.Invoke();
        // Whatever angle the spin ended at, the drops lie upright; those destroyed in flight are
        // passed over.
        foreach (SceneObject drop in drops.Where(drop => drop != null))
            drop.LocalRotation = 0;
        yield return Wait.Seconds(staySeconds);
    }
}
