using System.Collections.Concurrent;

namespace Engine;

/// <summary>The folder in which the game keeps what must last: saves, preferences, logs.</summary>
public sealed class DataFolder : IDisposable
{
    /// <summary>Of the file before the last write, where one is kept.</summary>
    public const string BackupEnding = ".bak";

    /// <summary>Of the second file that <see cref="Write"/> keeps of the same contents, in case that the first is damaged.</summary>
    public const string CopyEnding = ".copy";

    /// <summary>Of a write that is under way, or was cut off.</summary>
    public const string UnfinishedEnding = ".tmp";

    /// <summary>What the saves, their copies and backups may still need. Nothing else takes it on a nearly full disk.</summary>
    public const long RoomForSaves = 4 << 20;

    private const string LockName = ".lock";

    private static readonly TimeSpan pauseBetweenTries = TimeSpan.FromMilliseconds(50);

    private readonly bool isTemporary;
    private readonly ConcurrentDictionary<string, bool> unread = new();

    /// <summary>Takes the wished folder. Without a wish it is a temporary one; where nothing can be written, a temporary copy.</summary>
    internal DataFolder(string wished)
    {
        Path = wished;
        if (wished != "" && CanWrite(wished))
            return;
        isTemporary = true;
        Path = Directory.CreateTempSubdirectory("game-").FullName;
        if (wished == "")
            return;
        LosesData = true;
        Log.Error($"[DataFolder] \"{wished}\" can't be written: what is played now is lost at the end");
        CopyFilesFrom(wished);
    }

    /// <summary>Raised with the path of each file that <see cref="Write"/> has replaced.</summary>
    public event Action<string>? Written;

    public string Path { get; }

    /// <summary>Something that should have been kept was not, or will not be.</summary>
    public bool LosesData { get; private set; }

    /// <summary>How long a read waits for another program, such as a backup or a virus scanner, to let go of a file.</summary>
    public TimeSpan Patience { get; set; } = TimeSpan.FromSeconds(5);

    /// <summary>Whether a game with this wish finds any place for its files, if only until it ends. Without one it can't run.</summary>
    public static bool HasPlaceFor(string wished) => wished != "" && CanWrite(wished) || CanWrite(System.IO.Path.GetTempPath());

    /// <summary>Keeps other processes out of a folder until the lock is disposed or this process ends, in whichever way.</summary>
    /// <param name="held">Absent for a folder that can't be written: nobody can undo anything there.</param>
    /// <returns>False when another process holds the folder.</returns>
    public static bool TryLock(string folder, out IDisposable? held)
    {
        held = null;
        if (folder == "" || !CanWrite(folder))
            return true;
        string file = System.IO.Path.Combine(folder, LockName);
        try
        {
            held = new FileStream(file, FileMode.OpenOrCreate, FileAccess.Read, FileShare.None);
            return true;
        }
        catch (Exception failure) when (IsFileTrouble(failure))
        {
            return failure is UnauthorizedAccessException || !File.Exists(file);
        }
    }

    /// <summary>The system refused or failed to work on a file.</summary>
    public static bool IsFileTrouble(Exception failure) => failure is IOException or UnauthorizedAccessException;

    /// <summary>
    /// Puts new contents in place of a file as one step: whatever happens, the old or the new file stands there whole.
    /// The old one is kept with the <see cref="BackupEnding"/> on request. Can be called from any thread.
    /// </summary>
    public static void Replace(string path, ReadOnlySpan<byte> contents, bool keepBackup = false) =>
        Store(path, contents, keepBackup, waitsForDisk: true);

    /// <summary>The room that is left on a folder's disk; without end where the system does not tell.</summary>
    public static long FreeBytesAt(string folder)
    {
        try
        {
            return new DriveInfo(OperatingSystem.IsWindows() ? System.IO.Path.GetPathRoot(folder)! : folder).AvailableFreeSpace;
        }
        catch (Exception failure) when (IsFileTrouble(failure) || failure is ArgumentException)
        {
            return long.MaxValue;
        }
    }

    /// <summary>A name beside a damaged file under which it can be kept, and which no earlier one has.</summary>
    public static string AsideOf(string path)
    {
        string aside = $"{path}.corrupt";
        for (int number = 2; System.IO.Path.Exists(aside); number++)
            aside = $"{path}.corrupt{number}";
        return aside;
    }

    /// <summary>The full path of a file in the folder.</summary>
    public string PathOf(string file) => System.IO.Path.Combine(Path, file);

    /// <summary>What a file holds; null when it can't be opened. <see cref="Write"/> then spares it, since it may well be sound.</summary>
    public byte[]? Read(string path)
    {
        for (TimeSpan waited = TimeSpan.Zero; ; waited += pauseBetweenTries)
        {
            try
            {
                return File.ReadAllBytes(path);
            }
            catch (IOException) when (waited < Patience && File.Exists(path))
            {
                Thread.Sleep(pauseBetweenTries);
            }
            catch (Exception failure) when (IsFileTrouble(failure))
            {
                Log.Error($"[DataFolder] \"{path}\" can't be opened and is left as it is: {failure.Message}");
                unread[path] = LosesData = true;
                return null;
            }
        }
    }

