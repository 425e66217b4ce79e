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

    public bool IsMoving => IsRunning && path != null;

    /// <summary>Distances are measured along the path; a ball waits unseen at the start while its own is negative.</summary>
    public void InitMovement(SplinePath along, float startDistance, float targetDistance, float speed)
    {
        if (path == null)
            fullScale = Object.LocalScale;
        path = along;
        length = along.Length;
        distance = startDistance;
        target = targetDistance;
        maxSpeed = speed;
        velocity = 0;
        Place();
    }

    protected override void OnStep()
    {
        if (path == null)
            return;
        Approach(Time.Delta);
        if (MathF.Abs(distance - target) < ArrivedWithin)
            Arrive();
        else
            Place();
    }

    protected override void OnDisabled()
    {
        if (path != null)
            Arrive();
    }

    private void Arrive()
    {
        distance = target;
        Place();
        (Object.LocalScale, path) = (fullScale, null);
    }

    /// <summary>A critically damped spring with a top speed.</summary>
    private void Approach(float seconds)
    {
        float rate = 2 / smoothTime;
        float away = MathF.Max(distance - target, -maxSpeed * smoothTime);
        float push = (velocity + rate * away) * seconds;
        float left = MathF.Exp(-rate * seconds);
        velocity = (velocity - rate * push) * left;
        distance = MathF.Min(target, distance - away + (away + push) * left);
    }

    private void Place()
    {
        Object.Position2 = HandMarkSplineController.PointAt(path!, length, distance);
        Object.LocalRotation = float.RadiansToDegrees((distance - target) / (MarkPose.Diameter / 2));
        Object.LocalScale = fullScale * MathF.Max(0.001f, Ease.OutQuad(Math.Clamp(distance / GrowthWay, 0, 1)));
    }
}
