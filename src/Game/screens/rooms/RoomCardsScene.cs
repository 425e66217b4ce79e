/*
 * Plays the choice of the next room twice, each time after a won fight that Offer prepares with
 * the kinds of room to be dealt. The first round arms, dismisses, describes and finally enters one
 * of three cards. The second deals a lone boss card together with a healing object, and taps both.
 * Cards and Room are looked up on each read, so conditions follow the run as it moves on.
 */
namespace Game;

/// <summary>The choice of a room: armed, described and picked; then a guardian's lone card, with a workshop's heal below it.</summary>
public sealed class RoomCardsScene : RunningScene
{
    /// <summary>
    /// Null once the panel is gone, which the wait after entering relies on.
    /// </summary>
    private static RoomSelectController Cards => App.Current.Scenes.Find<RoomSelectController>()!;

    private static CurrentRoomData Room => GameInfoManager.Instance.getCurrentRoomInfo();

    protected override void Build()
    {
        Offer(room: 16, RoomType.NORMAL, RoomType.ELITE_CHALLENGE, RoomType.WORKSHOP);
        Check("the bag has made way", () => !Engine.Testing.Finger.CanTap(DungeonInventoryPanel.Instance!.Slots[0].Object));
        Step("tap the first", () => Tap(Cards.Slots[0]));
        Step("tap the second", () => Tap(Cards.Slots[1]));
        Pause(0.5f);
        // The first card was tapped before the second, so this also proves that arming one disarms
        // the other.
        Check("only that is armed", () => Cards.Slots.Select(card => card.IsArmed).SequenceEqual([false, true, false]));
        Picture("rooms");
        Step("tap beside the cards", () => Tap(Cards.dismissBlocker));
        Until("none is armed", () => !Cards.Slots.Any(card => card.IsArmed));
        Read(0);
        Read(1);
        Step("tap the second", () => Tap(Cards.Slots[1]));
        Step("enter", () => Tap(RoomSelectSlotCtrl.ConfirmButtonName));
        Until("the run is there", () => Cards == null && Room.RoomType == RoomType.ELITE_CHALLENGE);
        Pause(1);

        Offer(room: 13, RoomType.BOSS);
        Step("a workshop's heal", () =>
        {
            // With health at 1, a heal of any size satisfies the last wait.
            Player.healthPoints = 1;
            BattleViews.OnScreen(screen => screen.ShowAllNumbers());
            GameGenerateManager.Instance.SpawnEndLandHeal();
        });
        Step("tap the card", () => Tap(Cards.Slots[0]));
        Pause(1);
        Picture("guardian");
        Step("tap the heal", () => Tap(App.Current.Scenes.Find<EndLandHealClickCtrl>()!));
        Until("it has healed", () => Player.healthPoints > 1);
    }

    private void Offer(int room, params RoomType[] kinds)
    {
        StartFight(new BattlePlan
        {
            Room = room,
            EnemyOid = 810001,
            Items = [ItemSO.ShopOrbOid],
            BeforeFight = () =>
            {
                // Clearing the drops leaves none of them to claim, and the new list decides which
                // cards are dealt, from left to right.
                Room.DropItems.Clear();
                Room.ToChooseRoomCategoryList = [.. kinds.Select(kind => GameInfoManager.Instance.BuildRoomParam(kind))];
            },
        });
        Step("win it", BattleArena.WinAsync);
        Pause(1);
    }

    private void Read(int card)
    {
        Step($"hold card {card + 1}", () => Hold(Cards.Slots[card]));
        Check("it is described", () => Cards.DescriptionPopup.Object.Active);
        Picture($"description {card + 1}");
        Step("let go", LetGo);
        // Letting go also ends in a click, which the card must swallow after a long hold.
        Until("a hold arms nothing", () => !Cards.DescriptionPopup.Object.Active && !Cards.Slots[card].IsArmed);
    }
}
