/*
 * Tests of the main battle screen: its currency counters, attack numbers, health bar, buttons and
 * the points where flying objects land. Most start a battle, drive the screen directly or through
 * taps, and read the texts a player would see. A recurring concern is time: gains are shown later
 * than they are booked, and animations are awaited by the battle, so both must come to an end even
 * when the screen is destroyed. The run holds the real amounts, and the counters show them less
 * whatever is still on its way.
 */
using static Game.CurrencyGainPresentation;

namespace Game.Tests.Screens;

public sealed class RunningPanelTests
{
    private static RunningPanelNewCtrl Screen => BattleViews.Screen!;

    private static GamePlayInfo Run => GamePlayInfo.Current;

    private static string Crystals => Screen.currencyGainFeedback.crystalView.balanceText.Text;

    private static string Gold => Screen.currencyGainFeedback.goldView.balanceText.Text;

    /// <summary>
    /// The counter shows the run's amount less what is still held back: 62 - 5 - 7 = 50. Once the 7
    /// has arrived it shows 57, although the 5 is still under way.
    /// </summary>
    [Fact]
    public void A_counter_holds_each_gain_back_until_it_has_arrived()
    {
        using TestGame game = Fight(new BattlePlan());
        Run.CrystalCount = 50;
        Run.GoldCount = 50;
        (CurrencyGainPresentation five, CurrencyGainPresentation seven) =
            (Begin(Currencies.CrystalOid, 5), Begin(Currencies.CrystalOid, 7));
        five.Capture(5);
        five.Seal();
        // After sealing, a gain takes in nothing more; these 100 would otherwise push the counter
        // down to 0.
        five.Capture(100);
        seven.Capture(7);
        Run.CrystalCount = 62;
        // For a gain that is already part of the balance: 50 gold less 8 gives 42 until it is
        // released.
        CurrencyGainPresentation sale = BeginApplied(Currencies.GoldOid, 8);
        Assert.Equal(("50", "42"), (Crystals, Gold));

        seven.Complete();
        // Completing twice must release the 7 only once. Disposing a gain, as with the sale below,
        // releases it too.
        seven.Complete();
        sale.Dispose();
        Assert.Equal(("57", "50"), (Crystals, Gold));

        // 2 less the 5 still held back would be -3; the counter stops at 0.
        Run.CrystalCount = 2;
        Assert.Equal("0", Crystals);
        // An oid that has no counter and an amount of 0 both give an invalid gain instead of an
        // exception.
        Assert.False(Begin(300020, 5).IsValid || Begin(Currencies.CrystalOid, 0).IsValid);

        Screen.Object.Destroy();
        Assert.False(five.IsValid);
        // A late completion, after the screen has gone, must pass without throwing.
        five.Complete();
    }

    [Fact]
    public void Numbers_that_are_only_written_leave_the_bar_and_the_kept_multiplier_alone()
    {
        using TestGame game = Fight(new BattlePlan { HealthPoints = 100 });
        (AttackPlate plate, HealthDisplay health) = (Screen.attackPlate, Screen.health);
        plate.SetAttackPower(12.34f);
        plate.SetAttackMultiplier(2.5f);
        Screen.SetDamage(31);
        Assert.Equal(("12.3", "2.50", "31"),
            (plate.attackPowerText.Text, plate.attackMultiplierText.Text, Screen.damageTextDisplay.finalDamageText.Text));
        plate.SetTempAttackMultiplierCurrent(1);
        Assert.Equal("1.00", plate.attackMultiplierText.Text);

        // The bar is first brought to 0 and left to finish, so that any movement caused by the
        // next call would show.
        health.SetHealthPoint(0, 100, -100);
        game.Await(health.WaitForHealthBarAnimationComplete());
        // Writes the number only: the text says 40 while the slider stays at 0. The full call
        // after it must still be able to take the text on to 30.
        health.SetHealthPointCurrent(40);
        Assert.Equal(("40", 0), (health.healthPointText.Text, health.sliderCtrl.actualSlider.Value));
        health.SetHealthPoint(30, 100, -10);
        game.Until(() => health.healthPointText.Text == "30");
    }

    [Fact]
    public void After_a_win_the_counters_show_all_that_was_earned_even_what_nobody_presented()
    {
        using TestGame game = Fight(new BattlePlan { AttackPower = 999 });
        // This enemy takes no part in the fight, so nobody completes the gain prepared for it. Its
        // 9 crystals would stay hidden if the win did not release what is left.
        EnemyBasicData stray = new SceneObject("Stray").Add<NormalEnemyStatus>();
        BattleArena.Battle.PrepareKillCurrencyGainPresentation(stray, crystalAmount: 9, goldAmount: 0)!.Crystal.Capture(9);
        Run.CrystalCount += 9;

        game.Tap(SpellButton.ButtonName);
        game.Until(() => BattleArena.IsWon);
        game.Until(() => (Crystals, Gold) == ($"{Run.CrystalCount}", $"{Run.GoldCount}"), seconds: 3);
    }

