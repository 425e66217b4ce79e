using System.Collections.Concurrent;

namespace Art;

/// <summary>
/// What the build does: checks the recipes, ships typefaces and glyphs, and draws the heavy pictures that are missing or stale.
/// </summary>
internal static class Baker
{
    /// <summary>Says for each baked file what it was made of and by which drawing code.</summary>
    private static string Ledger => Path.Combine(BakedFiles.Folder, "ledger.txt");

    /// <summary>All that a game needs to draw any picture by itself.</summary>
    public static void Prepare()
    {
        Typefaces.Ship();
        BakedFiles.Ship(Glyph.Package, Glyph.Shipped);
        Check(Album.All);
    }

    public static void Check(IEnumerable<Picture> pictures)
    {
        var addresses = new HashSet<string>();
        foreach (var picture in pictures)
        {
            if (!addresses.Add(picture.Address)) throw new ContentException($"{picture.Address}: two pictures have this address");
            if (picture.Glyphs.FirstOrDefault(glyph => !Glyph.Exists(glyph)) is { } missing)
                throw new ContentException($"{picture.Address}: there is no glyph named {missing}");
        }
    }

    /// <summary>Answers how many pictures it had to draw.</summary>
    public static int Bake()
    {
        Picture[] heavy = [.. Album.All.Where(picture => picture.IsHeavy)];
        Directory.CreateDirectory(BakedFiles.Folder);
        var baked = File.Exists(Ledger) ? File.ReadAllLines(Ledger).ToHashSet() : [];
        var fresh = heavy.Where(picture => baked.Contains(LineOf(picture))).Select(BakedFiles.PathOf);
        foreach (var stale in Directory.GetFiles(BakedFiles.Folder).Except(fresh).Except([Ledger])) File.Delete(stale);

        // Pictures that are made of others fetch those from the darkroom, which draws each of them once.
        Picture[] missing = [.. heavy.Where(picture => !File.Exists(BakedFiles.PathOf(picture)))];
        var oneByOne = Partitioner.Create(missing, EnumerablePartitionerOptions.NoBuffering);
        Parallel.ForEach(oneByOne, new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount }, Draw);
        BakedFiles.Replace(Ledger, draft => File.WriteAllLines(draft, heavy.Select(LineOf)));
        return missing.Length;
    }

    private static void Draw(Picture picture)
    {
        try
        {
            picture.Image();
        }
        catch (Exception error) when (error is ArgumentException or FormatException)
        {
            throw new ContentException($"{picture.Address}: {error.Message}");
        }
        if (!File.Exists(BakedFiles.PathOf(picture))) throw new ContentException($"{picture.Address}: {BakedFiles.PathOf(picture)} could not be written");
    }

    private static string LineOf(Picture picture) => $"{picture.Address} {typeof(Baker).Module.ModuleVersionId} {picture.Recipe}";
}
