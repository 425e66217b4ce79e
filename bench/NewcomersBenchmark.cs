/*
 * Plays two groups of 300 careers of a single run, which differ in how blessings are picked, and
 * prints where the runs end and what the fights cost. PrintFirstRuns does the same for both: it
 * plays the careers, flattens their runs into one list and derives every figure from it. The
 * budgets are printed beside the figures for comparison and stop nothing.
 */
namespace Bench;

/// <summary>How the first land treats newcomers, with and without a sense for blessings: only their first runs.</summary>
internal sealed class NewcomersBenchmark : BalanceBenchmark
{
    /// <summary>Many, since few of them fall: of so many, a true 10 % show as 7 to 13.</summary>
    private const int Players = 300;

    private const int GuardianRoom = RoomConfigLoader.RoomsPerZone;

    public override void Run()
    {
        PrintFirstRuns("who weigh their blessings", "40 to 70", seed => new Career(seed, Runs: 1));
        PrintFirstRuns("who pick blessings at random", "50 to 80", seed => new Career(seed, Runs: 1) { Habits = new Habits { PicksBlessingsBlindly = true } });
    }

    private static void PrintFirstRuns(string who, string budgetOfGuardian, Func<ulong, Career> career)
    {
        // PlayAll gives a list of runs for each career; joined, they form one list in which every
        // run weighs the same.
        List<RunRecord> runs = [.. PlayAll(Players, career).SelectMany(runs => runs)];
        Console.WriteLine($"  {runs.Count} newcomers {who}");
        Print("where the run ends", Median(runs.Select(run => (double)run.Report.Room)), "room", "5 to 9");
        PrintFallen("fall in rooms 1 and 2", runs, 1, 2, "under 2");
        PrintFallen("fall in rooms 3 to 5", runs, 3, 5, "under 10");
        PrintFallen("fall to the first guardian", runs, GuardianRoom, GuardianRoom, budgetOfGuardian);
        // Averages cover the fights that took place, so a later room speaks just for the runs that
        // reached it. Groups are sorted by room, as grouping alone keeps the order of first
        // appearance.
        foreach (IGrouping<int, FightRecord> room in runs.SelectMany(run => run.Fights).Where(fight => fight.Room <= GuardianRoom)
            .GroupBy(fight => fight.Room).OrderBy(room => room.Key))
            Print($"a fight in room {room.Key}", room.Average(fight => fight.Turns), "turns",
                $"{(room.Key == GuardianRoom ? "5 to 12" : "2 to 4")}, costs {room.Average(fight => fight.HealthLost):0.0} hit points");
    }

    /// <summary>
    /// Both bounds count, and the share is of all runs: 30 of 300 ending in rooms 3 to 5 print 10
    /// %.
    /// </summary>
    private static void PrintFallen(string where, List<RunRecord> runs, int first, int last, string budget) =>
        Print(where, 100.0 * runs.Count(run => run.Report.Room >= first && run.Report.Room <= last) / runs.Count, "%", budget);
}
