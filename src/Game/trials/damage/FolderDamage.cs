/*
 * Picks a kind of file, then one file of that kind, and harms it while the object is being
 * constructed, directly in the FolderCopy it was given. Three times in four SpoilValues keeps the
 * file well formed and has a JsonVandal falsify its values; otherwise BreakFile damages the bytes,
 * perhaps those of the copy and backup too. Each step adds to the deeds that ToString joins, while
 * SparesProgress and Unreadable tell DamageTrial what to demand of the game afterwards. All
 * choices are drawn from one RandomSource, so changing the order of draws changes what a seed
 * does.
 */
using System.Text;

namespace Game;

/// <summary>Harms one file of a data folder, and knows what the game has to save from it.</summary>
internal sealed class FolderDamage
{
    private const string Save = SaveController.SAVE_FILE_NAME;
    private const float WrongValuesChance = 0.75f;

    /// <summary>
    /// Repeats serve as weights: of ten entries five are runs and three are saves, so a run is hit
    /// half the time.
    /// </summary>
    private static readonly DataFile[] targets =
    [
        .. Enumerable.Repeat(DataFile.Run, 5), .. Enumerable.Repeat(DataFile.Save, 3), DataFile.Preferences, DataFile.Telemetry,
    ];

    private readonly FolderCopy folder;
    private readonly RandomSource whims;
    private readonly List<string> deeds = [];

    public FolderDamage(FolderCopy folder, RandomSource whims)
    {
        this.folder = folder;
        this.whims = whims;
        // Has to be set before the next line, since IsTarget looks at it.
        Target = whims.Pick(targets);
        string name = whims.Pick(folder.Files.Keys.Where(IsTarget).ToList());
        deeds.Add(name);
        if (whims.Chance(WrongValuesChance))
            SpoilValues(name);
        else
            BreakFile(name);
    }

    public DataFile Target { get; }

    /// <summary>Contents that the game can't read, and must not write over.</summary>
    public List<byte[]> Unreadable { get; } = [];

    /// <summary>The save, its copy or its backup is whole.</summary>
    public bool SparesProgress { get; private set; } = true;

    public override string ToString() => string.Join("; ", deeds);

    private bool IsTarget(string name) => Target switch
    {
        DataFile.Save => name == Save,
        DataFile.Run => name.EndsWith(RunSaveFile.NameEnding),
        DataFile.Preferences => name == "preferences.json",
        _ => name.StartsWith("telemetry"),
    };

    private void SpoilValues(string name)
    {
        var vandal = new JsonVandal(whims, deeds);
        byte[] file = folder.Files[name];
        if (Target == DataFile.Save)
        {
            folder.Files[name] = SpoilRecords(file, vandal);
            // False though the copy and backup are untouched: the altered save still reads as a
            // save, so DamageTrial does not ask for the old progress.
            SparesProgress = false;
            return;
        }
        // Of a file with one JSON text per line, a single line is spoiled and the rest stay whole.
        // A text that is not JSON can't go through the vandal and becomes a plain null.
        string[] texts = name.EndsWith(".jsonl") ? TextOf(file).Split('\n') : [TextOf(file)];
        int index = whims.Range(0, texts.Length);
        texts[index] = JsonVandal.IsJson(texts[index]) ? SpoilJson(texts[index], vandal) : "null";
        folder.Files[name] = Encoding.UTF8.GetBytes(string.Join('\n', texts));
    }

    // Written as the game writes it, so that the checksum fits.
    private static string SpoilJson(string text, JsonVandal vandal)
    {
        string bare = Encoding.UTF8.GetString(JsonChecksum.TakeFrom(Encoding.UTF8.GetBytes(text)));
        return Encoding.UTF8.GetString(JsonChecksum.AddTo(Encoding.UTF8.GetBytes(vandal.Spoil(bare))));
    }

    private byte[] SpoilRecords(byte[] file, JsonVandal vandal)
    {
        GlobalSave root = SaveStreamReader.Read(file);
        // This is the list inside root, so entries replaced here are what Write puts out.
        List<SavedDataContainer> records = root.Containers;
        // One to three rounds, which may hit the same record twice. The record keeps its hash even
        // when it gets the contents of another.
        for (int left = whims.Range(1, 4); left > 0; left--)
        {
            int index = whims.Range(0, records.Count);
            bool isMixedUp = whims.Chance(0.05f);
            deeds.Add(isMixedUp ? $"record {index} is another's" : $"record {index}");
            records[index] = new SavedDataContainer(
                records[index].Hash, isMixedUp ? whims.Pick(records).Json : vandal.Spoil(records[index].Json));
        }
        return SaveStreamWriter.Write(root);
    }

    private void BreakFile(string name)
    {
        Break(name);
        // Half the time the copy stays whole. All three files of a save are hit in a quarter of
        // the cases (0.5 × 0.5), and only then is the progress given up.
        if (whims.Chance(0.5f))
            return;
        Break(name + DataFolder.CopyEnding);
        if (Target == DataFile.Save && whims.Chance(0.5f))
        {
            Break(Serializer.GetBackupPath(name));
            SparesProgress = false;
        }
    }

    private void Break(string name)
    {
        // Taken out first, so that "missing" needs no more work and the file can't be drawn as its
        // own replacement. A file that isn't there is passed over without a deed.
        if (!folder.Files.Remove(name, out byte[]? file))
            return;
        // For 100 bytes and a cut at 40, the first 40 survive; the cases with zeros or garbage
        // fill the other 60, which keeps the length.
        int at = whims.Range(0, file.Length);
        (string deed, byte[]? broken) = whims.Range(0, 8) switch
        {
            0 => ("missing", null),
            1 => ("emptied", []),
            2 => ($"cut at {at}", file[..at]),
            3 => ($"zeros from {at}", [.. file[..at], .. new byte[file.Length - at]]),
            4 => ($"garbage from {at}", [.. file[..at], .. Garbage(file.Length - at)]),
            5 => ("garbage", Garbage(file.Length)),
            6 => ("another file in its place", whims.Pick(folder.Files.Where(other => !other.Key.StartsWith(Save)).ToList()).Value),
            _ => ("flipped bits", Flipped(file)),
        };
        deeds.Add(deed);
        if (broken is null)
            return;
        folder.Files[name] = broken;
        // The save's copy fails IsTarget, so its broken contents are not required to be kept. Nor
        // are empty contents, or those that still parse as JSON.
        bool isWorthKeeping = broken.Length > 0 && Target != DataFile.Telemetry && IsTarget(name);
        if (isWorthKeeping && !JsonVandal.IsJson(TextOf(broken)))
            Unreadable.Add(broken);
    }

    private byte[] Garbage(int length) => [.. Enumerable.Range(0, length).Select(_ => (byte)whims.Range(0, 256))];

    private byte[] Flipped(byte[] file)
    {
        byte[] flipped = [.. file];
        // A later flip may undo an earlier one, but as the count is odd, at least one bit stays
        // changed.
        for (int left = whims.Pick([1, 3, 9]); left > 0 && file.Length > 0; left--)
            flipped[whims.Range(0, file.Length)] ^= (byte)(1 << whims.Range(0, 8));
        return flipped;
    }

    /// <summary>
    /// The JSON parser rejects a leading byte order mark, so it is dropped before a text is tested
    /// or spoiled.
    /// </summary>
    private static string TextOf(byte[] file) => Encoding.UTF8.GetString(file).TrimStart('\uFEFF');
}
