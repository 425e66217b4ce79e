namespace LoadSpace;

/// <summary>One piece of the work that a scene needs before play. It stands on the object of the scene's loader.</summary>
public abstract class LoadScriptBase : Component
{
    public abstract Task DoLoad();

    public virtual void DoLoadOnAwake()
    {
    }
}
