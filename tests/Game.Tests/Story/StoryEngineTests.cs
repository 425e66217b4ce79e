/*
 * Checks how storylets are chosen, told and paid for, from single conditions up to a whole firing
 * with its speech panel. The tests of the rules build their own engine with EngineOf, call TryFire
 * to choose and Commit to use a storylet up. The tests of the whole path go through DataMgr after
 * StartWithGift and answer the panel with a finger. The blackboard is one shared instance, so a
 * game must be started before Board is touched. Writes to it wait in a queue unless its save mode
 * is immediate, which is why some tests look at the stored text before and after a flush.
 */
namespace Game.Tests.Story;

public sealed class StoryEngineTests
{
    private const TriggerPoint Point = TriggerPoint.OnInteractSpot;

    private static NarrativeDataBlackboard Board => NarrativeDataBlackboard.Instance;

    /// <summary>
    /// Each row is judged against a board that has seen A but not B and holds three = 3 and word =
    /// "b". Lists are split at commas and trimmed, so "B ,A" finds A. An empty list satisfies
    /// seenAll but not seenAny. A count that is no number asks for nothing, so "many" holds
    /// although B is unseen. A missing key equals empty text, a seen mark reads as "1", and
    /// operators are case-sensitive, so "EQ" fails even on equal values.
    /// </summary>
    [Theory]
    [InlineData("seen", "A", null, true)]
    [InlineData("notSeen", "A", null, false)]
    [InlineData("seenAll", "A, B", null, false)]
    [InlineData("seenAll", "", null, true)]
    [InlineData("seenAny", "B ,A", null, true)]
    [InlineData("seenAny", "", null, false)]
    [InlineData("seenCountGte", "A,B", "2", false)]
    [InlineData("seenCountGte", "B", "many", true)]
    [InlineData("eq", "nowhere", "", true)]
    [InlineData("eq", "seen.A", "1", true)]
    [InlineData("not", "nowhere", "x", true)]
    [InlineData("in", "word", "a, b ", true)]
    [InlineData("gt", "three", "2.5", true)]
    [InlineData("gt", "three", "3", false)]
    [InlineData("gte", "three", "3", true)]
    [InlineData("lt", "three", "3", false)]
    [InlineData("lte", "word", "3", false)]
    [InlineData("EQ", "three", "3", false)]
    public void A_condition_reads_the_blackboard(string op, string key, string? value, bool holds)
    {
        using var game = new TestGame();
        Board.MarkSeen("A");
        Board.Set("three", 3);
        Board.Set("word", "b");

        Assert.Equal(holds, new ConditionEvaluator(Board).Eval(new ConditionDef(op, key, value)));
    }

    [Fact]
    public void Only_the_highest_priority_is_drawn_from_and_by_weight()
    {
        using var game = new TestGame();
        var first = new StoryletDef { id = "first", priority = 10, once = true };
        StoryEngine engine = EngineOf(new() { id = "rare", weight = 0 }, first, new() { id = "common", weight = 3 });

        // TryFire only chooses. Twenty calls return the same storylet although it may be told
        // once, and it takes the Commit below to let the lower priority through.
        Assert.All(Enumerable.Range(0, 20), _ => Assert.Same(first, engine.TryFire(Point)));
        engine.Commit(first);

        // A weight of 0 still counts as 1, so "rare" is drawn once in 1 + 3 times, about 500 of
        // 2000. The bounds lie some six standard deviations away, which keeps chance from failing
        // the test.
        Assert.InRange(Enumerable.Range(0, 2000).Count(_ => engine.TryFire(Point)!.id == "rare"), 380, 620);
    }

    [Theory]
    [InlineData("REALMIN", 120, 0)]
    [InlineData("DAYS", 2 * 86400, 0)]
    [InlineData("RUNS", 0, 2)]
    public void A_cooldown_ends_on_time_and_not_before(string type, int seconds, int runs)
    {
        using var game = new TestGame();
        var storylet = new StoryletDef { id = "again", cooldown = new CooldownDef(type, 2) };
        StoryEngine engine = EngineOf(storylet);
        engine.Commit(storylet);

        // One second and one run short of the end. A row that counts only time or only runs gets a
        // step of -1 in the other measure here, and the steps below bring it back to zero.
        game.App.Clock.UtcShift += TimeSpan.FromSeconds(seconds - 1);
        Board.Add(NarrativeRunContext.EndedRunsKey, runs - 1);
        Assert.Null(engine.TryFire(Point));
        game.App.Clock.UtcShift += TimeSpan.FromSeconds(1);
        Board.Add(NarrativeRunContext.EndedRunsKey, 1);
        Assert.Same(storylet, engine.TryFire(Point));
    }

    [Fact]
    public void A_clock_that_was_a_year_ahead_once_silences_nobody_for_a_year()
    {
        using var game = new TestGame();
        var storylet = new StoryletDef { id = "again", cooldown = new CooldownDef("DAYS", 2) };
        StoryEngine engine = EngineOf(storylet);
        game.App.Clock.UtcShift += TimeSpan.FromDays(365);
        engine.Commit(storylet);
        Assert.Null(engine.TryFire(Point));

        // The storylet was told at a moment that now lies a year ahead. Such a stamp has to count
        // as expired, or the two days would only begin after that year.
        game.App.Clock.UtcShift -= TimeSpan.FromDays(365);

        Assert.Same(storylet, engine.TryFire(Point));
    }

