/*
 * Checks that a magic scent lit in town changes a run as its level says. The dictionary holds one
 * Promise per level of each scent, and Promise.Verify compares a run with the scent lit to one
 * without it. Two further tests cover what such a comparison would miss: rounding of an enemy's
 * attack, and a spring that keeps its choices. The helpers at the end win a room or play a turn to
 * bring the number into view.
 */
using static Game.BattleArena;
using static Game.Tests.Town.Promises.Promise;

namespace Game.Tests.Town.Promises;

public sealed class ScentPromiseTests
{
    /// <summary>The numbers are those of the levels' texts.</summary>
    private static readonly Dictionary<int, Promise[]> promises = new()
    {
        [640001] = Levels([5, 10, 15, 25], percent => Scales(percent, _ => Enemy.BasicData.maxHealthPoint)),
        [640002] = Levels([5, 10, 15, 25], percent => Scales(percent, _ => Enemy.BasicData.attackPower)),
        [640003] = Levels([5, 10, 15, 20], percent => Scales(-percent, MaxHealthAfterGain).Seen()),
        [640004] = Levels([20, 40, 70, 100], percent => Scales(percent, _ => DungeonShopManager.getActionCrystalCost(1000, false))),
        [640005] = Levels([1], fewer => Adds(-fewer, BlessingsOffered).Seen()),
        [640006] = Levels([1, 2], fewer => Adds(-fewer, _ => Hand.Count)),
        [640007] = Levels([25, 50, 75, 100], percent => Adds(percent, _ => 100 * DungeonShopManager.GetRefreshPenaltyChance())),
        [640008] = Levels([1, 2, 3, 5], more => Adds(more, _ => MarkDeckService.Instance.DeckManager!.RunMarks.Count).Seen()),
        [640009] = Levels([1, 3], dearer => Adds(-dearer, EnergyAfterThreeMarks)),
        [640010] = Levels([1, 2], fewer => Adds(-fewer, _ => GamePlayInfo.Current.MaxGraceBuffNum).Seen()),
    };

    /// <summary>
    /// Levels count from 1 while the arrays count from 0, hence the level - 1 in the test. A new
    /// value in an array becomes a new case by itself.
    /// </summary>
    public static IEnumerable<object[]> AllLevels =>
        promises.SelectMany(scent => Enumerable.Range(1, scent.Value.Length).Select(level => new object[] { scent.Key, level }));

    [Theory]
    [MemberData(nameof(AllLevels))]
    public void A_lit_scent_does_what_its_level_says(int scent, int level) => promises[scent][level - 1].Verify(() =>
    {
        // The call that sets the level names no container, so the container is chosen first.
        MagicScentManager.Instance.SetCurrentContainer(MarkContainerSelectionService.StartingContainerOid);
        MagicScentManager.Instance.SetContainerScentLevel(scent, level);
    });

    [Fact]
    public void Every_level_of_every_scent_has_its_promise()
    {
        using TestGame game = Towns.Open();
        // Only the left side is sorted, so the dictionary must list the scents in ascending order
        // of oid, with as many values as the scent has levels.
        Assert.Equal(
            MagicScentService.GetAllStatic().Select(scent => ((int)scent.oid, scent.maxLevel)).Order(),
            promises.Select(scent => (scent.Key, scent.Value.Length)));
    }

    /// <summary>
    /// Rounding must neither swallow nor inflate the bonus. 2.1 × 1.05 is 2.205 and must still
    /// strike for 3, as a plain 2.1 does when rounded up; 7 × 1.3 is 9.1 and must give 9, not 10; a
    /// bonus of -1 leaves 0.
    /// </summary>
    [Theory]
    [InlineData(2.1f, 0.05f, 3)]
    [InlineData(2.1f, 0.25f, 3)]
    [InlineData(7, 0.3f, 9)]
    [InlineData(7, -1, 0)]
    public void No_blow_is_weaker_under_the_scent_that_sharpens_it(float attackPower, float bonus, float blow)
    {
        using var game = new TestGame();
        var enemy = new EnemyBasicData { attackPower = attackPower };
        new MonsterAtkBonusHandler().ApplyToEnemy(enemy, bonus);
        Assert.Equal(blow, MathF.Ceiling(enemy.attackPower));
    }

    [Fact]
    public void A_spring_keeps_the_choices_that_a_fight_loses()
    {
        const int OneOpinion = 640005;
        using TestGame game = Fights.Start(Fights.Plain with { HasViews = true });
        // Writes the choice straight into the run's saved data and marks the snapshot as captured,
        // so the scent counts without a visit to town. In a fight this scent takes away one
        // choice; the spring must still offer 3.
        GamePlayInfo.Current.GameSaveData.RunMagicScentSelections = [new() { scentOid = OneOpinion, selectedLevel = 1 }];
        GamePlayInfo.Current.GameSaveData.RunMagicScentSnapshotCaptured = true;
        game.Await(WinAsync());
        game.Await(EnterRoomAsync(RoomType.SPRING));
        game.Until(() => App.Current.Scenes.FindAll<RewardItemClickCtrl>().Count > 0);

        Assert.Equal(3, ChoicesOfFirstBlessing(game));
    }

    /// <summary>
    /// Keeps the order of the values, so the promise for level n stands at index n - 1.
    /// </summary>
    private static Promise[] Levels(int[] values, Func<int, Promise> promise) => [.. values.Select(promise)];

    // In a late room, where the numbers are so large that rounding cannot hide a level.
    private static Promise Scales(int percent, Func<TestGame, float> measure) =>
        new(measure, plain => plain * (100 + percent) / 100, Tolerance: 1) { Plan = Fights.Plain with { Room = 25, HealthPoints = null } };

    /// <summary>
    /// Both runs gain the same 20, so the promise covers health added during the run as well as the
    /// starting maximum.
    /// </summary>
    private static float MaxHealthAfterGain(TestGame game)
    {
        Player.ModifyMaxHealthPointsFlat(20);
        return Player.maxHealthPoints;
    }

    /// <summary>
    /// Three marks are slotted so that a dearer mark shows in the energy after the turn.
    /// </summary>
    private static float EnergyAfterThreeMarks(TestGame game)
    {
        Assert.True(Slot(1, 0) && Slot(2, 1) && Slot(3, 2));
        game.EndTurn();
        return Player.actionPoint;
    }

    private static float BlessingsOffered(TestGame game)
    {
        // A single fire blessing replaces the room's drops, so the reward tapped later is known.
        GameInfoManager.Instance.getCurrentRoomInfo().DropItems = [new ResolvedDropItem { Type = DropType.BUFF, BuffType = BuffType.FIRE }];
        game.Await(WinAsync());
        return ChoicesOfFirstBlessing(game);
    }

    private static int ChoicesOfFirstBlessing(TestGame game)
    {
        // Takes the first reward that is not a mark, and throws if there is none. The steps give
        // the panel time to fill before its cards are counted.
        game.Tap(App.Current.Scenes.FindAll<RewardItemClickCtrl>().First(reward => !reward.isMarkReward));
        game.Step(20, 0.1f);
        return RunningChooseBuffPanelUICtrl.Instance!.Cards.Count;
    }
}
