namespace UiTool;

/// <summary>Shows things one after the other. One that fails is logged and the next follows.</summary>
internal sealed class ShowingQueue(string failureText)
{
    private readonly Queue<Func<Task>> waiting = [];
    private bool isProcessing;

    public void Enqueue(Func<Task> show)
    {
        waiting.Enqueue(show);
        if (!isProcessing)
            Process().Forget();
    }

    private async Task Process()
    {
        isProcessing = true;
        while (waiting.TryDequeue(out Func<Task>? show))
        {
            try
            {
                await show();
            }
            catch (Exception failure)
            {
                Log.Error(failureText + failure.Message);
            }
        }

        isProcessing = false;
    }
}
