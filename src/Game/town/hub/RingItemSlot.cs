namespace Game;

/// <summary>A building's place on its ring, and what is to happen at its next turn.</summary>
/// <param name="angularPosition">Degrees round the ring's centre while the ring is at home.</param>
public sealed record RingItemSlot(BaseSceneObjectButton sceneButton, float angularPosition)
{
    public Action? onPreRotationComplete;
    public Action? onRotationComplete;
}
