namespace Game;

/// <summary>Rolls a mark along the hand's path, slowing into its place.</summary>
public sealed class MistNumberBall : Component
{
    private const float ArrivedWithin = 0.01f;

    /// <summary>A mark squeezes out of the bottle's neck: it has its full size after this way.</summary>
    private const float GrowthWay = 1.8f;

    public float smoothTime = 0.11f;

    private SplinePath? path;
    private Vector2 fullScale;
    private float length;
    private float distance;
    private float target;
    private float maxSpeed;
    private float velocity;
    private bool isRolling;

    public bool IsMoving => IsRunning && isRolling;

    /// <summary>It rests at this distance along the path, wherever it is seen.</summary>
    public void Initialize(SplinePath along, float speed, float preciseDistance) =>
        Initialize(along, speed, preciseDistance, preciseDistance);

    /// <summary>It rests at the point of the path that is next to it, and keeps its target.</summary>
    public void Initialize(SplinePath along, float speed) =>
        Initialize(along, speed, along.Nearest(Object.Position2) * along.Length, target);

    /// <summary>Distances are measured along the path; a ball waits unseen at the start while its own is negative.</summary>
    public void InitMovement(SplinePath along, float startDistance, float targetDistance, float speed)
    {
        Initialize(along, speed, startDistance, targetDistance);
        ReactivateMovement();
        Place();
    }

    public float GetTargetDistance() => target;

    /// <summary>A ball at rest stays until <see cref="ReactivateMovement"/>.</summary>
    public void UpdateTargetDistance(float targetDistance) => target = targetDistance;

    public void ReactivateMovement()
    {
        if (!isRolling && path != null)
        {
            fullScale = Object.LocalScale;
            isRolling = true;
        }
    }

    protected override void OnStep()
    {
        if (!isRolling)
            return;
        Approach(Time.Delta);
        if (MathF.Abs(distance - target) < ArrivedWithin)
            Arrive();
        else
            Place();
    }

    protected override void OnDisabled()
    {
        if (isRolling)
            Arrive();
    }

    private void Initialize(SplinePath along, float speed, float from, float to)
    {
        Rest();
        path = along;
        length = along.Length;
        maxSpeed = speed;
        distance = from;
        target = to;
    }

    private void Arrive()
    {
        distance = target;
        Place();
        Rest();
    }

    private void Rest()
    {
        if (isRolling)
        {
            Object.LocalScale = fullScale;
            Object.LocalRotation = 0;
        }
        isRolling = false;
        velocity = 0;
    }

    /// <summary>A critically damped spring with a top speed, which never passes its target.</summary>
    private void Approach(float seconds)
    {
        float rate = 2 / smoothTime;
        float away = Math.Clamp(distance - target, -maxSpeed * smoothTime, maxSpeed * smoothTime);
        float push = (velocity + rate * away) * seconds;
        float left = MathF.Exp(-rate * seconds);
        velocity = (velocity - rate * push) * left;
        float next = distance - away + (away + push) * left;
        distance = away < 0 ? MathF.Min(target, next) : MathF.Max(target, next);
    }

    private void Place()
    {
        Object.Position2 = HandMarkSplineController.PointAt(path!, length, distance);
        Object.LocalRotation = float.RadiansToDegrees((distance - target) / (MarkPose.Diameter / 2));
        Object.LocalScale = fullScale * MathF.Max(0.001f, Ease.OutQuad(Math.Clamp(distance / GrowthWay, 0, 1)));
    }
}
