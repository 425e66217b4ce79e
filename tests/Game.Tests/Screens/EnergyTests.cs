/*
 * Tests of the energy bar: the forecast of a settlement, the cells and flames that show it, the
 * summary line and the flyers that carry gained energy. Some tests start a battle through
 * BattleArena, change marks, slots or energy, and compare what the display says with what the
 * settlement then does. Others feed plain numbers to the static calculations and need no battle.
 * The helpers at the end build a bar state, start a small-window fight and list the cells that can
 * be seen.
 */
using static Game.BattleController;
using static Game.LayeredCellRole;

namespace Game.Tests.Screens;

public sealed class EnergyTests
{
    /// <summary>
    /// Looked up anew on each use, and only valid once a battle with views has been started.
    /// </summary>
    private static EnergyDisplay Display => BattleViews.Screen!.energy;

    /// <summary>
    /// The standard rows fit a gain of 11 from the hand (2 + 3 + 6) and a payment of 6: the slotted
    /// 1 and 4, and 1 more for the self-destruct. So 3 + 11 - 6 = 8. With a maximum of 4 the gain
    /// stops at 4, and 4 - 6 leaves 0 energy and costs 2 health. The merchant row counts in tens
    /// and ignores the maximum: 7 + 110 - 60 = 57.
    /// </summary>
    [Theory]
    [InlineData(MarkContainerOidStandard, 3, 999, 8, 0)]
    [InlineData(MarkContainerOidStandard, 0, 999, 5, 0)]
    [InlineData(MarkContainerOidStandard, 3, 4, 0, 2)] // The gain is cut at the maximum before anything is paid.
    [InlineData(MarkContainerOidPoor, 3, 999, 4, 0)]
    [InlineData(MarkContainerOidCostly, 0, 999, 4, 0)]
    [InlineData(MarkContainerOidMerchant, 7, 4, 57, 0)]
    public void The_battle_takes_what_was_foretold(int bottle, int held, int most, int left, int healthLost)
    {
        using var game = new TestGame();
        game.Await(BattleArena.StartAsync(
            new BattlePlan { BottleOid = bottle, Energy = held, HasViews = false, Marks = BattleArena.Marks(1, 4, 2, 3, 6) }));
        BattleArena.Player.maxActionPoint = most;
        // The same number goes into energy and crystals, so one column serves bottles that pay in
        // either.
        GamePlayInfo.Current.CrystalCount = held;
        BattleArena.Slot(1, 0, selfDestructs: true);
        BattleArena.Slot(4, 1);
        float health = BattleArena.Player.healthPoints;

        // The forecast must be taken before the settlement, which changes the very values it is
        // calculated from.
        EnergyPreviewData foretold = EnergyDisplay.CalculateEnergyPreviewData();
        game.Await(BattleArena.Battle.ProcessActionPointsAsync());

        Assert.Equal((left, healthLost), (foretold.FinalAp, foretold.HpDeduct));
        // A new forecast starts from what is held now, so its current amount has to be the end of
        // the settled one.
        Assert.Equal(left, EnergyDisplay.CalculateEnergyPreviewData().CurrentAp);
        Assert.Equal(health - healthLost, BattleArena.Player.healthPoints);
    }

    /// <summary>
    /// With 4 held, 3 gained and 5 paid there are 7 cells. The payment burns from the right: all 3
    /// green ones first, then 2 of the held blue ones, which leaves 4 + 3 - 5 = 2 blue cells
    /// untouched.
    /// </summary>
    [Fact]
    public void The_spend_burns_what_returns_before_what_is_held()
    {
        var bar = LayeredEnergyBarState.Of(EnergyPreviewData.InEnergy(new EnergyBill(Gain: 3, Payment: 5), 4, 999));

        Assert.Equal(
            [(Blue, Hidden), (Blue, Hidden), (Red, Blue), (Red, Blue), (Red, Green), (Red, Green), (Red, Green)],
            Enumerable.Range(0, bar.CellCount).Select(bar.CellAt).Select(cell => (cell.Role, cell.Beneath)));
    }

    /// <summary>
    /// A started ten counts as a whole cell, so 152 crystals need 16. The row stops at 50 cells,
    /// and the largest int shows that the rounding up does not overflow.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(5, 1)]
    [InlineData(150, 15)]
    [InlineData(152, 16)]
    [InlineData(630, 50)]
    [InlineData(int.MaxValue, 50)]
    public void Ten_crystals_are_a_cell_until_the_row_is_full(int crystals, int cells) =>
        Assert.Equal(cells, LayeredEnergyBarState.Holding(crystals, isCrystalMode: true).CellCount);

