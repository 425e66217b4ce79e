using Game;

namespace Desktop;

/// <summary>Plays rough trials of an hour each side by side, and prints what went wrong and a last line.</summary>
internal static class RoughSession
{
    private const float SecondsAnHour = 3600;

    public static bool Play(int hours, ulong firstSeed)
    {
        RoughResult[] trials = Enumerable.Range(0, hours).AsParallel().AsOrdered()
            .Select(index => RoughTrial.Play(firstSeed + (ulong)index, SecondsAnHour)).ToArray();
        foreach (RoughResult trial in trials.Where(trial => trial.Errors.Count > 0))
            Console.Error.WriteLine($"{string.Join('\n', trial.Errors.Distinct())}\nReplay: --rough 1 --seed {trial.Seed}");

        int errors = trials.Sum(trial => trial.Errors.Count);
        int room = trials.Select(trial => trial.FurthestRoom).DefaultIfEmpty().Max();
        Console.WriteLine($"hours={hours} seed={firstSeed} ends={trials.Sum(trial => trial.SuddenEnds)} room={room} errors={errors}");
        return errors == 0;
    }
}
