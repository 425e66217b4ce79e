/*
 * Checks that a run survives being written and read back, and what becomes of saves that are old,
 * damaged, contradictory or cut off in a write. Most tests change the live state or the file, call
 * SampleRun.Resume and compare what comes back. PlayAWhile builds the rich run whose numbers many
 * checks repeat, and the local Resume writes a small hand-made save. Further tests cover when a
 * checkpoint may be written, where a restored run goes on, and how the settlement ends it.
 */
using System.Text.Json.Nodes;
using static KelmoroScript.Model.RunCheckpointReason;

namespace Game.Tests.Run;

public sealed class RunSaveTests : RunTest
{
    private const int Orb = DungeonInventoryManager.ShopOrbOid;

    [Fact]
    public void A_restart_finds_the_run_as_it_was_saved()
    {
        using var game = StartRun();
        PlayAWhile();
        string written = File.ReadAllText(SavePath);
        // Copied before the restore, so that the marks of the restored run are compared with fixed
        // numbers.
        int[] uids = [.. Run.RunMarkEntities.Select(mark => mark.uid)];

        SampleRun.Resume();

        Assert.Equal((10, 120, 45, 2), (Save.RoomIndex, Run.CrystalCount, Run.GoldCount, Run.ColorCounters[ColorType.Red]));
        Assert.Equal(uids, Run.RunMarkEntities.Select(mark => mark.uid));
        Assert.Equal(3, Run.OwnedBuffs.Single().rogueLogic.GetParam("count", 0));
        Assert.True(Room.CombatMap!.GetNode(0)!.IsCompleted);
        Assert.Equal(RunRestorePhase.CombatMap, Save.RestorePhase);
        // Writing the restored run again must give the same text, which covers the fields that
        // have no check of their own above.
        Save.SaveRunCheckpoint(CombatMapNodeCompleted);
        Assert.Equal(written, File.ReadAllText(SavePath));
    }

    [Fact]
    public void A_second_restore_in_one_game_finds_what_was_saved_since_the_first()
    {
        using var game = StartRun();
        PlayAWhile();
        SampleRun.Resume();
        Run.CrystalCount = 300;
        Save.SaveRunCheckpoint(CombatMapNodeCompleted);
        string written = File.ReadAllText(SavePath);

        Await(Manager.RestoreGameData());
        Manager.RestoreBuff();
        // Called twice on purpose: restoring must replace the blessings, not add them a second
        // time.
        Manager.RestoreBuff();
        Save.SaveRunCheckpoint(CombatMapNodeCompleted);

        Assert.Single(Run.OwnedBuffs);
        Assert.Equal(written, File.ReadAllText(SavePath));
    }

    [Fact]
    public void A_run_that_another_program_holds_is_not_replaced_by_a_new_one()
    {
        using var game = StartRun();
        game.ExpectsErrors = true;
        // Without patience the game gives up on a locked file at once instead of waiting for it.
        game.App.Data.Patience = TimeSpan.Zero;
        PlayAWhile();

        // FileShare.None shuts out the game's own reads, so the start cannot tell whether a run
        // exists.
        using (File.Open(SavePath, FileMode.Open, FileAccess.Read, FileShare.None))
            SampleRun.Start();
        // The lock is gone by now, but this write must not put the new run over a save that could
        // not be read. After Resume has read it, writing works again.
        Save.SaveRunCheckpoint(RoomGenerated);
        SampleRun.Resume();

        Assert.Equal(10, Save.RoomIndex);
        Run.GoldCount = 7;
        Save.SaveRunCheckpoint(CombatMapNodeCompleted);
        Assert.Equal(7, Save.LoadFromDisk().goldCount);
    }

    /// <summary>
    /// The kind decides. A normal room gets its fight back and at least one enemy (0 becomes 1),
    /// while a spring loses both, whatever was saved.
    /// </summary>
    [Theory]
    [InlineData(RoomType.NORMAL, false, 2, true, 2)]
    [InlineData(RoomType.NORMAL, true, 0, true, 1)]
    [InlineData(RoomType.SPRING, false, 2, false, 0)]
    [InlineData(RoomType.SPRING, true, 2, false, 0)]
    public void A_room_and_its_cards_are_made_to_agree_with_their_kind(
        RoomType kind, bool savedFight, int savedEnemies, bool fight, int enemies)
    {
        using var game = StartRun();
        Enter(kind);
        Room.HasCombat = savedFight;
        Room.CombatMap = CombatMapGenerator.GenerateMap(savedEnemies, 0, 1, EnemyLocation.Shadow, 0, false);
        Room.ToChooseRoomCategoryList = [Manager.BuildRoomParam(kind)];
        // Spoils the card that led here as well as the one on offer.
        foreach (RoomSelectParam card in (RoomSelectParam[])[Save.CurrentRoomSelectParam, Room.ToChooseRoomCategoryList[0]])
        {
            card.HasCombat = savedFight;
            card.NormalEnemyCount = savedEnemies;
        }
        Save.SaveRunCheckpoint(CombatMapGenerated);

        SampleRun.Resume();

        RoomSelectParam next = Room.ToChooseRoomCategoryList[0];
        Assert.Equal((fight, enemies, fight, enemies), (Room.HasCombat, Room.NormalEnemyCount, next.HasCombat, next.NormalEnemyCount));
        // The map survives only where its enemies still match: 2 stays 2 in the first row, whereas
        // 0 became 1 and 2 became 0 in the others.
        Assert.Equal(enemies == savedEnemies, Room.CombatMap is not null);
    }

