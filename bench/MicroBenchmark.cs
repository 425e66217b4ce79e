/*
 * Lets BenchmarkDotNet measure the marked methods of a derived class and prints their medians in
 * milliseconds beside the budget, like the other benchmarks. Run builds a quiet configuration that
 * stays in this process and then reads the summary. Around the measured calls StartGame makes a
 * game and passes on to Prepare, and EndGame disposes it, so Game may be used between those two
 * and not before.
 */
using BenchmarkDotNet.Attributes;
using BenchmarkDotNet.Configs;
using BenchmarkDotNet.Jobs;
using BenchmarkDotNet.Loggers;
using BenchmarkDotNet.Reports;
using BenchmarkDotNet.Running;
using BenchmarkDotNet.Toolchains.InProcess.Emit;

namespace Bench;

/// <summary>Short work that BenchmarkDotNet repeats: every method marked <c>[Benchmark]</c>, each in a game of its own.</summary>
public abstract class MicroBenchmark(string budget) : Benchmark
{
    protected Headless Game { get; private set; } = null!;

    public override void Run()
    {
        IConfig config = ManualConfig.CreateEmpty()
            .AddJob(Job.ShortRun.WithToolchain(InProcessEmitToolchain.Instance))
            .AddLogger(NullLogger.Instance)
            .WithArtifactsPath(Path.Combine(AppContext.BaseDirectory, "reports"))
            .WithOptions(ConfigOptions.DisableLogFile);
        Summary summary = BenchmarkRunner.Run(GetType(), config);
        // The logger swallows BenchmarkDotNet's own output, so critical errors have to be repeated
        // here to be seen.
        foreach (var error in summary.ValidationErrors.Where(error => error.IsCritical))
            Console.Error.WriteLine(error.Message);
        foreach (BenchmarkReport report in summary.Reports)
        {
            double nanoseconds = report.ResultStatistics?.Median ?? double.NaN;
            // Statistics come in nanoseconds: 2,500,000 prints as 2.5 ms. A report without results
            // prints NaN.
            Print(report.BenchmarkCase.Descriptor.WorkloadMethodDisplayInfo.Trim('\''), nanoseconds / 1e6, "ms", budget);
        }
    }

    [GlobalSetup]
    public void StartGame()
    {
        // Game comes first because Prepare may already use it.
        Game = NewGame();
        Prepare();
    }

    [GlobalCleanup]
    public void EndGame() => Game.Dispose();

    protected abstract void Prepare();
}
