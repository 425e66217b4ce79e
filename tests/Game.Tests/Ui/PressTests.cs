/*
 * Feeds pointer changes into the running game and checks what comes out as a click, a hold or
 * nothing, on interface slots and on objects in the world. Slot and WorldThing build the two kinds
 * of target, and both write the same words into the shared list, so one expectation can serve for
 * both. Report steps the game after a change, and Pass lets time go by between press and release.
 * The order of words in the list is the order in which the callbacks ran.
 */
using static Game.Tests.Fixtures.ScreenGame;

namespace Game.Tests.Ui;

public sealed class PressTests
{
    /// <summary>
    /// Starts empty for each case, because xUnit creates a new instance of the class for it.
    /// </summary>
    private readonly List<string> heard = [];

    /// <summary>
    /// The border between click and hold lies between 0.15 and 0.25 seconds.
    /// </summary>
    [Theory]
    [InlineData(false, 0.15f, "click")]
    [InlineData(false, 0.25f, "start end")]
    [InlineData(true, 0.15f, "click")]
    [InlineData(true, 0.25f, "start end")]
    public void A_press_is_a_click_or_a_hold_even_while_the_game_is_paused(bool inWorld, float seconds, string expected)
    {
        using var game = new ScreenGame();
        // With the scale at 0, scaled time stands still, so the length of a press has to be
        // measured in unscaled time.
        Time.Scale = 0;
        SceneObject target = inWorld ? WorldThing() : Slot(Page);

        Report(game, PointerAction.Press, target.ToScreen());
        game.Pass(seconds);
        // The finger is lifted far away from the target, and a short press still counts as a
        // click.
        Report(game, PointerAction.Release, Vector2.Zero);
        // The end of a short hold may come later than the release, so the test waits before it
        // reads the list.
        game.Pass(0.6f);

        Assert.Equal(expected, string.Join(' ', heard));
    }

    [Fact]
    public void A_slow_tap_is_a_tap_where_a_hold_has_nothing_to_show()
    {
        using var game = new ScreenGame();
        SceneObject slot = Slot(Page);
        // 0.3 seconds would be a hold elsewhere in these tests. With canBeHeld answering false,
        // the press stays a tap and the click comes on release.
        slot.Get<LongPressButton>()!.canBeHeld = () => false;

        Report(game, PointerAction.Press, slot.ToScreen());
        game.Pass(0.3f);
        Report(game, PointerAction.Release, slot.ToScreen());

        Assert.Equal(["click"], heard);
    }

