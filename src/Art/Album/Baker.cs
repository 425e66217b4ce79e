using System.Collections.Concurrent;
using System.Security.Cryptography;

namespace Art;

/// <summary>
/// What the build does: checks the recipes, ships typefaces, glyphs and the icon, and draws the heavy pictures that are missing or stale.
/// </summary>
internal static class Baker
{
    /// <summary>All that a game needs to draw any picture by itself.</summary>
    public static void Prepare()
    {
        Typefaces.Ship();
        BakedFiles.Ship(Glyph.Package, Glyph.Shipped);
        Check(Album.All);
        IconFile.Write();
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
        var ledger = new Ledger(BakedFiles.Folder, DrawingCode());
        ledger.DropStale(heavy);

        // Pictures that are made of others fetch those from the darkroom, which draws each of them once.
        Picture[] missing = [.. heavy.Where(picture => !File.Exists(BakedFiles.PathOf(picture)))];
        var oneByOne = Partitioner.Create(missing, EnumerablePartitionerOptions.NoBuffering);
        Parallel.ForEach(oneByOne, new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount }, Draw);
        ledger.Write(heavy);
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
        var file = BakedFiles.PathOf(picture);
        if (!File.Exists(file)) throw new ContentException($"{picture.Address}: {file} could not be written");
    }

    // Of the sources, not of the assembly: that differs between Debug and Release, which share the baked files.
    private static string DrawingCode()
    {
        var files = Directory.GetFiles(Path.Combine(Sources.Repository, "src", "Art"), "*.cs", SearchOption.AllDirectories)
            .Append(Path.Combine(Sources.Repository, "package-lock.json"));
        return Convert.ToHexString(SHA256.HashData([.. files.Order(StringComparer.Ordinal).SelectMany(File.ReadAllBytes)]))[..16];
    }
}
