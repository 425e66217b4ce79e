namespace Bench;

/// <summary>The balance that a new player meets: sixteen careers from an empty save, side by side.</summary>
internal sealed class CareersBenchmark : BalanceBenchmark
{
    private const int Careers = 16;
    private const int Runs = 25;
    private const int EarlyRuns = 15;

    /// <summary>The first runs of a newcomer, of one who knows the town, and of one who is well equipped.</summary>
    private static readonly int[] firstRunsOfAges = [1, 4, 8];

    public override void Run()
    {
        List<IReadOnlyList<RunRecord>> careers = PlayAll(Careers, seed => new Career(seed, Runs));
        List<RunRecord> runs = [.. careers.SelectMany(career => career)];
        foreach (IReadOnlyList<RunRecord> career in careers)
            Console.WriteLine($"  {string.Concat(career.Select(run => run.Report.IsWon ? "  ★" : $"{run.Report.Room,3}"))}");

        Print("runs of the first 15 that unlock something", Median(careers.Select(RunsThatUnlock)), "runs", "14 or 15");
        Print("first win", Median(careers.Select(FirstWin)), "run", "10 to 22");
        foreach (EnemyLocation land in runs.SelectMany(run => run.Fights).Select(fight => fight.Enemy.location).Distinct().Order())
            PrintMinionsOf(land, careers);
        Print("a guardian's fight beyond the first land", TurnsOf(careers, enemy => IsGuardian(enemy) && !IsOfFirstLand(enemy)), "turns", "5 to 12");
        foreach (var met in runs.SelectMany(run => run.Fights).Where(fight => IsGuardian(fight.Enemy)).GroupBy(fight => fight.Enemy.oid)
            .OrderBy(met => met.Key))
        {
            string wins = $"won {met.Count(fight => fight.IsWon)} of {met.Count()}";
            int unaided = met.Count(fight => fight is { IsWon: true, HadFearedItem: false });
            Print($"  {met.Key}", TurnsOf(careers, enemy => enemy.oid == met.Key), "turns", $"{wins}, {unaided} without its feared item");
        }
        PrintKillers(runs);
    }

    private static bool IsMinion(EnemyJsonData enemy) => enemy.category == EnemyCategory.Minion;

    private static bool IsGuardian(EnemyJsonData enemy) => enemy.category == EnemyCategory.Boss;

    private static bool IsOfFirstLand(EnemyJsonData enemy) => enemy.location == EnemyLocation.Shadow;

    // A report counts what was unlocked before its run began.
    private static double RunsThatUnlock(IReadOnlyList<RunRecord> career) =>
        career.Skip(1).Take(EarlyRuns).Count(next => next.Report.Unlocked > 0);

    private static double FirstWin(IReadOnlyList<RunRecord> career) =>
        career.FirstOrDefault(run => run.Report.IsWon)?.Report.Number ?? double.PositiveInfinity;

    /// <summary>The median, over the careers, of the mean length of the fights that were won.</summary>
    private static double TurnsOf(List<IReadOnlyList<RunRecord>> careers, Func<EnemyJsonData, bool> counts) => Median(
        from career in careers
        let turns = career.SelectMany(run => run.Fights).Where(fight => fight.IsWon && counts(fight.Enemy)).Select(fight => fight.Turns)
        where turns.Any()
        select turns.Average());

    // Of all runs, and then by the number of runs that were played before. The first land is made for newcomers: what a veteran
    // brings along ends most fights there with one blow, and scents are what makes them harder again.
    private static void PrintMinionsOf(EnemyLocation land, List<IReadOnlyList<RunRecord>> careers)
    {
        const string Budget = "2 to 4";
        bool isForNewcomers = land == EnemyLocation.Shadow;
        Print($"a minion's fight, {land}", TurnsOf(careers, IsMet), "turns", isForNewcomers ? "" : Budget);
        foreach ((int first, int next) in firstRunsOfAges.Zip([.. firstRunsOfAges.Skip(1), Runs + 1]))
        {
            List<IReadOnlyList<RunRecord>> age = careers.ConvertAll<IReadOnlyList<RunRecord>>(career =>
                [.. career.Where(run => run.Report.Number >= first && run.Report.Number < next)]);
            if (TurnsOf(age, IsMet) is var turns && !double.IsNaN(turns))
                Print($"  in the runs {first} to {next - 1}", turns, "turns", isForNewcomers && first == 1 ? Budget : "");
        }

        bool IsMet(EnemyJsonData enemy) => enemy.location == land && IsMinion(enemy);
    }

    private static void PrintKillers(List<RunRecord> runs)
    {
        List<EnemyJsonData> killers = [.. runs.Select(run => run.Killer).OfType<EnemyJsonData>()];
        Print("deaths by guardians", 100.0 * killers.Count(IsGuardian) / killers.Count, "%");
        foreach ((int oid, int deaths) in killers.Where(enemy => !IsGuardian(enemy)).CountBy(enemy => enemy.oid)
            .OrderByDescending(killer => killer.Value).Take(3))
            Print($"deaths by {oid}", 100.0 * deaths / killers.Count, "%", "under 10");
    }
}
