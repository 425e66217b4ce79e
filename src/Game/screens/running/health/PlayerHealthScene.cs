/*
 * Plays a fight in which the player drops from 100 health to none, and checks the number, the
 * warning and the icons on the way. The first blows go through Player, the last three straight to
 * the health display. The steps build on one another: each check counts on the health that the
 * steps before it have left, so changing one amount shifts the ones below.
 */
namespace Game;

/// <summary>The health bar from a scratch to the end.</summary>
public sealed class PlayerHealthScene : RunningScene
{
    private static HealthDisplay Health => Screen.health;

    protected override void Build()
    {
        StartFight(new BattlePlan { HealthPoints = 100 });
        Step("lose 70", () => Player.ModifyHealthPoints(-70));
        Pause(0.2f);
        Picture("hit");
        Check("30 of 100 is no danger yet", () => !Health.warning.IsWarning);
        Step("lose 8 more", () => Player.ModifyHealthPoints(-8));
        Until("the number follows the bar", () => Health.healthPointText.Text == "22");
        Check("it warns", () => Health.warning.IsWarning);
        Pause(1.3f);
        Picture("in danger");
        Step("raise the maximum", () => Player.ModifyMaxHealthPointsFlat(20));
        Step("heal 20", () => Player.ModifyHealthPoints(20));
        Check("the warning is over", () => !Health.warning.IsWarning && Health.maxHealthPointText.Text == "120");
        Pause(0.6f);
        Picture("healed");
        Check("icons rise", () => Screen.GetOrCreateFloatingEffect().currentActiveParticles > 5);
        Until("all of them are gone", () => Screen.GetOrCreateFloatingEffect().currentActiveParticles == 0, 2);

        Step("take three blows at once", () =>
        {
            // The three calls share one step with no pause between them, so none has time to play
            // out before the next; the number must still end at 0.
            foreach (int left in new[] { 30, 20, 0 })
                Health.SetHealthPoint(left, 120, -10);
        });
        Pause(0.8f);
        Check("the second blow does not raise the number again", () => Health.healthPointText.Text == "0");
        Step("let the bar run empty", () => Screen.WaitForHealthBarAnimationComplete());
        // Forget lets the scene go on while the bar bursts; awaiting here would leave no moment
        // for the picture.
        Step("shatter it", () => Screen.PlayPlayerHpDeathShatterAsync().Forget());
        Pause(0.22f);
        Picture("shattering");
        Step("wait for the end", () => Screen.PlayPlayerHpDeathShatterAsync());
        Check("the bar is gone", () => Health.sliderCtrl.Object.Get<CanvasGroup>()!.Alpha == 0);
    }
}