    /// <summary>
    /// What a file that <see cref="Write"/> has written holds. When it is damaged or missing, its copy takes its place, and nothing is
    /// lost. Null when neither can be used. Damaged ones are moved aside.
    /// </summary>
    /// <param name="parse">Null for damaged contents.</param>
    /// <param name="movedAside">Told where the damaged file is now.</param>
    /// <param name="lost">Called when there was a file and nothing of it can be used. What another program holds is not lost.</param>
    public T? ReadSound<T>(string path, Func<byte[], T?> parse, Action<string>? movedAside = null, Action? lost = null) where T : class
    {
        bool isThere = File.Exists(path);
        if (ReadOrMoveAside(path, parse, movedAside) is { } first)
        {
            RenewCopy(path, first.Contents);
            return first.Value;
        }
        if (unread.ContainsKey(path) || ReadOrMoveAside(path + CopyEnding, parse, movedAside) is not { } second)
        {
            if (isThere && !File.Exists(path))
                lost?.Invoke();
            return null;
        }
        Log.Warning($"[DataFolder] \"{path}\" was damaged or missing, and has been restored from its copy");
        Guarded(path, () => Replace(path, second.Contents));
        return second.Value;
    }

    /// <summary>For a file that could not be opened once, when the game has since taken up what it holds.</summary>
    public void AllowWriting(string path) => unread.TryRemove(path, out _);

    /// <summary>
    /// Replaces a file and then its copy, unless it could not be read. A failure is remembered in <see cref="LosesData"/> and thrown on.
    /// </summary>
    public void Write(string path, ReadOnlySpan<byte> contents, bool keepBackup = false)
    {
        try
        {
            if (unread.ContainsKey(path))
                throw new IOException($"\"{path}\" was never read, so it is not overwritten.");
            CreateFolderOf(path);
            Replace(path, contents, keepBackup);
        }
        catch (Exception failure) when (IsFileTrouble(failure))
        {
            LosesData = true;
            throw;
        }
        Guard.Run(Written, path);
        StoreCopy(path, contents);
    }

    public void Dispose()
    {
        if (isTemporary && Directory.Exists(Path))
            Directory.Delete(Path, recursive: true);
    }

    private static void Store(string path, ReadOnlySpan<byte> contents, bool keepBackup, bool waitsForDisk)
    {
        string next = path + UnfinishedEnding;
        bool isWhole = false;
        try
        {
            using (var stream = new FileStream(next, FileMode.Create, FileAccess.Write, FileShare.None))
            {
                stream.Write(contents);
                stream.Flush(waitsForDisk);
            }
            isWhole = true;
            if (keepBackup && File.Exists(path))
                File.Replace(next, path, path + BackupEnding);
            else
                File.Move(next, path, overwrite: true);
        }
        catch (Exception failure) when (IsFileTrouble(failure))
        {
            // On a full disk it would take the room that every later write needs. Kept is only what nothing else holds.
            if (!isWhole || File.Exists(path))
                Guarded(next, () => File.Delete(next));
            throw;
        }
    }

    private static void Guarded(string path, Action fileWork)
    {
        try
        {
            fileWork();
        }
        catch (Exception failure) when (IsFileTrouble(failure))
        {
            Log.Warning($"[DataFolder] \"{path}\" could not be put in order: {failure.Message}");
        }
    }

    // An older copy must go: it would bring back what has been spent since. The copy is needed only if the file is damaged later,
    // so nobody waits for the disk to have it.
    private static void StoreCopy(string path, ReadOnlySpan<byte> contents)
    {
        string copy = path + CopyEnding;
        try
        {
            Store(copy, contents, keepBackup: false, waitsForDisk: false);
        }
        catch (Exception failure) when (IsFileTrouble(failure))
        {
            Log.Warning($"[DataFolder] \"{copy}\" could not be written: {failure.Message}");
            Guarded(copy, () => File.Delete(copy));
        }
    }

    // A write that was cut off between the file and its copy leaves an older one.
    private void RenewCopy(string path, byte[] contents)
    {
        string copy = path + CopyEnding;
        if (!File.Exists(copy) || Read(copy) is not { } found || found.AsSpan().SequenceEqual(contents))
            return;
        Log.Warning($"[DataFolder] \"{copy}\" was damaged or out of date, and has been made anew");
        StoreCopy(path, contents);
    }

    private (T Value, byte[] Contents)? ReadOrMoveAside<T>(string path, Func<byte[], T?> parse, Action<string>? movedAside) where T : class
    {
        if (!File.Exists(path) || Read(path) is not { } contents)
            return null;
        if (parse(contents) is { } value)
            return (value, contents);
        Guarded(path, () =>
        {
            string aside = AsideOf(path);
            File.Move(path, aside);
            movedAside?.Invoke(aside);
        });
        return null;
    }

    // To create a folder that exists changes nothing, and yet waits until the disk has written whatever other programs gave it.
    private static void CreateFolderOf(string path)
    {
        string folder = System.IO.Path.GetDirectoryName(path)!;
        if (!Directory.Exists(folder))
            Directory.CreateDirectory(folder);
    }

    private static bool CanWrite(string folder)
    {
        try
        {
            Directory.CreateDirectory(folder);
            string probe = System.IO.Path.Combine(folder, $".{Guid.NewGuid():N}");
            File.WriteAllBytes(probe, []);
            File.Delete(probe);
            return true;
        }
        catch (Exception failure) when (IsFileTrouble(failure) || failure is ArgumentException or NotSupportedException)
        {
            return false;
        }
    }

    private void CopyFilesFrom(string folder)
    {
        try
        {
            foreach (string file in Directory.Exists(folder) ? Directory.GetFiles(folder) : [])
            {
                if (Read(file) is { } contents)
                    File.WriteAllBytes(PathOf(System.IO.Path.GetFileName(file)), contents);
            }
        }
        catch (Exception failure) when (IsFileTrouble(failure))
        {
            Log.Error($"[DataFolder] What \"{folder}\" holds can't be read", failure);
        }
    }
}
