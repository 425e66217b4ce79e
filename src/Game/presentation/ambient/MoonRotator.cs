namespace Game;

/// <summary>Turns its object steadily.</summary>
public sealed class MoonRotator : Component
{
    /// <summary>Degrees a second of unscaled time.</summary>
    public float rotationSpeed = 10;

    protected override void OnStep() => Object.LocalRotation = (Object.LocalRotation + rotationSpeed * Time.UnscaledDelta) % 360;
}
