using System.Diagnostics;

namespace Bench;

/// <summary>The real program, from its start to the end of its first drawn frame.</summary>
internal sealed class FirstPictureBenchmark : Benchmark
{
    public override void Run()
    {
        DirectoryInfo data = Directory.CreateTempSubdirectory("bench-");
        Print("start, first picture and end", Milliseconds(() => Play(data.FullName), runs: 3) / 1000, "s", "at most 1.5");
        data.Delete(recursive: true);
    }

    private static void Play(string data)
    {
        string program = typeof(Desktop.GameWindow).Assembly.Location;
        var start = new ProcessStartInfo("dotnet", [program, "--frames", "1", "--data", data])
        {
            RedirectStandardOutput = true,
            Environment = { ["SDL_VIDEODRIVER"] = "offscreen", ["SDL_AUDIODRIVER"] = "dummy" },
        };
        using Process process = Process.Start(start)!;
        process.StandardOutput.ReadToEnd();
        process.WaitForExit();
    }
}
