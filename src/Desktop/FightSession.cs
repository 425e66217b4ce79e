/*
 * Has FightTrial play all the fights first, then reports on the finished list: failed fights with
 * a command that replays each go to the error stream, figures and totals to the standard output.
 * Play returns true only if no fight had an error; lost fights don't count against it.
 */
using System.Diagnostics;
using Game;

namespace Desktop;

/// <summary>Plays random fights without a window, and prints what went wrong, the figures and a last line.</summary>
internal static class FightSession
{
    private const string Command = "dotnet run --project src/Desktop -- --headless";

    public static bool Play(int count, ulong firstSeed, bool withFaults)
    {
        var watch = Stopwatch.StartNew();
        List<FightResult> fights = FightTrial.PlayRandom(count, firstSeed, withFaults);
        foreach (FightResult fight in fights.Where(fight => fight.Errors.Count > 0))
        {
            Console.Error.WriteLine($"Enemy {fight.EnemyOid} in room {fight.Room}: {string.Join('\n', fight.Errors.Distinct())}");
            // Each fight carries its own seed, so a count of 1 plays it alone; --faults must be
            // repeated, or the replay would run under other conditions.
            Console.Error.WriteLine($"Replay: {Command} --fights 1 --seed {fight.Seed}{(withFaults ? " --faults" : "")}");
        }
        // Least, mean and most of an empty list would throw.
        if (count > 0)
        {
            PrintFigure("turns", fights, fight => fight.Turns);
            PrintFigure("damage taken", fights, fight => fight.DamageTaken);
            PrintFigure("seconds of play", fights, fight => fight.Seconds);
        }
        Console.WriteLine(FormattableString.Invariant($"seed={firstSeed} seconds={watch.Elapsed.TotalSeconds:F1}"));

        // Counts repeats too, while the report above prints equal messages once: a fight with the
        // same error three times shows one line and adds 3.
        int errors = fights.Sum(fight => fight.Errors.Count);
        int enemies = fights.DistinctBy(fight => fight.EnemyOid).Count();
        int items = fights.SelectMany(fight => fight.Items).Distinct().Count();
        int blessings = fights.SelectMany(fight => fight.Blessings).Distinct().Count();
        string ends = $"won={fights.Count(fight => fight.IsWon)} lost={fights.Count(fight => fight.IsLost)}";
        Console.WriteLine($"fights={count} {ends} errors={errors} enemies={enemies} items={items} blessings={blessings}");
        return errors == 0;
    }

    /// <summary>
    /// The invariant culture keeps the decimal point the same on every computer.
    /// </summary>
    private static void PrintFigure(string name, List<FightResult> fights, Func<FightResult, float> of) =>
        Console.WriteLine(FormattableString.Invariant(
            $"{name}: least {fights.Min(of):0.#}, mean {fights.Average(of):0.#}, most {fights.Max(of):0.#}"));
}
