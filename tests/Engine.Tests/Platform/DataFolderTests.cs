/*
 * Runs the saving of settings and files against a real temporary folder, often by damaging or
 * blocking files between one game and the next. StartGame opens a game on that folder, and the
 * static Preferences, Device and Log then reach that running game. Disposing the game is what
 * brings its settings to disk, so a test that checks what lasts must end one game before it starts
 * the next. Other tests go straight to the game's DataFolder or to a LogFile over a stream of
 * their own. The test framework builds a new instance for each test case, so no case sees
 * another's files.
 */
using System.Text;
using System.Text.RegularExpressions;

namespace Engine.Tests.Platform;

public sealed class DataFolderTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("data-folder-tests-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void Preferences_last_beyond_the_game_that_set_them()
    {
        string id;
        using (StartGame())
        {
            Preferences.SetInt("level", 3);
            Preferences.SetFloat("volume", 0.7f);
            Preferences.SetString("name", "瓶");
            Preferences.SetInt("gone", 1);
            Preferences.Delete("gone");
            id = Device.Id;
            // The handler runs while the using block disposes the game. The second game must find
            // "end", so settings are written out after the handlers of Quitting and not before.
            App.Current.Quitting += () => Preferences.SetInt("end", 1);
        }
        using (StartGame())
        {
            Assert.Equal((3, 0.7f, "瓶", 1),
                (Preferences.GetInt("level"), Preferences.GetFloat("volume"), Preferences.GetString("name"), Preferences.GetInt("end")));
            // A value is read by the type it is asked for. The text "name" is no number, so the
            // fallback 5 comes back; the whole number 3 widens to 3f; and a number is not turned
            // into text, so "none" comes back.
            Assert.Equal(
                (5, 3f, "none"), (Preferences.GetInt("name", 5), Preferences.GetFloat("level"), Preferences.GetString("level", "none")));
            Assert.False(Preferences.Has("gone"));
            Assert.Equal(id, Device.Id);
        }
    }

    /// <summary>
    /// The cases break in different ways: JSON that is cut off, a list in place of an object, a key
    /// given twice, a byte that is not valid UTF-8, and an escape for half a surrogate pair.
    /// </summary>
    [Theory]
    [InlineData("{ \"level\": ")]
    [InlineData("[5]")]
    [InlineData("{ \"level\": 5, \"level\": 6 }")]
    [InlineData("{ \"level\": 5, \"name\": \"\u00FF\" }")]
    [InlineData("{ \"level\": 5, \"name\": \"\\uD800\" }")]
    public void Broken_preferences_are_reported_and_start_afresh(string bytes)
    {
        File.WriteAllText(Path.Combine(folder, "preferences.json"), bytes, Encoding.Latin1);
        using TestGame game = StartGame();
        game.ExpectsErrors = true;
        // The fallback 1 must come back even where the text holds a readable 5: a broken file is
        // dropped whole and not used in part.
        Assert.Equal(1, Preferences.GetInt("level", 1));
        Assert.Contains("settings could not be read", Assert.Single(game.Errors));
        Preferences.SetInt("level", 2);
        Preferences.Save();
        Assert.Contains("2", File.ReadAllText(Path.Combine(folder, "preferences.json")));
        // The broken contents are kept beside the new file byte for byte, so a player's settings
        // can still be rescued by hand.
        Assert.Equal(bytes, File.ReadAllText(Path.Combine(folder, "preferences.json.corrupt"), Encoding.Latin1));
    }

    /// <summary>
    /// Runs once with the main file damaged and once with its copy. Either one must be enough to
    /// restore the setting, and the damage must leave at least a warning in the log.
    /// </summary>
    [Theory]
    [InlineData("preferences.json")]
    [InlineData("preferences.json.copy")]
    public void No_changed_byte_changes_or_loses_a_setting(string name)
    {
        string file = Path.Combine(folder, name);
        WriteLevel(5);
        byte[] sound = File.ReadAllBytes(file);
        for (int at = 0; at < sound.Length; at++)
        {
            // Flips one bit in the byte at this place and leaves the rest. The remainder binds
            // before the shift and the shift before the XOR, so at 10 the mask is 1 << 2 = 4. The
            // bit moves along with the place, which spreads the damage over high and low bits.
            File.WriteAllBytes(file, [.. sound[..at], (byte)(sound[at] ^ 1 << at % 8), .. sound[(at + 1)..]]);
            using TestGame game = StartGame();
            game.ExpectsErrors = true;
            Assert.Equal((5, false), (Preferences.GetInt("level"), Preferences.WereLost));
            Assert.Contains(game.Lines, line => line.Level >= LogLevel.Warning);
            // The damaged file is already mended while the game runs. The next round relies on
            // this, since it damages one file and needs the other one sound.
            Assert.Equal(sound, File.ReadAllBytes(file));
        }
    }

    [Fact]
    public void Settings_can_be_edited_by_whoever_takes_the_checksum_out()
    {
        WriteLevel(5);
        string file = Path.Combine(folder, "preferences.json");
        // The pattern takes the checksum's line up to its last comma. It must go before 5 becomes
        // 6, or the sum would no longer fit the contents. The copy still holds 5, so reading 6
        // also shows that an edited main file wins over it.
        File.WriteAllText(file, Regex.Replace(File.ReadAllText(file), "\"checksum\":.*,", "").Replace("5", "6"));
        using TestGame game = StartGame();
        Assert.Equal(6, Preferences.GetInt("level"));
    }

    [Fact]
    public void A_copy_that_can_not_be_written_leaves_no_older_one()
    {
        using TestGame game = StartGame();
        string file = game.App.Data.PathOf("save");
        game.App.Data.Write(file, "older"u8);
        // A folder where the copy's temporary file belongs makes that file impossible to open,
        // while the main file can still be written.
        Directory.CreateDirectory(file + ".copy.tmp");
        game.App.Data.Write(file, "newer"u8);
        File.Delete(file);
        // With the main file gone only a copy could answer. Null proves that "older" was removed
        // when its successor could not be copied; otherwise the read would bring back outdated
        // data as if it were sound.
        Assert.Null(game.App.Data.ReadSound(file, contents => contents));
    }

    [Theory]
    [InlineData("save.tmp")]
    [InlineData("save.copy.tmp")]
    public void A_write_for_which_the_disk_has_no_room_takes_none_from_the_next(string unfinished)
    {
        // The device /dev/full, which refuses writes for lack of space, exists on Linux. Elsewhere
        // the test passes without checking anything.
        if (!File.Exists("/dev/full"))
            return;
        using TestGame game = StartGame();
        string file = game.App.Data.PathOf("save");
        // The link sends the bytes meant for the temporary file to the full device, so the write
        // fails midway and not at opening.
        File.CreateSymbolicLink(game.App.Data.PathOf(unfinished), "/dev/full");
        // Whether the first write throws is left open, as it may depend on which of the two files
        // is hit. What counts is that the second write is not caught by the same link.
        Record.Exception(() => game.App.Data.Write(file, "first"u8));

        game.App.Data.Write(file, "second"u8);
        Assert.Equal(("second", "second"), (File.ReadAllText(file), File.ReadAllText(file + ".copy")));
    }

    [Fact]
    public void Preferences_may_begin_with_a_byte_order_mark()
    {
        // Encoding.UTF8 puts the byte order mark in front, as some text editors do.
        File.WriteAllText(Path.Combine(folder, "preferences.json"), "{ \"level\": 5 }", Encoding.UTF8);
        using TestGame game = StartGame();
        Assert.Equal(5, Preferences.GetInt("level"));
    }

    [Fact]
    public void A_folder_is_locked_for_one_holder_at_a_time()
    {
        Assert.True(DataFolder.TryLock(folder, out IDisposable? first));
        // The lock holds within one process too, not just between two of them. Disposing the
        // holder frees the folder again.
        Assert.False(DataFolder.TryLock(folder, out _));
        first!.Dispose();
        Assert.True(DataFolder.TryLock(folder, out IDisposable? second));
        second!.Dispose();
    }

    [Fact]
    public void A_read_waits_for_a_file_that_is_held_for_a_moment()
    {
        string file = Path.Combine(folder, "save");
        File.WriteAllText(file, "sound");
        using TestGame game = StartGame();
        // FileShare.None shuts out other readers until the thread lets go after 150 milliseconds.
        // The read must wait that long; giving up at once would make a sound file look lost.
        FileStream held = File.Open(file, FileMode.Open, FileAccess.Read, FileShare.None);
        new Thread(() =>
        {
            Thread.Sleep(150);
            held.Dispose();
        }).Start();

        Assert.Equal("sound"u8.ToArray(), game.App.Data.Read(file));
        Assert.False(game.App.Data.LosesData);
    }

    [Fact]
    public void A_full_disk_costs_log_lines_and_nothing_else()
    {
        using TestGame game = StartGame();
        // The reported free space is as large as can be, so the check for room lets the line
        // through and the failure comes from the stream itself. It must not escape from Log.Info.
        using var file = new LogFile(game.App.Log, new FullDisk(), () => long.MaxValue);
        Log.Info("a line");
        Assert.Equal("a line", game.Lines[^1].Text);
    }

    /// <summary>
    /// The limit itself still counts as enough room: with exactly RoomForSaves bytes free the line
    /// is written, with one byte less it is not.
    /// </summary>
    [Theory]
    [InlineData(DataFolder.RoomForSaves, true)]
    [InlineData(DataFolder.RoomForSaves - 1, false)]
    public void The_log_leaves_the_last_room_to_the_saves(long free, bool isWritten)
    {
        using TestGame game = StartGame();
        var written = new MemoryStream();
        using var file = new LogFile(game.App.Log, written, () => free);
        Log.Info("a line");
        Assert.Equal(isWritten, written.Length > 0);
    }

    [Fact]
    public void A_replaced_file_leaves_its_backup_and_nothing_else()
    {
        string file = Path.Combine(folder, "save");
        DataFolder.Replace(file, "one"u8, keepBackup: true);
        DataFolder.Replace(file, "two"u8, keepBackup: true);
        DataFolder.Replace(file, "three"u8, keepBackup: true);
        // After three writes the backup holds just the one before the last, "two". The list of
        // files also shows that no temporary file stays behind.
        Assert.Equal(["save", "save.bak"], Directory.GetFiles(folder).Select(Path.GetFileName).Order());
        Assert.Equal(("three", "two"), (File.ReadAllText(file), File.ReadAllText(file + ".bak")));
    }

    [Fact]
    public void The_game_goes_on_where_nothing_can_be_written()
    {
        string blocked = Path.Combine(folder, "file");
        File.WriteAllText(blocked, "");
        // The data folder lies below an ordinary file, so it can't be created. Settings then live
        // in memory, and the failure is reported once, not again for each attempt to save.
        using var game = new TestGame(new AppOptions { DataFolder = Path.Combine(blocked, "data") }) { ExpectsErrors = true };
        Preferences.SetInt("level", 3);
        Preferences.Save();
        Assert.Equal(3, Preferences.GetInt("level"));
        Assert.Contains("can't be written", Assert.Single(game.Errors));
    }

    /// <summary>
    /// An address needs an http or https scheme; one without a scheme is refused as well. A refusal
    /// returns false and leaves OpenedAddress null.
    /// </summary>
    [Theory]
    [InlineData("https://example.com/a?b=c", true)]
    [InlineData("http://example.com", true)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("javascript:alert(1)", false)]
    [InlineData("example.com", false)]
    public void Only_web_addresses_are_opened(string address, bool isOpened)
    {
        using var game = new TestGame();
        Assert.Equal(isOpened, game.App.Device.OpenAddress(address));
        Assert.Equal(isOpened, game.App.Device.OpenedAddress is not null);
    }

    /// <summary>
    /// Leaves the level on disk without calling Save: the game is disposed as the method returns,
    /// and that writes the settings.
    /// </summary>
    private void WriteLevel(int level)
    {
        using TestGame game = StartGame();
        Preferences.SetInt("level", level);
    }

    /// <summary>
    /// The caller owns the game and must dispose it.
    /// </summary>
    private TestGame StartGame() => new(new AppOptions { DataFolder = folder });

    /// <summary>
    /// Just the span overload fails; bytes written through the array overload would still land in
    /// memory.
    /// </summary>
    private sealed class FullDisk : MemoryStream
    {
        public override void Write(ReadOnlySpan<byte> buffer) => throw new IOException("No space left on device");
    }
}
