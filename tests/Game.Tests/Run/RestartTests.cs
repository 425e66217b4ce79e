/*
 * Starts games one after another on the same data folder and checks that what was saved comes back
 * unchanged. One test repeats the start five times under every scent, where rounding or a blessing
 * applied twice would add up. The others follow an overloaded mark through a restart, the end of a
 * room and the end of a run. Each game is disposed before the next one opens the folder.
 */
namespace Game.Tests.Run;

public sealed class RestartTests
{
    private const int Starts = 5;

    /// <summary>越缺越狂, which takes three places.</summary>
    private const int PlaceEater = 530169;

    private static MarkDeckService Deck => MarkDeckService.Instance;
    private static GameSaveData Save => GamePlayInfo.Current.GameSaveData;

    [Fact]
    public void Under_every_scent_a_restart_gives_and_takes_nothing_however_often()
    {
        using var folder = new TemporaryFolder();
        List<(int Places, float MaxHealth)> found = [];
        float share = 0;
        for (int start = 0; start < Starts; start++)
        {
            using var game = new TestGame(folder.Options);
            game.SkipMaps();
            if (start == 0)
                BurnEveryScent();
            game.Load(nameof(SceneName.GameLoadScene));
            game.Until(() => BattleController.InstanceOrNull is { IsWaitingForPlayer: true });
            // Added only on the first start. Later starts get it from the save, and if it took its
            // places again they would find fewer than the first.
            if (start == 0)
                game.Await(RogueManager.Instance.AddRogueBuff(BattleArena.Blessing(PlaceEater)));
            game.Step();

            // Measured before this start adds its own health, so each entry shows purely what the
            // restart brought back.
            found.Add((GamePlayInfo.Current.MaxGraceBuffNum, BattleArena.Player.maxHealthPoints));
            share = MagicScentManager.Instance.GetPlayerMaxHealthGainMultiplier();
            // One point is added in each start, of which only the share counts, and the checkpoint
            // hands it on to the next start.
            BattleArena.Player.ModifyMaxHealthPointsFlat(1);
            GamePlayInfo.Current.GameSaveData.SaveRunCheckpoint(RunCheckpointReason.CombatMapGenerated);
        }

        // The share must be a real fraction, or the test of rounding below would prove nothing.
        Assert.InRange(share, 0.1f, 0.9f);
        // Start n must find the first value plus n shares, rounded down once over the whole. With
        // a share of 0.5 that is 0, 0, 1, 1, 2 more; rounding each gain by itself would give 0
        // throughout.
        Assert.Equal(
            Enumerable.Range(0, Starts).Select(gains => (found[0].Places, found[0].MaxHealth + MathF.Floor(gains * share))), found);
    }

    [Fact]
    public void A_mark_that_was_overloaded_stays_out_of_play_until_the_room_ends()
    {
        using var folder = new TemporaryFolder();
        int overloaded;
        using (var game = new TestGame(folder.Options))
        {
            game.Await(BattleArena.StartAsync(new BattlePlan { Room = 2, AttackPower = 1e8f, BeforeFight = Fights.UseTheRoomsOwnMap }));
            overloaded = BattleArena.Hand[0].uid;
            Assert.True(BattleArena.Slot(BattleArena.Hand[0], 0, selfDestructs: true));
            GameManager.Instance.AttackEnemy();
            // The first game ends here, after a won fight but before the end of the room, so the
            // mark must still be out of play after loading.
            game.Until(() => Save.CheckpointReason == RunCheckpointReason.CombatMapNodeCompleted);
        }

        using var again = new TestGame(folder.Options);
        again.SkipMaps();
        again.Load(nameof(SceneName.GameLoadScene));
        again.Until(() => BattleController.InstanceOrNull is { IsWaitingForPlayer: true });
        Assert.Equal([overloaded], Deck.OverloadZone.Select(mark => mark.uid));
        Assert.False(Deck.DeckManager.IsInPiles(overloaded));

        // Winning and going on to the next fight closes the room, and only that returns the mark
        // to the piles.
        again.Await(BattleArena.WinAsync());
        again.Await(BattleArena.NextFightAsync());
        Assert.Empty(Deck.OverloadZone);
        Assert.True(Deck.DeckManager.IsInPiles(overloaded));
    }

    [Fact]
    public void A_run_that_is_over_leaves_no_overloaded_marks_in_its_file()
    {
        using TestGame game = Fights.Start();
        Assert.True(BattleArena.Slot(BattleArena.Hand[0], 0, selfDestructs: true));
        game.EndTurn();
        // Makes sure there is an overloaded mark to clear; without it the empty list below would
        // mean nothing.
        Assert.Single(Deck.OverloadZone);

        game.Await(SettlementManager.ResetRunAsync());
        Assert.Empty(Save.LoadFromDisk().overloadedMarkUids);
    }

    private static void BurnEveryScent()
    {
        // No scene has been loaded yet when the scents are burnt, so the run model is made first.
        GameLoadManager.EnsureRunModel();
        MagicScentManager.Instance.SetCurrentContainer(SampleRun.ApprenticeBottle);
        foreach (StaticMagicScentDO scent in MagicScentService.GetAllStatic())
            MagicScentManager.Instance.SetContainerScentLevel(scent.oid, scent.maxLevel);
    }
}
