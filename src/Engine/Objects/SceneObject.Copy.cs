namespace Engine;

/// <summary>Copying a tree with its components, values and inner references.</summary>
public sealed partial class SceneObject
{
    /// <summary>A copy under a parent that keeps its local placement.</summary>
    public SceneObject Copy(SceneObject? under = null) => ObjectCopier.Copy(this, under);

    /// <summary>A copy at a place in the world.</summary>
    public SceneObject CopyAt(Vector3 position, SceneObject? under = null) =>
        ObjectCopier.Copy(this, under, copy => copy.Position = position);
}
