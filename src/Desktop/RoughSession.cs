/*
 * Splits the wanted minutes into trials with seeds of their own, sums up their results, and
 * succeeds when no trial had an error.
 */
using Game;

namespace Desktop;

/// <summary>Plays rough trials side by side, and prints what went wrong, what each screen got, and a last line.</summary>
internal static class RoughSession
{
    private const int MinutesATrial = 30;

    public static bool Play(int minutes, ulong firstSeed)
    {
        // The share comes in minutes and is passed on in seconds: 30 become 1800.
        RoughResult[] trials = Doses.Play(minutes, MinutesATrial, firstSeed, (seed, share) => RoughTrial.Play(seed, share * 60));
        foreach (RoughResult trial in trials)
            Doses.PrintErrors(trial.Errors, $"--rough {MinutesATrial} --seed {trial.Seed}");
        // The added zeros bring in the screens that got no input.
        Doses.PrintCounts(trials.SelectMany(trial => trial.Inputs).Concat(ScreenCensus.Names.Select(name => KeyValuePair.Create(name, 0))));

        int errors = trials.Sum(trial => trial.Errors.Count);
        // DefaultIfEmpty gives Max a value to work on when there are no trials.
        int room = trials.Select(trial => trial.FurthestRoom).DefaultIfEmpty().Max();
        string turns = $"takeovers={trials.Sum(trial => trial.Takeovers)} ends={trials.Sum(trial => trial.SuddenEnds)}";
        Console.WriteLine($"minutes={minutes} seed={firstSeed} {turns} room={room} errors={errors}");
        return errors == 0;
    }
}
