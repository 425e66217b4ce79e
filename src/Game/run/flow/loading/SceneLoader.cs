/*
 * Prepares each load step of its object in OnCreated, then starts them in OnStart without waiting
 * between them and keeps the tasks for LoadAllAsync.
 */
namespace LoadSpace;

/// <summary>Starts all load steps of its object at once.</summary>
public abstract class SceneLoader<T> : GameManagerBase<T> where T : SceneLoader<T>
{
    private readonly List<Task> _loadTasks = [];

    /// <summary>
    /// Covers the tasks begun so far; before OnStart the list is empty and the result is already
    /// complete.
    /// </summary>
    public Task LoadAllAsync() => Task.WhenAll(_loadTasks);

    protected override void OnCreated()
    {
        base.OnCreated();
        foreach (LoadScriptBase step in Object.GetAll<LoadScriptBase>())
            step.DoLoadOnAwake();
    }

    protected override void OnStart()
    {
        foreach (LoadScriptBase step in Object.GetAll<LoadScriptBase>().ToArray())
        {
            _loadTasks.Add(step.DoLoad());
            _loadTasks[^1].Forget();
        }
    }
}
