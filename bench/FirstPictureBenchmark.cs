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
        using Process process = StartProgram("--frames", "1", "--data", data);
        process.StandardOutput.ReadToEnd();
        process.WaitForExit();
    }
}
