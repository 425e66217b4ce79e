/*
 * Checks the save from its bytes up to what the player gets back: format, damage, locked files,
 * odd texts, delayed writing and presets. xUnit makes a new instance for each test, so each has a
 * temporary folder of its own. A typical test writes through one TestGame, changes the files, and
 * opens another on the same folder to see what it reads. Write, WriteText and Read each open and
 * close such a game, so they are called while no other game uses the folder.
 */
using System.Formats.Nrbf;
using System.Text;

namespace Game.Tests.Core;

public sealed class SaveFileTests : IDisposable
{
    private readonly TemporaryFolder folder = new();

    /// <summary>
    /// Each name selects a case in Damage. "broken text" has no arm of its own and takes the
    /// default one, so a new name needs its own arm there.
    /// </summary>
    public static TheoryData<string> Damages => ["empty", "cut", "noise", "other type", "endless array", "broken text"];

    public void Dispose() => folder.Dispose();

    /// <summary>
    /// A store is found in the file by this key, so another result would lose what players have
    /// saved. Hashing ends at a null character, which is why "abc\0def" has the key of "abc".
    /// </summary>
    [Theory]
    [InlineData("", 371857150)]
    [InlineData("abc", 1099313834)]
    [InlineData("abc\0def", 1099313834)]
    public void Keys_of_names_stay_what_stored_files_hold(string name, int key) => Assert.Equal(key, GlobalSave.SaveKeyHash(name));

    [Fact]
    public void The_file_is_an_object_graph_with_one_text_for_each_store()
    {
        Write("一");

        using FileStream file = File.OpenRead(folder.PathOf("save"));
        // The decoder reads the records without creating the game's types, so the format is
        // checked independently of the code that loads it.
        ClassRecord root = NrbfDecoder.DecodeClassRecord(file);
        // Single also demands that only the one store that was used has been written.
        var container = (ClassRecord)((SZArrayRecord<SerializationRecord>)root.GetArrayRecord("saveObjects")!).GetArray().Single()!;

        // Compares names and order, so renaming, adding or moving a member of the saved class is
        // noticed.
        Assert.Equal(["saveObjects", "saveObjectsList", "gameTime", "lastExitTime", "lastFlushTime", "buildId", "Time"], root.MemberNames);
        Assert.Equal(DateTimeKind.Local, root.GetDateTime("lastExitTime").Kind);
        Assert.Equal("""{"version":0,"Dictionary":{"_keys":["key"],"_values":["一"]}}""", container.GetString("json"));
        Assert.Equal(["save", "save.copy"], folder.Files);
    }

    [Fact]
    public void Stores_keep_the_names_under_which_players_have_saved_them()
    {
        // Collects the data types of all classes that derive directly from SaveStore<>. A store's
        // key is the hash of its type's name, so renaming the type would orphan its saved text.
        IEnumerable<string> names = typeof(SaveController).Assembly.GetTypes().Select(type => type.BaseType)
            .Where(store => store is { IsGenericType: true } && store.GetGenericTypeDefinition() == typeof(SaveStore<>))
            .Select(store => store!.GenericTypeArguments[0].Name);

        // The names found may be more than these but must include each of them, so a new store
        // does not break the test.
        Assert.Superset(
            new HashSet<string>
            {
                "CommonMapData", "NarrativeData", "UserAchievementData", "UserCatalogData", "UserContainerMagicScentData",
                "UserItemData", "UserMagicScentData", "UserSpiritData", "UserStatusData",
            },
            names.ToHashSet());
    }

    [Fact]
    public void A_store_that_nobody_asks_for_keeps_its_text()
    {
        // Has a higher version, an unknown member and an uneven space, so reading and writing it
        // again would hardly give the same text.
        const string ofALaterVersion = """{"version":7, "spirits":[], "unknown":true}""";
        WriteText<UserSpiritData>(ofALaterVersion);
        // This game loads the save, changes another store and writes everything back without
        // asking for the spirits.
        Write("a");

        using var game = new TestGame(folder.Options);
        Assert.Contains(ofALaterVersion, SaveController.GetGlobalSave().Containers.Select(container => container.Json));
    }

