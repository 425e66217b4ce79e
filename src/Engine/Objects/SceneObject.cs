namespace Engine;

/// <summary>A named place in the scene tree that carries components.</summary>
public sealed partial class SceneObject : EngineObject
{
    private readonly List<Component> components = [];
    private readonly List<SceneObject> children = [];
    private SceneObject? parent;
    private string name;
    private bool active = true;

    /// <summary>While a template or scene is put together, nothing in it is active yet.</summary>
    private bool isHeld;

    public SceneObject(string name = "", SceneObject? parent = null)
    {
        this.name = name;
        this.parent = parent == null ? null : parent;
        if (this.parent is { } into)
        {
            Layer = into.Layer;
            into.children.Add(this);
        }
        else
        {
            Scene = App.Current.Scenes.SceneForNewObjects;
            Scene.Add(this);
        }
        ActiveInHierarchy = ParentIsActive;
        App.Current.TreeChanged();
    }

    public override string Name
    {
        get => name;
        set => name = value;
    }

    public string Tag { get; set; } = "";

    /// <summary>Chooses the cameras that see it and the rays that meet it; 0 to 31.</summary>
    public int Layer { get; set; }

    public bool Active
    {
        get => active;
        set
        {
            if (active == value || IsDestroyed)
                return;
            active = value;
            RefreshActive();
        }
    }

    public bool ActiveInHierarchy { get; private set; }

    public IReadOnlyList<SceneObject> Children => children;

    public IReadOnlyList<Component> Components => components;

    /// <summary>The same lists for the engine's own loops, which must not allocate an enumerator for each object.</summary>
    internal List<SceneObject> ChildList => children;

    internal List<Component> ComponentList => components;

    /// <summary>The scene of its root.</summary>
    public Scene Scene
    {
        get => parent is null ? field : parent.Scene;
        internal set;
    } = null!;

    public SceneObject? Parent
    {
        get => parent;
        set => SetParent(value, keepPlace: true);
    }

    public int SiblingIndex
    {
        get => Siblings.IndexOf(this);
        set
        {
            List<SceneObject> siblings = Siblings;
            if (IsDestroyed || !siblings.Remove(this))
                return;
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            App.Current.TreeChanged();
            NotifyChildrenChanged(parent);
        }
    }

    private bool ParentIsActive => parent?.ActiveInHierarchy ?? !Scene.IsHeld;

    private List<SceneObject> Siblings => parent is null ? Scene.RootList : parent.children;

    /// <summary>Hangs it under another object (or the scene), staying where it is seen or keeping its local placement.</summary>
    public void SetParent(SceneObject? newParent, bool keepPlace = true)
    {
        SceneObject? target = newParent == null ? null : newParent;
        if (IsDestroyed || ReferenceEquals(parent, target) || target is not null && target.IsWithin(this))
            return;
        (Vector3 position, float rotation, Vector2 scale) = (Position, Rotation, WorldScale);
        Scene scene = target?.Scene ?? Scene;
        SceneObject? oldParent = parent;
        Siblings.Remove(this);
        parent = target;
        if (target is null)
            scene.Add(this);
        else
            target.children.Add(this);
        Rect?.MarkStale();
        MarkPlaceChanged();
        if (keepPlace)
        {
            WorldScale = scale;
            Rotation = rotation;
            Position = position;
        }
        App.Current.TreeChanged();
        NotifyChildrenChanged(oldParent);
        NotifyChildrenChanged(target);
        RefreshActive();
    }

    /// <summary>True for the object itself and everything below it.</summary>
    public bool IsWithin(SceneObject other)
    {
        for (SceneObject? at = this; at is not null; at = at.parent)
        {
            if (ReferenceEquals(at, other))
                return true;
        }
        return false;
    }

    public T Add<T>() where T : Component, new() => Add<T>(null);

    /// <summary>Adds a component whose fields are set before it is created.</summary>
    public T Add<T>(Action<T>? set) where T : Component, new()
    {
        var component = new T();
        Attach(component);
        set?.Invoke(component);
        if (ActiveInHierarchy)
            component.BecomeActive();
        return component;
    }

    /// <summary>Adds a component whose class is only known at run time.</summary>
    public Component Add(Type type)
    {
        var component = (Component)Activator.CreateInstance(type)!;
        Attach(component);
        if (ActiveInHierarchy)
            component.BecomeActive();
        return component;
    }

    internal void Attach(Component component)
    {
        component.Object = this;
        component.IsDestroyed = IsDestroyed;
        components.Add(component);
        component.Attached();
        App.Current.TreeChanged();
    }

    public override void Destroy() => App.Current.Objects.Destroy(this, now: false);

    public override void DestroyNow() => App.Current.Objects.Destroy(this, now: true);

    /// <summary>Destroys every child.</summary>
    public void Clear()
    {
        foreach (SceneObject child in children.ToArray())
            child.Destroy();
    }

    /// <summary>Keeps it when scenes are loaded.</summary>
    public void KeepAcrossScenes()
    {
        if (parent is null && !IsDestroyed)
            App.Current.Scenes.Kept.Take(this);
    }

    /// <summary>Nothing below it runs until <see cref="Release"/>: for trees that are put together.</summary>
    internal void Hold()
    {
        isHeld = true;
        RefreshActive();
    }

    internal void Release()
    {
        isHeld = false;
        RefreshActive();
    }

    internal void Leave()
    {
        SceneObject? oldParent = parent;
        Siblings.Remove(this);
        App.Current.TreeChanged();
        NotifyChildrenChanged(oldParent);
    }

    internal void Remove(Component component)
    {
        components.Remove(component);
        App.Current.TreeChanged();
    }

    internal void RefreshActive()
    {
        bool now = active && !isHeld && !IsDestroyed && ParentIsActive;
        if (now == ActiveInHierarchy)
            return;
        SetActiveInHierarchy(now);
        App.Current.TreeChanged();
        if (now)
        {
            CreateComponents();
            EnableComponents();
        }
        else
        {
            DisableComponents();
        }
        NotifyChildrenChanged(parent);
    }

    private void SetActiveInHierarchy(bool now)
    {
        ActiveInHierarchy = now;
        foreach (SceneObject child in children)
        {
            if (child.active && !child.isHeld)
                child.SetActiveInHierarchy(now);
        }
    }

    // Callbacks may add, move or remove anything, so both walks work on copies and look again before each call.
    private void CreateComponents()
    {
        foreach (Component component in components.ToArray())
            component.Create();
        foreach (SceneObject child in children.ToArray())
        {
            if (child.ActiveInHierarchy)
                child.CreateComponents();
        }
    }

    private void EnableComponents()
    {
        foreach (Component component in components.ToArray())
            component.RefreshRunning();
        foreach (SceneObject child in children.ToArray())
        {
            if (child.ActiveInHierarchy)
                child.EnableComponents();
        }
    }

    private void DisableComponents()
    {
        foreach (Component component in components.ToArray())
            component.RefreshRunning();
        foreach (SceneObject child in children.ToArray())
        {
            if (child.active)
                child.DisableComponents();
        }
    }

    private static void NotifyChildrenChanged(SceneObject? parent)
    {
        if (parent is null || parent.IsDestroyed)
            return;
        foreach (Component component in parent.components)
            component.ChildrenChanged();
    }
}
