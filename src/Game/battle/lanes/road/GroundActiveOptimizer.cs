namespace Game;

/// <summary>Destroys a piece of road that lies far enough behind the runner.</summary>
public sealed class GroundActiveOptimizer : Component
{
    public const float bufferNum = 20;

    public SceneObject Ender = null!;

    protected override void OnFixedStep()
    {
        if (Ender.Position.Y < -bufferNum)
            Object.Destroy();
    }
}