    /// <summary>
    /// One hidden mark in the hand is enough to turn the forecast into question marks. The bar must
    /// keep the secret too: it shows just the 3 held cells and no green one that could be counted.
    /// </summary>
    [Fact]
    public void A_hidden_mark_is_not_given_away()
    {
        using TestGame game = Fight(energy: 3, 9, 1);
        BattleArena.Hand[0].isVisible = false;
        Display.Foretell();
        // Gives the bar time to settle, so that a green cell fading in late would be caught as
        // well.
        game.Step(120);

        Assert.Equal("能量：3（预计??）", Display.Summary.Text);
        Assert.Equal([Blue, Blue, Blue], Seen().Select(cell => cell.Look.Role));
    }

    /// <summary>
    /// Held 1 plus 1 from the hand minus the slotted 9 is -7, and the self-destruct costs 1 more,
    /// hence 8 health. Two frames are too few for the bar to come to rest, and no frame passes
    /// before the text is read, so the line must change at once.
    /// </summary>
    [Fact]
    public void A_cost_in_life_is_told_even_while_the_bar_is_already_on_its_way()
    {
        using TestGame game = Fight(energy: 1, 9, 1);
        BattleArena.Slot(9, 0);
        game.Step(2);
        WeaponManager.Instance.GetSlotUIController(0)!.SelfDestruct();

        Assert.Contains("-8生命值", Display.Summary.Text);
    }

    /// <summary>
    /// The gain is the sum of the hand. After the change it is 2 + 1, so 1 + 3 - 9 = -5; once that
    /// mark is gone it is 1, so 1 + 1 - 9 = -7. Neither task is awaited: the line has to be right
    /// as soon as each call returns.
    /// </summary>
    [Fact]
    public void The_line_follows_a_mark_of_the_hand_that_changes_or_leaves()
    {
        using TestGame game = Fight(energy: 1, 9, 4, 1);
        BattleArena.Slot(9, 0);
        // The uid is taken first because the value used to find the mark is about to change.
        int uid = BattleArena.Hand.First(mark => mark.finalValue == 4).uid;

        GameManager.Instance.ChangeMarkEntity(uid, mark => mark.markNumber = 2).Forget();
        Assert.Contains("-5生命值", Display.Summary.Text);
        MarkDeckService.Instance.PermanentlyRemoveAsync(uid, MarkLifecycleReason.BottomlessPit).Forget();
        Assert.Contains("-7生命值", Display.Summary.Text);
    }

    [Fact]
    public void Flames_stay_in_their_row_however_hastily_the_energy_changes()
    {
        using TestGame game = Fight(energy: 3, 1);
        // Each pair is an energy and the frames it is given. The short ones, such as 7 or 3
        // frames, start a new change while the last is still moving; the closing 200 let the bar
        // come to rest.
        foreach ((int energy, int frames) in ((int, int)[])[(45, 20), (2, 7), (80, 200), (10, 30), (30, 3), (0, 200)])
        {
            BattleArena.Player.SetActionPoint(energy);
            for (int frame = 0; frame < frames; frame++)
            {
                game.Step();
                Assert.All(Seen(), cell => Assert.InRange(cell.Flame.Rect.AnchoredPosition.X, -370, 370));
            }
        }
        // Nothing is held at the end, but the 1 in the hand is still foretold as a gain, so a
        // single green cell remains.
        Assert.Equal([Green], Seen().Select(cell => cell.Look.Role));
    }

    /// <summary>
    /// The marks 2 and 4 send one flyer each. Hiding the screen in mid-flight must not cost the
    /// player the gain: 3 + 2 + 4 = 9 is still reached, within a second.
    /// </summary>
    [Fact]
    public void A_settlement_ends_and_leaves_no_flame_behind_when_the_screen_goes()
    {
        using TestGame game = Fight(energy: 3, 2, 4);
        Task settlement = BattleArena.Battle.ProcessActionPointsAsync();
        game.Until(() => Flyers() == 2);
        BattleViews.Screen!.Object.Active = false;
        game.Await(settlement, seconds: 1);

        Assert.Equal((9, 0), (BattleArena.Player.actionPoint, Flyers()));

        static int Flyers() => App.Current.Scenes.FindAll<Trail>().Count(tail => tail.Name == EnergyRecoveryFlyController.FlyerName);
    }

