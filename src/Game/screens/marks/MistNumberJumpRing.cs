/*
 * Finds the point of a ring around ringCenter that lies outward from the object, and moves the
 * object to a target frame by frame.
 */
using System.Collections;

namespace Game;

/// <summary>Sends a mark out to a ring around a centre.</summary>
public sealed class MistNumberJumpRing : Component
{
    public SceneObject ringCenter = null!;
    public float outerRadius = 5;
    public float moveSpeed = 10;
    public bool isMoving;

    public Vector3 CalculateOuterPosition()
    {
        Vector3 away = Object.Position - ringCenter.Position;
        // At the centre there is no direction, so the result is the centre itself.
        Vector3 direction = away.Length() > 0.00001f ? Vector3.Normalize(away) : Vector3.Zero;
        return (ringCenter.Position + direction * outerRadius) with { Z = Object.Position.Z };
    }

    public IEnumerator MoveToTarget(Vector3 target)
    {
        isMoving = true;
        while (Vector3.Distance(Object.Position, target) is > 0.01f and var left)
        {
            // Dividing by the way left keeps the speed even: a step of 0.2 with 2 left lerps by
            // 0.1.
            Object.Position = Vector3.Lerp(Object.Position, target, MathF.Min(1, moveSpeed * Time.Delta / left));
            yield return null;
        }
        Object.Position = target;
        isMoving = false;
        Log.Info("珠子已到达外圈！");
    }
}