    [Theory]
    [MemberData(nameof(Damages))]
    public void A_damaged_save_is_kept_aside_and_its_copy_or_else_its_backup_goes_on(string damage)
    {
        Write("older");
        // The second write leaves "newer" in save and save.copy, and "older" in the backup.
        Write("newer");
        byte[] damaged = Damage(File.ReadAllBytes(folder.PathOf("save")), damage);
        File.WriteAllBytes(folder.PathOf("save"), damaged);
        // Only save is damaged here, so its copy steps in and nothing is lost.
        AssertGoesOnWith("newer");

        // Now the copy is damaged as well, and the game has to go back to the backup.
        Array.ForEach(["save", "save.copy"], file => File.WriteAllBytes(folder.PathOf(file), damaged));
        // Removed so that the next check sees the file put aside in the second round; an existing
        // one is not overwritten.
        File.Delete(folder.PathOf("save.corrupt"));
        AssertGoesOnWith("older");

        void AssertGoesOnWith(string value)
        {
            using var game = new TestGame(folder.Options) { ExpectsErrors = true };
            Assert.Equal(value, CommonMapDataApi.GetString("key"));
            Assert.All(game.Errors, error => Assert.StartsWith("Failed to deserialize save file", error));
            Assert.Equal(damaged, File.ReadAllBytes(folder.PathOf("save.corrupt")));
        }
    }

    [Fact]
    public void With_both_files_damaged_the_game_starts_afresh_and_keeps_them()
    {
        string[] before = ["save", "save.bak", "save.corrupt"];
        // Each file holds just its own name as text, which is no save. The save.corrupt that is
        // already there must survive, so the damaged save goes to save.corrupt2.
        Array.ForEach(before, file => File.WriteAllText(folder.PathOf(file), file));

        using var game = new TestGame(folder.Options) { ExpectsErrors = true };

        Assert.True(SaveController.TrySave(forceSave: true));
        Assert.Equal(["save", "save.bak.corrupt", "save.copy", "save.corrupt", "save.corrupt2"], folder.Files);
    }

    [Fact]
    public void A_changed_bit_never_loads_as_other_contents()
    {
        Write("value");
        byte[] good = File.ReadAllBytes(folder.PathOf("save"));
        // Steps of three bits reach each byte two or three times and, over three bytes, each of
        // the eight bit positions.
        for (int bit = 0; bit < good.Length * 8; bit += 3)
        {
            byte[] changed = [.. good];
            // The remainder is taken before the shift: bit 9 lies in byte 1 with the mask 1 << 1 =
            // 2.
            changed[bit / 8] ^= (byte)(1 << bit % 8);
            Assert.ThrowsAny<Exception>(() => SaveStreamReader.Read(changed));
        }
    }

    [Fact]
    public void A_save_from_before_the_checksum_is_accepted()
    {
        Write("value");
        // The checksum is the last 32 bytes of the file. Cutting them off whole gives the older
        // form, which has to load.
        File.WriteAllBytes(folder.PathOf("save"), File.ReadAllBytes(folder.PathOf("save"))[..^32]);
        Assert.Equal("value", Read());
    }

    [Fact]
    public void A_save_that_another_program_holds_is_neither_moved_nor_overwritten()
    {
        Write("value");
        using (var game = new TestGame(folder.Options) { ExpectsErrors = true })
        {
            // Leaves no time to wait for the other program to let go of the file.
            game.App.Data.Patience = TimeSpan.Zero;
            // The game has already loaded the save at its start, so it must be unloaded for the
            // next Load to read the file again.
            SaveController.UnloadStatic();
            using (File.Open(folder.PathOf("save"), FileMode.Open, FileAccess.Read, FileShare.None))
                SaveController.Load();
            // The file is free again by now, but its contents were not read, so a save would
            // overwrite progress that the game does not know. Even a forced one is refused.
            Assert.False(SaveController.TrySave(forceSave: true));
        }

        Assert.Equal(["save", "save.copy"], folder.Files);
        Assert.Equal("value", Read());
    }

