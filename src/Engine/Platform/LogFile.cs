using System.Globalization;
using System.Text;

namespace Engine;

/// <summary>Writes the log of a game into its data folder; the log of the run before is kept beside it. It never throws.</summary>
public sealed class LogFile : IDisposable
{
    private readonly Log log;
    private readonly Stream? stream;
    private readonly Func<long> freeBytes;
    private readonly Lock gate = new();

    public LogFile(App app) : this(app.Log, Open(app), () => DataFolder.FreeBytesAt(app.Data.Path))
    {
    }

    internal LogFile(Log log, Stream? stream, Func<long> freeBytes)
    {
        this.freeBytes = freeBytes;
        this.log = log;
        this.stream = stream;
        log.Written += Write;
    }

    public void Dispose()
    {
        log.Written -= Write;
        stream?.Dispose();
    }

    // Without a buffer, so that a crash loses no line and closing has nothing left to write.
    private static FileStream? Open(App app)
    {
        string path = app.Data.PathOf("log.txt");
        try
        {
            if (File.Exists(path))
                File.Move(path, app.Data.PathOf("log-before.txt"), overwrite: true);
            return new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.Read, bufferSize: 0);
        }
        catch (Exception failure) when (DataFolder.IsFileTrouble(failure))
        {
            app.Log.Add(new LogEntry(LogLevel.Warning, $"[LogFile] There will be no log file: {failure.Message}"));
            return null;
        }
    }

    private void Write(LogEntry entry)
    {
        if (freeBytes() < DataFolder.RoomForSaves)
            return;
        string time = DateTime.Now.ToString("HH:mm:ss.fff", CultureInfo.InvariantCulture);
        try
        {
            lock (gate)
                stream?.Write(Encoding.UTF8.GetBytes($"{time} {entry.Level,-7} {entry.Text}{Environment.NewLine}"));
        }
        catch (Exception failure) when (DataFolder.IsFileTrouble(failure) || failure is ObjectDisposedException or ArgumentException)
        {
            // The line is lost: there is nowhere left to complain, and the disk may have room again for the next.
        }
    }
}