    [Fact]
    public void Marks_without_a_uid_of_their_own_get_one_and_huge_numbers_are_cut()
    {
        using var game = StartRun();
        List<MarkEntity> marks = Run.RunMarkEntities;
        // A uid of 0 counts as none and a shared one belongs to a single mark, so both cases need
        // a new number. The negative one is unique and stays.
        marks[0].uid = 0;
        marks[1].uid = marks[2].uid;
        marks[3].uid = -5;
        marks[3].markNumber = int.MaxValue;
        Save.KilledNormalEnemies.Add(new KilledEnemyData { oid = 810001, count = int.MaxValue });
        Save.SaveRunCheckpoint(RoomGenerated);

        SampleRun.Resume();

        Assert.Equal(marks.Count, Run.RunMarkEntities.Where(mark => mark.uid != 0).DistinctBy(mark => mark.uid).Count());
        Assert.Equal(-5, Run.RunMarkEntities[3].uid);
        // Both numbers were int.MaxValue; cutting them to a million leaves room for later
        // additions.
        Assert.Equal((1_000_000, 1_000_000), (Run.RunMarkEntities[3].markNumber, Save.KilledNormalEnemies[0].count));
    }

    [Fact]
    public void The_player_is_told_once_that_saving_fails()
    {
        using TestGame game = Fights.Start(Fights.Plain with { HasViews = true });
        game.ExpectsErrors = true;
        // A directory under the name of the temporary file makes it impossible to create that
        // file, so writing the run fails.
        Directory.CreateDirectory(new RunSaveFile(game.App.Data.Path, SampleRun.UserId).FilePath + ".tmp");
        bool IsTold() => game.App.Scenes.FindAll<Label>().Any(label => label.Text == SavingFailsNotice.Text);

        Save.SaveRunCheckpoint(RoomGenerated);
        game.Until(IsTold);
        game.Until(() => !IsTold());
        // Saving fails again, but the notice has been given once and must not return.
        Save.SaveRunCheckpoint(RoomGenerated);
        game.Step(30);

        Assert.False(IsTold());
    }

    [Fact]
    public void No_single_damaged_value_costs_the_run()
    {
        using var game = StartRun();
        game.ExpectsErrors = true;
        PlayAWhile();
        string written = File.ReadAllText(SavePath);
        string[] nonsense = ["null", "\"text\"", "-2147483648", "2147483647", "1e300", "[null]", "{}"];
        // One of each kind of place; without this one the file is rightly no run.
        var places = Places(JsonNode.Parse(written)!, [])
            .Where(place => place is not ["isNewGame"] && !place.OfType<int>().Any(index => index > 0)).ToList();
        // Pairs each place with each of the seven values, so one pass damages exactly one value.
        foreach ((object[] place, string value) in places.SelectMany(_ => nonsense, (place, value) => (place, value)))
        {
            // Parsed anew each time; otherwise the damage of earlier passes would add up.
            JsonNode document = JsonNode.Parse(written)!;
            // Follows the path up to its last step, by index in arrays and by name in objects. The
            // last step is then overwritten in the node found.
            JsonNode holder = place[..^1].Aggregate(document, (node, step) => step is int index ? node[index]! : node[(string)step]!);
            if (place[^1] is int last)
                holder[last] = JsonNode.Parse(value);
            else
                holder[(string)place[^1]] = JsonNode.Parse(value);
            File.WriteAllText(SavePath, document.ToJsonString());

            SampleRun.Resume();

            string what = $"{string.Join('.', place)} = {value}";
            // Gold serves as the witness: damage elsewhere must not throw away the rest of the
            // run.
            Assert.True(place is ["goldCount"] || Run.GoldCount == 45, what);
            Assert.True(Save.RoomIndex is >= 1 and <= 35 && Manager.getRoomList().Count > 0 && Run.CrystalCount >= 0, what);
            // A link to a node that does not exist would lead the player nowhere, so surviving
            // maps must have none.
            Assert.True(Room.CombatMap is not { } map
                || map.AllNodes.SelectMany(node => node.NextNodeIds).All(id => map.GetNode(id) is not null), what);
            // The next id must lie above those in use, or two blessings would share one. Without
            // blessings the maximum counts as 0, so the next id is at least 1.
            Assert.True(Run.NextBuffInstanceId > Run.OwnedBuffs.Select(buff => buff.InstanceId).DefaultIfEmpty().Max(), what);
        }
    }