    [Fact]
    public void No_changed_byte_stops_the_game()
    {
        Write("value");
        byte[] good = File.ReadAllBytes(folder.PathOf("save"));
        for (int at = 0; at < good.Length; at++)
        {
            using var game = new TestGame { ExpectsErrors = true };
            // Changes one bit in each byte in turn: at 10 it is bit 10 % 8 = 2, the mask 4. The
            // game of each round has a folder of its own, and the file comes there only after the
            // start, hence the unloading and loading below.
            File.WriteAllBytes(game.App.Data.PathOf("save"), [.. good[..at], (byte)(good[at] ^ 1 << at % 8), .. good[(at + 1)..]]);
            SaveController.UnloadStatic();
            SaveController.Load();
            CommonMapDataApi.SetString("other", "x");
            // It does not matter which contents were loaded, only that the game can go on storing
            // and reading.
            Assert.Equal("x", CommonMapDataApi.GetString("other"));
        }
    }

    /// <summary>
    /// A null list counts as empty, null entries are dropped and a repeated guid counts once. Of
    /// the last list, the item with the unreadable quantity is kept and the 7 is dropped, which
    /// leaves 2. The claimed reward survives in all cases, so one bad member does not cost the
    /// others.
    /// </summary>
    [Theory]
    [InlineData("""{"userItemList":null,"claimedSettlementRewardIds":["a"]}""", 0, true)]
    [InlineData("""{"userItemList":[null,{"guid":1},{"guid":1}],"claimedSettlementRewardIds":["a"]}""", 1, true)]
    [InlineData("""{"userItemList":"many","claimedSettlementRewardIds":["a"]}""", 0, false)]
    [InlineData("""{"userItemList":[{"guid":1,"quantity":0.5},7,{"guid":2}],"claimedSettlementRewardIds":["a"]}""", 2, false)]
    public void A_store_makes_the_best_of_an_odd_text(string text, int items, bool isRead)
    {
        WriteText<UserItemData>(text);
        using var game = new TestGame(folder.Options) { ExpectsErrors = !isRead };

        Assert.Equal(items, UserItemDataApi.GetUniqueIdItemMap().Count);
        Assert.True(UserItemDataApi.HasClaimedSettlementReward("a"));
        // Only a text that could not be read in full is put aside, next to the save and under the
        // name of its store.
        Assert.Equal(!isRead, folder.Files.Contains("save.UserItemData.corrupt"));
    }

    [Fact]
    public void Money_that_stands_twice_or_as_worn_can_all_be_spent()
    {
        const int Gold = Currencies.GoldOid;
        WriteText<UserItemData>($$"""
            {"userItemList":[{"guid":1,"oid":{{Gold}},"quantity":5,"equipped":true},{"guid":2,"oid":{{Gold}},"quantity":-9},
            {"guid":3,"oid":{{Gold}},"quantity":7}]}
            """);
        using var game = new TestGame(folder.Options);
        StartUp.LoadAll();

        // The two good stacks make 5 + 7 = 12. The negative one takes nothing away, and the mark
        // as equipped does not stop the spending.
        Assert.Equal(0, UserItemService.SubUserItem(Gold, 12));
    }

    [Fact]
    public void A_warrior_with_a_level_but_no_health_gets_the_starting_values()
    {
        // The text gives no health at all, so its absence, not the level, must decide that the
        // starting values are needed.
        WriteText<UserStatusData>("""{"level":1}""");
        using var game = new TestGame(folder.Options);
        StartUp.LoadAll();

        Assert.True(UserStatusDataApi.TryGet().maxHealthPoints > 1);
    }

    [Fact]
    public void Changes_are_written_after_five_seconds_and_at_the_end_and_a_failed_write_is_tried_again()
    {
        using (var game = new TestGame(folder.Options) { ExpectsErrors = true })
        {
            SaveController.Init(autoSaveDelay: 5);
            // Sixty steps of 0.1 are 6 seconds, longer than the delay, and still nothing is
            // written because nothing has changed.
            game.Step(60, 0.1f);
            Assert.Empty(folder.Files);

            CommonMapDataApi.SaveDelay();
            // The folder takes the name of the temporary file, so the write that is due after 50 *
            // 0.1 = 5 seconds fails.
            Directory.CreateDirectory(folder.PathOf("save.tmp"));
            game.Step(50, 0.1f);
            Assert.StartsWith("Failed to serialize save file", Assert.Single(game.Errors));
            Assert.DoesNotContain(game.Lines, line => line.Text.Contains("Game is saved!"));

            Directory.Delete(folder.PathOf("save.tmp"));
            // There is no new SaveDelay: the failed change must still be pending and is written
            // after another 5 seconds.
            game.Step(50, 0.1f);
            Assert.Equal(["save", "save.copy"], folder.Files);

            CommonMapDataApi.SetString("key", "last");
            // No step follows, so only the end of the game can write this change.
            CommonMapDataApi.SaveDelay();
        }
        Assert.Equal("last", Read());
    }

