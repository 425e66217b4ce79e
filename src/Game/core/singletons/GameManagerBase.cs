namespace GameFramework;

/// <summary>
/// Base of the controllers that live in one scene and are reached through <see cref="Instance"/>.
/// The first one registers itself; a later one takes its object away again.
/// </summary>
public abstract class GameManagerBase<T> : Component where T : GameManagerBase<T>
{
    private static readonly GameLocal<T?> registered = new(() => null);

    /// <summary>The scene's one, where it has to be: a missing one is an error in the log.</summary>
    public static T Instance
    {
        get
        {
            if (registered.Value == null)
                Log.Error($"{typeof(T).FullName} instance is not present in the scene.");
            return InstanceOrNull!;
        }
    }

    /// <summary>The scene's one, where play goes on without it.</summary>
    public static T? InstanceOrNull => registered.Value.IfAlive();

    protected override void OnCreated()
    {
        if (registered.Value == null)
            registered.Value = (T)this;
        else if (registered.Value != this)
            Object.Destroy();
    }

    protected override void OnDestroyed()
    {
        if (ReferenceEquals(registered.Value, this))
            registered.Value = null;
    }
}
