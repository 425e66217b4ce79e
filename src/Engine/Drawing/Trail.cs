using System.Runtime.InteropServices;

namespace Engine;

/// <summary>The way that its object has just come. It starts at the object and ends at the oldest place.</summary>
public sealed class Trail : Band
{
    /// <summary>The newest first; that one follows the object.</summary>
    private readonly List<Vector2> points = [];
    private readonly List<float> times = [];

    public Trail() => EndWidth = 0;

    /// <summary>How long a place stays part of it.</summary>
    public float Seconds { get; set; } = 0.25f;

    /// <summary>The way in the world after which a new bend is kept.</summary>
    public float StepLength { get; set; } = 0.1f;

    /// <summary>False lets what is there run out.</summary>
    public bool Emits { get; set; } = true;

    /// <summary>Runs out at time scale 0 as well.</summary>
    public bool IsUnscaled { get; set; }

    internal override bool IsInWorldSpace => true;

    /// <summary>Forgets the way, so that a jump leaves no streak.</summary>
    public void Clear()
    {
        points.Clear();
        times.Clear();
    }

    public override void Draw(Painter painter) => Draw(painter, CollectionsMarshal.AsSpan(points));

    protected internal override void OnLateStep()
    {
        float now = IsUnscaled ? Time.UnscaledNow : Time.Now;
        if (Emits)
            Extend(Object.Position2, now);
        while (times.Count > 0 && now - times[^1] > Seconds)
        {
            points.RemoveAt(points.Count - 1);
            times.RemoveAt(times.Count - 1);
        }
    }

    internal override void CeasedRunning() => Clear();

    private void Extend(Vector2 place, float now)
    {
        if (points.Count >= 2 && Vector2.Distance(points[0], points[1]) < StepLength)
        {
            (points[0], times[0]) = (place, now);
            return;
        }
        points.Insert(0, place);
        times.Insert(0, now);
    }
}
