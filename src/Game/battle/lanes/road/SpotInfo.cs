namespace Game;

/// <summary>A place on a piece of road.</summary>
public sealed class SpotInfo(SceneObject? spotPosition = null)
{
    public SceneObject? spotPosition = spotPosition;

    /// <summary>What stands there; nothing while the place is free.</summary>
    public SceneObject? tookedGameObject;
}