    /// <summary>
    /// Energy fills the row in laps, and each lap raises the stage of the cells it reaches. With 24
    /// energy in 10 cells the third lap covers indices 0 to 3, so cell 3 has stage 3 and cell 4
    /// stays at 2. No energy still gives stage 1, and 999 in 50 cells would be lap 20 but stops at
    /// 6.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 10, 1)]
    [InlineData(9, 10, 10, 1)]
    [InlineData(3, 24, 10, 3)]
    [InlineData(4, 24, 10, 2)]
    [InlineData(9, 30, 10, 3)]
    [InlineData(0, 51, 10, 6)]
    [InlineData(0, 999, 50, 6)]
    public void A_cell_has_the_stage_of_the_last_lap_that_reached_it(int index, int energy, int cells, int stage) =>
        Assert.Equal(stage, EnergyFlameStageController.GetIconStage(index, energy, cells));

    /// <summary>
    /// Stages run from 1 to 6. The numbers just outside, 0 and 7, fall back to one common scale
    /// instead of failing.
    /// </summary>
    [Theory]
    [InlineData(6, 1.95f)]
    [InlineData(0, 1.4f)]
    [InlineData(7, 1.4f)]
    public void A_stage_that_does_not_exist_punches_like_the_first(int stage, float scale) =>
        Assert.Equal(scale, EnergyFlameStageController.GetPunchScale(stage));

    /// <summary>
    /// Each row holds 4, so just the gain and the payment make the difference; a bar with neither
    /// takes no time.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(0, 3, 0.27f)]
    [InlineData(2, 0, 0.22f)]
    [InlineData(5, 3, 0.69f)]
    public void A_settlement_is_estimated_by_its_red_and_green_cells(int gain, int payment, float seconds) =>
        Assert.Equal(seconds, EnergyFlameStageController.EstimateLayeredDuration(Bar(4, gain, payment)), 0.001f);

    [Fact]
    public void The_row_is_crowded_from_its_sixteenth_cell_and_green_turns_from_the_left()
    {
        // Up to 15 cells the row keeps room for 15, from 16 on it has as many places as cells, and
        // 50 is the limit. An empty bar asks for no room.
        LayeredEnergyBarState[] bars = [Bar(0), Bar(3), Bar(15), Bar(16), Bar(80)];
        Assert.Equal([0, 15, 15, 16, 50], bars.Select(EnergyFlameStageController.GetEffectiveMaxCellsForCapacity));
        // Neighbours are compared in pairs, and just the step from 15 to 16 crosses the tier.
        // Going from 0 to 3 or from 16 to 80 changes the capacity too, but does not count.
        Assert.Equal([false, false, true, false], bars.Zip(bars[1..], EnergyFlameStageController.CrossesCellTier));
        // After 4 held cells the green ones have indices 4, 5 and 6. A partly turned cell counts
        // as the front, so 2.5 turned cells point at the third, index 6, while 0 and 1 both give
        // index 4.
        Assert.Equal([4, 4, 6],
            ((float[])[0, 1, 2.5f]).Select(turned => EnergyFlameStageController.GetGreenFrontCellIndex(Bar(4, 3), turned)));
    }

    /// <summary>
    /// Whole is meant with a small tolerance: 3.004 is written as 3, but 2.98 is too far off and
    /// keeps its decimal after rounding, as 3.0.
    /// </summary>
    [Theory]
    [InlineData(0.7f, "0.7")]
    [InlineData(3.004f, "3")]
    [InlineData(2.98f, "3.0")]
    public void A_length_of_the_bar_has_a_decimal_unless_it_is_whole(float units, string text) =>
        Assert.Equal(text, EnergySummary.FormatLayeredUnitValue(units));

    /// <summary>
    /// The largest mark counts here, not the sum: 3.6 beside 1 gives 4, where a sum of 4.6 would
    /// have given 5.
    /// </summary>
    [Fact]
    public void The_largest_marks_of_hand_and_slots_are_rounded_and_never_negative()
    {
        using TestGame game = Fight(energy: 3, 9, 2, 1);
        BattleArena.Slot(9, 0);
        BattleArena.Hand[0].finalValue = 3.6f;
        Assert.Equal((4, 9), (EnergyDisplay.GetExpectedRecoveryFromUnequippedMarks(), EnergyDisplay.GetExpectedConsumeFromEquippedMarks()));

        WeaponManager.Instance.GetAllEquippedMarks()[0].finalValue = -2;
        Assert.Equal(0, EnergyDisplay.GetExpectedConsumeFromEquippedMarks());
    }

