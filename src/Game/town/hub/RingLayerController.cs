/*
 * Turns one ring by tweening its local rotation, where 0 is home. On creation it derives a slot
 * for each building from the building's position; RingRotationManager then finds slots here and
 * asks for turns to a building, out of the way or home. All of them go through TurnTo, which hands
 * back a tween for the caller to play, or null when the ring stays put.
 */
namespace Game;

/// <summary>One ring of buildings, which turns about its centre.</summary>
public sealed class RingLayerController : Component
{
    public int layerIndex;

    /// <summary>Where a chosen building comes to rest, in degrees.</summary>
    public float centerAngle = 90;
    public bool isFixed;
    public ReactBehavior reactBehavior = new(ReactType.None);

    private List<RingItemSlot> items = [];

    public enum ReactType { None, RotateAway, RotateToAngle }

    public enum RotateDirection { Clockwise, CounterClockwise, Shortest }

    /// <summary>The same direction, between -180 and 180 degrees.</summary>
    public static float NormalizeAngle(float angle) => MathF.IEEERemainder(angle, 360);

    public RingItemSlot? FindSlot(BaseSceneObjectButton building) => items.Find(slot => slot.sceneButton == building);

    /// <summary>
    /// A building at 30 degrees needs the ring at 90 - 30 = 60.
    /// </summary>
    public Tween? RotateItemToCenter(RingItemSlot slot, float duration, EaseFunction ease) =>
        TurnTo(centerAngle - slot.angularPosition, duration, ease);

    /// <summary>Makes way for a building of another ring.</summary>
    public Tween? ExecuteReaction(float duration, EaseFunction ease)
    {
        (ReactType type, float angle, RotateDirection direction, float ownDuration) = reactBehavior;
        if (type == ReactType.None)
            return null;
        // Only the size of the angle counts here; the direction gives the sign. The result is a
        // rotation measured from home, not from where the ring stands.
        if (type == ReactType.RotateAway)
            angle = MathF.CopySign(angle, direction == RotateDirection.CounterClockwise ? -1 : 1);
        return TurnTo(angle, ownDuration > 0 ? ownDuration : duration, ease);
    }

    public Tween? RotateToHome(float duration, EaseFunction ease) => TurnTo(0, duration, ease);

    /// <summary>
    /// The buildings must already be in place below the ring, as one added later gets no slot.
    /// </summary>
    protected override void OnCreated() => items =
    [
        .. from building in Object.GetAllInChildren<BaseSceneObjectButton>()
           let place = building.Object.LocalPosition
           select new RingItemSlot(building, float.RadiansToDegrees(MathF.Atan2(place.Y, place.X))),
    ];

    private Tween? TurnTo(float angle, float duration, EaseFunction ease)
    {
        if (isFixed)
            return null;
        float from = Object.LocalRotation;
        // Goes the shorter way: from 170 to -170 the difference of -340 becomes 20, so it turns to
        // 190, which is stored as -170.
        return Tween.Value(from, from + NormalizeAngle(angle - from), duration, turn => Object.LocalRotation = NormalizeAngle(turn))
            .WithEase(ease);
    }

    /// <param name="durationOverride">Seconds; with 0 it takes as long as the chosen ring.</param>
    public sealed record ReactBehavior(
        ReactType type, float targetAngle = 0, RotateDirection direction = RotateDirection.Shortest, float durationOverride = 0);
}
