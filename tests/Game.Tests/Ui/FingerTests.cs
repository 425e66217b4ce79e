/*
 * Checks the finger on real views: holding keeps the pointer down until it is let go, and a tap on
 * the enemy's figure opens its info panel.
 */
namespace Game.Tests.Ui;

public sealed class FingerTests
{
    [Fact]
    public void The_finger_holds_a_mark_and_taps_the_enemys_figure()
    {
        using TestGame game = Fights.Start(Fights.Plain with { HasViews = true });
        game.Finger.Hold(BattleArena.Hand[0].Object);
        // The finger needs several steps to get there, so the pointer is looked at only when it is
        // idle.
        game.Until(() => !game.Finger.IsBusy);
        Assert.True(App.Current.Pointer.IsDown);
        game.Finger.LetGo();

        SceneObject figure = BattleArena.Enemy.Object.GetInChildren<ParentEnemyTapTarget>()!.Object;
        game.Finger.Tap(figure);
        game.Until(() => App.Current.Scenes.Find<EnemyInfoPanelCtrl>() != null);
    }
}
