namespace Engine;

/// <summary>Finding components and objects from here.</summary>
public sealed partial class SceneObject
{
    /// <summary>The first component of the type on this object, or null. The type may be an interface.</summary>
    public T? Get<T>() where T : class
    {
        foreach (Component component in components)
        {
            if (component is T found && !component.IsDestroyed)
                return found;
        }
        return null;
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    public IEnumerable<T> GetAll<T>() where T : class =>
        components.Where(component => component is T && !component.IsDestroyed).Cast<T>();

    /// <summary>The first one on this object or below it, parents before children.</summary>
    public T? GetInChildren<T>(bool includeInactive = false) where T : class
    {
        if (!includeInactive && !ActiveInHierarchy)
            return null;
        T? found = Get<T>();
        foreach (SceneObject child in children)
        {
            if (found is not null)
                break;
            found = child.GetInChildren<T>(includeInactive);
        }
        return found;
    }

    public List<T> GetAllInChildren<T>(bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        Collect(this, found, includeInactive);
        return found;
    }

    /// <summary>The nearest one on this object or above it.</summary>
    public T? GetInParents<T>() where T : class
    {
        for (SceneObject? at = this; at is not null; at = at.parent)
        {
            if (at.Get<T>() is { } found)
                return found;
        }
        return null;
    }

    /// <summary>The object at a path of names such as "Content/Icon", active or not; null when there is none.</summary>
    public SceneObject? Find(string path)
    {
        SceneObject? at = this;
        foreach (Range part in path.AsSpan().Split('/'))
        {
            at = at.ChildNamed(path.AsSpan(part));
            if (at is null)
                return null;
        }
        return at;
    }

    /// <summary>The first object of the name anywhere below, active or not; null when there is none.</summary>
    public SceneObject? FindDeep(string wanted)
    {
        foreach (SceneObject child in children)
        {
            if (child.name == wanted)
                return child;
        }
        foreach (SceneObject child in children)
        {
            if (child.FindDeep(wanted) is { } found)
                return found;
        }
        return null;
    }

    private SceneObject? ChildNamed(ReadOnlySpan<char> wanted)
    {
        foreach (SceneObject child in children)
        {
            if (wanted.SequenceEqual(child.name))
                return child;
        }
        return null;
    }

    private static void Collect<T>(SceneObject at, List<T> found, bool includeInactive) where T : class
    {
        if (!includeInactive && !at.ActiveInHierarchy)
            return;
        foreach (Component component in at.components)
        {
            if (component is T wanted && !component.IsDestroyed)
                found.Add(wanted);
        }
        foreach (SceneObject child in at.children)
            Collect(child, found, includeInactive);
    }
}
