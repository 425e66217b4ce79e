namespace Engine;

/// <summary>Work on other threads. Whoever awaits it goes on in the game's thread, in the first frame that begins after its end.</summary>
public static class Background
{
    public static Task<T> Run<T>(Func<T> work) => App.Current.Work.Track(Task.Run(work));

    public static Task<T> Run<T>(Func<Task<T>> work) => App.Current.Work.Track(Task.Run(work));
}

/// <summary>
/// Knows what runs in the background, so that virtual time can stand still for it. Results come in only between two frames, and in
/// the order of their starts: a seed then replays whichever thread was faster.
/// </summary>
internal sealed class BackgroundWork
{
    private readonly List<(Task Work, Action HandOver)> running = [];

    /// <summary>Nobody may block on the result: it is the game's thread that completes it.</summary>
    public Task<T> Track<T>(Task<T> task)
    {
        var result = new TaskCompletionSource<T>();
        running.Add((task, () => result.SetFromTask(task)));
        return result.Task;
    }

    /// <summary>Blocks until all of it has ended, well or not.</summary>
    public void WaitForAll()
    {
        foreach ((Task work, _) in running)
            work.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing).GetAwaiter().GetResult();
    }

    public void PostResults(MainThread thread)
    {
        for (int i = 0; i < running.Count; i++)
        {
            if (!running[i].Work.IsCompleted)
                continue;
            thread.Post(static handOver => ((Action)handOver!)(), running[i].HandOver);
            running.RemoveAt(i--);
        }
    }
}
