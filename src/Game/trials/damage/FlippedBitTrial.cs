/*
 * Starts the game once on the untouched save and keeps what it finds as the yardstick. Flip then
 * damages a clone of that save, starts the game again under the same seed and date, and reports
 * what the yardstick has and the new start lacks. Both starts go through StartOn, which plays
 * until a run is loaded, closes the game and only then reads its folder.
 */
using System.Text;
using Engine.Testing;

namespace Game;

/// <summary>
/// Starts the game on a late save in which one bit is flipped, and compares what is left at its end with a start on the sound save.
/// </summary>
public sealed class FlippedBitTrial
{
    private static readonly TimeSpan patienceWithDisk = TimeSpan.FromSeconds(60);

    private readonly FolderCopy sound;
    private readonly HashSet<string> events;
    private readonly Start expected;

    public FlippedBitTrial(FolderSamples samples)
    {
        sound = samples.Latest;
        // Must be filled before the first StartOn, because BelongingsIn filters by this set.
        events = [.. EventsOf(sound)];
        expected = StartOn(sound);
    }

    /// <summary>Each file is as likely to be hit as any other, however small.</summary>
    public FlippedBit Flip(ulong seed)
    {
        var whims = new RandomSource(~seed);
        (string name, byte[] contents) = whims.Pick(sound.Files.Where(file => file.Value.Length > 0).ToList());
        FolderCopy folder = sound.Clone();
        // Clone shares the byte arrays with the sound folder, so the hit file gets an array of its
        // own; otherwise each flip would also damage the yardstick's input.
        byte[] damaged = folder.Files[name] = [.. contents];
        // Exactly one bit changes: with a shift of 3 the mask is 8, and a byte 0x41 becomes 0x49.
        damaged[whims.Range(0, damaged.Length)] ^= (byte)(1 << whims.Range(0, 8));

        Start found = StartOn(folder);
        // Name and contents are compared as a pair, so a thing that is still there but altered
        // counts as lost.
        string[] lost = [.. expected.Belongings.Except(found.Belongings).Select(thing => thing.Name)];
        return new FlippedBit(seed, name, found.Complaints.Except(expected.Complaints).Any(), lost);
    }

    private static IEnumerable<string> EventsOf(FolderCopy folder) =>
        folder.Files.Where(file => file.Key.EndsWith("queue.jsonl")).SelectMany(file => Encoding.UTF8.GetString(file.Value).Split('\n'));

    private Start StartOn(FolderCopy folder)
    {
        using var scratch = new ScratchFolder();
        folder.WriteInto(scratch.Path);
        HashSet<string> complaints = [];
        var options = new AppOptions { Seed = 1, DataFolder = scratch.Path, StartUtc = FolderSamples.Day.AddDays(1) };
        using (var game = new Headless(GameSetup.Complete(options).WithoutMusic()))
        {
            game.App.Log.Written += entry =>
            {
                // The scratch folder has a new name at each start; with the path left in, the same
                // complaint would look new.
                if (entry.Level >= LogLevel.Warning)
                    complaints.Add(entry.Text.Replace(scratch.Path, ""));
            };
            game.App.Scenes.Load(GameSetup.FirstScene);
            SignIn(game);
        }
        return new Start(complaints, [.. BelongingsIn(FolderCopy.Of(scratch.Path))]);
    }

    private static void SignIn(Headless game)
    {
        var player = new AutoPlayer(game.Finger);
        for (; GamePlayInfo.CurrentOrNull is null && !player.IsOver; game.Step(seconds: DamageTrial.FrameSeconds))
            player.Step();
        // The event queue is read from disk afterwards, so pending writes get up to a minute to
        // arrive.
        if (TelemetryManager.TryGetExisting() is { } statistics)
            statistics.DrainLocalWrites(patienceWithDisk);
    }

    private IEnumerable<(string Name, string Contents)> BelongingsIn(FolderCopy folder)
    {
        foreach ((string name, byte[] contents) in folder.Files)
        {
            // Files that match no branch are not compared. The town is compared by the JSON of its
            // records, not by the raw bytes.
            if (name.EndsWith(RunSaveFile.NameEnding))
                yield return ("the run", Encoding.UTF8.GetString(contents));
            else if (name == SaveController.SAVE_FILE_NAME)
                yield return ("the town", string.Concat(SaveStreamReader.Read(contents).Containers.Select(container => container.Json)));
            else if (name == "preferences.json")
                yield return ("the settings", Encoding.UTF8.GetString(contents));
            else if (name.EndsWith("install_id.txt"))
                yield return ("the installation's id", Encoding.UTF8.GetString(contents));
            else if (name.EndsWith("run_state.json"))
                yield return ("the statistics of the run", Encoding.UTF8.GetString(contents));
        }
        // Events that this start itself added are left out; just those of the sound save count.
        foreach (string line in EventsOf(folder).Where(events.Contains))
            yield return ("an event of the statistics", line);
    }

    private sealed record Start(HashSet<string> Complaints, HashSet<(string Name, string Contents)> Belongings);
}
