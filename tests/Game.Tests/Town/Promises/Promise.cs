namespace Game.Tests.Town.Promises;

/// <summary>What something bought in town says that it does to a number which a player can see in a run.</summary>
/// <param name="Measure">Plays on from the first hand, as far as it takes to see the number.</param>
/// <param name="Expected">The number with the thing, from the number without it.</param>
internal sealed record Promise(Func<TestGame, float> Measure, Func<float, float> Expected, float Tolerance = 0.001f)
{
    public BattlePlan Plan { get; init; } = Fights.Plain with { HealthPoints = null, AttackPower = null };

    private static GamePlayInfo Run => GamePlayInfo.Current;

    public static Promise Adds(float difference, Func<TestGame, float> measure) => new(measure, plain => plain + difference);

    /// <summary>It is so with the thing and not without it.</summary>
    public static Promise Brings(Func<TestGame, bool> isSo) => Adds(1, game => isSo(game) ? 1 : 0);

    /// <summary>In the run's real scenes, and through their loading.</summary>
    public Promise Seen(int enemyOid = 810001) => this with { Plan = Plan with { HasViews = true, EnemyOid = enemyOid } };

    /// <summary>Compares a run with the thing to one without, as it starts and after a restart of the program.</summary>
    public void Verify(Action buy)
    {
        foreach (bool restarts in (bool[])[false, true])
            Assert.Equal(Expected(Play(() => { }, restarts)), Play(buy, restarts), Tolerance);
    }

    private float Play(Action buy, bool restarts)
    {
        using var folder = new TemporaryFolder();
        AppOptions options = folder.Options with { Seed = 1 };
        TestGame game = Towns.Open(options);
        try
        {
            buy();
            game.Await(BattleArena.StartAsync(Plan with { BottleOid = MarkContainerSelectionService.GetAvailableContainerSOs()[^1].oId }));
            if (restarts)
            {
                Run.GameSaveData.SaveRunCheckpoint(RunCheckpointReason.CombatMapGenerated);
                Restart();
            }
            float measured = Measure(game);
            if (!restarts && !Plan.HasViews && GameManager.InstanceOrNull is { IsRunTerminating: false } && BattleArena.IsAtRoomEnd)
            {
                game.Step(10, 0.5f);
                string paid = Belongings();
                Restart();
                game.Step(10, 0.5f);
                Assert.Equal(paid, Belongings());
            }
            return measured;
        }
        finally
        {
            game.Dispose();
        }

        void Restart()
        {
            game.App.LoseFocus();
            game.Dispose();
            game = new TestGame(options);
            Restore(game);
        }
    }

    private static string Belongings() =>
        $"{Run.GoldCount} gold, {Run.CrystalCount} crystals, {BattleArena.Player.healthPoints} health, "
        + $"{DungeonShopManager.GetShopOrbCount()} orbs";

    private void Restore(TestGame game)
    {
        if (!Plan.HasViews)
        {
            game.Await(BattleArena.RestoreUnseenAsync());
            return;
        }
        game.SkipMaps();
        game.Load(nameof(SceneName.GameLoadScene));
        game.Until(() => BattleController.InstanceOrNull is { IsWaitingForPlayer: true });
    }
}
