using System.Diagnostics;

namespace Tevrane.Telemetry;

/// <summary>A thread that does file work which the game hands over. It ends with the game that started it.</summary>
public abstract class TelemetryWriterThread : IDisposable
{
    private static readonly TimeSpan timeToFinish = TimeSpan.FromSeconds(2);

    /// <summary>Guards all that waits; the thread sleeps on it.</summary>
    private readonly object sync = new();
    private Thread thread = null!;
    private bool stopping;
    private bool abandoned;
    private int activeWrites;

    /// <summary>What waits, and what is being written.</summary>
    public int PendingCount => Locked(() => WaitingCount + activeWrites);

    protected TelemetryLog Warnings { get; } = TelemetryLog.Current;

    protected abstract int WaitingCount { get; }

    /// <summary>Waits for several writers within one time limit.</summary>
    public static bool WaitUntilDrained(TimeSpan timeout, params TelemetryWriterThread[] writers)
    {
        long start = Stopwatch.GetTimestamp();
        return Array.TrueForAll(writers, writer => writer.WaitUntilDrained(timeout - Stopwatch.GetElapsedTime(start)));
    }

    /// <summary>Real time passes here, since a disk knows nothing of the game's clock.</summary>
    /// <returns>True when nothing is pending.</returns>
    public bool WaitUntilDrained(TimeSpan timeout)
    {
        long start = Stopwatch.GetTimestamp();
        lock (sync)
        {
            while (WaitingCount + activeWrites > 0)
            {
                TimeSpan left = timeout - Stopwatch.GetElapsedTime(start);
                if (left <= TimeSpan.Zero)
                    return false;
                Monitor.Wait(sync, left);
            }
            return true;
        }
    }

    /// <summary>Refuses new work; what waits is still done.</summary>
    public void Stop() => Signal(() => stopping = true);

    /// <summary>Afterwards the thread touches no file any more, unless the disk itself hangs.</summary>
    public void Dispose()
    {
        Stop();
        if (!thread.Join(timeToFinish))
        {
            Signal(() => abandoned = true);
            thread.Join(timeToFinish);
        }
        GC.SuppressFinalize(this);
    }

    protected void Start(string name, string warningKey, string warning)
    {
        thread = new Thread(() =>
        {
            Warnings.Guard(warningKey, warning, Work);
            Stop();
        });
        thread.Name = name;
        thread.IsBackground = true;
        thread.Start();
    }

    /// <summary>Takes the next piece of work off what waits; called under the lock, and only while something does.</summary>
    protected abstract Action TakeWork();

    /// <returns>False when the thread takes no more work.</returns>
    protected bool TryHandOver(Action add)
    {
        lock (sync)
        {
            if (!stopping)
                Signal(add);
            return !stopping;
        }
    }

    protected T Locked<T>(Func<T> read)
    {
        lock (sync)
            return read();
    }

    private void Signal(Action change)
    {
        lock (sync)
        {
            change();
            Monitor.PulseAll(sync);
        }
    }

    private void Work()
    {
        while (WaitForWork() is { } work)
        {
            try
            {
                work();
            }
            finally
            {
                Signal(() => activeWrites--);
            }
        }
    }

    private Action? WaitForWork()
    {
        lock (sync)
        {
            while (WaitingCount == 0 && !stopping)
                Monitor.Wait(sync);
            if (WaitingCount == 0 || abandoned)
                return null;
            activeWrites++;
            return TakeWork();
        }
    }
}
