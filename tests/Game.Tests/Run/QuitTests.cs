/*
 * Records the data folder at every change while a run is played from room 6 through room 8, then
 * starts a new game from each recorded state and plays it to the same end. Each of these runs must
 * arrive with the same number of kills, and with pay that adds up from the kills in its save.
 * PlayToTheEnd drives both the recording and the replays. A second test covers one narrow moment,
 * when gold has been paid but the kill is not counted yet.
 */
using static Game.BattleArena;

namespace Game.Tests.Run;

/// <summary>A kill, its pay and its count are kept together or not at all, whenever the player closes the game.</summary>
public sealed class QuitTests
{
    /// <summary>The room before the first boss, the boss, and a room of the next land.</summary>
    private const int FirstRoom = 6, LastRoom = 8;
    private const int KillsOfTheStretch = 5;

    /// <summary>The one enemy of these rooms whose death pays more than its record says.</summary>
    private const int CrystalBeetle = 810023, CrystalsOfItsShell = 20;

    private static GamePlayInfo Current => GamePlayInfo.Current;

    [Fact]
    public void A_run_that_is_left_at_any_moment_goes_on_and_is_paid_once_for_each_kill()
    {
        List<Dictionary<string, byte[]>> leftBehind = CloseTheGameAtEveryMoment();
        // More states than kills shows that the recording caught moments inside the fights; a
        // handful of states would prove little.
        Assert.True(leftBehind.Count > KillsOfTheStretch);
        Assert.All(leftBehind, files =>
        {
            using var folder = new TemporaryFolder();
            foreach ((string name, byte[] content) in files)
                File.WriteAllBytes(folder.PathOf(name), content);
            // The recording uses seed 1, so the rest of a resumed run may draw other enemies. That
            // is why the pay below is worked out from the kills and not compared with fixed sums.
            using var game = new TestGame(folder.Options with { Seed = 2 });
            game.SkipMaps();
            game.Load(nameof(SceneName.GameLoadScene));
            game.Until(() => BattleController.InstanceOrNull != null);
            PlayToTheEnd(game);

            GameSaveData save = Current.GameSaveData;
            List<KilledEnemyData> kills = [.. save.KilledNormalEnemies, .. save.KilledEliteEnemies, .. save.KilledBossEnemies];
            // The same five kills are counted in three places: the save of the run, the total of
            // the town and the progress of a deed. All three must agree.
            Assert.Equal(KillsOfTheStretch, kills.Sum(kind => kind.count));
            Assert.Equal($"{KillsOfTheStretch}", CommonMapDataApi.GetString(GameManager.TotalKillCountKey, "0"));
            Assert.Equal(KillsOfTheStretch, UserAchievementDataApi.GetAll().Find(deed => deed.id == AchievementIds.BATTLE_COUNT_100)!.currentStep);
            Assert.Equal(Sum(enemy => enemy.dropGoldCount), Current.GoldCount);
            // The enforced yellow kills pay no bonus and are taken off again: three yellow kills
            // with one of them enforced leave two that pay.
            int plainYellows = kills.Where(IsYellow).Sum(kind => kind.count)
                - save.KilledEnforcedEnemies.Where(IsYellow).Sum(kind => kind.count);
            int bonus = plainYellows * EnemyExtraDropService.YellowBonusCrystalAmount;
            int shells = kills.Where(kind => kind.oid == CrystalBeetle).Sum(kind => kind.count) * CrystalsOfItsShell;
            Assert.Equal(Sum(enemy => enemy.dropCrystalCount) + bonus + shells, Current.CrystalCount);
            Assert.Equal(Sum(enemy => enemy.dropItems.Sum(drop => drop.count)), save.DropItems.Sum(drop => drop.num));

            bool IsYellow(KilledEnemyData kind) => EnemyDataLoader.GetEnemyData(kind.oid)!.enemyColor == ColorType.Yellow;
            // Each entry stands for several kills of one kind, so the pay of the kind is
            // multiplied by its count.
            int Sum(Func<EnemyJsonData, int> pay) => kills.Sum(kind => kind.count * pay(EnemyDataLoader.GetEnemyData(kind.oid)!));
        });
    }

