/*
 * Moves a value towards a goal like a damped spring, one frame per call. The caller keeps the
 * velocity between calls and passes it back by reference, since nothing is stored here.
 */
namespace Engine;

/// <summary>Following a moving goal from frame to frame.</summary>
public static class Follow
{
    /// <summary>Arrives softly in about <paramref name="smoothTime"/> seconds, without passing the goal.</summary>
    public static float Damped(float current, float goal, ref float velocity, float smoothTime, float maxSpeed, float seconds)
    {
        if (seconds <= 0)
            return current;
        smoothTime = MathF.Max(0.0001f, smoothTime);
        float omega = 2 / smoothTime;
        float x = omega * seconds;
        float decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
        // Limiting the distance the spring feels limits its pull, and so the speed.
        float longest = maxSpeed * smoothTime;
        float change = Math.Clamp(current - goal, -longest, longest);
        float reachable = current - change;
        float step = (velocity + omega * change) * seconds;
        velocity = (velocity - omega * step) * decay;
        float result = reachable + (change + step) * decay;
        // The two comparisons agree when the step has reached or passed the goal; it then lands
        // there and rests.
        if (goal > current != result > goal)
            return result;
        velocity = 0;
        return goal;
    }
}