    /// <summary>
    /// The numbered writes change two stores at once, and ItemWrites.Read checks that both are of
    /// the same write.
    /// </summary>
    [Fact]
    public void A_kill_during_a_write_loses_nothing_that_was_written() => KillTest.Run<ItemWrites>();

    [Fact]
    public void A_game_that_is_to_leave_no_trace_starts_clear_and_writes_nothing()
    {
        Write("kept");

        using (var game = new TestGame(folder.Options))
        {
            // The wrapper must be in place before the module starts the saving, as that start and
            // all later calls go through it.
            BaseSaveWrapper.ActiveWrapper = new TransientSaveWrapper();
            new SaveInitModule(autoSaveDelay: 1, cleanSaveStart: true).CreateComponent();
            Assert.NotEqual("kept", CommonMapDataApi.GetString("key"));
            CommonMapDataApi.SetString("key", "lost");
            // Reports success although nothing reaches the folder, so callers need no special
            // case.
            Assert.True(SaveController.TrySave(forceSave: true));
            // Must not delete the real save either, which still reads "kept" afterwards.
            SaveController.DeleteSaveFile();
        }

        Assert.Equal("kept", Read());
    }

    [Fact]
    public void A_preset_is_found_by_its_id_and_holds_the_progress_of_its_moment()
    {
        using var game = new TestGame(folder.Options) { ExpectsErrors = true };
        SaveController.Init(autoSaveDelay: 0);
        SaveCustomData numbers = SaveController.GetSaveObject<SaveCustomData>(SaveCustomData.UniqueName)!;
        // A hyphen in a key and a minus sign in a value must both come back unharmed, and "a"
        // keeps only its latest value.
        numbers.SetInt("a-b", 1);
        numbers.SetInt("a", 2);
        numbers.SetInt("a", -3);

        // The preset's name contains a step up to the parent folder. The file must still lie in
        // its tab's folder, under the plain name "early".
        SaveController.PresetsSave(SavePresets.FileNameOf("tab", "../early"));
        SavePresets.SetId("tab", "../early", "id");
        // Changed after the preset was written, so the preset must still give -3 and not 4.
        numbers.SetInt("a", 4);

        Assert.Null(SavePresets.Find("other"));
        Assert.True(Serializer.FileExistsAtPath(folder.PathOf("SavePresets/tab"), "early"));
        Assert.True(Serializer.TryDeserializeFromPath(SavePresets.Find("id")!, out GlobalSave? preset));
        // The preset was read directly from its file, so it is initialised here before a store is
        // asked for.
        preset.Init(0);
        SaveCustomData kept = preset.GetSaveObject<SaveCustomData>(GlobalSave.SaveKeyHash(SaveCustomData.UniqueName))!;
        // "b" was not set, so the given default of 9 comes back.
        Assert.Equal((1, -3, 9), (kept.GetInt("a-b"), kept.GetInt("a"), kept.GetInt("b", 9)));
    }

    [Fact]
    public void The_save_lies_in_the_data_folder_and_counts_the_time_that_it_is_told()
    {
        // Hides the field of the same name; this test uses only its own folder.
        using var folder = new TemporaryFolder();
        using var game = new TestGame(folder.Options);
        SaveController.UpdateTime(10);
        float before = SaveController.GameTime;
        // The argument is a point in time, not a span: from 10 to 25 the game time grows by 15.
        SaveController.UpdateTime(25);
        SaveController.Save(forceSave: true);

        Assert.Equal(before + 15, SaveController.GameTime);
        Assert.True(Serializer.FileExistsAtPDP(SaveController.SAVE_FILE_NAME));
        Assert.True(File.Exists(Path.Combine(Serializer.GetPersistentDataPath(), SaveController.SAVE_FILE_NAME)));
        SaveController.DeleteSaveFile();
        Assert.False(Serializer.FileExistsAtPDP(SaveController.SAVE_FILE_NAME));
    }

