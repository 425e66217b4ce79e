namespace Engine;

/// <summary>Finding things in all scenes that stand.</summary>
public sealed partial class SceneManager
{
    /// <summary>The first component of the type in any scene, or null.</summary>
    public T? Find<T>(bool includeInactive = false) where T : class
    {
        foreach (Scene scene in AllScenes)
        {
            foreach (SceneObject root in scene.Roots)
            {
                if (root.GetInChildren<T>(includeInactive) is { } found)
                    return found;
            }
        }
        return null;
    }

    public List<T> FindAll<T>(bool includeInactive = false) where T : class =>
        AllScenes.SelectMany(scene => scene.Roots).SelectMany(root => root.GetAllInChildren<T>(includeInactive)).ToList();

    /// <summary>The first active object of the name in any scene, or null.</summary>
    public SceneObject? Find(string name) => First(at => at.Name == name);

    /// <summary>The first active object with the tag in any scene, or null.</summary>
    public SceneObject? FindTagged(string tag) => First(at => at.Tag == tag);

    private SceneObject? First(Func<SceneObject, bool> matches) =>
        AllScenes.SelectMany(scene => scene.Roots).Select(root => First(root, matches)).FirstOrDefault(found => found is not null);

    private static SceneObject? First(SceneObject at, Func<SceneObject, bool> matches)
    {
        if (!at.ActiveInHierarchy)
            return null;
        if (matches(at))
            return at;
        foreach (SceneObject child in at.ChildList)
        {
            if (First(child, matches) is { } found)
                return found;
        }
        return null;
    }
}
