/*
 * Checks the small widgets of the interface: health bars, flashes and pulses, idle motion, colour
 * tables, item slots and number displays. Most tests build a widget on Page, trigger it, pass a
 * chosen stretch of time and read its state in mid-animation or at rest. Callbacks write into the
 * shared list heard, where order and repeats both count. Bars come from NewBar and are driven
 * either by their own UpdateHP or through the static dictionaries of SimpleUIEffectCollection,
 * which are keyed by the bar's object.
 */
using static Game.Tests.Fixtures.ScreenGame;

namespace Game.Tests.Ui;

public sealed class WidgetTests
{
    private readonly List<string> heard = [];

    [Fact]
    public void A_bar_plays_each_change_in_full_before_the_next()
    {
        using var game = new ScreenGame();
        SliderBarEffectCtrl bar = NewBar();
        bar.UpdateHP(20, 100, -80, () => heard.Add("loss"));
        bar.UpdateHP(60, 100, +40, () => heard.Add("gain"));

        game.Pass(0.25f);
        // On a loss the actual slider jumps to 20 / 100 at once and the change slider trails
        // behind it. The callback has already come, before the trail ends.
        Assert.Equal(0.2f, bar.actualSlider.Value);
        Assert.InRange(bar.changeSlider.Value, 0.5f, 0.7f);
        Assert.Equal(["loss"], heard);

        game.Pass(0.6f);
        // A gain swaps the roles: the change slider shows the target of 0.6 first and the actual
        // one climbs up to it.
        Assert.InRange(bar.actualSlider.Value, 0.3f, 0.5f);
        Assert.Equal(0.6f, bar.changeSlider.Value);

        game.Pass(0.6f);
        Assert.Equal(["loss", "gain", "empty"], heard);
    }

    [Fact]
    public void A_bar_that_is_cut_off_or_hidden_leaves_nobody_waiting_and_plays_again()
    {
        using var game = new ScreenGame();
        SliderBarEffectCtrl bar = NewBar();
        bar.UpdateHP(20, 100, -80);
        // A change of zero drops the running animation and sets both sliders to 50 / 100. The next
        // call, with a maximum of 0, must alter nothing, since no share can be formed from it.
        bar.UpdateHP(50, 100, 0);
        bar.UpdateHP(10, 0, -1);
        game.Pass(1);
        Assert.Equal((0.5f, 0.5f), (bar.actualSlider.Value, bar.changeSlider.Value));

        bar.UpdateHP(40, 100, -10);
        bar.Object.Active = false;
        // No step lies between hiding and this check, so whatever hiding has to report must come
        // at once, and by now \"empty\" may have been heard only once.
        Assert.Equal(["empty"], heard);

        bar.Object.Active = true;
        bar.UpdateHP(30, 100, -10);
        game.Pass(1.5f);
        Assert.Equal((0.3f, 0.3f), (bar.actualSlider.Value, bar.changeSlider.Value));
    }

    [Fact]
    public void A_registered_bar_adds_up_its_changes_and_reports_once()
    {
        using var game = new ScreenGame();
        SliderBarEffectCtrl bar = NewBar();
        SimpleUIEffectCollection.sliderPairs[bar.Object] =
            new SliderPair(bar.actualSlider, bar.changeSlider, default, 0, () => heard.Add("done"));
        // These changes are shares of the whole bar, not points: 1 - 0.5 + 0.25 - 0.125 = 0.625.
        // The exact list below also shows that this route does not raise the bar's OnQueueEmpty.
        foreach (float change in new[] { -0.5f, 0.25f, -0.125f })
            SimpleUIEffectCollection.EnqueueSliderChange(bar, bar.Object, change);

        game.Pass(1);

        Assert.Equal((0.625f, 0.625f), (bar.actualSlider.Value, bar.changeSlider.Value));
        Assert.Equal(["done"], heard);
    }

    [Fact]
    public void Quick_hits_add_up_to_a_cap_and_leave_nothing_when_hidden()
    {
        using var game = new ScreenGame();
        Image icon = Page.Picture("Icon", (0, 0, 100, 100), "ui/disc");
        icon.Color = Palette.Gold;
        UIFlashScaleFadeEffect flash = UIFlashScaleFadeEffect.Ensure(icon.Object)!;
        for (int i = 0; i < 3; i++)
            flash.Play(emphasized: true);

        game.Step(3);
        // Three emphasized hits in one frame would grow the icon further if they added up freely;
        // 1.45 is where the sum is held.
        Assert.Equal(1.45f, icon.Object.LocalScale.X, tolerance: 0.001f);

        icon.Object.Active = false;
        // Hiding has to restore scale and colour within the same call, because a hidden object may
        // get no further frame to do it in.
        Assert.Equal((Vector2.One, Palette.Gold), (icon.Object.LocalScale, icon.Color));
        Assert.Null(Page.Find("FlashScaleFadeRing"));
    }