    /// <summary>
    /// The sum is 50 + 20 = 70. Below the enemy's health, or with no health to compare, it stands
    /// 0.8 seconds; at exactly 70 it stands 1, and far above it 1.5. A temporary multiplier of 1.5
    /// brings that last case to 3.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 0.8f)]
    [InlineData(71, 1, 0.8f)]
    [InlineData(70, 1, 1)]
    [InlineData(2, 1, 1.5f)]
    [InlineData(2, 1.5f, 3)]
    public void The_sum_stands_longer_the_more_it_outweighs_the_enemy(float enemyHealth, float tempMultiplier, float seconds)
    {
        using var game = new TestGame();
        AttackPlate plate = Desk.Create().attackPlate;
        // Before the display has been started an addition is ignored: the text stays empty and the
        // 5 is missing from the later 70.
        plate.AddToCumulativeDisplay(5);
        Assert.Equal("", plate.attackPowerText.Text);

        plate.SetTempAttackMultiplierCurrent(tempMultiplier);
        plate.StartCumulativeDisplay(50);
        plate.AddToCumulativeDisplay(20);
        // Measured in unscaled time, so the game speed has no part in it.
        float start = Time.UnscaledNow;
        game.Await(plate.FinalizeCumulativeDisplayAsync(enemyHealth));
        Assert.InRange(Time.UnscaledNow - start, seconds - 0.02f, seconds + 0.08f);
        // The sum is shown without the multiplier, which would have made it 105.
        Assert.Contains(">70<", plate.attackPowerText.Text);
    }

    [Fact]
    public void No_step_hangs_when_the_screen_goes_away()
    {
        using TestGame game = Fight(new BattlePlan());
        // Sets the health bar and the sum going, so that the waits below have something to wait
        // for.
        Screen.health.SetHealthPoint(0, 15, -15);
        Screen.StartCumulativeDisplay(6);
        int uid = BattleArena.Hand[0].uid;
        Task[] steps =
        [
            Screen.WaitForHealthBarAnimationComplete(), Screen.PlayPlayerHpDeathShatterAsync(), Screen.PlayChangedMarksFeedbackAsync([uid]),
            Screen.FinalizeCumulativeDisplayAsync(1), Screen.PlayFinalDamageAnimationAsync(500), Screen.RefreshHandByEffectAsync([uid]),
        ];
        game.Step(3);

        Screen.Object.Destroy();
        game.Step(600);
        // Each step has to finish normally. A cancelled or failed task would reach the battle code
        // that awaits it.
        Assert.All(steps, step => Assert.Equal(TaskStatus.RanToCompletion, step.Status));
        // The switch is static and outlives the screen, so an interrupted step must leave it on or
        // marks could no longer be dragged.
        Assert.True(DraggableMarkCtrl.IsInteractionEnabled);
    }

    /// <summary>
    /// The text stops at 0 instead of showing -4, and it does so at once, before the blow has been
    /// played out.
    /// </summary>
    [Fact]
    public void A_lethal_blow_shatters_the_bar_before_the_run_ends()
    {
        using TestGame game = Fight(new BattlePlan { HealthPoints = 1 });
        HealthDisplay health = Screen.health;
        BattleArena.Player.ModifyHealthPoints(-5).Forget();
        Assert.Equal("0", health.healthPointText.Text);
        // Also waits for the group itself, as the pattern does not match while the slider has
        // none.
        game.Until(() => health.sliderCtrl.Object.Get<CanvasGroup>() is { Alpha: 0 });
        game.Until(() => BattleArena.IsLost);
    }

    /// <summary>
    /// Upright, very tall and wide windows. Each world position is projected to the screen and must
    /// land within one pixel of the centre of its picture, and inside the window.
    /// </summary>
    [Theory]
    [InlineData(1080, 1920)]
    [InlineData(1200, 2670)]
    [InlineData(1600, 900)]
    public void What_flies_in_the_world_meets_the_interface_in_any_window(int width, int height)
    {
        using var game = new TestGame(width: width, height: height);
        game.Await(BattleArena.StartAsync(new BattlePlan()));
        (Vector3 Target, SceneObject Picture)[] meetings =
        [
            (Screen.GetDrawBottleWorldPos(), Screen.openDrawPileBtn.Object),
            (Screen.GetCurrencyArrivalTargetPosition(Currencies.CrystalOid), Screen.playerCrystalPos),
            (Screen.playerEnergyPos.Position, Screen.playerEnergyPos),
        ];

        Assert.All(meetings, meeting =>
        {
            Vector2 arrival = new SceneObject("Flyer") { Position = meeting.Target }.ToScreen();
            Assert.InRange(Vector2.Distance(arrival, meeting.Picture.Rect!.ScreenRect().Center), 0, 1);
            Assert.True(new Rect(0, 0, width, height).Contains(arrival));
        });
    }

    [Fact]
    public void A_button_that_was_taken_away_does_nothing()
    {
        using TestGame game = Fight(new BattlePlan());
        Screen.SetAllButtonsInteractable(false);
        game.Finger.Poke(game.App.Scenes.Find(SpellButton.ButtonName)!);
        game.Finger.Poke(game.App.Scenes.Find(MarkBottleDrawAnimator.ButtonName)!);
        game.Until(() => !game.Finger.IsBusy);
        // Two signs that nothing happened: the battle still waits, so no spell was cast, and time
        // still runs, so the draw pile was not opened.
        Assert.True(BattleArena.Battle.IsWaitingForPlayer && Time.Scale > 0);

        Screen.SetButtonInteractable("DrawPile", true);
        game.Tap(MarkBottleDrawAnimator.ButtonName);
        // The same button, enabled again by its name, now opens the pile, which stops the time.
        Assert.Equal(0, Time.Scale);
    }

    /// <summary>
    /// Returns once the battle has started; the caller has to dispose the game.
    /// </summary>
    private static TestGame Fight(BattlePlan plan)
    {
        var game = new TestGame();
        game.Await(BattleArena.StartAsync(plan));
        return game;
    }
}
