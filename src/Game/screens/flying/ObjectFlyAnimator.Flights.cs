/*
 * Moves existing objects along a path while scaling, turning and fading them as their config asks.
 * The public methods differ in where objects start and end; they all go through Launch, which runs
 * one Fly routine per object and hands back its completion. A group's task ends when its last
 * flight does. Objects may be destroyed on the way, so Fly checks for that after each wait and
 * then ends without reporting an arrival.
 */
using System.Collections;

namespace Game;

// Flights of objects that exist. Each ends when its objects have arrived or are gone.
public sealed partial class ObjectFlyAnimator
{
    /// <summary>The share of a flight after which a spin settles.</summary>
    private const float SpinShare = 0.7f;

    /// <summary>
    /// The arcs vanish at both ends and peak at t = 0.5, where a parabola rises by the full
    /// arcHeight and a Bezier is shifted by half its offset. The Bezier's base line takes t
    /// unclamped, so a move curve that goes beyond 1 carries the object past its end.
    /// </summary>
    public static Vector3 CalculateFlyPosition(Vector3 start, Vector3 end, float t, ObjectFlyConfig config)
    {
        Vector3 straight = Vector3.Lerp(start, end, Math.Clamp(t, 0, 1));
        return config.pathType switch
        {
            FlyPathType.Bezier => Vector3.Lerp(start, end, t) + 2 * t * (1 - t) * config.bezierControlOffset,
            FlyPathType.Parabola => straight + 4 * t * (1 - t) * config.arcHeight * Vector3.UnitY,
            _ => straight,
        };
    }

    public Task ObjectFlyAnimationAsync(SceneObject flyObject, Vector3 startPos, Vector3 endPos, ObjectFlyConfig? config = null) =>
        Launch(flyObject, startPos, endPos, config ?? ObjectFlyConfig.Default, 0, null);

    /// <summary>From one point, each to its own.</summary>
    public Task MultiObjectFlyAnimationAsync(
        IReadOnlyList<SceneObject> flyObjects, Vector3 startPos, IReadOnlyList<Vector3> endPositions,
        ObjectFlyConfig? config = null, float staggerDelay = 0)
    {
        // Moves all of them at once, so that those held back by the stagger wait at the starting
        // point.
        foreach (SceneObject one in flyObjects.Where(one => one != null))
            one.Position = startPos;
        // Objects beyond the number of end positions stay at the start and are not waited for.
        return Task.WhenAll(flyObjects.Take(endPositions.Count)
            .Select((one, i) => Launch(one, startPos, endPositions[i], config ?? ObjectFlyConfig.Default, staggerDelay * i, null)));
    }

    /// <summary>Each from where it is, all to one point. The callback is told the index of each that arrives.</summary>
    public Task CollectFlyAnimationAsync(
        IReadOnlyList<SceneObject> flyObjects, Vector3 endPos, ObjectFlyConfig? config = null, float staggerDelay = 0.05f,
        Action<int>? onEachComplete = null) =>
        Task.WhenAll(flyObjects.Select((one, i) => one == null
            ? Task.CompletedTask
            : Launch(one, one.Position, endPos, config ?? ObjectFlyConfig.Steal, staggerDelay * i, () => onEachComplete?.Invoke(i))));

    /// <summary>The copies stay where they land, unless the flight removes them.</summary>
    public Task SpawnAndFlyAnimationAsync(
        Template template, int count, Vector3 startPos, IReadOnlyList<Vector3> endPositions,
        ObjectFlyConfig? config = null, float staggerDelay = 0.1f)
    {
        // Makes as many copies as the smaller of count and the number of places.
        List<SceneObject> copies = [.. endPositions.Take(count).Select(_ => template.Create())];
        return MultiObjectFlyAnimationAsync(copies, startPos, endPositions, config ?? ObjectFlyConfig.ItemDrop, staggerDelay);
    }

    private Task Launch(SceneObject flyer, Vector3 start, Vector3 end, ObjectFlyConfig config, float stagger, Action? onArrival) =>
        flyer == null
            ? Task.CompletedTask
            : StartRoutine(Fly(flyer, start, end, config, config.startDelay + stagger, onArrival)).Completion;

    private static IEnumerator Fly(SceneObject flyer, Vector3 start, Vector3 end, ObjectFlyConfig config, float delay, Action? onArrival)
    {
        // With relative scale, 0.25 at launch and an end scale of 2 give 0.5; without it the
        // config's scales hold as they are.
        Vector2 scale = config.useRelativeScale ? flyer.LocalScale : Vector2.One;
        float startAngle = flyer.LocalRotation;
        // Asked once, so that the goal of the spin stays fixed during the flight.
        float finalAngle = config.ResolveTargetRotationZ();
        // Set before the delay, so the object already waits at its starting size.
        if (config.enableScale)
            flyer.LocalScale = scale * config.startScale;
        if (delay > 0)
            yield return Wait.Seconds(delay);

        // A duration of zero skips the loop, and with it the division, and goes straight to the
        // final pose.
        for (float elapsed = 0; elapsed < config.duration && flyer != null; elapsed += Time.Delta)
        {
            Show(elapsed / config.duration);
            yield return null;
        }
        if (flyer == null)
            yield break;
        // The last frame rarely falls on the exact end, so the final pose is set here.
        Show(1);
        if (config.hideOnComplete)
            flyer.Active = false;
        if (config.destroyOnComplete)
            flyer.Destroy();
        // Runs after the object may have been hidden or destroyed, so a callback must not count on
        // it.
        onArrival?.Invoke();

        void Show(float time)
        {
            flyer.Position = CalculateFlyPosition(start, end, config.moveCurve.At(time), config);
            if (config.enableScale)
                flyer.LocalScale = scale * Vector2.Lerp(config.startScale, config.endScale, Math.Clamp(config.scaleCurve.At(time), 0, 1));
            if (config.enableRotation)
            {
                // Spins at full speed for 70% of the flight, then turns the shortest way to the
                // final angle. At 360 degrees a second for one second, starting from 0 with a goal
                // of 0, it reaches 252 and settles over the last 108 to end at 360.
                float spun = startAngle + config.rotationSpeed * config.duration * MathF.Min(time, SpinShare);
                flyer.LocalRotation = spun + MathF.IEEERemainder(finalAngle - spun, 360) * MathF.Max(0, time - SpinShare) / (1 - SpinShare);
            }
            if (config.enableFade)
                Fade(flyer, float.Lerp(config.startAlpha, config.endAlpha, Math.Clamp(config.fadeCurve.At(time), 0, 1)));
        }
    }

    /// <summary>
    /// Looks only at the object itself, not its children; with neither component, nothing fades.
    /// </summary>
    private static void Fade(SceneObject flyer, float alpha)
    {
        if (flyer.Get<SpriteRenderer>() is { } picture)
            picture.Color = picture.Color.WithAlpha(alpha);
        else if (flyer.Get<CanvasGroup>() is { } group)
            group.Alpha = alpha;
    }
}
