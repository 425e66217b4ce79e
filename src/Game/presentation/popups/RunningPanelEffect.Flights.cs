/*
 * Runs flights as frame-by-frame routines. Both overloads of MoveToTargetPosition go through
 * FlyArc, which sets position and scale and then calls onStep, and both add their own ending
 * before they run onComplete. ExpandBuff and CollapseBuff share one slot per object in
 * UICoroutineChangeCheck, so the later call stops the earlier one.
 */
using System.Collections;

namespace Game;

// Currency, blessings and marks on their way across the screen.
public sealed partial class RunningPanelEffect
{
    private const float Overshoot = 0.3f;
    private const float ReboundSeconds = 0.2f;
    private const float ScalePulse = 0.2f;
    private const float HeadingSmoothing = 15;
    private const float HeadingDelay = 0.05f;

    public static void ResyncMarkVisual(SceneObject mark)
    {
        if (mark.Get<MistNumber>() is { } number)
            number.Show(number.finalValue);
    }

    public static void ToggleMarkCollider(SceneObject mark, bool enable)
    {
        if (mark.Get<BoxCollider>() is { } collider)
            collider.Enabled = enable;
    }

    /// <summary>Currency: along an arc, a rebound at the target, and back into the pool of its tag.</summary>
    public IEnumerator MoveToTargetPosition(SceneObject item, Vector2 targetPos, PoolTag poolTag, Action? onComplete)
    {
        Vector2 start = item.Position2, scale = item.LocalScale;
        yield return FlyArc(item, targetPos, pickedCurrencyDuration, _ => { });
        // An item that starts on its target has no direction, and normalizing a zero vector would
        // give NaN, so it stays on the spot.
        Vector2 beyond = start == targetPos ? targetPos : targetPos + Overshoot * Vector2.Normalize(targetPos - start);
        yield return Glide.Over(ReboundSeconds, done =>
        {
            // PingPong reaches 1 at two thirds of the time and is back only to 0.5 at the end, so
            // the glide stops 0.15 beyond the target and the position has to be set afterwards.
            item.Position2 = Vector2.Lerp(targetPos, beyond, PingPong(1.5f * done));
            item.LocalScale = scale * (1 + ScalePulse * MathF.Sin(MathF.Tau * done));
        });
        item.Position2 = targetPos;
        item.LocalScale = scale;
        yield return Wait.Seconds(0.1f);
        // With PoolTag.None, or when no pool knows the tag, the item stays where it landed;
        // onComplete runs all the same.
        if (poolTag != PoolTag.None && PoolOf(poolTag) is { } pool)
            pool.ReturnToPool(poolTag, item);
        Guard.Run(onComplete);
    }

    /// <summary>A blessing: along an arc, turning more and more the way that it flies.</summary>
    public IEnumerator MoveToTargetPosition(SceneObject item, Vector2 targetPos, Action? onComplete)
    {
        Vector2 start = item.Position2, last = start;
        yield return FlyArc(item, targetPos, newBuffMoveEffectDuration, done =>
        {
            if (done * newBuffMoveEffectDuration > HeadingDelay)
            {
                // The heading is brought into 0 to 360, capped at 90 and scaled by progress: 120
                // half way gives 90 * 0.75 = 67.5.
                float wanted = MathF.Min(90, (HeadingOf(item.Position2 - last) + 360) % 360) * MathF.Min(1, 1.5f * done);
                // The remainder picks the shorter way round: from 350 to 10 it gives 20, not -340.
                item.Rotation += MathF.IEEERemainder(wanted - item.Rotation, 360) * MathF.Min(1, Time.Delta * HeadingSmoothing);
            }
            last = item.Position2;
        });
        item.Rotation = HeadingOf(targetPos - start);
        Guard.Run(onComplete);
    }

    /// <summary>A new blessing has no place to fly to, so its effect only flashes up.</summary>
    public IEnumerator PlayAddNewBuff()
    {
        if (buffMoveEffect == null || getDropItemRoot == null)
            yield break;
        SceneObject copy = buffMoveEffect.CopyAt(getDropItemRoot.Position, buffMoveEffect.Parent);
        copy.Active = true;
        yield return null;
        yield return null;
        copy.Destroy();
    }

    public void ExpandBuff(SceneObject moveObject) =>
        UICoroutineChangeCheck(moveObject, SimpleCoroutineCollection.MoveGivenDistance(moveObject, collapseDistance, collapseDuration));

    public void CollapseBuff(SceneObject moveObject) => UICoroutineChangeCheck(
        moveObject, SimpleCoroutineCollection.SimpleMoveToPositionCoroutine(moveObject, originGraceRootPos, collapseDuration));

    public IEnumerator MoveAndFade(SceneObject mark, Vector3 targetPos, bool fadeIn)
    {
        Vector3 start = mark.Position;
        List<SpriteRenderer> pictures = mark.GetAllInChildren<SpriteRenderer>(includeInactive: true);
        yield return Glide.Over(MathF.Max(refreshMoveDuration, 0.01f), done =>
        {
            mark.Position = Vector3.Lerp(start, targetPos, done);
            // Alpha is overwritten, not multiplied, so a half clear picture ends a fade-in fully
            // opaque.
            pictures.ForEach(picture => picture.Color = picture.Color.WithAlpha(fadeIn ? done : 1 - done));
        });
    }

    private static UIObjectPool? PoolOf(PoolTag tag) =>
        App.Current.Scenes.FindAll<UIObjectPool>().Find(pool => pool.pools.Exists(kind => kind.Tag == tag));

    private IEnumerator FlyArc(SceneObject item, Vector2 target, float seconds, Action<float> onStep)
    {
        Vector2 start = item.Position2, scale = item.LocalScale;
        // A flight of 10 with a factor of 0.3 rises 3 where the curve is 1.
        float height = Vector2.Distance(start, target) * MathF.Min(arcHeightFactor, 0.5f);
        yield return Glide.Over(seconds, done =>
        {
            item.Position2 = Vector2.Lerp(start, target, done) + arcCurve.At(done) * height * Vector2.UnitY;
            item.LocalScale = scale * (1 + ScalePulse / 2 * MathF.Sin(MathF.PI * done));
            onStep(done);
        });
        // A curve that does not end at 0 would leave the item off its target, so the end is set
        // outright.
        item.Position2 = target;
        item.LocalScale = scale;
    }
}