    [Fact]
    public void What_this_game_does_not_have_or_can_not_use_is_left_out_without_an_error()
    {
        using var game = StartRun();
        // Id 7 stands for something unknown in each list. The stock is looked at before the
        // restore, because it is already emptied while the save is read.
        Resume("""
            "selectSpiritIds": [7], "selectedGraceBuffs": [{ "Oid": 210000 }], "dropItemIds": [{ "oid": 7, "num": 1 }],
            "unusedConsumableIds": [{ "oid": 7, "num": 1 }, { "oid": 210000, "num": 0 }], "selectedMarkContainer": { "oId": 7 },
            "runMarkEntities": [{ "uid": 1, "itemMarkSOId": 7 }], "overloadedMarkUids": [1, 7], "shopRuntime": { "stock": [{ "itemOid": 7 }] },
            "settlementInventoryRewardItems": [{ "oid": 7, "num": 1 }],
            "currentRoomRuntime": { "eventRuntime": { "eventId": "EV_A1_MOTH", "phase": 1, "chosenOptionIndex": 7, "pendingBuffType": 77 } }
            """, asRead: () => Assert.Empty(Save.ShopRuntime!.stock));

        // The unknown item and the one with a count of 0 are gone. The orb is there although the
        // save does not mention it.
        Assert.Equal(Orb, Assert.Single(Run.DungeonInventoryConsumables).oId);
        Assert.Equal(MarkContainerSelectionService.StartingContainerOid, Run.MarkContainerSo!.oId);
        Assert.Empty(Save.DropItems.Concat(Save.SettlementInventoryRewardItems));
        // Uid 1 belongs to a saved mark and stays; 7 has no mark and is dropped.
        Assert.Equal([1], Save.OverloadedMarkUids);
        // Option 7 and buff type 77 cannot be used, so the event counts as resolved with no buff
        // pending, and the player is not stuck in it.
        Assert.Equal((EventRoomRuntimeData.PhaseResolved, -1), (Room.EventRuntime!.phase, Room.EventRuntime.pendingBuffType));
    }

    [Fact]
    public void A_room_and_its_cards_keep_no_more_drops_than_fit_on_the_screen()
    {
        using var game = StartRun();
        RoomSelectParam card = Manager.BuildRoomParam(RoomType.NORMAL);
        card.ResolvedDrops = [.. Enumerable.Repeat(new ResolvedDropItem { Type = DropType.BUFF, IsRandomBuffOffer = true }, 9)];
        // A list of its own, so the room and the card must each be cut from nine to four.
        Room.DropItems = [.. card.ResolvedDrops];
        Room.ToChooseRoomCategoryList = [card];
        Save.SaveRunCheckpoint(RoomGenerated);

        SampleRun.Resume();

        Assert.Equal((4, 4), (Room.DropItems.Count, Room.ToChooseRoomCategoryList[0].ResolvedDrops.Count));
    }

    [Theory]
    [InlineData(210000, 99, 99)]
    [InlineData(210000, int.MaxValue, 99)]
    [InlineData(Orb, 150, 150)]
    public void Charges_are_cut_to_two_digits_but_shop_orbs_are_not(int oid, int saved, int read)
    {
        using var game = StartRun();
        Resume($$""" "unusedConsumableIds": [{ "oid": {{oid}}, "num": {{saved}} }] """);

        // Adds up the counts of the entries with this id, so the check holds however the charges
        // are spread over them.
        Assert.Equal(read, Run.DungeonInventoryConsumables.Where(item => item.oId == oid).Sum(item => item.collapseNum));
    }

    [Theory]
    [InlineData(RoomSelected)]
    [InlineData(RewardGenerated)]
    public void A_room_that_begins_anew_or_owes_its_rewards_has_not_shown_its_cards(RunCheckpointReason reason)
    {
        using var game = StartRun();
        // Set before saving, so that the false after the restore comes from the checkpoint's
        // reason and not from a default.
        Room.RoomChoicesGenerated = true;
        Save.SaveRunCheckpoint(reason);

        SampleRun.Resume();

        Assert.False(Room.RoomChoicesGenerated);
    }

