/*
 * Times 2,000 calls that track the same finished fight, with consent given and a run begun
 * beforehand, and prints the cost of one.
 */
namespace Bench;

/// <summary>What one reported event costs the game's thread.</summary>
public sealed class TelemetryBenchmark : Benchmark
{
    public override void Run()
    {
        using Headless game = NewGame();
        PrivacyConsentManager.AcceptCurrentVersion();
        Telemetry.BeginRun(isRestore: false, "default", 0, 0, "combat");
        // The properties are built inside the measured call, as a caller in the game has to build
        // them too.
        double milliseconds = Milliseconds(
            () => Telemetry.Track("combat_end", new()
            {
                ["combat_id"] = "0123456789abcdef0123456789abcdef",
                ["enemy_oid"] = 810001,
                ["result"] = "won",
                ["end_reason"] = "enemy_defeated",
                ["duration_ms"] = 41250L,
                ["is_boss"] = false,
            }),
            runs: 2000);
        Print("one event in a run", milliseconds, "ms", "under 0.1");
    }
}
