/*
 * Checks which storylets are told when a run ends and when the player comes home. Some tests play
 * a fight through Fights.Start and end it with Fall; others write the keys of a run to the shared
 * Board and ask a StoryEngine directly. There TryFire picks a storylet and Commit records it as
 * told, so what was committed bears on the next choice. ToldOfFalls and End read the outcome back
 * from the Board.
 */
using System.Text.RegularExpressions;

namespace Game.Tests.Story;

/// <summary>What is said after a run fits how it has ended.</summary>
public sealed class RunEndTests
{
    private static NarrativeDataBlackboard Board => NarrativeDataBlackboard.Instance;

    /// <summary>
    /// Gives "" as long as no end has been noted, which is what a run that is still going on must
    /// show.
    /// </summary>
    private static string End => Board.TryGet(NarrativeRunContext.EndKey, out string end) ? end : "";

    /// <summary>
    /// The settlement alone does not decide: Completed means taught in room 1 but won in room 35,
    /// and Death means lost only if the player really fell. Settled without a fall, the run was
    /// left.
    /// </summary>
    [Theory]
    [InlineData(1, SettlementTriggerType.Completed, false, NarrativeRunContext.Taught)]
    [InlineData(35, SettlementTriggerType.Completed, false, NarrativeRunContext.Won)]
    [InlineData(5, SettlementTriggerType.Death, false, NarrativeRunContext.Left)]
    [InlineData(5, SettlementTriggerType.Death, true, NarrativeRunContext.Lost)]
    public void The_town_hears_how_a_run_has_ended(int room, SettlementTriggerType settledAs, bool hasFallen, string end)
    {
        using TestGame game = Fights.Start(Fights.Plain with { Room = room, EnemyOid = room == 35 ? 830009 : 810001 });
        Assert.Equal("", End);

        if (hasFallen)
            Fall(game);
        else
            GameManager.Instance.SettleCurrentGame(settledAs);
        game.Step();

        Assert.Equal(end, End);
    }

    /// <summary>Whoever speaks of a defeat or of a victory speaks after one, in whatever order runs end.</summary>
    [Fact]
    public void Nobody_is_consoled_after_a_victory_nor_praised_after_a_defeat()
    {
        string[] ends = [NarrativeRunContext.Taught, NarrativeRunContext.Won, NarrativeRunContext.Lost, NarrativeRunContext.Left];
        // Gives 4 * 4 * 4 = 64 orders of nine runs, each beginning with the taught one. The end c
        // comes three times in a row and a, b, c return after it, so that repeated ends and later
        // storylets are reached too.
        var orders = from a in ends from b in ends from c in ends select (string[])[NarrativeRunContext.Taught, a, b, c, c, c, a, b, c];
        HashSet<string> told = [];
        foreach (string[] order in orders)
        {
            // A new game for each order, so that nothing told in one order counts as seen in the
            // next.
            using var game = new TestGame();
            StartUp.LoadAll();
            foreach (string end in order)
            {
                foreach (StoryletDef storylet in HearAfter(end))
                {
                    string text = string.Concat(storylet.dialogue!.sequence!.SelectMany(part => part!.lines!).Select(line => line!.text));
                    // Sorts a text by words of defeat first, then of victory. A text with neither
                    // may follow any end.
                    string? fits = Regex.IsMatch(text, "输了|败|灰心") ? NarrativeRunContext.Lost
                        : Regex.IsMatch(text, "赢了|瓶口开了") ? NarrativeRunContext.Won : null;
                    Assert.True(fits is null || fits == end, $"{storylet.id} speaks of a run that was {fits} after one that was {end}.");
                    told.Add(storylet.id);
                }
            }
        }
        // Guards against an empty check: at least these two storylets must have been among those
        // told.
        Assert.Superset(new HashSet<string> { "STL_TOWN_2", "STL_HUB_2" }, told);
    }

    [Fact]
    public void Every_return_is_greeted_with_another_line_than_the_last_and_none_stays_untold()
    {
        using var game = new TestGame();
        StartUp.LoadAll();
        var engine = new StoryEngine(DataMgr.StoryRepository, Board);
        var chance = new RandomSource(1);
        List<EnemyJsonData> guardians = EnemyDataLoader.GetAllEnemyJsonDatas().FindAll(enemy => enemy.category == EnemyCategory.Boss);
        Board.Set("story.won", 1);
        string[] ends = [NarrativeRunContext.Lost, NarrativeRunContext.Won, NarrativeRunContext.Left];
        List<string> told = [];
        // The seeded draws of guardian and end make the 500 runs repeatable. NoteStart comes
        // before the keys of each run, in the order in which a real run goes.
        for (int run = 0; run < 500; run++)
        {
            EnemyJsonData last = chance.Pick(guardians);
            NarrativeRunContext.NoteStart();
            Board.Set(NarrativeRunContext.EnemyKey, last.oid);
            Board.Set(NarrativeRunContext.ZoneKey, (int)last.location);
            Board.Set(NarrativeRunContext.EndKey, chance.Pick(ends));
            Board.Add(NarrativeRunContext.EndedRunsKey, 1);
            StoryletDef greeting = engine.TryFire(TriggerPoint.OnEnterHub)!;
            // On the first run there is no last greeting, so the comparison is with null and
            // passes. Commit must follow, or the engine would not know what was told.
            Assert.NotEqual(told.LastOrDefault(), greeting.id);
            engine.Commit(greeting);
            told.Add(greeting.id);
        }
        IEnumerable<string> all = DataMgr.StoryRepository.GetByTrigger(TriggerPoint.OnEnterHub).Select(storylet => storylet.id);
        // A new OnEnterHub storylet fails here if its condition is not met by the keys this loop
        // sets.
        Assert.Equal(all.Order(), told.Distinct().Order());
    }

