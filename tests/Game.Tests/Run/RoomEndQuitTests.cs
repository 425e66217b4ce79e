/*
 * Plays a run to some moment between two fights, closes and reopens the game through a
 * RoomEndVisit, and compares what is found afterwards with what was there before. Where the
 * described state is too coarse, single values are checked instead: a blessing's counter, the
 * offered cards, the saved room index, the settlement. A test owns its visit, whose disposal ends
 * both the game and its folder, while a restart keeps the folder and so carries the save over.
 */
using static Game.BattleArena;

namespace Game.Tests.Run;

/// <summary>Whenever the game is closed between two fights, it starts again with the same things offered and paid.</summary>
public sealed class RoomEndQuitTests
{
    /// <summary>
    /// The strings must match the case labels in PlayUntil. One without a label, such as "rewards
    /// lying", plays nothing further and simply describes the room as it was won.
    /// </summary>
    [Theory]
    [InlineData("rewards lying")]
    [InlineData("gold in flight")]
    [InlineData("a blessing moved while gold flies")]
    [InlineData("gold claimed")]
    [InlineData("choosing a mark")]
    [InlineData("in a blessing choice")]
    [InlineData("after a reroll")]
    [InlineData("at the cards")]
    [InlineData("during the move")]
    [InlineData("in the market")]
    [InlineData("after the market")]
    [InlineData("half of a spring")]
    [InlineData("before a workshop's heal")]
    [InlineData("after a workshop's heal")]
    public void The_run_goes_on_where_it_was_left(string moment)
    {
        using var visit = new RoomEndVisit();
        // The third drop sets no Type; it is the one that the chest moments claim as
        // DropType.BUFF.
        visit.WinRoom(new() { Type = DropType.GOLD }, new() { Type = DropType.CRYSTAL }, new() { BuffType = BuffType.FIRE });
        // For an action cut off halfway this is the state before it, so the restart has to find
        // the action undone, not half done.
        string expected = visit.PlayUntil(moment);

        visit.Restart();

        Assert.Equal(expected, RoomEndVisit.Describe());
    }

    [Fact]
    public void A_choice_that_losses_have_earned_is_earned_again_when_the_game_is_closed_on_it()
    {
        using var visit = new RoomEndVisit();
        visit.Start(Fights.Plain with { HasViews = true, Blessings = [BlessingDefinitions.OidOf(nameof(VulcanBlessing))] });
        // 14 is one loss short: the single health point taken below is enough to open the choice.
        Losses().SetParam("deductionCounter", 14);
        visit.PlayUntil("won");

        visit.Interrupt(() => Player.ModifyHealthPoints(-1).Forget());
        Assert.True(RunningChooseBuffPanelUICtrl.Instance != null);
        visit.Restart();

        // Still 14, because the loss is undone together with the choice it opened; the next loss
        // earns it again.
        Assert.Equal(14, Losses().GetParam("deductionCounter", 0));

        // Looked up at each call, since the restart puts another run object in place of the one
        // read before.
        static RogueLogic Losses() => GamePlayInfo.Current.OwnedBuffs.Single().rogueLogic;
    }

    [Fact]
    public void Another_card_takes_the_place_of_a_blessing_that_has_come_another_way_since_it_was_offered()
    {
        using var visit = new RoomEndVisit();
        visit.WinRoom(new ResolvedDropItem { BuffType = BuffType.FIRE });
        List<int> offered = visit.RestartAtChest();

        // The middle card is now owned before the chest is opened again, so the saved offer can no
        // longer be shown whole.
        List<int> offeredSince = visit.RestartAtChest(blessingFromElsewhere: offered[1]);

        Assert.Equal((offered[0], offered[2]), (offeredSince[0], offeredSince[2]));
        Assert.DoesNotContain(offeredSince[1], offered);
        // The replacement must be saved too, or this further restart would draw a different middle
        // card.
        Assert.Equal(offeredSince, visit.RestartAtChest());
    }

    [Fact]
    public void The_next_room_is_written_though_a_potion_was_still_acting_when_its_card_was_tapped()
    {
        using var visit = new RoomEndVisit();
        visit.WinRoom();
        visit.DrinkPotionAndMoveOn();

        GameSaveData save = GamePlayInfo.Current.GameSaveData;
        // Memory is compared with disk: a write skipped because of the potion would leave the old
        // room index in the file.
        Assert.Equal((save.RoomIndex, save.UnusedConsumables.Count), (save.LoadFromDisk().roomIndex, save.LoadFromDisk().unusedConsumableIds.Count));
    }

    [Fact]
    public void A_run_left_between_its_last_boss_and_the_settlement_is_won()
    {
        using var visit = new RoomEndVisit();
        visit.Start(Fights.Plain with { Room = 35, EnemyOid = 830008 });
        // No fight is won here; the checkpoint alone tells the next start that the boss is beaten.
        GamePlayInfo.Current.GameSaveData.SaveRunCheckpoint(RunCheckpointReason.BossDefeated);

        visit.Restart();

        Assert.True(HasRunEndedBy(SettlementTriggerType.Completed));
    }

    [Fact]
    public void The_gold_that_the_last_room_promises_is_paid_with_the_win_and_only_once()
    {
        using var visit = new RoomEndVisit();
        visit.Start(Fights.Plain with { Room = 35, EnemyOid = 830008 });
        GamePlayInfo.Current.GoldCount = 7;
        GameInfoManager.Instance.getCurrentRoomInfo().DropItems = [new() { Type = DropType.HEAL }, new() { Type = DropType.GOLD }];
        GamePlayInfo.Current.GameSaveData.SaveRunCheckpoint(RunCheckpointReason.BossDefeated);

        visit.Restart();
        // The second restart would pay the promised gold again if the first had not recorded the
        // payment.
        visit.Restart();

        Assert.Equal(7 + RewardManager.CurrencyAmount, Towns.Held(Currencies.GoldOid));
    }

    [Fact]
    public void A_boss_that_a_restart_brings_back_pays_its_gem_once_and_again_in_the_next_run()
    {
        using var visit = new RoomEndVisit();
        visit.Start(Fights.Plain with { Room = 7, EnemyOid = 830001 });
        GamePlayInfo.Current.GameSaveData.SaveRunCheckpoint(RunCheckpointReason.RoomSelected);
        Assert.True(GameManager.TryClaimBossGem());
        // The checkpoint is older than the claim, so the boss comes back; this save is what lets
        // the claim outlive the restart.
        SaveController.Save(forceSave: true);

        visit.Restart();
        Assert.False(GameManager.TryClaimBossGem());
        // Same folder, room and enemy, but a new run, which opens the claim again.
        visit.Start(Fights.Plain with { Room = 7, EnemyOid = 830001 });
        Assert.True(GameManager.TryClaimBossGem());
    }
}
