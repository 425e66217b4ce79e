/*
 * Flies an object in a straight line between two world points at a steady speed. Enabling puts it
 * at the start and runs Fly, which shows it, fits its wing animation to the flight and hides it
 * between flights.
 */
using System.Collections;

namespace Game;

/// <summary>A bird: it flies from one point of the world to another, and again after a pause in which it is not seen.</summary>
public sealed class FlyAcrossScreen : AmbientEffect
{
    private const float ShortestWay = 0.00001f;

    public Vector3 startPoint = new(-8, 8, 0), endPoint = new(8, 8, 0);
    public float speed = 5;
    public bool loop = true;
    public float interval = 5;

    protected override void OnEnabled()
    {
        Object.Position = startPoint;
        // Without a distance or a speed there is no flight, and the object just stands at the
        // start.
        if (Vector3.Distance(startPoint, endPoint) > ShortestWay && speed > 0)
            StartRoutine(Fly());
    }

    protected override void OnDisabled() { }

    private IEnumerator Fly()
    {
        while (true)
        {
            Show(true);
            float seconds = Vector3.Distance(startPoint, endPoint) / speed;
            BeatWingsOnce(seconds);
            yield return Over(seconds, done => Object.Position = Vector3.Lerp(startPoint, endPoint, done));
            if (!loop)
                break;
            // Without a pause it sets off again at once and is never hidden.
            if (interval <= 0)
                continue;
            Show(false);
            yield return Wait.UnscaledSeconds(interval);
        }
        Enabled = false;
    }

    private void BeatWingsOnce(float seconds)
    {
        if (Object.Get<Animator>() is not { StateSeconds: > 0 } wings)
            return;
        wings.Play(wings.CurrentState);
        // One run of the animation fills the flight: a state of 1 second over 16 units at speed 5,
        // or 3.2 seconds, plays at 0.3125.
        wings.Speed = wings.StateSeconds / seconds;
    }

    private void Show(bool isShown)
    {
        if (Object.Get<SpriteRenderer>() is { } picture)
            picture.Enabled = isShown;
    }
}
