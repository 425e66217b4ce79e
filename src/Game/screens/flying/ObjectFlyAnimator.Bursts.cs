using System.Collections;

namespace Game;

// Copies of a template that burst out of a point.
public sealed partial class ObjectFlyAnimator
{
    private const float DropStagger = 0.05f;
    private const float DropItemScale = 0.25f;

    /// <summary>The copies stay where they land, unless the flight removes them.</summary>
    public Task TreasureBurstAnimationAsync(
        Template template, int count, Vector3 centerPos, float spreadRadius = 2, ObjectFlyConfig? config = null)
    {
        List<Vector3> places = BurstPositions(centerPos, count, spreadRadius);
        List<SceneObject> copies = places.ConvertAll(_ => template.Create());
        return MultiObjectFlyAnimationAsync(copies, centerPos, places, config ?? ObjectFlyConfig.TreasureBurst, DropStagger);
    }

    /// <summary>The copies lie for a moment, fly on to the target and are gone, however the flight ends.</summary>
    public Task BurstThenCollectAnimationAsync(
        Template template, int count, Vector3 burstCenterPos, Vector3 collectTargetPos, float spreadRadius = 2, float stayDuration = 1,
        ObjectFlyConfig? burstConfig = null, ObjectFlyConfig? collectConfig = null)
    {
        return StartRoutine(BurstThenCollect()).Completion;

        IEnumerator BurstThenCollect()
        {
            List<Vector3> places = BurstPositions(burstCenterPos, count, spreadRadius);
            List<SceneObject> copies = places.ConvertAll(_ => template.Create());
            copies.ForEach(copy => copy.LocalScale = new Vector2(DropItemScale));
            try
            {
                yield return BurstAndLie(copies, burstCenterPos, places, burstConfig ?? ObjectFlyConfig.TreasureBurst, stayDuration);
                yield return CollectFlyAnimationAsync(copies, collectTargetPos, collectConfig, DropStagger);
            }
            finally
            {
                copies.ForEach(copy => copy.Destroy());
            }
        }
    }

    private IEnumerator BurstAndLie(List<SceneObject> drops, Vector3 start, List<Vector3> places, ObjectFlyConfig flight, float staySeconds)
    {
        yield return MultiObjectFlyAnimationAsync(drops, start, places, flight, DropStagger);
        drops.ForEach(drop => drop.LocalRotation = 0);
        yield return Wait.Seconds(staySeconds);
    }
}
