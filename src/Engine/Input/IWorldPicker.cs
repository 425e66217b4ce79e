namespace Engine;

/// <summary>Decides which thing of the world a press means.</summary>
public interface IWorldPicker
{
    /// <summary>The object that would hear of a press at this point of the screen now, if any.</summary>
    SceneObject? TapTarget(Vector2 screenPoint);
}