    [Fact]
    public void A_common_map_is_no_lesson_and_forgets_only_the_enemies_that_this_game_does_not_have()
    {
        using var game = StartRun();
        Room.CombatMap = CombatMapGenerator.GenerateMap(2, 0, 1, EnemyLocation.Shadow, 0, false);
        Room.CombatMap.IsTutorialMap = true;
        // No enemy has this id, so the node forgets it and gets 0. The next one is known and
        // stays, and neither costs the map.
        Room.CombatMap.AllNodes[0].SelectedEnemyOid = 530042;
        Room.CombatMap.AllNodes[1].SelectedEnemyOid = 810002;
        Save.SaveRunCheckpoint(CombatMapGenerated);

        SampleRun.Resume();

        Assert.False(Room.CombatMap!.IsTutorialMap);
        Assert.Equal([0, 810002], Room.CombatMap.AllNodes.Take(2).Select(node => node.SelectedEnemyOid));
    }

    [Fact]
    public void A_map_whose_open_node_is_already_done_is_made_anew()
    {
        using var game = StartRun();
        Room.CombatMap = CombatMapGenerator.GenerateSingleEnemyMap(810002);
        // Marked by hand instead of through CompleteNode, so the node is done and yet still open
        // to be chosen. With no other node the run could not go on.
        Room.CombatMap.AllNodes[0].IsCompleted = true;
        Save.SaveRunCheckpoint(CombatMapGenerated);

        SampleRun.Resume();

        Assert.Null(Room.CombatMap);
    }

    [Fact]
    public void A_map_whose_last_fight_leads_to_what_counts_as_taken_is_made_anew()
    {
        using var game = StartRun();
        Room.CombatMap = CombatMapGenerator.GenerateMap(2, 0, 1, EnemyLocation.Shadow, 0, false);
        // Each node is done and none can be chosen, while the last choice is said to be the first
        // node. Such a map offers no next step, so it is dropped.
        Room.CombatMap.AllNodes.ForEach(node => (node.IsCompleted, node.IsSelectable) = (true, false));
        Room.CombatMap.LastSelectedNodeId = 0;
        Save.SaveRunCheckpoint(CombatMapNodeCompleted);

        SampleRun.Resume();

        Assert.Null(Room.CombatMap);
    }

    [Fact]
    public void A_map_with_doubled_or_endlessly_many_nodes_is_cut_to_what_a_room_can_have()
    {
        using var game = StartRun();
        Room.CombatMap = CombatMapGenerator.GenerateMap(2, 0, 1, EnemyLocation.Shadow, 0, false);
        List<CombatMapNode> nodes = Room.CombatMap.AllNodes;
        // Remembers the nodes before the list is swollen, as the measure for what must be left.
        List<CombatMapNode> sound = [.. nodes];
        List<int> links = [.. nodes[0].NextNodeIds];
        nodes[0].NextNodeIds.AddRange(links);
        // Repeats each node and adds ten thousand more with ids from 100 up.
        nodes.AddRange([.. nodes, .. Enumerable.Range(100, 10_000).Select(id => new CombatMapNode(id, 1, 0))]);
        // Gives nodes without a successor a link to the last sound node, so that the additions
        // cannot be told apart as dead ends.
        nodes.ForEach(node => node.NextNodeIds = node.NextNodeIds is [] ? [sound[^1].NodeId] : node.NextNodeIds);
        Save.SaveRunCheckpoint(CombatMapGenerated);

        SampleRun.Resume();

        nodes = Room.CombatMap!.AllNodes;
        // The sound nodes come first and in their old order; the repeats behind them must lose.
        Assert.Equal(sound.Select(node => node.NodeId), nodes.Take(sound.Count).Select(node => node.NodeId));
        Assert.True(nodes.CountBy(node => node.LayerIndex).All(layer => layer.Value <= 3));
        // The links of the first node had been doubled, and each must be back to a single entry.
        Assert.Equal(links, nodes[0].NextNodeIds);
    }

    /// <summary>
    /// With the same saved numbers, schema 4 gets its fatigue reset to 0 and its gap set to 1.
    /// Schema 5 keeps both, but within limits: 9 becomes 4 and -2 becomes 0.
    /// </summary>
    [Theory]
    [InlineData(4, 0, 1)]
    [InlineData(5, 4, 0)]
    public void Older_saves_are_brought_up_to_date(int schema, int fatigue, int gap)
    {
        using var game = StartRun();
        Resume($$"""
            "saveSchemaVersion": {{schema}}, "roomIndex": 9, "roomFatigueScore": 9, "eventOfferGap": -2, "nextBuffInstanceId": 0,
            "unusedConsumableIds": [{ "oid": {{Orb}}, "num": 3 }, { "oid": 210000, "num": 1 }, { "oid": {{Orb}}, "num": 2 }],
            "selectedMarkContainer": { "oId": 310001, "MarkEntities": [{ "uid": 7, "numberType": [1, 7, 5] }] },
            "currentLocationBossOid": 830007
            """, asRead: () => Assert.Equal((fatigue, gap, 1), (Save.RoomFatigueScore, Save.EventOfferGap, Save.NextBuffInstanceId)));

        // The two stacks of orbs, 3 and 2, become one of 5, placed after the other item.
        Assert.Equal([(210000, 1), (Orb, 5)], Run.DungeonInventoryConsumables.Select(item => (item.oId, item.collapseNum)));
        // The mark is taken over from the container's own list, and of the types 1, 7 and 5 only
        // one remains.
        Assert.Equal([NumberType.Iron], Run.RunMarkEntities.Single(mark => mark.uid == 7).numberType);
        // Room 9 lies in Lava, so the saved boss of another land is replaced by one of Lava's.
        Assert.InRange(Run.CurrentLocationBossOid, 830002, 830003);
        Assert.Equal((RoomType.NORMAL, 2), (Room.RoomType, Room.NormalEnemyCount));
    }