    [Fact]
    public void A_pulse_played_again_ends_in_the_colour_and_size_from_before_the_first()
    {
        using var game = new ScreenGame();
        Label count = Page.Label("Count", (0, 0, 100, 50), Lettering.Number, "1");
        UIScaleFlashPulse pulse = count.Object.Add<UIScaleFlashPulse>(one => one.flashText = count);
        pulse.Play(Palette.Loss);
        game.Pass(0.15f);
        // At 0.15 s the label is still tinted and scaled. Taking that as the state to return to
        // would leave the first pulse's colour behind for good.
        pulse.Play(Palette.Gain);
        game.Pass(1);

        Assert.Equal((Vector2.One, Palette.Body), (count.Object.LocalScale, count.Color));
    }

    [Fact]
    public void An_idling_icon_sways_after_each_pause_and_stops_in_its_first_pose()
    {
        using var game = new ScreenGame();
        SceneObject icon = Page.Picture("Icon", (100, 100, 100, 100), "ui/disc").Object;
        Vector3 place = icon.LocalPosition;
        UIIdleFloatEffect idle = icon.Add<UIIdleFloatEffect>(one => one.playOnEnable = true);
        Time.Scale = 0;

        // A round lasts 2.9 + 0.15 + 0.55 = 3.6 s, so the second one meets the same phases:
        // upright at 2.9 s, tilted at 3.05 s. The game is paused, so the effect cannot depend on
        // scaled time.
        for (int round = 0; round < 2; round++)
        {
            game.Pass(2.9f);
            Assert.Equal(0, icon.LocalRotation);
            game.Pass(0.15f);
            Assert.InRange(icon.LocalRotation, 4, 8);
            game.Pass(0.55f);
        }

        // This stops the icon in the middle of its third sway, where a pose left unrestored would
        // show.
        game.Pass(3.05f);
        idle.Stop();
        game.Step();
        Assert.Equal((place, Vector2.One, 0), (icon.LocalPosition, icon.LocalScale, icon.LocalRotation));
    }

    /// <summary>
    /// A duration of 0 must still complete. In the last row the coin is destroyed from outside just
    /// after the start, and the task has 0.1 s to notice instead of the full second.
    /// </summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(1, true)]
    [InlineData(1, false)]
    public void A_lift_ends_whatever_becomes_of_its_object(float duration, bool destroysAtEnd)
    {
        using var game = new ScreenGame();
        var coin = new SceneObject("Coin");
        Task lift = SimpleUIEffectCollection.FadeAndLiftAnimationAsync(coin, duration, 1, destroysAtEnd);
        if (!destroysAtEnd)
            coin.Destroy();

        game.Await(lift, seconds: destroysAtEnd ? 1.1f : 0.1f);

        Assert.True(coin.IsDestroyed);
    }

    [Fact]
    public void Short_lists_of_colours_fall_back_on_what_there_is()
    {
        using var game = new ScreenGame();
        ChioceBallColorScheme red = new(ColorType.Red, Palette.Loss, null);

        // Asked for a colour it lacks, the table hands out the entry it has; an empty one still
        // returns something, so callers get no null.
        Assert.Same(red, new ColorSetting { chioceBallColors = [red] }.GetChioceBallColor(ColorType.Blue));
        Assert.NotNull(new ColorSetting().GetChioceBallColor(ColorType.Blue));
        Assert.NotNull(new ColorSetting().GetDropItemColor(ColorType.Blue));
        game.AssertLoggedError("ChioceBallColor :Blue not found");
    }

    [Fact]
    public void Every_colour_of_mark_has_its_ring_and_trail()
    {
        using var game = new ScreenGame();
        ColorSetting? colors = null;
        ColorSetting.InitColorSetting(ColorSetting.ChoiceSlotAddress, loaded => colors = loaded);

        Assert.All(Enum.GetValues<ColorType>(), mark =>
        {
            // Comparing the colour matters because a missing entry would be replaced by a
            // fallback, which is not null either. The callback must have run before
            // InitColorSetting returns, as no step follows it.
            Assert.Equal(mark, colors!.GetDropItemColor(mark).colorType);
            Assert.NotNull(colors.GetDropItemColor(mark).topEffect);
            Assert.NotNull(colors.GetChioceBallColor(mark).trailMaterial);
        });
    }

    [Theory]
    [InlineData(0, null)]
    [InlineData(1, "")]
    [InlineData(12, "×12")]
    public void An_item_slot_counts_from_two_and_goes_at_none(int count, string? shown)
    {
        using var game = new ScreenGame();
        var slot = ItemSlotUIBaseCtrl.AddTo<ItemSlotUIBaseCtrl>(Page, "Slot", (0, 0, 116, 116));

        slot.InitItemSlot(new ItemSO { collapseNum = count });

        // The variable is not reassigned, so for a count of 0 this relies on == treating a
        // destroyed component as null; the ?. operator would not consult that overload. One item
        // hides the number plate, which is read as an empty text.
        Assert.Equal(shown, slot == null ? null : slot.numPlate.Active ? slot.numTextTMP.Text : "");
    }

