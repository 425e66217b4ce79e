/*
 * Flies an arrow from a point to a target while a trail grows behind it, then punches the screen's
 * target. ShootArrowFromPosition runs the flight and calls the helpers at each step; the arrow and
 * the trail are streaks made by the same method. The flight goes to the target passed in, while
 * turning and punching use the targetUI field.
 */
using System.Collections;

namespace Game;

// Arrows that draw a trail to the screen's target and punch it.
public sealed partial class RunningPanelEffect
{
    private const float ArrowSize = 90;
    private const float ArrowGrowSeconds = 0.2f;
    private const float ArrowLingerSeconds = 0.1f;
    private const float PunchSeconds = 0.1f;

    public IEnumerator ShootArrowFromPosition(Vector2 startPosition, SceneObject? targetTrans, Color color)
    {
        if (targetTrans == null)
            yield break;
        // Read once, so the flight keeps its end point even if the target moves meanwhile.
        Vector2 end = targetTrans.Position2;
        SceneObject trail = CreateTrailObject(startPosition, end, color);
        SceneObject arrow = CreateStreak("Arrow", arrowSprite, new Vector2(ArrowSize), startPosition, end, color);
        arrow.LocalScale = Vector2.Zero;
        arrow.ScaleTo(1, ArrowGrowSeconds).WithEase(Ease.OutBack);
        try
        {
            yield return Glide.Over(arrowDuration, done =>
            {
                arrow.Position2 = Vector2.Lerp(startPosition, end, arrowEase(done));
                UpdateArrowRotation(arrow);
                UpdateTrailLength(trail, startPosition, arrow.Position2);
            });
            // Reached only by a flight that ran to its end; a stopped one goes straight to the
            // cleanup.
            OnArrowHit();
        }
        finally
        {
            // Both objects outlast the flight for a moment. The trail hangs on the end of this
            // tween, so it goes as well if the tween is killed early.
            Tween.After(ArrowLingerSeconds, arrow.Destroy).OnKill(trail.Destroy);
        }
    }

    public SceneObject CreateTrailObject(Vector2 startPos, Vector2 endPos, Color color)
    {
        SceneObject trail = CreateStreak("DynamicTrail", "map/dash", new Vector2(0, trailWidth), startPos, endPos, color);
        // With the pivot at the middle of the left edge, a growing width stretches the trail
        // forward from its start.
        trail.Rect!.Pivot = new Vector2(0, 0.5f);
        trail.Position2 = startPos;
        return trail;
    }

    public void UpdateTrailLength(SceneObject? trail, Vector2 startPos, Vector2 currentArrowPos)
    {
        if (trail == null)
            return;
        // Positions are converted to local space because the size is local: a distance taken on
        // the screen positions would be off wherever the canvas is scaled.
        trail.Rect!.Size = new Vector2(Vector2.Distance(Object.ToLocal(startPos), Object.ToLocal(currentArrowPos)), trailWidth);
        trail.Position2 = startPos;
    }

    /// <summary>
    /// Called at each step of the flight; without an arrow or a targetUI the rotation stays as it
    /// was.
    /// </summary>
    public void UpdateArrowRotation(SceneObject? arrow)
    {
        if (arrow != null && targetUI != null)
            arrow.Rotation = HeadingOf(targetUI.Position2 - arrow.Position2);
    }

    public void OnArrowHit()
    {
        if (targetUI == null)
            return;
        // An earlier flash must be over, or its colour would be taken for the target's own.
        Tween.KillAll(this, complete: true);
        Sequence punch = new Sequence()
            .Append(targetUI.ScaleTo(1.2f, PunchSeconds).WithEase(Ease.OutBack))
            .Append(targetUI.ScaleTo(1, PunchSeconds).WithEase(Ease.InBack));
        // The return colour is read while the sequence is being built, before the tint has begun.
        // A target without an Image gets only the change of scale.
        if (targetUI.Get<Image>() is { } image)
            punch.Join(image.ColorTo(arrowColor, PunchSeconds)).Append(image.ColorTo(image.Color, PunchSeconds));
        punch.BoundTo(targetUI).For(this);
    }

    /// <summary>Degrees; 0 for a way too short to have a direction.</summary>
    private static float HeadingOf(Vector2 way) => way.Length() < 0.00001f ? 0 : float.RadiansToDegrees(MathF.Atan2(way.Y, way.X));

    private SceneObject CreateStreak(string name, string picture, Vector2 size, Vector2 from, Vector2 towards, Color color)
    {
        Image image = Object.Picture(name, (0, 0, size.X, size.Y), picture);
        image.Color = color;
        // Lets the picture be stretched to the given size, which the trail needs as it grows in
        // length alone.
        image.PreserveAspect = false;
        image.Object.Position2 = from;
        image.Object.Rotation = HeadingOf(towards - from);
        return image.Object;
    }
}