    [Fact]
    public void A_short_hold_shows_its_explanation_until_it_is_seen_or_something_else_is_pressed()
    {
        using var game = new ScreenGame();
        SceneObject slot = Slot(Page);
        Report(game, PointerAction.Press, slot.ToScreen());
        game.Pass(0.25f);
        Report(game, PointerAction.Release, slot.ToScreen());
        game.Pass(0.2f);
        // The finger is up, yet no end has been heard 0.2 seconds later: the explanation stays
        // long enough to be read.
        Assert.Equal(["start"], heard);

        // A press elsewhere ends the wait at once, without further time passing.
        Report(game, PointerAction.Press, Vector2.Zero);
        Assert.Equal(["start", "end"], heard);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_press_that_the_system_takes_away_is_no_click(bool inWorld)
    {
        using var game = new ScreenGame();
        SceneObject target = inWorld ? WorldThing() : Slot(Page);

        Report(game, PointerAction.Press, target.ToScreen());
        Report(game, PointerAction.Cancel, target.ToScreen());

        Assert.Empty(heard);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_hold_that_is_cut_short_ends_once(bool inWorld)
    {
        using var game = new ScreenGame();
        SceneObject target = inWorld ? WorldThing() : Slot(Page);
        Report(game, PointerAction.Press, target.ToScreen());
        game.Pass(0.3f);

        // The hold has begun by now. In the world a new popup blocker interrupts it; in the
        // interface the slot itself is switched off.
        if (inWorld)
            RaycastController.Instance.AddPopupBlocker(Page);
        else
            target.Active = false;

        // The release arrives after the interruption and must not report a second end.
        Report(game, PointerAction.Release, Vector2.Zero);
        Assert.Equal(["start", "end"], heard);
    }

    [Fact]
    public void Scrolling_a_list_taps_nothing_in_it()
    {
        using var game = new ScreenGame();
        ScrollView list = ScrollView.Build(Page.Box("List", (0, 0, 600, 600)));
        SceneObject slot = Slot(list.Content.Object);
        // Steps once before the slot's place on the screen is read, since the list has just been
        // built.
        game.Step();

        Report(game, PointerAction.Press, slot.ToScreen());
        // Moving 60 units turns the press into a scroll. The half second that follows would
        // otherwise start a hold, and the release at the starting point would otherwise be a
        // click.
        Report(game, PointerAction.Move, slot.ToScreen() + new Vector2(0, 60));
        game.Pass(0.5f);
        Report(game, PointerAction.Release, slot.ToScreen());

        Assert.Empty(heard);
    }

    [Fact]
    public void The_world_is_deaf_behind_a_popup_and_during_a_transition()
    {
        using var game = new ScreenGame();
        SceneObject thing = WorldThing();
        var popup = new SceneObject("Popup");
        RaycastController.Instance.AddPopupBlocker(popup);
        Tap(game, thing);
        // The popup is destroyed without being removed as a blocker. The click at the end shows
        // that a destroyed blocker no longer counts.
        popup.Destroy();
        Task transition = UITransitionManager.Instance.SwitchInSceneAsync(UITransitionType.Fade, null);
        Tap(game, thing);
        Assert.Empty(heard);

        game.Await(transition);
        Tap(game, thing);
        Assert.Equal(["click"], heard);
    }

    [Fact]
    public void A_button_that_switches_itself_off_refuses_only_the_next_tap()
    {
        using var game = new ScreenGame();
        new SceneObject("Audio").Add<AudioManager>();
        Button button = Page.RoundButton("Once", (100, 100, 200, 200), "next-button", () => { });
        // The handler switches off its own button, so the first tap is accepted and the second
        // meets a button that refuses.
        button.Clicked = () => button.Interactable = false;
        game.Step();

        for (int tap = 0; tap < 2; tap++)
        {
            // Worked out anew for both taps, so a button that has moved or changed its size is
            // still hit in the middle.
            Vector2 middle = button.Object.Rect!.ScreenRect().Center;
            Report(game, PointerAction.Press, middle);
            Report(game, PointerAction.Release, middle);
            game.Step(3);
            // Here the list collects names of clips. The sounds still playing are stopped after
            // the reading, or the first tap's sound could be counted again in the second round.
            heard.AddRange(All<AudioSource>().Where(source => source.IsPlaying).Select(source => source.Clip!.Name));
            AudioManager.StopAllSfx();
        }

        Assert.Equal(["UI_Click_Small", "UI_Error"], heard.Where(sound => sound.StartsWith("UI_")));
    }

    [Fact]
    public void The_chosen_tab_of_the_cellar_does_not_answer()
    {
        using var game = new ScreenGame();
        new SceneObject("Audio").Add<AudioManager>();
        SecondLevelButtonScript.AddTo(Page, (100, 100, 200, 90), SecondTypeEnum.USE, "", isPrimary: true);
        SecondLevelButtonScript tab = All<SecondLevelButtonScript>().Single();
        // Makes the tab the chosen one before the tap; silence afterwards is the sign that it did
        // not react.
        tab.ShowFocus();
        game.Step();

        Tap(game, tab.Object);
        game.Step(3);

        Assert.DoesNotContain(All<AudioSource>(), source => source.IsPlaying);
    }

    [Fact]
    public void The_world_is_blocked_until_the_last_popup_lets_go()
    {
        using var game = new ScreenGame();
        RaycastController picker = RaycastController.Instance;
        SceneObject[] popups = [new(), new()];
        Array.ForEach(popups, picker.AddPopupBlocker);

        // Blockers are kept one by one: letting go of the first leaves the second in force.
        picker.RemovePopupBlocker(popups[0]);
        Assert.True(picker.IsRaycastBlockedByUI());
        picker.RemovePopupBlocker(popups[1]);

        Assert.False(picker.IsRaycastBlockedByUI());
        Assert.Same(Camera.Main, picker.GetCamera());
    }

    private static void Tap(ScreenGame game, SceneObject target)
    {
        Report(game, PointerAction.Press, target.ToScreen());
        Report(game, PointerAction.Release, target.ToScreen());
    }

    /// <summary>
    /// One step follows every change, so a press has been handled before the release is reported.
    /// </summary>
    private static void Report(ScreenGame game, PointerAction action, Vector2 at)
    {
        App.Current.Pointer.Report(new PointerChange(action, at));
        game.Step();
    }

    /// <summary>
    /// The callbacks are set while the button is being added. The parent is a parameter so that the
    /// slot can lie on the page or inside a scrolling list.
    /// </summary>
    private SceneObject Slot(SceneObject parent) => parent.Glass("Slot", (100, 100, 200, 200)).Add<LongPressButton>(button =>
    {
        button.onClick = () => heard.Add("click");
        button.onLongPressStart = () => heard.Add("start");
        button.onLongPressEnd = () => heard.Add("end");
    }).Object;

    private SceneObject WorldThing()
    {
        var thing = new SceneObject("Thing");
        // The collider gives the object a body that the picking ray can hit.
        thing.Add<BoxCollider>();
        // Hands over the test's own list, not a copy, so the test sees what the object writes.
        return thing.Add<Thing>(one => one.Heard = heard).Object;
    }

    private sealed class Thing : Component, IClickableObject, ILongPressClickable
    {
        /// <summary>
        /// The empty list is a starting value that WorldThing replaces; a Thing added without that
        /// would write where the test does not look.
        /// </summary>
        public List<string> Heard { get; set; } = [];

        public void OnObjectClicked() => Heard.Add("click");

        public void OnLongPressStart() => Heard.Add("start");

        public void OnLongPressEnd() => Heard.Add("end");
    }
}
