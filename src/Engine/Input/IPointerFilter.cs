namespace Engine;

/// <summary>Decides for each point whether its object and all below it stop the pointer there.</summary>
public interface IPointerFilter
{
    /// <summary>False lets the pointer through; the camera is null on an overlay canvas.</summary>
    bool IsRaycastLocationValid(Vector2 screenPoint, Camera? camera);
}
