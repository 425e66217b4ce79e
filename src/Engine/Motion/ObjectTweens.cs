/*
 * Wraps one property of an object, rect, group or visual in a tween. The public methods pass Of a
 * reader, a goal and a blend; Of joins them into a Tween.Run that is bound to its target, so it
 * stops once the target is destroyed and KillAll finds it by that target.
 */
namespace Engine;

/// <summary>Motions of scene objects; each ends with its object and starts from where the object is when it begins.</summary>
public static class ObjectTweens
{
    public static Tween MoveTo(this SceneObject target, Vector3 position, float seconds) =>
        Of(target, seconds, () => target.Position, position, (from, to, t) => target.Position = from + (to - from) * t);

    public static Tween MoveLocalTo(this SceneObject target, Vector3 position, float seconds) =>
        Of(target, seconds, () => target.LocalPosition, position, (from, to, t) => target.LocalPosition = from + (to - from) * t);

    public static Tween ScaleTo(this SceneObject target, float scale, float seconds) => target.ScaleTo(new Vector2(scale), seconds);

    public static Tween ScaleTo(this SceneObject target, Vector2 scale, float seconds) =>
        Of(target, seconds, () => target.LocalScale, scale, (from, to, t) => target.LocalScale = from + (to - from) * t);

    /// <summary>
    /// Degrees are blended as plain numbers, not by the shorter way round: from 350 to 10 it turns
    /// back through 340 degrees.
    /// </summary>
    public static Tween TurnTo(this SceneObject target, float degrees, float seconds) =>
        Of(target, seconds, () => target.LocalRotation, degrees, (from, to, t) => target.LocalRotation = from + (to - from) * t);

    public static Tween MoveAnchoredTo(this RectNode target, Vector2 position, float seconds) =>
        Of(target, seconds, () => target.AnchoredPosition, position, (from, to, t) => target.AnchoredPosition = from + (to - from) * t);

    public static Tween FadeTo(this CanvasGroup target, float alpha, float seconds) =>
        Of(target, seconds, () => target.Alpha, alpha, (from, to, t) => target.Alpha = from + (to - from) * t);

    public static Tween ColorTo(this Visual target, Color color, float seconds) =>
        Of(target, seconds, () => target.Color, color, (from, to, t) => target.Color = Color.Lerp(from, to, t));

    /// <summary>
    /// The present colour is read again at every call and just its alpha replaced, so another
    /// motion may change red, green and blue meanwhile.
    /// </summary>
    public static Tween FadeTo(this Visual target, float alpha, float seconds) =>
        Of(target, seconds, () => target.Color.A, alpha, (from, to, t) => target.Color = target.Color.WithAlpha(from + (to - from) * t));

    private static Tween Of<T>(EngineObject target, float seconds, Func<T> read, T to, Action<T, T, float> show) where T : struct
    {
        // The start is read at the first show, not at creation, so a delay or an earlier motion is
        // taken into account. It is then kept, and later rounds of a loop begin from the same
        // value.
        T? from = null;
        return Tween.Run(seconds, t => show(from ??= read(), to, t)).BoundTo(target);
    }
}
