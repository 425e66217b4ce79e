/*
 * Plays a theft, a kill and two gains in turn, checking crystals and gold along the way. Each
 * stage builds on the last: the 40 crystals the theft leaves are what the counter must still show
 * while the loot flies. Shown reads the displayed balances, which may lag behind the real ones in
 * GamePlayInfo, and the checks compare the two.
 */
namespace Game;

/// <summary>A thief takes crystals from the counter; beaten, it leaves crystals and gold; then the player is lucky.</summary>
public sealed class DropsScene : RunningScene
{
    private const int Thief = 810015;

    /// <summary>
    /// Finds icons by object name, so a drop copied from a template under another name is not
    /// counted.
    /// </summary>
    private static int DropCount => App.Current.Scenes.FindAll<SpriteRenderer>().Count(icon => icon.Name == ObjectFlyAnimator.DropName);

    private static RunningCurrencyGainFeedback Counters => Screen.currencyGainFeedback;

    private static (int Crystals, int Gold) Shown => (Counters.crystalView.Ledger.DisplayBalance, Counters.goldView.Ledger.DisplayBalance);

    protected override void Build()
    {
        StartFight(new BattlePlan { Room = 3, EnemyOid = Thief, HealthPoints = 200, Marks = BattleArena.Marks(1, 2, 3, 4, 5) });
        Step("own 50 crystals", () => GamePlayInfo.Current.CrystalCount = 50);
        EndTurn();
        Until("three crystals leave the counter", () => DropCount == 3);
        Flight("stolen");
        Check("ten are gone", () => GamePlayInfo.Current.CrystalCount == 40);

        Until("the next turn opens", () => BattleArena.Battle.IsWaitingForPlayer);
        Step("arm a deadly blow", () =>
        {
            // Set before the turn ends, since the gold must be in place when the blow lands.
            BattleArena.Enemy.BasicData!.dropGoldCount = 5;
            Player.attackPower = 1000;
            BattleArena.Slot(5, 0);
        });
        EndTurn();
        Until("a crystal and a coin burst out", () => DropCount == 2);
        Check("the counters hold them back", () => Shown == (40, 0));
        Flight("loot");
        Until("the counters catch up", () => Shown == (GamePlayInfo.Current.CrystalCount, 5), 0.2f);

        StartFight(new BattlePlan());
        // Not awaited, so the pictures that follow catch the icons in flight.
        Step("be lucky", () => CrystalGainPresenter.GainNormalFromBottleAsync(20, iconCount: 2).Forget());
        Flight("luck");
        Step("sell something", () => CrystalGainPresenter.GainNormalFromUiAsync(5, BattleArena.Hand[2].Object).Forget());
        Pause(0.25f);
        Picture("a single crystal");
        Until("it is counted", () => Shown.Crystals == GamePlayInfo.Current.CrystalCount, 0.5f);
    }

    /// <summary>
    /// Takes its pictures 0.45, 0.95 and 1.38 seconds after the call, then waits until no icon is
    /// left, so that the next count starts from none.
    /// </summary>
    private void Flight(string what)
    {
        Pause(0.45f);
        Picture($"{what} 1, in the air");
        Pause(0.5f);
        Picture($"{what} 2, lying");
        Pause(0.43f);
        Picture($"{what} 3, collected");
        Until("all have arrived", () => DropCount == 0, 1);
    }
}
