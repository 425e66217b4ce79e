/*
 * Checks what the spawner puts into a battle: rewards, offers of items, actions and marks, the
 * next hand, and bosses. Tests start a fight, register templates or items under the addresses by
 * which the spawner loads them, then call the spawner and inspect the components of the objects it
 * returns. Where chance decides, a test draws many times and compares the set of distinct results,
 * or sets the probability to 0 or 1.
 */
using static Game.BattleArena;

namespace Game.Tests.Battle;

public sealed class SpawnerTests
{
    private static GameGenerateManager Spawner => GameGenerateManager.Instance;
    private static SceneObject RewardRoot => App.Current.Scenes.Find(GameGenerateManager.RewardRootName)!;

    [Fact]
    public void Rewards_lie_under_their_root_and_a_drop_without_an_object_is_only_logged()
    {
        using TestGame game = StartWithRewards();
        SceneObject gold = Spawner.SpawnReward(DropType.GOLD)!, heal = Spawner.SpawnEndLandHeal()!, mark = Spawner.SpawnMark()!;

        Assert.All([gold, heal, mark], reward => Assert.Same(RewardRoot, reward.Parent));
        Assert.Same(RewardRoot, RewardManager.Instance.rewardRoot);
        Assert.True(heal.Get<RewardItemClickCtrl>() == null && heal.Get<EndLandHealClickCtrl>() != null);
        Assert.True(MathF.Abs(mark.LocalPosition.X) >= BattleEffectController.Instance.spawnRewardPosOffsetRadius);
        // TRADE has no object here, so the call returns null and leaves one logged error instead
        // of throwing.
        Assert.True(Spawner.SpawnReward(DropType.TRADE) == null);
        Assert.StartsWith("Reward prefab not loaded for TRADE", Assert.Single(game.Errors));
    }

    [Fact]
    public void Without_their_root_rewards_lie_where_they_are_told_and_the_heal_stays_away()
    {
        using TestGame game = StartWithRewards();
        // Without the root, a reward takes the given position as its world position and a mark
        // falls back to (0, 0, -1), but the heal is not created.
        RewardRoot.Destroy();
        Assert.Equal(new Vector3(1, 2, 0), Spawner.SpawnReward(DropType.GOLD, new Vector3(1, 2, 0))!.Position);
        Assert.Equal(new Vector3(0, 0, -1), Spawner.SpawnMark()!.Position);
        Assert.True(Spawner.SpawnEndLandHeal() == null);
    }

    [Fact]
    public void An_offer_holds_the_items_that_must_drop_now_and_again_a_special_one_and_marks_for_the_rest()
    {
        using TestGame game = Fights.Start();
        game.ExpectsErrors = true;
        Put(GameGenerateManager.ItemChoiceAddress, root => root.Add<MarkItemOnUseChoice>());
        Assets.Put("1", new ItemSO { oId = 1, onUseEffect = new Dud() });
        // This entry cannot be parsed as an item id. It costs no place in the offer, but is
        // reported again with later offers, which is why the errors are compared as a distinct
        // set.
        Spawner.AddNextMustDropChoicePrefab("nonsense");
        Spawner.AddNextMustDropChoicePrefab("1 Dud");
        Spawner.AddSpecialChoicePrefab("1 Special");

        // Collected into a list at once, because evaluating the query again would spawn another
        // hundred offers.
        List<string> offers = [.. Enumerable.Range(0, 100).Select(_ => string.Join(' ', Spawner.SpawnChoiceItem(3).Select(KindOf)))];
        Assert.Equal(["item item mark", "item mark mark"], offers.Distinct().Order());
        // The special item joins only some offers, so its count is random; the wide range keeps
        // the test from failing by chance. The item that must drop is in all hundred offers and is
        // not used up.
        Assert.InRange(offers.Count(offer => offer == "item item mark"), 15, 45);
        // Even with a must-drop item and a special one waiting, an offer of one place holds one
        // object.
        Assert.All(Enumerable.Range(0, 20), _ => Assert.Single(Spawner.SpawnChoiceItem(1)));
        Assert.Equal(["无法解析itemOid: nonsense"], game.Errors.Distinct());

        static string KindOf(SceneObject choice) => choice.Get<MarkItemOnUseChoice>() is { operationScript: Dud } ? "item" : "mark";
    }

    [Fact]
    public void An_offered_action_is_never_a_counter()
    {
        using TestGame game = Fights.Start();
        // A template is registered for each status, counters included, so their absence from the
        // result is the spawner's choice and not a failed load.
        foreach (ActionStatus status in Enum.GetValues<ActionStatus>())
            Put($"{status}", root => root.Add<PlayerActionCtrl>().actionStatus = status);
        Assert.Equal(
            [ActionStatus.StrongAttack, ActionStatus.ArmorBreak, ActionStatus.Charge],
            Enumerable.Range(0, 40).Select(_ => Spawner.SpawnAction()!.Get<PlayerActionCtrl>()!.actionStatus).Distinct().Order());
    }

    [Fact]
    public void A_refreshed_plain_mark_of_an_offer_changes_its_colour()
    {
        using TestGame game = Fights.Start();
        GamePlayInfo.Current.BasicMarkMode = true;
        // The colour is kept as a value before the refresh, and index 1 names the same place in
        // all three calls.
        ColorType before = Spawner.SpawnMistNumber(3, init: true)[1].Get<MistNumber>()!.colorType;
        Spawner.RefreshMark(1);
        Assert.NotEqual(before, Spawner.ChangeMarkModeSpawnChoiceItem(3)[1].Get<MistNumber>()!.colorType);
    }

    [Theory]
    [InlineData(0, 5)]
    [InlineData(1, 0)]
    public void An_enemy_can_hide_the_marks_of_the_next_hand(float chance, int visible)
    {
        using TestGame game = Fights.Start();
        GamePlayInfo.Current.MarkHideProbability = chance;
        game.EndTurn();
        Assert.Equal(visible, Hand.Count(mark => mark.isVisible));
    }

    /// <summary>
    /// 830003 lives in the land of room 8 and comes in all twenty draws. 830001 does not, so the
    /// draws fall back to the two bosses that do.
    /// </summary>
    [Theory]
    [InlineData(830003, new[] { 830003 })]
    [InlineData(830001, new[] { 830002, 830003 })]
    public void The_announced_boss_comes_if_it_lives_in_the_land(int announced, int[] expected)
    {
        using TestGame game = Fights.Start(Fights.Plain with { Room = 8 });
        GamePlayInfo.Current.CurrentLocationBossOid = announced;
        Assert.Equal(expected, Enumerable.Range(0, 20).Select(_ => Spawner.SpawnBoss()!.Get<NormalEnemyStatus>()!.oid).Distinct().Order());
    }

    private static TestGame StartWithRewards()
    {
        TestGame game = Fights.Start(Fights.Plain with { HasViews = true });
        game.ExpectsErrors = true;
        return game;
    }

    private static void Put(string address, Action<SceneObject> build) => Assets.Put(address, new Template(address, build));

    /// <summary>
    /// Has no effect when used; its type alone lets KindOf tell an item from a plain mark.
    /// </summary>
    private sealed class Dud : OperationScript
    {
        public override Task DoEffectAsync(ItemUseContext context) => Task.CompletedTask;
    }
}