    /// <summary>
    /// The health is the share that the enemy has left when the player falls: at 0.1 the guardian
    /// of room 7 draws STL_DEATH_CLOSE instead of the advice to grow. The second id is a pattern,
    /// since after STL_DEATH_0 any of five may follow.
    /// </summary>
    [Theory]
    [InlineData(7, 830001, 1, "STL_DEATH_GROWTH_1", "STL_DEATH_830001")]
    [InlineData(7, 830001, 0.1f, "STL_DEATH_CLOSE", "STL_DEATH_830001")]
    [InlineData(28, 830006, 1, "STL_DEATH_GROWTH_2", "STL_DEATH_830006")]
    [InlineData(35, 830009, 1, "STL_DEATH_6", "STL_DEATH_GROWTH_2")]
    [InlineData(10, 810020, 0.2f, "STL_DEATH_0", "STL_DEATH_[1-5]")]
    public void A_defeat_says_what_to_try_and_the_next_one_something_else(int room, int enemy, float health, string first, string second)
    {
        using TestGame game = Fights.Start(Fights.Plain with { Room = room, EnemyOid = enemy, HearsStories = true });
        BattleArena.Enemy.BasicData.SetHealthPoint(health * BattleArena.Enemy.BasicData.maxHealthPoint);
        Fall(game);
        Assert.Equal(first, ToldOfFalls().Single());

        // Counts the run as ended, so that the next question is that of a later defeat. It is
        // asked 20 times without Commit, so each answer is picked from the same state and a wrong
        // one has many chances to show.
        Board.Add(NarrativeRunContext.EndedRunsKey, 1);
        var engine = new StoryEngine(DataMgr.StoryRepository, Board);
        Assert.All(Enumerable.Range(0, 20), _ => Assert.Matches($"^{second}$", engine.TryFire(TriggerPoint.OnDeath)!.id));
    }

    [Fact]
    public void A_player_who_paid_the_last_hit_point_for_energy_is_told_to_rest()
    {
        using TestGame game = Fights.Start(Fights.Plain with { HealthPoints = 3, Energy = 0, HearsStories = true });
        // With no energy left, the three marks are paid for with the 3 hit points, so the player
        // falls by their own turn and not by the enemy's strength.
        BattleArena.Slot(5, 0);
        BattleArena.Slot(4, 1);
        BattleArena.Slot(3, 2);
        game.EndTurn();
        game.Until(() => ToldOfFalls().Any());

        Assert.Equal("STL_DEATH_DEBT", ToldOfFalls().Single());
    }

    [Fact]
    public void A_bomb_is_not_taken_for_a_debt()
    {
        const int Bomb = 220011;
        using TestGame game = Fights.Start(Fights.Plain with { Marks = BattleArena.Marks(1, 2, 3, 4), HearsStories = true });
        GameManager.Instance.AddToGameContainer(AddressableResourceLoader<ItemSO>.Instance.GetResource(Bomb));
        // One turn has to pass before the added item lies in the hand as an item mark, where
        // Single looks for it below.
        game.EndTurn();
        (BattleArena.Player.healthPoints, BattleArena.Player.actionPoint) = (3, 0);
        BattleArena.Slot(1, 0);
        BattleArena.Slot(4, 1);
        BattleArena.Slot(BattleArena.Hand.Single(mark => mark.markType == MarkType.ItemMark), 2);
        game.EndTurn();
        game.Until(() => ToldOfFalls().Any());

        // The last logged change leaves the energy at 0, just as in a debt. Only the cause of the
        // fall differs, and that is what must keep STL_DEATH_DEBT away.
        Assert.EndsWith("当前: 0", game.Lines.Last(line => line.Text.StartsWith("[PlayerStatusController] 行动点变化")).Text);
        Assert.DoesNotContain("STL_DEATH_DEBT", ToldOfFalls());
    }

