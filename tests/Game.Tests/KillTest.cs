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
/// Kills a process in the middle of its writes and starts again on what it left. To be cheap, the process holds many games
/// at once, each writing in its own folder at its own pace: one kill interrupts them all, each at another moment.
/// </summary>
public static class KillTest
{
    private const int Games = 50;
    private const int Kills = 6;

    public static void Run<T>() where T : INumberedWrites, new()
    {
        using var folder = new TemporaryFolder();
        for (int kill = 0; kill < Kills; kill++)
        {
            int[] completed = WriteUntilKilled(typeof(T), folder.Path);
            for (int i = 0; i < Games; i++)
            {
                using TestGame game = Start(folder.Path, i);
                Assert.InRange(new T().Read(), completed[i], completed[i] + 1);
            }
        }
    }

    /// <summary>The process that gets killed: this assembly, started with a type and a folder.</summary>
    private static void Main(string[] arguments)
    {
        for (int i = 0; i < Games; i++)
        {
            int index = i;
            new Thread(() => WriteForever(Type.GetType(arguments[0])!, arguments[1], index)) { IsBackground = true }.Start();
        }
        // Ends with the test that started it, whatever becomes of that.
        Console.In.ReadToEnd();
    }

    private static void WriteForever(Type type, string folder, int index)
    {
        using TestGame game = Start(folder, index);
        var writes = (INumberedWrites)Activator.CreateInstance(type)!;
        for (int number = writes.Read() + 1; ; number++)
        {
            writes.Write(number);
            Console.Out.Write($"{index} {number}\n");
        }
    }

    /// <returns>For each game the last number that it reported as written.</returns>
    private static int[] WriteUntilKilled(Type type, string folder)
    {
        string host = Environment.GetEnvironmentVariable("DOTNET_HOST_PATH") ?? "dotnet";
        var start = new ProcessStartInfo(host, [typeof(KillTest).Assembly.Location, type.FullName!, folder])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
        };
        using Process writer = Process.Start(start)!;
        int[] completed = new int[Games];
        int linesToLive = Random.Shared.Next(1, 3 * Games);
        while (writer.StandardOutput.ReadLine() is { } line)
        {
            int[] report = [.. line.Split(' ').Select(int.Parse)];
            completed[report[0]] = report[1];
            if (!completed.Contains(0) && --linesToLive == 0)
                writer.Kill();
        }
        writer.WaitForExit();
        Assert.True(linesToLive <= 0, "The writing process ended by itself.");
        return completed;
    }

    private static TestGame Start(string folder, int index) => new(new AppOptions { DataFolder = Path.Combine(folder, $"{index}") });
}