    /// <summary>
    /// Schema 2 keeps its cards in room 9 and has the shop penalty marked as settled. Schema 4
    /// loses its cards in rooms 11 and 13, and schema 5 keeps them; in both the penalty stays open.
    /// </summary>
    [Theory]
    [InlineData(2, 9, true, true)]
    [InlineData(4, 11, false, false)]
    [InlineData(4, 13, false, false)]
    [InlineData(5, 11, true, false)]
    public void Older_saves_keep_their_room_cards_where_the_rules_are_the_same_and_owe_no_shop_penalty(
        int schema, int room, bool keepsCards, bool isResolved)
    {
        using var game = StartRun();
        Resume($$"""
            "saveSchemaVersion": {{schema}}, "roomIndex": {{room}}, "shopRuntime": { "roomIndex": {{room}}, "shopOpened": true },
            "currentRoomRuntime": { "roomIndex": {{room}}, "toChooseRoomCategoryList": [{ "DisplayName": "saved" }] }
            """);

        Assert.Equal(
            (keepsCards, isResolved), (Manager.getRoomList() is [{ DisplayName: "saved" }], Save.ShopRuntime!.openPenaltyResolved));
    }

    [Fact]
    public void The_snapshot_of_another_room_is_ignored_with_its_map()
    {
        using var game = StartRun();
        PlayAWhile();
        // Moves the index alone, so the room snapshot in the file still names the room before it.
        Save.RoomIndex++;
        Save.SaveToDisk();
        SampleRun.Resume();
        Assert.Null(Room.CombatMap);
    }

    [Fact]
    public void Saved_blessings_get_an_order_and_ids_that_their_records_share()
    {
        using var game = StartRun();
        Resume("""
            "selectedGraceBuffs": [
              { "Oid": 530000, "OrderIndex": 2147483646, "InstanceId": 4 }, { "Oid": 530001 },
              { "Oid": 530002, "OrderIndex": 1, "InstanceId": 4 }]
            """);
        List<RogueBuffBase> owned = RogueManager.Instance.getRogueBuffList(BuffLogicType.GraceBuff);
        // Sorted by saved order, with the record that has none at the end. The first in that order
        // keeps id 4, so its double moves to 5 and the one without an id gets 6.
        Assert.Equal([(530002, 4L), (530000, 5L), (530001, 6L)], owned.Select(buff => (buff.oId, buff.InstanceId)));

        // The count goes to the last blessing and the middle one is removed. After the restore the
        // 8 must still be with 530001, so state follows the blessing and not its position.
        owned[2].rogueLogic.SetParam("count", 8);
        game.Await(RogueManager.Instance.removeRogueBuff(owned[1]));
        Save.SaveToDisk();
        SampleRun.Resume();
        Assert.Equal([(530002, 0), (530001, 8)], Run.OwnedBuffs.Select(buff => (buff.oId, buff.rogueLogic.GetParam("count", 0))));
    }

    [Theory]
    [InlineData("")]
    [InlineData(".copy")]
    public void No_changed_byte_of_the_run_goes_unnoticed_or_costs_anything(string ending)
    {
        using var game = StartRun();
        game.ExpectsErrors = true;
        PlayAWhile();
        string file = SavePath + ending;
        byte[] sound = File.ReadAllBytes(file);
        // Compared in written form, so one check covers the whole run.
        byte[] run = RunSaveJson.Write(Save.LoadFromDisk());
        // Tries each of the first 64 bytes and after that one in 97, which keeps the number of
        // passes small.
        for (int at = 0; at < sound.Length; at = at < 64 ? at + 1 : at + 97)
        {
            int linesBefore = game.Lines.Count;
            // Flips one bit, a different one from byte to byte: at position 10 it is bit 10 % 8 =
            // 2. The length stays the same, so size alone gives nothing away.
            File.WriteAllBytes(file, [.. sound[..at], (byte)(sound[at] ^ 1 << at % 8), .. sound[(at + 1)..]]);

            // The run has to come from whichever of the two files is untouched.
            Assert.Equal(run, RunSaveJson.Write(Save.LoadFromDisk()));
            Assert.Contains(game.Lines.Skip(linesBefore), line => line.Level >= LogLevel.Warning);
            // Loading must also have repaired the damaged file, which is why the next pass can
            // start from a sound pair.
            Assert.Equal(sound, File.ReadAllBytes(file));
        }
    }