    [Fact]
    public void A_broken_effect_or_a_corrupt_number_does_not_stop_the_commit()
    {
        using var game = new TestGame();
        NarrativeDataApi.SetString("ndb.visits", "many");
        // The stored "many" counts as 0 and "1.5" adds nothing, so only the 2 arrives. The last
        // effect shows that the list is carried on after the failure, and that TRUE is stored as
        // "1".
        EffectDef[] effects = [new("add", "visits", "1.5"), new("add", "visits", "2"), new("set", "won", "TRUE")];
        var storylet = new StoryletDef { id = "odd", effects = effects };

        EngineOf(storylet).Commit(storylet);
        // Commit has only queued its writes, so the key must not exist before the flush.
        Assert.False(NarrativeDataApi.HasKey("ndb.won"));
        Board.FlushSaveQueue();

        string[] keys = ["ndb.visits", "ndb.won", "ndb.Global.seen.odd"];
        Assert.Equal(["2", "1", "1"], keys.Select(key => NarrativeDataApi.GetString(key)));
    }

    [Fact]
    public void Blackboards_that_write_through_need_no_flush()
    {
        using var game = new TestGame();
        Board.Set("far", 1);
        Board.SaveMode = NarrativeSaveMode.Immediate;

        // The value is too large for an int and has to be stored whole. The earlier write of 1 is
        // still queued, and the count of 0 below shows that it is gone, so no later flush can put
        // it back over the new value.
        Board.Set("far", 5_000_000_000);
        new PlayerPrefsBackedBlackboard().MarkSeen("A");

        Assert.Equal(("5000000000", 0), (NarrativeDataApi.GetString("ndb.far"), Board.PendingSaveCount));
        Assert.Equal("1", Preferences.GetString("bb.Global.seen.A"));
    }

    [Fact]
    public void A_gift_that_is_still_owed_comes_with_the_next_storylet()
    {
        using ScreenGame game = StartWithGift();
        // Marked as seen without its reward being claimed, the gift is owed. It cannot be told
        // again, so the item can only come along with the firing of "silent", which has no reward
        // of its own.
        Board.MarkSeen("gift");
        DataMgr.StoryRepository.Add(new StoryletDef { id = "silent", triggers = [Point] });

        game.Await(DataMgr.FireAsync(Point), seconds: 1);

        Assert.Equal(1, InventoryLocalService.CountOf(300204));
    }

    [Fact]
    public void Two_firings_at_once_tell_a_storylet_once_and_its_gift_is_given_once()
    {
        using ScreenGame game = StartWithGift();
        long before = InventoryLocalService.CountOf(300204);

        Task both = Task.WhenAll(DataMgr.FireAsync(Point), DataMgr.FireAsync(Point));
        game.Until(() => Listener.IsAsked);
        // The storylet becomes seen only once its speech has been answered. Both firings are under
        // way by now, so the second must not tell it again or pay it again after the tap.
        Assert.False(Board.HasSeen("gift"));
        game.Tap(SpeechPanel.NextButton);
        game.Await(both, seconds: 1);

        Assert.Equal(before + 1, InventoryLocalService.CountOf(300204));
        Assert.True(Board.GetScoped("rewardClaimed.gift", "Global", false));
    }

    [Fact]
    public void A_storylet_whose_panel_is_destroyed_is_not_used_up()
    {
        using ScreenGame game = StartWithGift();
        Task<bool> firing = DataMgr.FireAsync(Point);
        game.Until(() => Listener.IsAsked);

        NarrativeDetailPanel.Instance!.Object.Destroy();
        game.Await(firing, seconds: 1);
        // The firing has to end without a mark on the board and without leaving the world blocked.
        // Otherwise the gift would be lost, or nothing could be tapped any more.
        Assert.False(Board.HasSeen("gift") || World.IsBlocked);

        DataMgr.FireAsync(Point).Forget();
        game.Until(() => Listener.IsAsked, seconds: 2);
    }

    [Fact]
    public void Writes_that_are_dropped_from_the_queue_never_reach_the_save()
    {
        using var game = new TestGame();
        NarrativeDataBlackboard board = NarrativeDataBlackboard.Instance;
        board.Set("kept", 1);
        NarrativeDataBlackboard.FlushNarrativeSaveQueue();
        board.Set("kept", 2);
        board.Set("dropped", 3);
        // Two keys wait, each with its latest value. Clearing the queue also takes back what the
        // board itself answers: "kept" falls to the flushed 1 and "dropped" is unknown.
        Assert.Equal(2, NarrativeDataBlackboard.GetPendingSaveCount());

        NarrativeDataBlackboard.ClearNarrativeSaveQueue();
        NarrativeDataBlackboard.FlushNarrativeSaveQueue();

        Assert.True(board.TryGet("kept", out int kept) && kept == 1);
        Assert.False(board.TryGet("dropped", out int _));
    }

    private static StoryEngine EngineOf(params StoryletDef[] storylets)
    {
        var repository = new StoryRepository();
        foreach (StoryletDef storylet in storylets)
        {
            // Overwrites the triggers of what is passed in, so callers need not set them and
            // cannot choose others.
            storylet.triggers = [Point];
            repository.Add(storylet);
        }
        return new StoryEngine(repository, Board);
    }

    /// <summary>
    /// The caller owns the game and has to dispose it. The dialogue holds an empty segment and an
    /// empty line on purpose of the test: both must be skipped, which leaves one line and so one
    /// tap to finish it.
    /// </summary>
    private static ScreenGame StartWithGift()
    {
        var game = new ScreenGame();
        StartUp.LoadAll();
        DataMgr.HasToldEverything = false;
        DataMgr.StoryRepository.Add(new StoryletDef
        {
            id = "gift",
            once = true,
            triggers = [Point],
            rewards = [new StoryRewardDef(300204, 1)],
            dialogue = new DialogueRef { sequence = [null, new DialogueSegment { lines = [null, new DialogueLine { text = "给。" }] }] },
        });
        return game;
    }
}
