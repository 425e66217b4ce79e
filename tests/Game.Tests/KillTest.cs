using System.Diagnostics;

namespace Game.Tests;

/// <summary>Something that is written over and over, each time with a higher number.</summary>
public interface INumberedWrites
{
    /// <summary>The number that a freshly started game finds; 0 for none. Asserts that all else it finds belongs to that number.</summary>
    int Read();

    /// <summary>Returns when the write is complete.</summary>
    void Write(int number);
}

/// <summary>
/// Kills a process in the middle of its writes and starts again on what it left, over and over in several folders side by side.
/// Each kill costs the start of a process, so the everyday run makes few; BOTTLE_MAZE_KILLS asks for more.
/// </summary>
public static class KillTest
{
    private const int Folders = 4;
    private const int EverydayKills = 16;
    private const int MostWritesBeforeKill = 4;

    private static int Kills =>
        int.TryParse(Environment.GetEnvironmentVariable("BOTTLE_MAZE_KILLS"), out int kills) ? kills : EverydayKills;

    public static void Run<T>() where T : INumberedWrites, new() => Parallel.For(0, Folders, first =>
    {
        using var folder = new TemporaryFolder();
        for (int kill = first; kill < Kills; kill += Folders)
        {
            int completed = WriteUntilKilled(typeof(T), folder.Path);
            using var game = new TestGame(folder.Options);
            Assert.InRange(new T().Read(), completed, completed + 1);
        }
    });

    /// <returns>The last number that the process reported as written.</returns>
    private static int WriteUntilKilled(Type writes, string folder)
    {
        string host = Environment.GetEnvironmentVariable("DOTNET_HOST_PATH") ?? "dotnet";
        string[] arguments = [typeof(KillTest).Assembly.Location, writes.FullName!, folder];
        var start = new ProcessStartInfo(host, arguments) { RedirectStandardInput = true, RedirectStandardOutput = true };
        using Process writer = Process.Start(start)!;
        int completed = 0;
        int writesToLive = Random.Shared.Next(2, MostWritesBeforeKill + 1);
        long lastReport = 0;
        while (writer.StandardOutput.ReadLine() is { } report)
        {
            completed = int.Parse(report);
            if (--writesToLive == 0)
                KillWithin(Stopwatch.GetElapsedTime(lastReport), writer);
            lastReport = Stopwatch.GetTimestamp();
        }
        writer.WaitForExit();
        Assert.True(writesToLive <= 0, "The writing process ended by itself.");
        return completed;
    }

    // A sleep would be longer than a whole write.
    private static void KillWithin(TimeSpan oneWrite, Process writer)
    {
        TimeSpan moment = oneWrite * Random.Shared.NextDouble();
        long start = Stopwatch.GetTimestamp();
        while (Stopwatch.GetElapsedTime(start) < moment)
            Thread.Yield();
        writer.Kill();
    }

    /// <summary>The process that gets killed: this assembly, started with a type and a folder.</summary>
    private static void Main(string[] arguments)
    {
        new Thread(EndWithTheTest).Start();
        using var game = new TestGame(new AppOptions { DataFolder = arguments[1] });
        var writes = (INumberedWrites)Activator.CreateInstance(Type.GetType(arguments[0])!)!;
        for (int number = writes.Read() + 1; ; number++)
        {
            writes.Write(number);
            Console.Out.Write($"{number}\n");
        }
    }

    private static void EndWithTheTest()
    {
        Console.In.ReadToEnd();
        Environment.Exit(1);
    }
}