    /// <summary>
    /// Neither file is as it was written. In the first row the copy is no longer JSON, so the file
    /// with 46 wins; in the second the file holds a list where a number belongs, so the copy with
    /// 47 wins.
    /// </summary>
    [Theory]
    [InlineData("46", "4X", 46)]
    [InlineData("[5]", "47", 47)]
    public void A_run_goes_on_from_the_sounder_of_two_damaged_files(string inFile, string inCopy, int gold)
    {
        using var game = StartRun();
        game.ExpectsErrors = true;
        PlayAWhile();
        string sound = File.ReadAllText(SavePath);
        File.WriteAllText(SavePath, sound.Replace("\"goldCount\": 45", $"\"goldCount\": {inFile}"));
        File.WriteAllText(SavePath + ".copy", sound.Replace("\"goldCount\": 45", $"\"goldCount\": {inCopy}"));

        SampleRun.Resume();
        Assert.Equal((10, gold), (Save.RoomIndex, Run.GoldCount));
        // A second restore must reach the same choice, so the first may not have left the pair in
        // a worse state.
        SampleRun.Resume();
        Assert.Equal((10, gold), (Save.RoomIndex, Run.GoldCount));
    }

    [Fact]
    public void Another_file_of_the_game_in_place_of_the_run_is_no_run()
    {
        using var game = StartRun();
        game.ExpectsErrors = true;
        PlayAWhile();
        Preferences.SetInt("level", 1);
        Preferences.Save();
        // The preferences are a sound file of the same game, so being readable is not enough to
        // pass for a run; the copy has to step in.
        File.Copy(game.App.Data.PathOf("preferences.json"), SavePath, overwrite: true);

        SampleRun.Resume();
        Assert.Equal((10, 45), (Save.RoomIndex, Run.GoldCount));
    }

    [Fact]
    public void A_run_that_was_left_in_a_write_goes_on_from_the_newer_file_and_never_from_the_older_copy()
    {
        using var game = StartRun();
        AdvanceTo(2);
        byte[] older = File.ReadAllBytes(SavePath);
        AdvanceTo(3);
        // Puts back the copy of room 2, as if the game had stopped after writing the file but
        // before renewing the copy.
        File.WriteAllBytes(SavePath + ".copy", older);

        Assert.Equal(3, Save.LoadFromDisk().roomIndex);
        File.Delete(SavePath);
        // With the file gone, room 3 can only come from what the first load left behind, so that
        // load must have replaced the older copy.
        Assert.Equal(3, Save.LoadFromDisk().roomIndex);
    }

    [Theory]
    [InlineData("", true)]
    [InlineData(".bak", true)]
    [InlineData(".tmp", true)]
    [InlineData(".corrupt", false)]
    public void A_run_is_found_under_the_names_that_a_stopped_write_leaves(string ending, bool isFound)
    {
        using var game = StartRun();
        AdvanceTo(3);
        // Otherwise the run would be found in the copy and the name under test would not matter.
        File.Delete(SavePath + ".copy");
        File.Move(SavePath, SavePath + ending);
        // A room index of 0 means that no run was read; a file put aside as corrupt must not come
        // back as one.
        Assert.Equal(isFound ? 3 : 0, Save.LoadFromDisk().roomIndex);
    }

    [Theory]
    [InlineData("")]
    [InlineData("{ \"roomIndex\": 3")]
    [InlineData("[]")]
    public void An_unreadable_file_is_put_aside(string text)
    {
        using var game = StartRun();
        game.ExpectsErrors = true;
        File.WriteAllText(SavePath, text);
        Assert.True(Save.LoadFromDisk().isNewGame);
        // The text moves to the other name unchanged, so nothing is lost and the next save finds
        // its place free.
        Assert.Equal((false, text), (File.Exists(SavePath), File.ReadAllText(SavePath + ".corrupt")));
    }

    /// <summary>
    /// Checkpoints, at the end of the class, supplies the numbered runs and recognises a mixture of
    /// two of them.
    /// </summary>
    [Fact]
    public void Killing_the_game_in_a_write_leaves_the_old_run_or_the_new() => KillTest.Run<Checkpoints>();

