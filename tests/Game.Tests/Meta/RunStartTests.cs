/*
 * Starts whole runs in a test game and checks what gear, a spirit and scents do to the player, the
 * run and its enemies. The first test plays the start twice from one save folder: Prepare sets up
 * the first pass, whose closing checkpoint feeds the second, and both must show the same numbers.
 * The other tests open games of their own. Current and Scents look up their singleton at each use,
 * so they follow whichever game is open.
 */
using Engine.Testing;
using static Game.BattleArena;

namespace Game.Tests.Meta;

public sealed class RunStartTests
{
    private const int FilthOid = 220015;

    private static GamePlayInfo Current => GamePlayInfo.Current;
    private static MagicScentManager Scents => MagicScentManager.Instance;

    [Fact]
    public void Gear_spirit_and_scents_act_once_on_a_run_also_when_it_is_restored()
    {
        using var folder = new TemporaryFolder();
        for (int start = 0; start < 2; start++)
        {
            using TestGame game = Towns.Open(folder.Options);
            if (start == 0)
                Prepare();
            bool isSetUp = false;
            game.Load(nameof(SceneName.GameLoadScene));
            game.Until(() => GameManager.InstanceOrNull != null);
            // The hook can only be added once the manager exists; its flag then tells that the
            // start actions have got as far as this one.
            GameManager.Instance.OnStartGameActions += () => Task.FromResult(isSetUp = true);
            game.Until(() => isSetUp);

            // Health: 15, and 15 of the chestplate; the spirit's 20 less a tenth; then a tenth of the first 30 withers.
            Assert.Equal((6 + 10 + 30, 1.25f, 45, 45),
                (Player.attackPower, Player.attackMultiplier, Player.maxHealthPoints, Player.healthPoints));
            Assert.Equal((60, 3), (Current.CrystalCount, Current.MaxGraceBuffNum));
            // Two marks are due in both passes; a restore that dealt them out again would leave
            // more.
            Assert.Equal(2, Current.RunMarkEntities.Count(mark => mark.itemMarkSO?.oId == FilthOid));

            // The container's choice is emptied before the multipliers are read, so they must come
            // from what the run took over at its start.
            UserContainerMagicScentDataApi.ClearSelections(310001);
            Assert.Equal(-1, Scents.CycleContainerScentLevel(640004));
            Assert.Equal((1.4f, 1, 0.5f, 2, 2), (
                Scents.GetShopPriceMultiplier(), Scents.GetRewardChoiceReduction(), Scents.GetShopRefreshPenaltyChance(),
                Scents.GetEnergyCostIncreaseLevel(), Scents.GetEngravingSlotReduction()));
            // The checkpoint has to be in the save before the game is disposed, or the second pass
            // would find no run to restore.
            Current.GameSaveData.SaveRunCheckpoint(RunCheckpointReason.RoomGenerated);
            SaveController.Save();
        }
    }

    [Fact]
    public void A_spirits_choice_can_be_answered_though_the_opening_story_is_still_due()
    {
        const long Stove = 610000;
        using var game = new TestGame();
        game.Await(SampleTown.EnterAsync(TownProgress.Everything));
        SpiritManager.Instance.SelectSingleSpirit(Stove);
        game.Await(GlobalUIManager.Instance.OpenPanelWithOverlayCanvas(PlayerRoomUIPanels.mirrorUIPanel));
        DataMgr.HasToldEverything = false;
        Assert.True(OpeningStoryIntroController.ShouldPlay());

        game.App.Scenes.Find<HuntedPanelCtrl>()!.StartDungeon();
        game.Until(() => RunningChooseBuffPanelUICtrl.Instance is { IsWaitingForPlayer: true }, seconds: 30);

        game.Until(() => Finger.CanTap(RunningChooseBuffPanelUICtrl.AbandonName));
        Assert.Null(game.App.Scenes.Find<RunLoadingScreen>());
    }

    [Fact]
    public void Scents_raise_the_health_and_the_attack_of_an_enemy()
    {
        (float health, float attack) = Meet(level: 0);
        // Health is rounded down and attack to the nearest, halves up: 10 would become 12 and 13.
        // Level 99 must still give no more than a quarter extra.
        Assert.Equal((MathF.Floor(health * 1.25f), MathF.Floor(attack * 1.25f + 0.5f)), Meet(level: 99));

        static (float, float) Meet(int level)
        {
            using TestGame game = Towns.Open();
            Scents.SetCurrentContainer(310001);
            Scents.SetContainerScentLevel(640001, level);
            Scents.SetContainerScentLevel(640002, level);
            game.Await(StartAsync(Fights.Plain with { Room = 4 }));
            return (Enemy.BasicData.maxHealthPoint, Enemy.BasicData.attackPower);
        }
    }

    private static void Prepare()
    {
        const long EpicSpirit = 610018;
        foreach (EquipmentType piece in Enum.GetValues<EquipmentType>())
            WarriorsChoiceManager.SetLevel(piece, 5);
        // The 4 is a number of levels to add, not the level to reach.
        SpiritCollecService.Upgrade(EpicSpirit, 4);
        SpiritManager.Instance.SelectSingleSpirit(EpicSpirit);
        MarkContainerSelectionService.SelectContainer(310001);
        foreach (StaticMagicScentDO scent in MagicScentService.GetAllStatic())
            Scents.SetContainerScentLevel(scent.oid, 2);
    }
}
