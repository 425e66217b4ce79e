namespace Engine;

/// <summary>Work on other threads. Whoever awaits it goes on in the game's thread.</summary>
public static class Background
{
    public static Task<T> Run<T>(Func<T> work) => App.Current.Work.Track(Task.Run(work));

    public static Task<T> Run<T>(Func<Task<T>> work) => App.Current.Work.Track(Task.Run(work));
}

/// <summary>Knows what runs in the background, so that virtual time can stand still for it.</summary>
internal sealed class BackgroundWork
{
    private readonly List<Task> running = [];

    public Task<T> Track<T>(Task<T> task)
    {
        running.RemoveAll(one => one.IsCompleted);
        // A task counts as ended a moment before it has told its waiters; virtual time must stand still for that, too.
        var result = new TaskCompletionSource<T>();
        running.Add(task.ContinueWith(result.SetFromTask, TaskScheduler.Default));
        return result.Task;
    }

    /// <summary>Blocks until all of it has ended, well or not.</summary>
    public void WaitForAll()
    {
        foreach (Task task in running)
            ((IAsyncResult)task).AsyncWaitHandle.WaitOne();
        running.Clear();
    }
}