    /// <summary>
    /// The only mark is in the slot, so nothing is gained and no flyer takes off.
    /// </summary>
    [Fact]
    public void A_settlement_without_flyers_lasts_about_as_long_as_was_said()
    {
        using TestGame game = Fight(energy: 9, 6);
        BattleArena.Slot(6, 0);
        // The duration is asked for before playing, while the step is still ahead; the tolerance
        // allows for a few frames.
        float end = Time.Now + BattleViews.Screen!.GetEnergyStepAnimationDuration();
        game.Await(BattleViews.Screen.PlayEnergyStepAnimationAsync());
        Assert.Equal(end, Time.Now, 0.12f);
    }

    /// <summary>
    /// The rows cover a motion that reports its arrival and one that never does, with and without
    /// removal of the flyers. A motion that stays silent must not block the settlement: play still
    /// ends within 0.9 seconds.
    /// </summary>
    [Theory]
    [InlineData(true, true)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void Flyers_that_move_themselves_know_their_share_and_hold_nothing_up(bool arrives, bool isRemoved)
    {
        using TestGame game = Fight(energy: 3, 3, 2);
        var flyers = Display.Object.GetInChildren<EnergyRecoveryFlyController>()!;
        flyers.energyRecoveryFlyUseBuiltInMotion = false;
        flyers.energyRecoveryFlyAutoDestroy = isRemoved;
        List<EnergyRecoveryFlyContext> told = [];
        flyers.energyRecoveryFlyPrefab = new Template("Spark", spark => spark.At("Motion").Add<OwnMotion>(motion => motion.play = context =>
        {
            told.Add(context);
            if (arrives)
                context.NotifyArrived();
        }));

        // The contributor without an object gets no flyer but keeps its share and its place. Of 10
        // in all, 3 and 2 give 0.6 and 0.4 of the 2 units, with indices 0 and 2 out of 3.
        ActionPointRecoveryContributor[] marks = [new(BattleArena.Hand[0].Object, 3), new(null!, 5), new(BattleArena.Hand[1].Object, 2)];
        game.Await(flyers.StartRoutine(flyers.Play(marks, gainUnits: 2, bounceSeconds: 0.3f)).Completion, seconds: arrives ? 0.15f : 0.9f);

        Assert.Equal([(0.6f, 0, 3), (0.4f, 2, 3)], told.Select(flyer => (flyer.SettlementUnits, flyer.SequenceIndex, flyer.SequenceCount)));
        // An arrival is what makes the bar bounce, so without one its scale stays untouched.
        Assert.Equal(arrives, Display.Bar.Object.LocalScale != Vector2.One);
        game.Step();
        // The list still holds its references; comparing with null tells here whether the flyer
        // has been destroyed.
        Assert.All(told, flyer => Assert.Equal(isRemoved, flyer == null));
        // Switching the controller off clears away the flyers that were told to stay.
        flyers.Enabled = false;
        game.Step();
        Assert.All(told, flyer => Assert.True(flyer == null));
    }

    /// <summary>
    /// Hands the call on to a delegate, so that each row decides whether the arrival is reported.
    /// The delegate must be set before the flyer is played.
    /// </summary>
    private sealed class OwnMotion : Component, IEnergyRecoveryFlyMotion
    {
        public Action<EnergyRecoveryFlyContext> play = null!;

        public void PlayEnergyRecoveryFly(EnergyRecoveryFlyContext context) => play(context);
    }

    /// <summary>
    /// The maximum of 999 is far above the amounts used, so the gain is not cut.
    /// </summary>
    private static LayeredEnergyBarState Bar(int held, int gain = 0, int payment = 0) =>
        LayeredEnergyBarState.Of(EnergyPreviewData.InEnergy(new EnergyBill(gain, payment), held, 999));

    /// <summary>
    /// Cells that are fading out at a quarter of full alpha or less no longer count as seen.
    /// </summary>
    private static IEnumerable<EnergyCell> Seen() => Display.Bar.Cells.Where(cell => cell.Look.Role != Hidden && cell.Alpha > 0.25f);

    /// <summary>
    /// The caller owns the returned game and has to dispose it.
    /// </summary>
    private static TestGame Fight(int energy, params int[] marks)
    {
        var game = new TestGame(width: TestGame.SmallWidth, height: TestGame.SmallHeight);
        game.Await(BattleArena.StartAsync(new BattlePlan { Energy = energy, Marks = BattleArena.Marks(marks) }));
        return game;
    }
}
