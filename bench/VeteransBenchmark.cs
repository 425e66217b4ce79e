namespace Bench;

/// <summary>The balance with everything unlocked: of bottles, chests, scents and blessings.</summary>
internal sealed class VeteransBenchmark : BalanceBenchmark
{
    private const int Players = 16;

    /// <summary>Later blessings are only seen in runs that go well, and would all seem to help.</summary>
    private const int LastRoomOfEarlyBlessings = 14;

    /// <summary>A blessing that was taken as seldom as this gets half the credit for how those runs went.</summary>
    private const int Doubt = 10;

    public override void Run()
    {
        List<RunRecord> plain = RunsOf(seed => new Career(seed, Runs: 15) { Habits = new Habits { Heat = 0 } });
        List<RunRecord> blind = RunsOf(seed => new Career(seed, Runs: 10) { Habits = new Habits { Heat = 0, PicksBlessingsBlindly = true } });
        List<RunRecord> heated = RunsOf(seed => new Career(seed, Runs: 4) { Habits = new Habits { Heat = MagicScentPanelCtrl.MAX_HEAT } });

        PrintWins("without scents", plain, "40 to 75");
        PrintWins("at full heat", heated, "5 to 10");
        PrintWins("with blessings picked at random", blind, $"at most {WinsOf(plain) / 2:0.#}");
        PrintCare("no scents", plain, RunsOf(seed => CarelessCareer(seed, heat: 0)));
        PrintCare("full heat", heated, RunsOf(seed => CarelessCareer(seed, MagicScentPanelCtrl.MAX_HEAT)), "at least 40");
        PrintGroups("bottle", plain.GroupBy(run => $"{run.BottleOid}"));
        PrintGroups("the chest of", plain.GroupBy(run => $"{run.FirstGod}"));
        PrintBlessings(plain, blind);
    }

    private static Career CarelessCareer(ulong seed, int heat) =>
        new(seed, Runs: 2) { Habits = new Habits { Heat = heat, ThrowsMarks = true } };

    private static List<RunRecord> RunsOf(Func<ulong, Career> career) =>
        [.. PlayAll(Players, seed => career(seed) with { IsVeteran = true }).SelectMany(runs => runs)];

    private static double WinsOf(IEnumerable<RunRecord> runs) => 100 * runs.Average(run => run.Report.IsWon ? 1 : 0);

    private static void PrintWins(string how, List<RunRecord> runs, string budget) =>
        Print($"wins {how}, of {runs.Count}", WinsOf(runs), "%", budget);

    private static void PrintGroups(string what, IEnumerable<IGrouping<string, RunRecord>> groups)
    {
        double best = groups.Max(WinsOf);
        foreach (IGrouping<string, RunRecord> group in groups.OrderBy(group => group.Key))
            PrintWins($"with {what} {group.Key}", [.. group], $"at least {best / 2:0.#}");
    }

    /// <summary>
    /// How many fights of a player who throws any marks went worse than those of a careful one. The fights with each enemy are
    /// ordered by how well they went, and those that stand at the same place are compared.
    /// </summary>
    private static void PrintCare(string when, List<RunRecord> careful, List<RunRecord> careless, string budget = "")
    {
        foreach (EnemyLocation land in (EnemyLocation[])[EnemyLocation.Shadow, EnemyLocation.Lava])
        {
            ILookup<int, FightRecord> measure = FightsIn(careful).ToLookup(fight => fight.Enemy.oid);
            List<bool> outcomes = [.. FightsIn(careless).GroupBy(fight => fight.Enemy.oid).Where(met => measure.Contains(met.Key))
                .SelectMany(met => AreWorse([.. met], [.. measure[met.Key]]))];
            Print($"fights that carelessness makes worse, {land}, {when}", 100 * outcomes.Average(isWorse => isWorse ? 1 : 0), "%", budget);

            IEnumerable<FightRecord> FightsIn(List<RunRecord> runs) =>
                runs.SelectMany(run => run.Fights).Where(fight => fight.Enemy.location == land).OrderBy(fight => fight.Toll);
        }
    }

    private static IEnumerable<bool> AreWorse(List<FightRecord> fights, List<FightRecord> measure) =>
        fights.Select((fight, place) => fight.IsWorseThan(measure[place * measure.Count / fights.Count]));

    // Each run is held against those that were played in the same way and came as far.
    private static void PrintBlessings(params List<RunRecord>[] series)
    {
        var ranking = (
            from runs in series
            let compared = runs.FindAll(run => run.Report.Room >= LastRoomOfEarlyBlessings)
            let usual = WinsOf(compared)
            from run in compared
            from taken in run.Blessings
            where taken.Value <= LastRoomOfEarlyBlessings
            group (run.Report.IsWon ? 100 : 0) - usual by taken.Key into outcomes
            let points = outcomes.Sum() / (outcomes.Count() + Doubt)
            orderby points descending
            select (Name: outcomes.Key, Points: points, Runs: outcomes.Count())).ToList();
        foreach ((string name, double points, int runs) in ranking.Take(10).Concat(ranking.TakeLast(10)))
            Print($"{(points > 0 ? "raises" : "lowers")} the chance to win, in {runs} runs", points, "points", name);
    }
}
