/*
 * Wraps one running game and the temporary folder that holds its save, so that a test can win a
 * room, play on to a named moment, close the game and load it again. Start or WinRoom has to come
 * first, because the other steps read the current run, its rewards and the battle screen. Restart
 * replaces the game but keeps the folder; the static properties look things up at each use and so
 * follow the new game, while objects that a caller kept do not. Describe puts the state into one
 * string, to be compared before and after.
 */
using static Game.BattleArena;

namespace Game.Tests.Run;

/// <summary>A real game at the end of a room, which can be played to a named moment, closed and started again.</summary>
internal sealed class RoomEndVisit : IDisposable
{
    private const int ClearBonusRecipe = 910009;
    private const int MarketOrbRecipe = 910017;
    private const int HealingPotion = 210000;

    /// <summary>
    /// Outlives the single game: Restart hands the same folder to the next one.
    /// </summary>
    private readonly TemporaryFolder folder = new();
    private TestGame game;

    public RoomEndVisit() => game = new TestGame(folder.Options with { Seed = 1 });

    private static GamePlayInfo Current => GamePlayInfo.Current;
    private static CurrentRoomData Room => GameInfoManager.Instance.getCurrentRoomInfo();
    private static List<RewardItemClickCtrl> Rewards => App.Current.Scenes.FindAll<RewardItemClickCtrl>();
    private static RoomSelectController? Cards => App.Current.Scenes.Find<RoomSelectController>();

    public void Dispose()
    {
        // The game is closed before its folder goes, and the folder goes even if closing throws.
        using (folder)
            game.Dispose();
    }

    public void Start(BattlePlan plan) => game.Await(StartAsync(plan));

