/*
 * Plays through four won rooms and pictures the rewards each leaves. Win starts a fight with a
 * chosen list of drops, wins it and waits a second, so the steps written after each call find that
 * room's rewards standing. Only the first room is played with: its gate is tapped too early, then
 * its gold is claimed. The three after it serve for pictures alone.
 */
namespace Game;

/// <summary>What a won room leaves before its gate, a claim, the other kinds of rewards, and the gates of all lands.</summary>
public sealed class RewardsScene : RunningScene
{
    /// <summary>
    /// Searched afresh on each read, so a condition that is polled sees a reward disappear.
    /// </summary>
    private static List<RewardItemClickCtrl> Rewards => App.Current.Scenes.FindAll<RewardItemClickCtrl>();

    protected override void Build()
    {
        // Three drops are named, while the check below expects four rewards to stand.
        Win(room: 30, new() { BuffType = BuffType.WAR }, new() { Type = DropType.PRAYER_BUFF, BuffType = BuffType.HUNTER },
            new() { Type = DropType.GOLD });
        Picture("rewards");
        Step("tap the gate", () => Tap(App.Current.Scenes.Find<GateClickCtrl>()!));
        Pause(0.1f);
        Check("it says what keeps the player, and takes nothing", () =>
            Rewards.Count == 4 && App.Current.Scenes.Find<BossDialogPanelCtrl>() is { dialog.Text: GateClickCtrl.NotYet });
        Picture("the gate answers");
        Step("tap the gold", () => Tap(Rewards.Single(reward => reward.itemType == DropType.GOLD)));
        Pause(0.2f);
        Picture("the bell is lifted");
        // Waits for the claim to end as well as for the reward to go, so the next fight does not
        // start in the middle of it.
        Until("it is claimed", () => Rewards.Count == 3 && !RewardManager.Instance.IsRewardClaimInProgress);

        Win(room: 9, new() { Type = DropType.CRYSTAL }, new() { Type = DropType.HEAL }, new() { Type = DropType.MARK_ADJUST });
        Picture("crystals, healing and balls");
        Win(room: 2, new() { BuffType = BuffType.THUNDER }, new() { BuffType = BuffType.FIRE }, new() { BuffType = BuffType.NOURISH });
        Picture("three gods");
        Win(room: 23, new() { BuffType = BuffType.CHAOS }, new() { Type = DropType.MATERIAL });
        Picture("two");
    }

    private void Win(int room, params ResolvedDropItem[] drops)
    {
        // BeforeFight overwrites the room's own drops, so what the win leaves follows the caller's
        // list.
        StartFight(new BattlePlan
        {
            Room = room,
            EnemyOid = 810001,
            BeforeFight = () => GameInfoManager.Instance.getCurrentRoomInfo().DropItems = [.. drops],
        });
        Step("win it", BattleArena.WinAsync);
        // Runs before the pause below, while the rewards are still growing.
        Check("none flashes up before it has grown", () => App.Current.Scenes.FindAll<RewardView>()
            .TrueForAll(view => view.Object.LocalScale.X < 1 / WorldPlaces.RewardScale));
        Pause(1);
    }
}
