using static Game.BattleArena;

namespace Game.Tests.Run;

/// <summary>Whenever the game is closed between two fights, it starts again with the same things on offer and the same things paid.</summary>
public sealed class RoomEndQuitTests : IDisposable
{
    private const int ClearBonusRecipe = 910009;
    private const int MarketOrbRecipe = 910017;

    private readonly TemporaryFolder folder = new();
    private TestGame game;

    public RoomEndQuitTests() => game = new TestGame(folder.Options with { Seed = 1 });

    private static GamePlayInfo Current => GamePlayInfo.Current;
    private static CurrentRoomData Room => GameInfoManager.Instance.getCurrentRoomInfo();
    private static List<RewardItemClickCtrl> Rewards => App.Current.Scenes.FindAll<RewardItemClickCtrl>();
    private static RoomSelectController? Cards => App.Current.Scenes.Find<RoomSelectController>();

    [Theory]
    [InlineData("rewards lying")]
    [InlineData("gold in flight")]
    [InlineData("gold claimed")]
    [InlineData("choosing a mark")]
    [InlineData("at the cards")]
    [InlineData("during the move")]
    [InlineData("in the market")]
    [InlineData("after the market")]
    [InlineData("half of a spring")]
    [InlineData("before a workshop's heal")]
    [InlineData("after a workshop's heal")]
    public void The_run_goes_on_where_it_was_left(string moment)
    {
        WinRoom(new() { Type = DropType.GOLD }, new() { Type = DropType.CRYSTAL });
        string expected = PlayUntil(moment);

        Restart();

        Assert.Equal(expected, Describe());
    }

    [Fact]
    public void A_run_left_between_its_last_boss_and_the_settlement_is_won()
    {
        game.Await(StartAsync(Fights.Plain with { Room = 35, EnemyOid = 830008 }));
        Current.GameSaveData.SaveRunCheckpoint(RunCheckpointReason.BossDefeated);

        Restart();

        Assert.True(HasRunEndedBy(SettlementTriggerType.Completed));
    }

    [Fact]
    public void A_boss_that_a_restart_brings_back_pays_its_gem_once_and_again_in_the_next_run()
    {
        game.Await(StartAsync(Fights.Plain with { Room = 7, EnemyOid = 830001 }));
        Current.GameSaveData.SaveRunCheckpoint(RunCheckpointReason.RoomSelected);
        Assert.True(GameManager.TryClaimBossGem());
        SaveController.Save(forceSave: true);

        Restart();
        Assert.False(GameManager.TryClaimBossGem());
        game.Await(StartAsync(Fights.Plain with { Room = 7, EnemyOid = 830001 }));
        Assert.True(GameManager.TryClaimBossGem());
    }

    public void Dispose()
    {
        using (folder)
            game.Dispose();
    }

    /// <returns>What a restart is to find.</returns>
    private string PlayUntil(string moment)
    {
        switch (moment)
        {
            case "gold in flight":
                return Interrupt(() => Tap(DropType.GOLD));
            case "gold claimed":
                Claim(DropType.GOLD);
                break;
            case "choosing a mark":
                string before = Describe();
                List<MarkEntity> offer = OpenMarks();
                Restart();
                Assert.Equal(before, Describe());
                Assert.Equivalent(offer, OpenMarks());
                return before;
            case "at the cards":
                ClearRoom();
                break;
            case "during the move":
                ClearRoom();
                return Interrupt(Cards!.Slots[0].Confirm);
            case "in the market":
                Enter(RoomType.TRADE);
                break;
            case "after the market":
                Enter(RoomType.TRADE);
                game.Tap(RunningPanelNewCtrl.GoNextButtonName);
                Settle();
                break;
            case "half of a spring":
                Enter(RoomType.SPRING);
                Claim(DropType.HEAL);
                break;
            case "before a workshop's heal":
                Enter(RoomType.WORKSHOP);
                ClearRoom();
                break;
            case "after a workshop's heal":
                Enter(RoomType.WORKSHOP);
                ClearRoom();
                game.Tap(App.Current.Scenes.Find<EndLandHealClickCtrl>()!.Object);
                Settle();
                break;
        }
        return Describe();
    }

    private static string Describe() => string.Join(" | ",
        $"room {Current.GameSaveData.RoomIndex}, {Current.GoldCount} gold, {Current.CrystalCount} crystals, {Player.healthPoints} health",
        string.Join(' ', Current.DungeonInventoryConsumables.Select(item => $"{item.oId}x{item.collapseNum}")),
        string.Join(' ', Rewards.Select(reward => reward.isMarkReward ? "marks" : $"{reward.itemType} {reward.buffType}").Order()),
        string.Join(' ', Cards != null ? Cards.Slots.Select(card => RoomDescriptionProvider.BuildDescription(card.Room)) : []),
        App.Current.Scenes.FindAll<EndLandHealClickCtrl>().Count,
        (BattleViews.Screen!.shopBtn.ShouldBeVisible, BattleViews.Screen.goNextBtn.ShouldBeVisible));

    private void WinRoom(params ResolvedDropItem[] drops)
    {
        game.Await(StartAsync(Fights.Plain with
        {
            HasViews = true,
            Recipes = [ClearBonusRecipe, MarketOrbRecipe],
            BeforeFight = () => Room.DropItems = [.. drops],
        }));
        Current.CrystalCount = 200;
        Player.healthPoints = 10;
        game.Await(WinAsync());
        Settle();
    }

    private string Interrupt(Action act)
    {
        string before = Describe();
        act();
        game.Step(10);
        // As when an item is used in that moment.
        Current.GameSaveData.SaveRunCheckpointIfSafe(RunCheckpointReason.ItemUsedSafe);
        return before;
    }

    private void Tap(DropType kind) => game.Tap(Rewards.Single(reward => reward.itemType == kind).Object);

    private void Claim(DropType kind)
    {
        Tap(kind);
        Settle();
    }

    private List<MarkEntity> OpenMarks()
    {
        game.Tap(Rewards.Single(reward => reward.isMarkReward).Object);
        Settle();
        return [.. App.Current.Scenes.FindAll<MarkChoiceSlotCtrl>().Select(slot => slot.Mark)];
    }

    private void ClearRoom()
    {
        var player = new AutoPlayer(game.Finger);
        game.Until(() =>
        {
            if (Cards == null)
                player.Step();
            return Cards != null;
        });
        Settle();
    }

    private void Enter(RoomType kind)
    {
        game.Await(EnterRoomAsync(kind));
        game.Until(() => IsAtRoomEnd);
        Settle();
    }

    private void Settle() => game.Step(40, 0.1f);

    private void Restart()
    {
        game.App.LoseFocus();
        game.Dispose();
        game = new TestGame(folder.Options with { Seed = 2 });
        game.Load(nameof(SceneName.GameLoadScene));
        game.Until(() => GameManager.InstanceOrNull != null && !GameInfoManager.IsRestoringDungeonRun);
        Settle();
    }
}
