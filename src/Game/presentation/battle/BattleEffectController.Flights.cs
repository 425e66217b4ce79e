/*
 * Offers the flights of ObjectFlyAnimator to callers that need not know whether an animator
 * exists. Each play method passes its flight to Fly, which looks up the animator at the moment of
 * the call.
 */
namespace Game;

// The common flights, ready to use.
public sealed partial class BattleEffectController
{
    public ObjectFlyAnimator? FlyAnimator => ObjectFlyAnimator.InstanceOrNull;

    public Task PlayCollectAnimationAsync(IReadOnlyList<SceneObject> objects, Vector3 target) =>
        Fly(animator => animator.CollectFlyAnimationAsync(objects, target));

    public Task PlayTreasureBurstAsync(Template template, int count, Vector3 center, float spreadRadius) =>
        Fly(animator => animator.TreasureBurstAnimationAsync(template, count, center, spreadRadius));

    public Task PlayStealCrystalEffectAsync(
        Template crystal, Vector3 enemyPosition, Vector3 target, int count, float spreadRadius, float stayDuration) =>
        Fly(animator => animator.BurstThenCollectAnimationAsync(
            crystal, count, enemyPosition, target, spreadRadius, stayDuration, ObjectFlyConfig.StealBurst, ObjectFlyConfig.StealCollect));

    /// <summary>
    /// Without an animator the flight is never started and the caller gets a completed task, so
    /// awaiting it is harmless.
    /// </summary>
    private Task Fly(Func<ObjectFlyAnimator, Task> flight) => FlyAnimator is { } animator ? flight(animator) : Task.CompletedTask;
}