    [Fact]
    public void The_old_file_name_is_taken_over_but_leads_nowhere_else()
    {
        using var game = StartRun();
        string folder = game.App.Data.Path;
        File.WriteAllText(Path.Combine(folder, "old-gamesave.json"), """{ "roomIndex": 5 }""");
        // The old name is built from the user id, so an id with a path in it must not reach the
        // file in the folder above.
        Assert.False(new RunSaveFile(Directory.CreateDirectory(Path.Combine(folder, "inner")).FullName, "../old").Exists);

        var file = new RunSaveFile(folder, "old");
        Assert.Equal(5, file.Read().roomIndex);
        // The new name is 64 hexadecimal digits, so no character of the id can act as part of a
        // path.
        Assert.Matches("[/\\\\][0-9a-f]{64}-gamesave.json$", file.FilePath);
        // Reading alone creates the new file, and the old one is kept beside it.
        Assert.True(File.Exists(file.FilePath) && File.Exists(Path.Combine(folder, "old-gamesave.json")));
    }

    /// <summary>
    /// A changed mark turns no phase into the room's start but leaves the shop alone, and a pause
    /// changes nothing. An opened event owes its reward, and a newly selected room starts over.
    /// </summary>
    [Theory]
    [InlineData(RunRestorePhase.None, MarkChanged, RunRestorePhase.RoomStart)]
    [InlineData(RunRestorePhase.Shop, MarkChanged, RunRestorePhase.Shop)]
    [InlineData(RunRestorePhase.None, AppPauseSafe, RunRestorePhase.None)]
    [InlineData(RunRestorePhase.CombatMap, EventOpened, RunRestorePhase.RewardPending)]
    [InlineData(RunRestorePhase.Shop, RoomSelected, RunRestorePhase.RoomStart)]
    public void A_checkpoint_says_where_the_run_goes_on(RunRestorePhase before, RunCheckpointReason reason, RunRestorePhase after)
    {
        using var game = StartRun();
        Save.RestorePhase = before;
        // Belongs to the current room, so that its loss after RoomSelected is due to the reason
        // and not to a wrong index.
        Save.ShopRuntime = new ShopRuntimeDTO { roomIndex = Save.RoomIndex };
        Save.CaptureRunCheckpoint(reason);
        Assert.Equal((after, reason != RoomSelected), (Save.RestorePhase, Save.ShopRuntime is not null));
    }

    [Fact]
    public void Safe_writes_wait_for_every_open_scope()
    {
        using var game = StartRun();
        IDisposable outer = GameSaveData.SuppressAutoCheckpoints(), inner = GameSaveData.SuppressAutoCheckpoints();
        inner.Dispose();
        // Disposing a scope twice must count once, or the outer scope would be lifted early.
        inner.Dispose();
        Assert.False(Save.SaveRunCheckpointIfSafe(ItemObtained));
        // A refused write leaves no trace, neither in the reason nor on disk.
        Assert.Equal((None, false), (Save.CheckpointReason, File.Exists(SavePath)));
        outer.Dispose();
        Assert.True(Save.SaveRunCheckpointIfSafe(ItemObtained));
    }

    [Fact]
    public void Safe_writes_wait_for_the_end_of_the_fight()
    {
        using var game = new TestGame();
        bool wasSafeBefore = false;
        // BeforeFight asks while the arena is being built, before there is a fight to wait for.
        game.Await(BattleArena.StartAsync(
            new BattlePlan { HasViews = false, BeforeFight = () => wasSafeBefore = GameSaveData.CanSaveSafeCheckpoint() }));
        Assert.True(wasSafeBefore);

        Assert.False(Save.SaveRunCheckpointIfSafe(ItemObtained));
        Assert.NotEqual(ItemObtained, Save.CheckpointReason);

        // Between two fights, with the map open, writing is allowed again.
        BattleArena.Battle.isCombatMapActive = true;
        Assert.True(Save.SaveRunCheckpointIfSafe(ItemObtained));

        BattleArena.Battle.isCombatMapActive = false;
        // With the map closed, a pending reward also counts as the end of the fight. The item
        // checkpoint that follows must keep this phase, or the restored run would lose its reward.
        Save.CaptureRunCheckpoint(RewardGenerated);
        Assert.True(Save.SaveRunCheckpointIfSafe(ItemUsedSafe));
        Assert.True(Save.LoadFromDisk() is { checkpointReason: ItemUsedSafe, restorePhase: RunRestorePhase.RewardPending });
    }

    [Fact]
    public void A_full_disk_stops_the_settlement_but_not_the_run()
    {
        using var game = StartRun();
        game.ExpectsErrors = true;
        using IDisposable full = BlockWrites();
        // The step succeeds even though its checkpoint cannot be written; the failure goes to the
        // log.
        AdvanceTo(2);
        Assert.Contains(game.Errors, line => line.Contains("Failed to write checkpoint"));
        // Here the failure must reach the caller, because rewards must not be handed out for an
        // ending that is not on disk. The next check shows that memory is put back as well.
        Assert.ThrowsAny<Exception>(() => Save.BeginSettlementRewardTransaction(1, [], []));
        Assert.False(Save.HasPendingSettlementReward || Save.IsCompleted);
    }

