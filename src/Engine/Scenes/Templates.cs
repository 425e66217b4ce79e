namespace Engine;

/// <summary>Creates objects from the templates of the game.</summary>
public static class Templates
{
    /// <summary>Builds the template; its parts are created together once all of them have their values. Null when there is none.</summary>
    public static SceneObject? Create(string address, SceneObject? parent = null)
    {
        if (Blueprints.Template(address) is { } build)
            return Create(address, build, parent);
        Log.Error($"[Templates] There is no template \"{address}\"");
        return null;
    }

    /// <summary>The same for a method that has no address.</summary>
    public static SceneObject Create(string name, Action<SceneObject> build, SceneObject? parent = null)
    {
        var root = new SceneObject(name, parent);
        root.Hold();
        try
        {
            build(root);
        }
        catch
        {
            root.DestroyNow();
            throw;
        }
        root.Release();
        return root;
    }
}
