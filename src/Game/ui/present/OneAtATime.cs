namespace UiTool;

/// <summary>Lets awaited presentations take turns, in the order in which they ask.</summary>
public sealed class OneAtATime
{
    private Task last = Task.CompletedTask;

    /// <summary>A failure reaches only the one who asked.</summary>
    public async Task RunAsync(Func<Task> show)
    {
        Task before = last;
        var turn = new TaskCompletionSource();
        last = turn.Task;
        try
        {
            await before;
            await show();
        }
        finally
        {
            turn.SetResult();
        }
    }
}
