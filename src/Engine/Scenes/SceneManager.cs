/*
 * Builds scenes out of sight, then lets them replace or join those that stand. Load starts Run,
 * which builds into a held scene, waits for AllowActivation and only then drops the old scenes and
 * releases the new one, so a failed build leaves the old ones standing. While a build runs,
 * creatingIn tells new objects which scene they belong to; otherwise they go to Active.
 */
namespace Engine;

/// <summary>Loads scenes by name, alone or on top of those that stand.</summary>
public sealed partial class SceneManager
{
    private readonly List<Scene> loaded = [];
    private Scene? creatingIn;

    internal SceneManager() => Kept = new Scene("") { IsLoaded = true };

    /// <summary>The scene that was loaded alone, or the first that stands.</summary>
    public Scene Active { get; private set; } = new("");

    public IReadOnlyList<Scene> Loaded => loaded;

    /// <summary>Objects that survive scene loads.</summary>
    public Scene Kept { get; }

    public event Action<Scene>? SceneLoaded;

    public event Action<Scene>? SceneUnloaded;

    internal Scene SceneForNewObjects => creatingIn ?? Active;

    /// <summary>
    /// Active can be an unnamed scene outside the list, as before the first load; it is then added
    /// so that its objects are found too.
    /// </summary>
    internal IEnumerable<Scene> AllScenes => loaded.Contains(Active) ? loaded.Append(Kept) : loaded.Append(Active).Append(Kept);

    /// <summary>Begins to load a scene; null when no scene has the name.</summary>
    public SceneLoad? Load(string name, bool onTop = false)
    {
        if (Blueprints.Scene(name) is not { } build)
        {
            Log.Error($"[SceneManager] There is no scene \"{name}\"");
            return null;
        }
        return Load(name, build, onTop);
    }

    /// <summary>The same for a method that has no name of its own.</summary>
    public SceneLoad Load(string name, Action<Scene> build, bool onTop = false)
    {
        var load = new SceneLoad(name);
        Run(load, build, onTop).Forget();
        return load;
    }

    public void Unload(Scene scene)
    {
        if (!loaded.Contains(scene))
            return;
        // Active moves on before the drop, so SceneUnloaded handlers already see its successor.
        if (Active == scene)
            Active = loaded.Find(other => other != scene) ?? new Scene("");
        Drop(scene);
    }

    internal void Clear()
    {
        foreach (Scene scene in AllScenes.ToArray())
            Empty(scene);
        loaded.Clear();
    }

    internal CreationScope CreateIn(Scene scene)
    {
        // Remembers the target before: creating in B during the build of A leads back to A,
        // provided scopes end in reverse order.
        var scope = new CreationScope(this, creatingIn);
        creatingIn = scene;
        return scope;
    }

    private async Task Run(SceneLoad load, Action<Scene> build, bool onTop)
    {
        var scene = new Scene(load.Name);
        scene.Hold();
        await Time.NextFrame();
        try
        {
            // No await may come inside this scope: creatingIn is shared, and objects made
            // elsewhere meanwhile would land in this scene.
            using (CreateIn(scene))
                build(scene);
        }
        catch (Exception failure)
        {
            Empty(scene);
            Log.Error($"[SceneManager] Scene \"{load.Name}\" could not be built", failure);
            load.Fail(failure);
            return;
        }
        load.Progress = 0.9f;
        await Time.Until(() => load.AllowActivation);
        if (!onTop)
        {
            foreach (Scene old in AllScenes.Where(old => old != Kept).ToArray())
                Drop(old);
            Active = scene;
        }
        // Listed and marked as loaded before the release, so that whatever starts then finds its
        // scene standing.
        loaded.Add(scene);
        scene.IsLoaded = true;
        scene.Release();
        Guard.Run(SceneLoaded, scene);
        load.Finish(scene);
    }

    private void Drop(Scene scene)
    {
        Empty(scene);
        scene.IsLoaded = false;
        // An unnamed Active was never in the list, so it goes without an event.
        if (loaded.Remove(scene))
            Guard.Run(SceneUnloaded, scene);
    }

    private static void Empty(Scene scene)
    {
        foreach (SceneObject root in scene.RootList.ToArray())
            root.DestroyNow();
    }

    internal readonly struct CreationScope(SceneManager manager, Scene? before) : IDisposable
    {
        public void Dispose() => manager.creatingIn = before;
    }
}