    [Fact]
    public void An_ended_run_lasts_as_long_as_its_claim()
    {
        using var game = StartRun();
        // The null entry must disappear, not break the save; Single below would fail on a second
        // item.
        Save.BeginSettlementRewardTransaction(2, [new Item { oid = 300020, num = 4 }, null], []);
        string claim = Save.SettlementClaimId;
        Save.MarkSettlementRewardClaimed();
        SampleRun.Resume();
        Assert.Equal(
            (claim, true, 4), (Save.SettlementClaimId, Save.SettlementRewardClaimed, Save.SettlementInventoryRewardItems.Single().num));

        // An ended run with a pending reward but no claim id cannot be settled, so the reset
        // begins a new one in room 1.
        File.WriteAllText(SavePath, """{ "isNewGame": false, "isCompleted": true, "settlementRewardPending": true, "roomIndex": 20 }""");
        Run.Reset();
        Assert.Equal((true, 1), (Save.IsNewGame, Save.RoomIndex));
    }

    /// <summary>
    /// Builds a run with something in many parts of the save. Tests rely on its numbers after a
    /// restore: room 10, 120 crystals, 45 gold, two red and a blessing count of 3. Change them here
    /// and there together.
    /// </summary>
    private void PlayAWhile()
    {
        SampleRun.OfferEveryBlessing();
        AdvanceTo(9);
        // Entering this room from room 9 brings the run to room 10.
        Enter(RoomType.DUAL_CHALLENGE);
        RogueBuffBase grace = Blessing(530000);
        Grant(grace);
        grace.rogueLogic.SetParam("count", 3);
        Run.CrystalCount = 120;
        Run.GoldCount = 45;
        Run.IncrementColor(ColorType.Red);
        Run.IncrementColor(ColorType.Red);
        Run.RegisterShopDiscount("sale", 20);
        Run.RunMarkEntities[0].numberType = [NumberType.Burn];
        Run.DungeonInventoryConsumables.Add(AddressableResourceLoader<ItemSO>.Instance.GetResource(Orb)!);
        Save.RecordKilledEnemy(810001, "影子", EnemyCategory.Minion, EnemyLocation.Shadow, EnforcementLevel.Enforced);
        Room.CombatMap = CombatMapGenerator.GenerateMap(1, 1, 5, EnemyLocation.Lava, 1, true);
        Room.CombatMap.CompleteNode(0);
        Save.SaveRunCheckpoint(CombatMapNodeCompleted);
    }

    /// <param name="asRead">Looks at the save as it was read, before the run is restored from it.</param>
    private void Resume(string members, Action? asRead = null)
    {
        // The flag must be there, since a file without it is not taken for a run.
        File.WriteAllText(SavePath, $$"""{ "isNewGame": false, {{members}} }""");
        // After the reset, Save holds what was read from the file, which asRead needs to see
        // before the restore alters it.
        Run.Reset();
        asRead?.Invoke();
        SampleRun.Resume();
    }

    /// <summary>
    /// Lists the path to each value, a parent before what lies in it: { "a": [5] } gives a, then a
    /// with index 0. Plain values and null have nothing beneath them and end the search.
    /// </summary>
    private static IEnumerable<object[]> Places(JsonNode? node, object[] path) => node switch
    {
        JsonObject members => members.SelectMany(member => Places(member.Value, [.. path, member.Key]).Prepend([.. path, member.Key])),
        JsonArray entries => entries.SelectMany((entry, index) => Places(entry, [.. path, index]).Prepend([.. path, index])),
        _ => [],
    };

    /// <summary>
    /// Ties gold and marks to one number, so a file that mixes two writes gives itself away.
    /// </summary>
    private sealed class Checkpoints : INumberedWrites
    {
        public int Read()
        {
            CurrentGameDataLoader.Initialize().Forget();
            // Opens the save by the path that a login takes, so the test reads what a restarted
            // game would find.
            GameInfoManager.Ensure().AfterUserLogin(new RunSaveFile(App.Current.Data.Path, SampleRun.UserId));
            // The gold says which marks belong to it; any others mean that the file is not the
            // work of one write.
            Assert.Equal(MarksOf(Save.GoldCount), Save.RunMarkEntities!.Select(mark => mark.markNumber));
            return Save.GoldCount;
        }

        public void Write(int number)
        {
            Run.GoldCount = number;
            Run.RunMarkEntities = [.. MarksOf(number).Select(value => new MarkEntity { markNumber = value })];
            // A run still marked as new would not be taken for a run when it is read.
            Save.IsNewGame = false;
            Assert.True(Save.SaveRunCheckpointIfSafe(MarkChanged));
        }

        /// <summary>
        /// The number of marks jumps with the number, so the file grows and shrinks: 8 gives 56
        /// marks, 9 gives 63 % 60 = 3.
        /// </summary>
        private static IEnumerable<int> MarksOf(int number) => Enumerable.Repeat(number, number * 7 % 60);
    }
}