    [Fact]
    public void A_bar_whose_changes_are_cleared_stands_still_and_takes_new_ones()
    {
        using var game = new ScreenGame();
        SliderBarEffectCtrl bar = NewBar();
        SimpleUIEffectCollection.sliderPairs[bar.Object] = new SliderPair(bar.actualSlider, bar.changeSlider, default, 0.3f, null);
        SimpleUIEffectCollection.EnqueueSliderChange(bar, bar.Object, -0.25f);
        SimpleUIEffectCollection.EnqueueSliderChange(bar, bar.Object, -0.5f);
        game.Step(3);

        // Clearing drops the waiting -0.5 but brings the change under way to its target, 1 - 0.25
        // = 0.75. A further -0.25 then gives 0.5, so the bar is not left locked.
        SimpleUIEffectCollection.ClearAllAnimationsSlider();
        game.Pass(1);
        Assert.Equal((0.75f, 0.75f), (bar.actualSlider.Value, bar.changeSlider.Value));

        SimpleUIEffectCollection.EnqueueSliderChange(bar, bar.Object, -0.25f);
        game.Pass(1);
        Assert.Equal((0.5f, 0.5f), (bar.actualSlider.Value, bar.changeSlider.Value));
    }

    /// <summary>
    /// 50 of 200 is 0.25, 900 of 200 is held at 1, and a maximum of 0 gives 0 instead of a division
    /// by zero.
    /// </summary>
    [Theory]
    [InlineData(200, 50, 0.25f)]
    [InlineData(200, 900, 1)]
    [InlineData(0, 50, 0)]
    public void A_slider_shows_a_value_as_its_share_of_the_most(float max, float value, float share)
    {
        using var game = new ScreenGame();
        Slider slider = NewBar().actualSlider;
        SimpleUIEffectCollection.SetSlider(slider, max, value);
        Assert.Equal(share, slider.Value);
    }

    /// <summary>
    /// One digit gets 0.45 s, four 0.357 s and seven 0.25 s. When the whole lasts only 0.2 s, 0.45
    /// would outrun it, so the digit gets 0.18.
    /// </summary>
    [Theory]
    [InlineData(1, 7, 0.45f)]
    [InlineData(1, 1234, 0.357f)]
    [InlineData(1, 1234567, 0.25f)]
    [InlineData(0.2f, 7, 0.18f)]
    public void A_digit_pops_faster_in_a_long_number_and_never_outlasts_the_whole(float total, int number, float seconds) =>
        Assert.Equal(seconds, StatsDigitalDynaTextUICtrl.CalculateSuitableDigitDuration(total, number), 0.001f);

    [Fact]
    public void What_is_lifted_for_inspection_comes_down_when_it_is_no_target_any_more()
    {
        using var game = new ScreenGame();
        Canvas bar = Page.Layer("Bar").Add<Canvas>(canvas => canvas.Order = 3);
        PanelInspectModeController inspect = Page.Layer("Panel").Add<PanelInspectModeController>();
        inspect.AddTarget(bar);
        inspect.EnterInspect();
        Assert.Equal(1000, bar.Order);

        // The targets are cleared while inspection is still on, so clearing itself must give back
        // the order of 3 and the sorting flag; a later exit would no longer know the canvas.
        inspect.ClearTargets();

        Assert.Equal((3, false), (bar.Order, bar.OverrideSorting));
    }

    [Fact]
    public void A_purse_hides_one_currency_and_keeps_the_others()
    {
        using var game = new ScreenGame();
        MoneyBalanceGemModule purse = MoneyBalanceGemModule.AddTo(Page, (0, 0, 1080, 80));

        purse.SetShowSecretGem(false);

        Assert.Equal([purse.goldenText, purse.openGemText], purse.Object.GetAllInChildren<Label>());
    }

    [Fact]
    public void Bars_that_are_forgotten_in_the_middle_of_a_change_leave_nothing_behind()
    {
        using var game = new ScreenGame();
        SliderBarEffectCtrl bar = NewBar();
        SimpleUIEffectCollection.sliderPairs[bar.Object] = new SliderPair(bar.actualSlider, bar.changeSlider, default, 0, () => { });
        SimpleUIEffectCollection.EnqueueSliderChange(bar, bar.Object, -0.5f);
        game.Step();

        SimpleUIEffectCollection.ClearAllSliderDictionary();
        Assert.Empty(SimpleUIEffectCollection.queueProcessorsSlider);
        // The change was cut off after one step. Passing a second more shows that its routine does
        // not write its entries back into the emptied dictionaries.
        game.Pass(1);

        Assert.Empty(SimpleUIEffectCollection.sliderPairs);
        Assert.Empty(SimpleUIEffectCollection.valueQueuesSlider);
        SimpleUIEffectCollection.DeleteChilds(bar.Object);
        game.Step();
        Assert.Empty(bar.Object.Children);
    }

    /// <summary>
    /// The bar starts full, which the expected values above rely on, as in 1 - 0.25 = 0.75. Its
    /// subscription adds \"empty\" to the list, so tests comparing the whole list must reckon with
    /// it.
    /// </summary>
    private SliderBarEffectCtrl NewBar()
    {
        SliderBarEffectCtrl bar = Page.HealthBar("Health", (0, 0, 600, 50), "#3FBF6A");
        bar.OnQueueEmpty += () => heard.Add("empty");
        return bar;
    }
}
