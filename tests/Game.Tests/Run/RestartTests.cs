namespace Game.Tests.Run;

public sealed class RestartTests
{
    private const int Starts = 5;

    /// <summary>越缺越狂, which takes three places.</summary>
    private const int PlaceEater = 530169;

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
            if (start == 0)
                game.Await(RogueManager.Instance.AddRogueBuff(BattleArena.Blessing(PlaceEater)));
            game.Step();

            found.Add((GamePlayInfo.Current.MaxGraceBuffNum, BattleArena.Player.maxHealthPoints));
            share = MagicScentManager.Instance.GetPlayerMaxHealthGainMultiplier();
            BattleArena.Player.ModifyMaxHealthPointsFlat(1);
            GamePlayInfo.Current.GameSaveData.SaveRunCheckpoint(RunCheckpointReason.CombatMapGenerated);
        }

        Assert.InRange(share, 0.1f, 0.9f);
        Assert.Equal(
            Enumerable.Range(0, Starts).Select(gains => (found[0].Places, found[0].MaxHealth + MathF.Floor(gains * share))), found);
    }

    private static void BurnEveryScent()
    {
        GameLoadManager.EnsureRunModel();
        MagicScentManager.Instance.SetCurrentContainer(SampleRun.ApprenticeBottle);
        foreach (StaticMagicScentDO scent in MagicScentService.GetAllStatic())
            MagicScentManager.Instance.SetContainerScentLevel(scent.oid, scent.maxLevel);
    }
}
