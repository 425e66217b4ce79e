using Game;

namespace Desktop;

/// <summary>Plays careers full of sudden quits side by side, and prints what went wrong, where they fell, and a last line.</summary>
internal static class QuitSession
{
    private const int QuitsACareer = 40;

    public static bool Play(int quits, ulong firstSeed)
    {
        QuitResult[] careers = Doses.Play(quits, QuitsACareer, firstSeed, QuitTrial.Play);
        foreach (QuitResult career in careers)
            Doses.PrintErrors(career.Errors, $"--quits {QuitsACareer} --seed {career.Seed}");
        Doses.PrintCounts(careers.SelectMany(career => career.Quits));

        int errors = careers.Sum(career => career.Errors.Count);
        Console.WriteLine($"quits={careers.Sum(career => career.Quits.Values.Sum())} seed={firstSeed} errors={errors}");
        return errors == 0;
    }
}
