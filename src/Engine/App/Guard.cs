using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>Runs callbacks whose failure must not stop the frame, and work that nobody awaits.</summary>
public static class Guard
{
    public static void Run(Action? callback, [CallerMemberName] string caller = "", [CallerFilePath] string file = "")
    {
        if (callback is null)
            return;
        foreach (Action one in Delegate.EnumerateInvocationList(callback))
        {
            try
            {
                one();
            }
            catch (Exception failure)
            {
                Report(failure, caller, file);
            }
        }
    }

    public static void Run<T>(Action<T>? callback, T value, [CallerMemberName] string caller = "", [CallerFilePath] string file = "")
    {
        if (callback is null)
            return;
        foreach (Action<T> one in Delegate.EnumerateInvocationList(callback))
        {
            try
            {
                one(value);
            }
            catch (Exception failure)
            {
                Report(failure, caller, file);
            }
        }
    }

    /// <summary>Awaits a step that play must outlast; a failure is logged and makes the result false.</summary>
    public static async Task<bool> RunAsync(Func<Task> step, [CallerMemberName] string caller = "", [CallerFilePath] string file = "")
    {
        try
        {
            await step();
            return true;
        }
        catch (OperationCanceledException)
        {
            return false;
        }
        catch (Exception failure)
        {
            Report(failure, caller, file);
            return false;
        }
    }

    /// <summary>Lets a task go on by itself; a failure is logged with the place that started it.</summary>
    public static async void Forget(this Task? task, [CallerMemberName] string caller = "", [CallerFilePath] string file = "")
    {
        if (task is null)
            return;
        try
        {
            await task;
        }
        catch (OperationCanceledException)
        {
        }
        catch (Exception failure)
        {
            Report(failure, caller, file);
        }
    }

    /// <summary>
    /// For a task that defers its continuations and is to be combined with others: <see cref="Task.WhenAll(Task[])"/> would hear of
    /// its end on a pool thread, and the frame in which the game goes on would depend on how busy the machine is.
    /// </summary>
    public static async Task OnGameThread(this Task task) => await task;

    private static void Report(Exception failure, string caller, string file) =>
        Log.Error($"[{Path.GetFileNameWithoutExtension(file)}] {caller} failed", failure);
}
