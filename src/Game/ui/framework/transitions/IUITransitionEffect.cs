namespace Game;

/// <summary>A way to cover the screen and to uncover it again.</summary>
public interface IUITransitionEffect
{
    /// <summary>Goes back to the uncovered look.</summary>
    void Setup();

    /// <summary>Covers the screen.</summary>
    Task PlayOutAsync();

    /// <summary>Uncovers the screen.</summary>
    Task PlayInAsync();
}
