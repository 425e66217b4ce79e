using Game;

namespace Desktop;

/// <summary>
/// Plays on damaged data folders side by side, and prints what went wrong and the figures so far. In as many copies of each late save
/// one bit is flipped; the game has to notice that, and the player must lose nothing.
/// </summary>
internal static class DamageSession
{
    /// <summary>So many seeds in a row damage the files of the same run, which takes as long to play as dozens of them.</summary>
    private const int CopiesOfARun = 250;

    public static bool Play(int copies, ulong firstSeed)
    {
        List<DamageResult> results = [];
        List<FlippedBit> bits = [];
        foreach (var seeds in Enumerable.Range(0, copies).Select(index => firstSeed + (ulong)index).GroupBy(seed => seed / CopiesOfARun))
        {
            FolderSamples samples = FolderSamples.Collect(seeds.Key);
            if (samples.Faults.Any())
            {
                Console.Error.WriteLine($"Before any damage, with --seed {seeds.First()}:\n{string.Join('\n', samples.Faults)}");
                return false;
            }
            results.AddRange(seeds.AsParallel().Select(seed => Print(DamageTrial.Play(samples, seed))));
            PrintFigures(results, firstSeed);
            var flips = new FlippedBitTrial(samples);
            bits.AddRange(seeds.AsParallel().Select(seed => Print(flips.Flip(seed))));
            PrintFigures(bits, firstSeed);
        }
        return results.TrueForAll(result => result.Faults.Count == 0) && bits.TrueForAll(bit => bit.IsSpared);
    }

    private static void PrintFigures(List<DamageResult> results, ulong firstSeed)
    {
        string files = string.Join(' ', results.CountBy(result => result.File).OrderBy(file => file.Key)
            .Select(file => $"{file.Key.ToString().ToLowerInvariant()}={file.Value}"));
        int failed = results.Count(result => result.Faults.Count > 0);
        Console.WriteLine($"damaged={results.Count} seed={firstSeed} {files} failed={failed}");
    }

    private static void PrintFigures(List<FlippedBit> bits, ulong firstSeed)
    {
        string lost = string.Join(", ", bits.SelectMany(bit => bit.Lost).CountBy(thing => thing).Select(thing => $"{thing.Key} {thing.Value}x"));
        Console.WriteLine(
            $"flipped={bits.Count} seed={firstSeed} noticed={bits.Count(bit => bit.IsNoticed)} lost: {(lost == "" ? "nothing" : lost)}");
    }

    private static FlippedBit Print(FlippedBit bit)
    {
        if (!bit.IsSpared)
            Console.Error.WriteLine($"{bit}\nAgain with: --damaged 1 --seed {bit.Seed}\n");
        return bit;
    }

    private static DamageResult Print(DamageResult result)
    {
        if (result.Faults.Count > 0)
            Console.Error.WriteLine($"{result.Damage}\n{string.Join('\n', result.Faults)}\nAgain with: --damaged 1 --seed {result.Seed}\n");
        return result;
    }
}
