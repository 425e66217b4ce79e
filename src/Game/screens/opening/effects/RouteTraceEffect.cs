/*
 * Draws the route as one additive bar per leg and sends a marker along it, ending in a flare at
 * the last waypoint. StartShowcase builds the objects under one spawned root, then plays two
 * independent animations: the breathing of the lines and the travel. When the first travel
 * completes, StartIdle loops a new travel sequence with pauses around it, using the same marker
 * and flare.
 */
namespace Game;

/// <summary>A breathing line through waypoints, a spark that travels it, and a flare where it ends.</summary>
public sealed class RouteTraceEffect : RunningEffect
{
    private const float MarkerSize = 34;
    private const float FlareSize = 92;

    private Image marker = null!;
    private Image flare = null!;

    private Vector2[] Waypoints => Config.routeWaypoints;

    /// <summary>
    /// Pairs each waypoint with the next, so three points give two legs and a single point gives
    /// none.
    /// </summary>
    private IEnumerable<(Vector2 From, Vector2 To)> Legs => Waypoints.Zip(Waypoints.Skip(1));

    protected override void StartShowcase()
    {
        // The first and last waypoints are read by index further on, so an empty route must leave
        // here, before anything is spawned.
        if (Waypoints.Length == 0)
            return;
        SceneObject route = Spawn(Target.Object.Layer("RouteTrace"));
        SceneObject lines = route.Layer("RouteLines");
        foreach ((Vector2 from, Vector2 to) in Legs)
            CreateRouteSegment(lines, NormalizedToLocal(from), NormalizedToLocal(to));
        marker = CreatePointOverlay(route, "RouteMarker", Config.routeGlowSprite, MarkerSize);
        flare = CreatePointOverlay(route, "RouteTargetFlare", Config.routeFlareSprite, FlareSize);
        flare.Rect.AnchoredPosition = NormalizedToLocal(Waypoints[^1]);

        StartRouteBreathing(lines.Add<CanvasGroup>(group => group.Alpha = 0));
        Play(AppendRouteTravel(AfterStartDelay()).OnComplete(StartIdle));
    }

    private void StartIdle() =>
        Loop(AppendRouteTravel(new Sequence().AppendInterval(Config.routeIdleLeadPause)).AppendInterval(Config.routeIdlePause));

    /// <summary>
    /// Turns shares of the strip into an offset from its middle: (0.75, 0.5) on a 400 by 200 strip
    /// becomes (100, 0).
    /// </summary>
    private Vector2 NormalizedToLocal(Vector2 point) => (ClampNormalized(point) - new Vector2(0.5f)) * Target.Size;

    private Image CreatePointOverlay(SceneObject route, string name, Sprite? sprite, float size)
    {
        Image point = AddLight(route, name, sprite, Config.routeTint.WithAlpha(0));
        Pin(point.Rect, new Vector2(0.5f), new Vector2(size));
        return point;
    }

    private void CreateRouteSegment(SceneObject lines, Vector2 from, Vector2 to)
    {
        float width = MathF.Max(Config.routeLineWidth, 1);
        RectNode bar = AddLight(lines, "RouteSegment", null, Config.routeTint).Rect;
        // The extra width lets the bar reach half a line width past both points, so that
        // neighbouring bars overlap at a bend.
        Pin(bar, new Vector2(0.5f), new Vector2(Vector2.Distance(from, to) + width, width));
        bar.AnchoredPosition = (from + to) / 2;
        bar.Object.LocalRotation = float.RadiansToDegrees(MathF.Atan2(to.Y - from.Y, to.X - from.X));
    }

    /// <summary>
    /// The first fade lifts the lines from zero to the maximum; only then does the loop swing
    /// between maximum and minimum, so zero is not part of the breathing.
    /// </summary>
    private void StartRouteBreathing(CanvasGroup lines)
    {
        float half = MathF.Max(Config.routeBreathCycleDuration / 2, 0.1f);
        Play(Breathe(Config.routeMaxAlpha).WithDelay(StartDelay)
            .OnComplete(() => Loop(Breathe(Config.routeMinAlpha), LoopMode.BackAndForth)));

        Tween Breathe(float alpha) => lines.FadeTo(Clamp01(alpha), half).WithEase(Ease.InOutSine);
    }

    private Sequence AppendRouteTravel(Sequence sequence)
    {
        // These resets happen while the sequence is being built, not as steps of it. For the idle
        // that is after the showcase has faded both images out, so the marker's jump back is not
        // seen.
        marker.Rect.AnchoredPosition = NormalizedToLocal(Waypoints[0]);
        flare.Object.LocalScale = new Vector2(0.55f);
        // Legs share the travel time by their length in normalized units. Lengths 0.3 and 0.1 with
        // a duration of 2 s get 1.5 s and 0.5 s; the floor avoids dividing by zero when the points
        // coincide.
        float length = MathF.Max(Legs.Sum(leg => Vector2.Distance(leg.From, leg.To)), 0.001f);
        sequence.Append(marker.FadeTo(1, 0.12f));
        foreach ((int index, (Vector2 from, Vector2 to)) in Legs.Index())
        {
            float seconds = MathF.Max(Vector2.Distance(from, to) / length * Config.routeTravelDuration, 0.02f);
            Tween leg = marker.Rect.MoveAnchoredTo(NormalizedToLocal(to), seconds).WithEase(Ease.Linear);
            // The first leg runs together with the marker's fade-in, the later ones follow one
            // another.
            if (index == 0)
                sequence.Join(leg);
            else
                sequence.Append(leg);
        }

        // The swell takes 0.45 of this time and the fade-out 0.55, together one whole flash.
        float flash = MathF.Max(Config.routeTargetFlashDuration, 0.2f);
        return sequence
            .Append(marker.FadeTo(0, 0.1f).WithEase(Ease.InQuad))
            .Join(flare.FadeTo(1, flash * 0.22f))
            .Join(flare.Object.ScaleTo(1.35f, flash * 0.45f).WithEase(Ease.OutBack))
            .Append(flare.FadeTo(0, flash * 0.55f).WithEase(Ease.InCubic))
            .Join(flare.Object.ScaleTo(0.8f, flash * 0.55f).WithEase(Ease.InSine));
    }
}
