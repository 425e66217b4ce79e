using Game;

namespace Desktop;

/// <summary>Plays wanderers with full hands side by side, and prints each payment for which nothing came, and a last line.</summary>
internal static class BargainSession
{
    private const int MinutesATrial = 30;

    public static bool Play(int minutes, ulong firstSeed)
    {
        IReadOnlyList<string>[] trials = Doses.Play(minutes, MinutesATrial, firstSeed, (seed, share) =>
        {
            IReadOnlyList<string> errors = BargainTrial.Play(seed, share * 60);
            Doses.PrintErrors(errors, $"--bargains {MinutesATrial} --seed {seed}");
            return errors;
        });
        int errorCount = trials.Sum(errors => errors.Count);
        Console.WriteLine($"minutes={minutes} seed={firstSeed} errors={errorCount}");
        return errorCount == 0;
    }
}
