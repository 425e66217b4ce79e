/*
 * Runs one shared demonstration hand, made on first use on a canvas that outlives scenes. Each
 * Show turns its two ends into functions that yield a screen point or null, and Begin replaces the
 * running loop with a new one. The loop asks for both points, lands the hand, drags it, fades it
 * out and starts over until a point is null or Hide is called.
 */
using System.Collections;

namespace Narrative.Guide;

/// <summary>The hand that shows a new player what to drag where, again and again, in real time and above everything.</summary>
public sealed class GuideGestureHand : Component
{
    private const float TrailWidth = 46;

    private static readonly GameLocal<GuideGestureHand?> instance = new(() => null);

    /// <summary>
    /// Two groups, because OnLateStep rewrites this one each time while the loop and End drive the
    /// other; with one alone they would overwrite each other.
    /// </summary>
    private CanvasGroup whole = null!;
    private CanvasGroup fade = null!;
    private SceneObject dot = null!;
    private RectNode trail = null!;
    private Routine? loop;

    /// <summary>
    /// Stays true while a blocked world makes the hand invisible, and turns false once the loop
    /// ends by itself.
    /// </summary>
    public static bool IsShown => instance.Value != null && instance.Value.loop is { IsRunning: true };

    /// <summary>
    /// The targets are looked up once, their places before each drag. If one is not found, a
    /// demonstration already running goes on.
    /// </summary>
    public static void Show(string fromTargetId, string toTargetId)
    {
        if (GuideTarget.Find(fromTargetId) is { } from && GuideTarget.Find(toTargetId) is { } to)
            GetOrCreate().Begin(() => PointOf(from), () => PointOf(to));
        else
            Log.Warning($"[GuideGestureHand] 目标未找到: {fromTargetId} -> {toTargetId}，跳过演示");
    }

    public static void Show(string fromTargetId, Func<SceneObject?> to)
    {
        if (GuideTarget.Find(fromTargetId) is { } from)
            GetOrCreate().Begin(() => PointOf(from), () => PointOf(to()));
        else
            Log.Warning($"[GuideGestureHand] 起点未找到或缺少终点解析器: {fromTargetId}，跳过演示");
    }

    /// <summary>Both ends are asked for anew before each drag; it stops when one of them is gone.</summary>
    public static void Show(Func<SceneObject?> from, Func<SceneObject?> to) =>
        GetOrCreate().Begin(() => PointOf(from()), () => PointOf(to()));

    public static void Hide()
    {
        if (instance.Value != null)
            instance.Value.End();
    }

    /// <summary>
    /// Hides the hand at once, even in the middle of a drag, which the loop itself would carry on
    /// to its end.
    /// </summary>
    protected override void OnLateStep() => whole.Alpha = World.IsBlocked ? 0 : 1;

    private static GuideGestureHand GetOrCreate()
    {
        if (instance.Value != null)
            return instance.Value;
        var root = new SceneObject("GuideGestureHandCanvas");
        GameScreen.AddCanvas(root, CanvasMode.Overlay, CanvasOrder.Story);
        root.KeepAcrossScenes();
        SceneObject gesture = root.Layer("Gesture");
        return instance.Value = root.Add<GuideGestureHand>(hand =>
        {
            hand.whole = root.Add<CanvasGroup>();
            hand.fade = gesture.Add<CanvasGroup>();
            hand.trail = gesture.Trim("Trail", (0, 0, 0, TrailWidth), "guide/trail").Rect;
            hand.trail.Pivot = new Vector2(0, 0.5f);
            hand.dot = gesture.Picture("Dot", (0, 0, 90, 90), "guide/hand").Object;
            hand.dot.Rect!.Pivot = new Vector2(0.5f);
        });
    }

    private static Vector2? PointOf(GuideTarget target) =>
        target != null && target.Object.ActiveInHierarchy ? GuideElement.ScreenRect(GuideElement.Of(target))?.Center : null;

    private static Vector2? PointOf(SceneObject? node)
    {
        if (node == null || !node.ActiveInHierarchy)
            return null;
        // A rectangle of the interface gives its centre, any other node its own position on the
        // screen.
        return GuideTarget.UIRectOf(node) is { } rect ? rect.ScreenRect().Center : node.ToScreen();
    }

    private void Begin(Func<Vector2?> from, Func<Vector2?> to)
    {
        // Two loops would fight over the same hand. This also sets a new hand's fade to 0 before
        // its first drag.
        End();
        loop = StartRoutine(CoLoop(from, to));
    }

    private void End()
    {
        loop?.Stop();
        // The loop may be stopped while the hand is in sight, so it has to be hidden here.
        fade.Alpha = 0;
    }

    private IEnumerator CoLoop(Func<Vector2?> from, Func<Vector2?> to)
    {
        while (true)
        {
            while (World.IsBlocked)
                yield return null;
            // Read once a round, so an end that moves during a drag is followed only in the next.
            // A round lasts 0.25 + 0.7 + 0.15 + 0.45 = 1.55 seconds.
            if (from() is not { } start || to() is not { } end)
                yield break;
            // Brings the hand back and shrinks the trail to nothing before the fade-in, or the
            // last drag's end would show again.
            Draw(start, start);
            yield return Glide.Unscaled(0.25f, Land);
            yield return Glide.Unscaled(0.7f, t => Draw(start, Vector2.Lerp(start, end, Ease.SmoothStep(t))));
            yield return Glide.Unscaled(0.15f, t => fade.Alpha = 1 - t);
            yield return Wait.UnscaledSeconds(0.45f);
        }
    }

    /// <summary>
    /// The hand shrinks from 1.25 to 0.9 as it appears, like a finger coming down.
    /// </summary>
    private void Land(float progress)
    {
        fade.Alpha = progress;
        dot.LocalScale = new Vector2(1.25f - 0.35f * progress);
    }

    /// <summary>
    /// The points are in screen pixels but the width is in canvas units: 300 pixels at a scale of
    /// 1.5 make 200. The trail's pivot is the middle of its left edge, so it grows and turns about
    /// the start.
    /// </summary>
    private void Draw(Vector2 start, Vector2 at)
    {
        Vector2 way = at - start;
        dot.MoveToScreenPoint(at);
        trail.Width = way.Length() / Object.CanvasScale();
        trail.Object.MoveToScreenPoint(start);
        trail.Object.LocalRotation = float.RadiansToDegrees(MathF.Atan2(way.Y, way.X));
    }
}
