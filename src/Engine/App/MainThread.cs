/*
 * Queues callbacks from any thread until Pump, called once in each App.Frame, runs them on the
 * calling thread. Two lists trade places under the lock, so callbacks run outside it and can post
 * more without changing the list being walked.
 */
namespace Engine;

/// <summary>Brings continuations of awaited work back to the game's thread.</summary>
internal sealed class MainThread : SynchronizationContext
{
    /// <summary>Work that keeps posting itself must not hold up the frame.</summary>
    private const int LongestChain = 16;

    private readonly Lock gate = new();
    private List<(SendOrPostCallback Callback, object? State)> waiting = [];
    private List<(SendOrPostCallback Callback, object? State)> running = [];

    public override void Post(SendOrPostCallback callback, object? state)
    {
        lock (gate)
            waiting.Add((callback, state));
    }

    public override void Send(SendOrPostCallback callback, object? state)
    {
        // From another context the callback is only queued, and Send returns before it has run.
        if (Current == this)
            callback(state);
        else
            Post(callback, state);
    }

    public override SynchronizationContext CreateCopy() => this;

    public void Pump()
    {
        // What a round posts runs in the next one; after 16 rounds the rest waits for the next
        // Pump.
        for (int round = 0; round < LongestChain && TakeWaiting(); round++)
        {
            foreach ((SendOrPostCallback callback, object? state) in running)
                Run(callback, state);
            running.Clear();
        }
    }

    private static void Run(SendOrPostCallback callback, object? state)
    {
        // One failure must not keep the remaining callbacks from running.
        try
        {
            callback(state);
        }
        catch (Exception failure)
        {
            Log.Error("[MainThread] A continuation failed", failure);
        }
    }

    private bool TakeWaiting()
    {
        lock (gate)
        {
            if (waiting.Count == 0)
                return false;
            (waiting, running) = (running, waiting);
            return true;
        }
    }
}
