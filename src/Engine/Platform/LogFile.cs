using System.Globalization;

namespace Engine;

/// <summary>Writes the log of a game into its data folder; the log of the run before is kept beside it.</summary>
public sealed class LogFile : IDisposable
{
    private readonly Log log;
    private readonly StreamWriter? writer;
    private readonly Lock gate = new();

    public LogFile(App app)
    {
        log = app.Log;
        Path = app.Data.PathOf("log.txt");
        try
        {
            if (File.Exists(Path))
                File.Move(Path, app.Data.PathOf("log-before.txt"), overwrite: true);
            writer = new StreamWriter(Path) { AutoFlush = true };
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            log.Add(new LogEntry(LogLevel.Warning, $"[LogFile] There will be no log file: {failure.Message}"));
        }
        log.Written += Write;
    }

    public string Path { get; }

    public void Dispose()
    {
        log.Written -= Write;
        writer?.Dispose();
    }

    private void Write(LogEntry entry)
    {
        string time = DateTime.Now.ToString("HH:mm:ss.fff", CultureInfo.InvariantCulture);
        lock (gate)
            writer?.WriteLine($"{time} {entry.Level,-7} {entry.Text}");
    }
}
