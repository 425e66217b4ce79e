namespace Game;

/// <summary>The lanes of a piece of road; 0 is the middle one.</summary>
public sealed class RailSystem : Component
{
    public float lineSpace = 1;
    public int minLineIndex = -1, maxLineIndex = 1;
    public SceneObject baseTransform = null!;

    public int getPossibleLineIndex(int lane) => Math.Clamp(lane, minLineIndex, maxLineIndex);

    public Vector3 getTargetTransformByIndex(int lane) => baseTransform.Position + lineSpace * lane * Vector3.UnitX;
}
