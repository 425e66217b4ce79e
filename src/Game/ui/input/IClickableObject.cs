namespace Game;

/// <summary>A thing of the world that answers taps on its collider.</summary>
public interface IClickableObject
{
    void OnObjectClicked();
}
