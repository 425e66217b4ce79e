/*
 * Sends each line written through the static methods to the log of the thread's current game,
 * where Add counts errors and then calls the listeners.
 */
namespace Engine;

public enum LogLevel
{
    Info,
    Warning,
    Error,
}

public readonly record struct LogEntry(LogLevel Level, string Text);

/// <summary>The running game's log. Lines go to the listeners; errors are counted.</summary>
public sealed class Log
{
    private readonly Lock gate = new();

    /// <summary>Receives each line on the thread that wrote it.</summary>
    public event Action<LogEntry>? Written;

    public int ErrorCount { get; private set; }

    public static void Info(string text) => Write(LogLevel.Info, text);

    public static void Warning(string text) => Write(LogLevel.Warning, text);

    public static void Error(string text) => Write(LogLevel.Error, text);

    public static void Error(string text, Exception failure) => Write(LogLevel.Error, $"{text}: {failure}");

    private static void Write(LogLevel level, string text)
    {
        // The current game is known per thread, so a line from a pool thread that has entered no
        // game goes to standard error, uncounted.
        if (App.IsRunning)
            App.Current.Log.Add(new LogEntry(level, text));
        else
            Console.Error.WriteLine(text);
    }

    public void Add(LogEntry entry)
    {
        // Guards only the count; listeners run outside the lock.
        lock (gate)
        {
            if (entry.Level == LogLevel.Error)
                ErrorCount++;
        }
        Written?.Invoke(entry);
    }
}
