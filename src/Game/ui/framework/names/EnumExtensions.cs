namespace KelmoroSceneManager;

public static class EnumExtensions
{
    /// <summary>The name by which the scene is loaded.</summary>
    public static string toSceneString(this Enum scene) => scene.ToString();
}
