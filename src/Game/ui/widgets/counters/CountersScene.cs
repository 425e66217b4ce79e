/*
 * Drives the three counters through the same values and compares the attack and the multiplier
 * with the text they should read. The first step must run before the others, as it fills the
 * fields that Set and Roll use.
 */
namespace Game;

/// <summary>An attack that slides, a multiplier that flips and a total that pops.</summary>
public sealed class CountersScene : ScreenScene
{
    private RunningPlayerAtkUICtrl attack = null!;
    private RunningPlayerAtmUICtrl multiplier = null!;
    private RunningPlayerTotalUICtrl total = null!;

    protected override void Build()
    {
        Step("set them up", () =>
        {
            ShowDesk();
            attack = RunningPlayerAtkUICtrl.AddTo(Page.Box("Attack", 300, 800, 600, 84));
            multiplier = RunningPlayerAtmUICtrl.AddTo(Page.Box("Multiplier", 300, 1200, 600, 84));
            multiplier.digitalCounter.animationType = StatsDigitalCounterUICtrl.AnimationType.Flip;
            total = RunningPlayerTotalUICtrl.AddTo(Page.Box("Total", 300, 1600, 600, 84));
        });
        Roll(7.9f, "7", "7.9");
        Roll(12.25f, "12", "12.25");
        // Set without the wait in Roll, so the picture catches the digits moving and the next roll
        // cuts in.
        Step("the point moves", () => Set(123.5f));
        Pause(0.3f);
        Picture("counters, rolling");
        Roll(45.25f, "45", "45.25");
        Picture("counters, at rest");
        // Digit counters hold a negative value at 0.
        Roll(-3, "0", "0");
    }

    private void Set(float value)
    {
        attack.SetValueAnimate(value);
        multiplier.SetValueAnimate(value);
        total.SetValueAnimateCoroutineStaged(value, 0.6f);
    }

    private void Roll(float value, string attackReads, string multiplierReads)
    {
        Step($"roll to {value}", () => Set(value));
        // Outlasts the longest roll here: the fifth digit starts after 0.1 × 4 × 0.7 = 0.28 s and
        // moves for 0.5 s.
        Pause(0.95f);
        Check($"they read {attackReads} and {multiplierReads}",
            () => attack.digitalCounter.Text == attackReads && multiplier.digitalCounter.Text == multiplierReads);
    }
}
