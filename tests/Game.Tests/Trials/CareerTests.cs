/*
 * Plays a career of one run and compares its record with its report: fights and turns must add up,
 * and a won run holds no lost fight, a lost one exactly one.
 */
namespace Game.Tests.Trials;

public sealed class CareerTests
{
    [Fact]
    public void The_record_of_a_run_holds_each_of_its_fights_and_turns_and_none_of_the_lessons()
    {
        List<LogEntry> log = [];

        RunRecord run = Assert.Single(new Career(Seed: 1, Runs: 1).Play(log.Add));

        Assert.DoesNotContain(log, entry => entry.Level == LogLevel.Error);
        Assert.Equal((run.Report.Fights, run.Report.Turns), (run.Fights.Count, run.Fights.Sum(fight => fight.Turns)));
        Assert.Equal(run.Report.IsWon ? 0 : 1, run.Fights.Count(fight => !fight.IsWon));
        Assert.NotNull(run.FirstGod);
    }
}