    /// <summary>
    /// Spoils a good save in the named way. It looks for fixed byte patterns and for the value
    /// "newer", so it fits only a save laid out like the one its test writes; a change of the
    /// format may require new patterns.
    /// </summary>
    private static byte[] Damage(byte[] good, string damage)
    {
        // The first array begins with its record type, id, shape and rank; then comes its length.
        int array = good.AsSpan().IndexOf<byte>([7, 3, 0, 0, 0, 0, 1, 0, 0, 0]) + 10;
        // The search starts at the length and counts from there, so the start is added again.
        int firstElement = good.AsSpan(array).IndexOf<byte>([9, 6, 0, 0, 0]) + array;
        byte[] billions = BitConverter.GetBytes(2_000_000_000);
        const byte manyNulls = 14;
        // "cut" leaves a part of the checksum. "noise" maps each byte value to a different one.
        // "endless array" overwrites the four bytes of the length and the five of the first
        // element, so that a small file claims two billion entries, all null. Both replacement
        // texts are as long as what they replace (27 and 7 characters), so the lengths stored
        // before the texts stay right.
        return damage switch
        {
            "empty" => [],
            "cut" => good[..^20],
            "noise" => [.. good.Select(one => (byte)(one * 31 + 7))],
            "other type" => Replace("Persistence.Save.GlobalSave", "System.Diagnostics.Process1"),
            "endless array" =>
                [.. good[..array], .. billions, .. good[(array + 4)..firstElement], manyNulls, .. billions, .. good[(firstElement + 5)..]],
            _ => Replace("\"newer\"", "\"newer["),
        };

        // Latin1 turns each byte into one character and back, so bytes outside the replaced text
        // stay as they are.
        byte[] Replace(string text, string by) => Encoding.Latin1.GetBytes(Encoding.Latin1.GetString(good).Replace(text, by));
    }

    private void Write(string value)
    {
        using var game = new TestGame(folder.Options);
        CommonMapDataApi.SetString("key", value);
        CommonMapDataApi.Save();
    }

    /// <summary>
    /// Writes a save that holds only this store, with the text just as given, so that a test can
    /// store what the game itself would not write. The key comes from the type's name, as for a
    /// real store.
    /// </summary>
    private void WriteText<T>(string text)
    {
        using var game = new TestGame(folder.Options);
        SaveController.SaveCustom(new GlobalSave { Containers = [new SavedDataContainer(GlobalSave.SaveKeyHash(typeof(T).Name), text)] });
    }

    private string Read()
    {
        using var game = new TestGame(folder.Options);
        return CommonMapDataApi.GetString("key");
    }

    /// <summary>
    /// Puts a number and a list that follows from it into two stores of one save. If a kill could
    /// mix an older store with a newer one, the list would not match the number.
    /// </summary>
    private sealed class ItemWrites : INumberedWrites
    {
        public int Read()
        {
            int number = NarrativeDataApi.GetInt("number");
            Assert.Equal(ItemsOf(number), UserItemDataApi.GetUserItemList());
            return number;
        }

        /// <summary>
        /// Changes both stores in memory first and then writes them with one forced save, so the
        /// file holds either the former pair or the new one.
        /// </summary>
        public void Write(int number)
        {
            NarrativeDataApi.SetInt("number", number);
            UserItemDataApi.Data.userItemList = ItemsOf(number);
            Assert.True(SaveController.TrySave(forceSave: true));
        }

        /// <summary>
        /// The length jumps from write to write, so the file both grows and shrinks: 1 gives 37
        /// items, 5 gives 185, 6 gives 222 % 200 = 22, and 0 gives none.
        /// </summary>
        private static List<UserItemDO> ItemsOf(int number) =>
            [.. Enumerable.Range(1, number * 37 % 200).Select(id => new UserItemDO { guid = id, quantity = number })];
    }
}
