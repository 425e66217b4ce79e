namespace Engine;

/// <summary>A named set of root objects that is loaded and unloaded together.</summary>
public sealed class Scene
{
    internal Scene(string name) => Name = name;

    public string Name { get; }

    public IReadOnlyList<SceneObject> Roots => RootList;

    public bool IsLoaded { get; internal set; }

    internal List<SceneObject> RootList { get; } = [];

    /// <summary>Nothing in it runs yet: it is being put together or waits for its activation.</summary>
    internal bool IsHeld { get; private set; }

    /// <summary>A new root object of this scene.</summary>
    public SceneObject Create(string name)
    {
        using (App.Current.Scenes.CreateIn(this))
            return new SceneObject(name);
    }

    internal void Add(SceneObject root)
    {
        root.Scene = this;
        RootList.Add(root);
    }

    /// <summary>Moves a root object here from its own scene.</summary>
    internal void Take(SceneObject root)
    {
        root.Scene.RootList.Remove(root);
        Add(root);
        App.Current.TreeChanged();
    }

    internal void Hold() => IsHeld = true;

    internal void Release()
    {
        IsHeld = false;
        foreach (SceneObject root in RootList.ToArray())
            root.RefreshActive();
    }
}
