namespace Art;

/// <summary>Says for each baked file in a folder what it was made of and by which drawing code.</summary>
internal sealed class Ledger(string folder, string drawingCode)
{
    private readonly string file = Path.Combine(folder, "ledger.txt");

    /// <summary>Deletes every file that is not one of these pictures as they would be drawn now.</summary>
    public void DropStale(IEnumerable<Picture> pictures)
    {
        var baked = File.Exists(file) ? File.ReadAllLines(file).ToHashSet() : [];
        Picture[] fresh = [.. pictures.Where(picture => baked.Contains(LineOf(picture)))];
        // At once: a bake that is broken off must not leave a new drawing under its old line.
        Write(fresh);
        var kept = fresh.Select(picture => Path.Combine(folder, BakedFiles.NameOf(picture))).Append(file);
        foreach (var stale in Directory.GetFiles(folder).Except(kept)) File.Delete(stale);
    }

    public void Write(IEnumerable<Picture> baked) => BakedFiles.Replace(file, draft => File.WriteAllLines(draft, baked.Select(LineOf)));

    private string LineOf(Picture picture) => $"{picture.Address} {drawingCode} {picture.Recipe}";
}