    /// <summary>
    /// An attack power of 100 still counts as not grown and 200 as grown, so the limit lies between
    /// them. Warning and advice have to agree on it.
    /// </summary>
    [Theory]
    [InlineData(1, "STL_BOSS_830001", "STL_DEATH_GROWTH_1")]
    [InlineData(100, "STL_BOSS_830001", "STL_DEATH_GROWTH_1")]
    [InlineData(200, "STL_BOSS_830001_GROWN", "STL_DEATH_830001")]
    public void Only_who_has_not_grown_is_told_to_look_for_growth(float attackPower, string warning, string advice)
    {
        using TestGame game = Fights.Start(Fights.Plain with { Room = 7, EnemyOid = 830001, AttackPower = attackPower, HearsStories = true });
        game.Step();
        Assert.Equal([warning], DataMgr.StoryRepository.GetByTrigger(TriggerPoint.OnEnemyAfter).Select(storylet => storylet.id).Where(Board.HasSeen));
        // Once one of the two warnings has been given, neither may be offered again, or the player
        // would hear both.
        Assert.DoesNotContain(new StoryEngine(DataMgr.StoryRepository, Board).CandidatesFor(TriggerPoint.OnEnemyAfter),
            storylet => storylet.id.StartsWith("STL_BOSS_830001"));

        Fall(game);
        Assert.Equal(advice, ToldOfFalls().Single());
    }

    [Fact]
    public void The_card_of_the_enemy_does_not_stay_open_beneath_the_last_words()
    {
        using TestGame game = Fights.Start(Fights.Plain with { HasViews = true });
        RunningEnemySlotUICtrl view = BattleArena.Enemy.EnemyEffect!;
        view.OpenEnemyInfo();
        // The panel does not have to be there at once, so the fall waits until the card is really
        // open; otherwise there would be nothing to close.
        game.Until(() => view.enemyInfoPanel != null);

        Fall(game);
        Assert.True(view.enemyInfoPanel == null);
        Assert.Null(App.Current.Scenes.Find<EnemyInfoPanelCtrl>());
    }

    [Fact]
    public void Who_closes_the_game_before_the_town_has_greeted_them_is_greeted_at_the_next_start()
    {
        using var left = new TemporaryFolder();
        using (var folder = new TemporaryFolder())
        {
            using var game = new TestGame(folder.Options);
            game.Await(SampleTown.EnterAsync(TownProgress.Midway));
            Board.Set(NarrativeRunContext.EndKey, NarrativeRunContext.Won);
            // The end of the run must be written to disk before the folder is copied, because the
            // next game learns of it only from there.
            DataMgr.FlushNarrativeSaveQueue();
            SettlementManager.ReturnToTown();
            // Copies the folder directly after the return is asked for, with no frame in between,
            // so the town has not greeted yet. Nothing that the first game does later reaches the
            // copy.
            FolderCopy.Of(folder.Path).WriteInto(left.Path);
        }

        using var next = new TestGame(left.Options);
        StartUp.LoadAll();
        GameLoadManager.EnsureRunModel();
        DataMgr.HasToldEverything = false;
        next.Load(nameof(SceneName.MyRoomScene));
        HashSet<string> heard = [];
        next.PlayUntil(new AutoPlayer(next.Finger), () =>
        {
            // Silence is entered as "", so more than one entry means that at least one real line
            // was heard. The view must also be back at the main scene before the search ends.
            heard.Add(Listener.Speech?.Line ?? "");
            return heard.Count > 1 && CameraDirector.Instance.CurrentView == SceneViewLayer.MainSceneView;
        }, seconds: 120);
        Assert.Contains("欢迎回来，冒险者。", heard);
        Assert.DoesNotContain(heard, line => line.StartsWith("别灰心"));
    }

    /// <summary>
    /// Takes exactly the health that is left. The call is not awaited, so the game is stepped until
    /// the battle is lost, and once more for what follows the loss.
    /// </summary>
    private static void Fall(TestGame game)
    {
        BattleArena.Player.ModifyHealthPoints(-BattleArena.Player.healthPoints).Forget();
        game.Until(() => BattleArena.IsLost);
        game.Step();
    }

    /// <summary>
    /// Lists the seen storylets in the order of the repository, not in that of the telling. Callers
    /// that use Single rely on a game in which no earlier defeat was told.
    /// </summary>
    private static IEnumerable<string> ToldOfFalls() =>
        DataMgr.StoryRepository.GetByTrigger(TriggerPoint.OnDeath).Select(storylet => storylet.id).Where(Board.HasSeen);

    // The last guardian's words, the way home, and a visit to three houses.
    private static List<StoryletDef> HearAfter(string end)
    {
        NarrativeRunContext.NoteStart();
        Board.Set(NarrativeRunContext.EnemyKey, end == NarrativeRunContext.Won ? 830009 : 810002);
        var engine = new StoryEngine(DataMgr.StoryRepository, Board);
        // Heard before the end is noted, as in a run, and only for its effect on later choices:
        // this storylet is not among those returned.
        Hear(TriggerPoint.OnEndBattle);
        Board.Set(NarrativeRunContext.EndKey, end);
        TriggerPoint[] moments = [TriggerPoint.OnEnterHub, TriggerPoint.OnEnterTown, TriggerPoint.OnEnterTown, TriggerPoint.OnEnterTown];
        // The spread runs the moments at once and in order, so each visit already knows what the
        // one before has told. Moments without a fitting storylet give null and are dropped by
        // OfType.
        return [.. moments.Select(Hear).OfType<StoryletDef>()];

        StoryletDef? Hear(TriggerPoint moment)
        {
            StoryletDef? storylet = engine.TryFire(moment);
            if (storylet is not null)
                engine.Commit(storylet);
            return storylet;
        }
    }
}
