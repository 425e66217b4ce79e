namespace Game;

/// <summary>The runner keeps its place on the screen; the road and all on it come towards it.</summary>
public sealed class DynamicEnvironmentMover : Component
{
    /// <summary>Units a second.</summary>
    public float speed = 4.5f;

    public void MoveBackwards(float distance) => Object.Position2 -= distance * Vector2.UnitY;

    // An open panel or the end of the run halts it.
    protected override void OnStep()
    {
        float now = World.IsBlocked || GameManager.Instance.IsRunTerminating ? 0 : speed;
        MoveBackwards(now * Time.Delta);
        PlayerMotionController.Instance.setRunSpeed(now);
    }
}