    [Fact]
    public void Sorting_the_blessings_in_a_fight_does_not_save_the_pay_of_a_kill_that_is_not_counted_yet()
    {
        using TestGame game = Fights.Start(Fights.Plain with { AttackPower = 1000 });
        RogueBuffBase first = new() { oId = 1 }, second = new() { oId = 2 };
        Array.ForEach([first, second], blessing => RogueManager.Instance.AddExtraRogueBuff(blessing));
        // Puts a state without gold on disk before the blow, against which the early save can be
        // told.
        Current.GameSaveData.SaveRunCheckpoint(RunCheckpointReason.CombatMapGenerated);
        GameManager.Instance.AttackEnemy();
        game.Until(() => Current.GoldCount > 0);

        // Runs while the gold is already in memory but the kill is not complete, and must not
        // carry that gold to disk.
        RogueManager.Instance.UpdateBuffOrder([second.InstanceId, first.InstanceId]);
        Assert.Equal(0, Current.GameSaveData.LoadFromDisk().goldCount);
        game.Until(() => IsWon);
        SaveDataDTO saved = Current.GameSaveData.LoadFromDisk();
        // After the win the file holds the 5 gold and also the new order, with blessing 2 in
        // front, so the sorting was delayed and not lost.
        Assert.Equal((5, 2), (saved.goldCount, saved.selectedGraceBuffs.MinBy(record => record.OrderIndex)!.Oid));
    }

    /// <returns>Each different content of the data folder, from the first checkpoint on.</returns>
    private static List<Dictionary<string, byte[]>> CloseTheGameAtEveryMoment()
    {
        using var folder = new TemporaryFolder();
        using var game = new TestGame(folder.Options with { Seed = 1 });
        game.Await(StartAsync(new BattlePlan { Room = FirstRoom, BeforeFight = Fights.UseTheRoomsOwnMap }));
        List<Dictionary<string, byte[]>> states = [];
        PlayToTheEnd(game, () =>
        {
            // All that the game does when its window closes.
            game.App.LoseFocus();
            game.App.GainFocus();
            // Whole contents are kept, because the folder goes on changing and is deleted in the
            // end.
            var files = folder.Files.ToDictionary(name => name, name => File.ReadAllBytes(folder.PathOf(name)));
            // The first state is taken without a comparison, as there is no last one yet. After
            // that a state is added only when some file differs from the one before, which keeps
            // quiet frames out.
            if (states is not [.., var last] || files.Any(file => !file.Value.SequenceEqual(last.GetValueOrDefault(file.Key))))
                states.Add(files);
        });
        return states;
    }

    private static void PlayToTheEnd(TestGame game, Action? eachFrame = null)
    {
        // The step belongs to the loop header so that it also happens after the continue below;
        // otherwise the game would stand still while it is not the player's turn.
        for (; Current.GameSaveData.RoomIndex <= LastRoom; game.Step(seconds: 0.1f))
        {
            Assert.True(Time.UnscaledNow < 600, $"The run stands still in room {Current.GameSaveData.RoomIndex}.");
            // Called before anything is done in this pass, so the state is recorded as the last
            // step left it.
            eachFrame?.Invoke();
            PassOn();
            if (BattleController.InstanceOrNull is not { IsWaitingForPlayer: true })
                continue;
            // Set anew before each attack, so that neither damage taken nor a new room can bring
            // the player down or make the fights long.
            Player.attackPower = Player.healthPoints = Player.maxHealthPoints = 1e5f;
            // An enforced enemy pays no bonus for its colour, which the save does not record.
            Enemy.BasicData.initialEnforcementLevel = EnforcementLevel.Enforced;
            GameManager.Instance.AttackEnemy();
        }
    }
}