    /// <returns>What a restart is to find.</returns>
    public string PlayUntil(string moment)
    {
        // Cases that return hand back the state from before an unfinished action or a restart of
        // their own; those that break describe the moment they reached. An unknown string falls
        // through to the description as well.
        switch (moment)
        {
            case "gold in flight":
                return Interrupt(() => Tap(DropType.GOLD));
            case "a blessing moved while gold flies":
                // The reordering happens while the claim is still open. Describe does not list the
                // owned blessings, so the comparison is about the gold and its reward, not about
                // the new order.
                return Interrupt(() =>
                {
                    Tap(DropType.GOLD);
                    RogueManager.Instance.UpdateBuffOrder([.. Current.OwnedBuffs.Select(blessing => blessing.InstanceId).Reverse()]);
                });
            case "gold claimed":
                Claim(DropType.GOLD);
                break;
            case "choosing a mark":
                // This case restarts once by itself and opens the marks again, so the caller's
                // restart also happens with the choice open.
                string before = Describe();
                List<string> offer = OpenMarks();
                Restart();
                Assert.Equal(before, Describe());
                Assert.NotEmpty(offer);
                Assert.Equal(offer, OpenMarks());
                return before;
            case "in a blessing choice" or "after a reroll":
                return LeaveBlessingChoice(rerolls: moment == "after a reroll");
            case "won":
                game.Await(WinAsync());
                Settle();
                break;
            case "at the cards":
                ClearRoom();
                break;
            case "during the move":
                ClearRoom();
                // The move is begun but not waited for; after a restart the cards of the old room
                // are expected again.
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
                // Stops once the cards are there, with the heal object still untapped; the next
                // case goes on from here and taps it.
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

    /// <summary>
    /// Needs a battle screen, so the plan must have views. Rewards are sorted, which keeps the
    /// order in which the scene lists them from mattering; cards keep theirs, because their place
    /// is part of the choice. An open panel does not show up in the text.
    /// </summary>
    public static string Describe() => string.Join(" | ",
        $"room {Current.GameSaveData.RoomIndex}, {Current.GoldCount} gold, {Current.CrystalCount} crystals, {Player.healthPoints} health",
        string.Join(' ', Current.DungeonInventoryConsumables.Select(item => $"{item.oId}x{item.collapseNum}")),
        string.Join(' ', Rewards.Select(reward => reward.isMarkReward ? "marks" : $"{reward.itemType} {reward.buffType}").Order()),
        string.Join(' ', Cards != null ? Cards.Slots.Select(card => RoomDescriptionProvider.BuildDescription(card.Room)) : []),
        App.Current.Scenes.FindAll<EndLandHealClickCtrl>().Count,
        (BattleViews.Screen!.shopBtn.ShouldBeVisible, BattleViews.Screen.goNextBtn.ShouldBeVisible));

    public void WinRoom(params ResolvedDropItem[] drops)
    {
        game.Await(StartAsync(Fights.Plain with
        {
            HasViews = true,
            Blessings = [.. GameManager.InitialRunGuaranteedBuffOids.Values],
            Recipes = [ClearBonusRecipe, MarketOrbRecipe],
            BeforeFight = () => Room.DropItems = [.. drops],
        }));
        // Set before the win, as the bonuses of a cleared room depend on the crystals held. Health
        // of 10 leaves room for a heal to show.
        Current.CrystalCount = 200;
        Player.healthPoints = 10;
        game.Await(WinAsync());
        Settle();
    }

    /// <summary>Ends when the next room stands.</summary>
    public void DrinkPotionAndMoveOn()
    {
        ClearRoom();
        ItemSO potion = AddressableResourceLoader<ItemSO>.Instance.GetResource(HealingPotion)!;
        game.Await(DungeonInventoryManager.Instance.ObtainItem(potion));
        int room = Current.GameSaveData.RoomIndex;
        // As a blessing does that answers the use.
        DungeonInventoryManager.Instance.OnUseItemAction.RegisterTrigger(_ => Time.After(3000));
        DungeonInventoryManager.Instance.UseItem(potion).Forget();
        // The use above is not awaited, so the card is tapped while the trigger is still waiting.
        Cards!.Slots[0].Confirm();
        // The next room may hold a fight or none, hence the two ways in which it can be ready.
        game.Until(() => Current.GameSaveData.RoomIndex > room && (BattleArena.Battle.IsWaitingForPlayer || IsAtRoomEnd));
        Assert.DoesNotContain(potion, Current.DungeonInventoryConsumables);
    }

    /// <summary>
    /// Takes the description first and returns that one, so callers expect the action to leave no
    /// trace after a restart. The checkpoint is tried a few steps into the action: if it wrote a
    /// half-done state, the comparison would show it.
    /// </summary>
    public string Interrupt(Action act)
    {
        string before = Describe();
        act();
        game.Step(10);
        // As when an item is used in that moment.
        Current.GameSaveData.SaveRunCheckpointIfSafe(RunCheckpointReason.ItemUsedSafe);
        return before;
    }

    /// <summary>
    /// Single throws when two rewards of the kind lie there, so this suits only rooms with one of
    /// each. The mark reward is kept out because it has an itemType as well.
    /// </summary>
    private void Tap(DropType kind) => game.Tap(Rewards.Single(reward => reward.itemType == kind && !reward.isMarkReward).Object);

    private void Claim(DropType kind)
    {
        Tap(kind);
        Settle();
    }

    private List<string> OpenMarks()
    {
        game.Tap(Rewards.Single(reward => reward.isMarkReward).Object);
        Settle();
        // Marks are turned into text because the offer is compared with one from another game,
        // whose mark objects are different ones.
        return [.. App.Current.Scenes.FindAll<MarkChoiceSlotCtrl>().Select(slot => slot.Mark)
            .Select(mark => $"{mark.colorType} {mark.markNumber} {mark.numberEffect} {string.Concat(mark.numberType)}")];
    }

    private string LeaveBlessingChoice(bool rerolls)
    {
        SampleRun.OfferEveryBlessing();
        DungeonShopManager.RestoreShopOrbInventoryCount(3);
        Claim(DropType.BUFF);
        if (rerolls)
            game.Tap(RunningChooseBuffPanelUICtrl.RerollName);
        Settle();
        // Taken with the panel open and the blessing unclaimed, so its reward still counts as
        // lying.
        string before = Describe();
        List<int> offer = Offered();

        Restart();
        Claim(DropType.BUFF);
        Assert.Equal(offer, Offered());
        // With 3 orbs, the first reroll costs 1: 2 orbs are left and the next costs 2. Without a
        // reroll it stays at cost 1 and 3 orbs. Both values must come back with the offer.
        Assert.Equal(rerolls ? (2, 2) : (1, 3),
            (RunningChooseBuffPanelUICtrl.Instance!.Offer.RerollCost, DungeonShopManager.GetShopOrbCount()));
        return before;

    }

    /// <summary>Starts the game again, opens the chest of the room and answers with its cards.</summary>
    public List<int> RestartAtChest(int? blessingFromElsewhere = null)
    {
        Restart();
        SampleRun.OfferEveryBlessing();
        // Added after the restart but before the chest is opened, so the saved offer meets a
        // blessing that is already owned.
        if (blessingFromElsewhere is { } oid)
            game.Await(RogueManager.Instance.AddRogueBuff(Blessing(oid)));
        Claim(DropType.BUFF);
        return Offered();
    }

    /// <summary>
    /// Keeps the order of the cards, as callers compare them by position.
    /// </summary>
    private static List<int> Offered() => [.. RunningChooseBuffPanelUICtrl.Instance!.Cards.Select(card => card.buffChoose.oId)];

    private void ClearRoom()
    {
        var player = new AutoPlayer(game.Finger);
        game.Until(() =>
        {
            // The player stops once all rewards are claimed; another step could tap a card and
            // leave the room before the caller sees it.
            if (!RewardManager.AreAllRewardsClaimed(Room))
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

    /// <summary>
    /// Forty steps of 0.1 let flights, panels and saves come to rest before anything is read.
    /// </summary>
    private void Settle() => game.Step(40, 0.1f);

    public void Restart()
    {
        // Losing focus comes before the end, so whatever the app does on that occasion also
        // happens in the middle of an unfinished action.
        game.App.LoseFocus();
        game.Dispose();
        // Another seed than the first game's: an offer that is the same afterwards must come from
        // the save, not from repeating the same draws.
        game = new TestGame(folder.Options with { Seed = 2 });
        game.Load(nameof(SceneName.GameLoadScene));
        // The manager exists before the run is restored, so both conditions are needed; otherwise
        // a half-restored room would be described.
        game.Until(() => GameManager.InstanceOrNull != null && !GameInfoManager.IsRestoringDungeonRun);
        Settle();
    }
}
