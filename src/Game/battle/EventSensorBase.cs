/*
 * Finds by itself, at each step, which colliders lie inside its own, and passes them to one
 * callback. Look keeps the last step's list and fills a new one; OnStep compares the two, or asks
 * the timer or the set of those already reported, as the mode demands.
 */
namespace Game;

/// <summary>Reports the colliders that come into the collider of its object.</summary>
public class EventSensorBase : Component
{
    public enum SensorMode
    {
        OnTriggerEnter = 0,

        /// <summary>Reports all that are inside, again and again.</summary>
        OnTriggerStay = 1,

        /// <summary>Reports each collider once, until the sensor is enabled again.</summary>
        OnTriggerEnterOnce = 2,
    }

    public SensorMode CurrentMode;
    public float stayCheckInterval = 0.1f;

    private readonly List<Collider> inside = [];
    private readonly List<Collider> insideBefore = [];
    private readonly HashSet<Collider> reported = [];
    private float stayCheckTimer;

    public Action<Collider>? OnEventTriggered { get; private set; }

    public Predicate<Collider>? Filter { get; private set; }

    public void SetEventAction(Action<Collider>? action) => OnEventTriggered = action;

    public void SetFilter(Predicate<Collider>? filter) => Filter = filter;

    public void ResetEnterOnce() => reported.Clear();

    protected override void OnEnabled()
    {
        // Look copies this list into insideBefore, so emptying it makes a collider that is still
        // inside count as entering anew.
        inside.Clear();
        ResetEnterOnce();
    }

    protected override void OnStep()
    {
        Look();
        // The timer runs only while something is inside. With an interval of 0.1 and steps of 0.04
        // it reaches 0.12 on the third step, reports, and restarts from 0.
        bool isDue = inside.Count > 0 && (stayCheckTimer += Time.Delta) >= stayCheckInterval;
        if (isDue)
            stayCheckTimer = 0;
        foreach (Collider other in inside)
        {
            bool reports = CurrentMode switch
            {
                SensorMode.OnTriggerStay => isDue,
                SensorMode.OnTriggerEnterOnce => reported.Add(other),
                _ => !insideBefore.Contains(other),
            };
            // A callback earlier in this loop may have destroyed the collider.
            if (reports && other != null)
                OnEventTriggered?.Invoke(other);
        }
    }

    private void Look()
    {
        insideBefore.Clear();
        insideBefore.AddRange(inside);
        inside.Clear();
        if (Object.Get<Collider>() is not { IsRunning: true } own)
            return;
        Vector2 middle = own.Bounds.Center;
        // Half the diagonal makes a circle around the whole bounds: a flat size of 6 by 8 gives a
        // radius of 5. It catches too much, which the next line sorts out.
        World.OverlapCircle(middle, own.Bounds.Size.Length() / 2, inside);
        // A missing filter yields null, which is not false, so it keeps the collider.
        inside.RemoveAll(other => other == own || !own.Contains(other.ClosestPoint(middle)) || Filter?.Invoke(other) == false);
    }
}
