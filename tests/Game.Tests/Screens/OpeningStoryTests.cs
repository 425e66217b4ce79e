/*
 * Tests of the opening story, from its timing tables to a complete showing. Playback tests start a
 * run whose story is still due, call PlayIfNeededAsync, and let time pass or send input. They then
 * check two things together: the result of the task, true when the story counts as told, and
 * whether ShouldPlay still asks for it. The remaining tests work on the page data, the slot
 * schedule and the effect player without playing the story.
 */
using static Game.OpeningStoryImageEffectType;
using static Game.OpeningStoryIntroController;

namespace Game.Tests.Screens;

public sealed class OpeningStoryTests
{
    /// <summary>
    /// Tests that break the story change this shared asset in place, so they must do it before
    /// playback reads it.
    /// </summary>
    private static OpeningStoryIntroConfig Config => Assets.Get<OpeningStoryIntroConfig>(ConfigAddress)!;

    /// <summary>
    /// There is a timeline to find only while the story is playing.
    /// </summary>
    private static Timeline Director => App.Current.Scenes.Find<Timeline>()!;

    /// <summary>
    /// Two callers share one showing: both get their ready call and both get true. The time scale
    /// of 3 must not matter, since after 38 seconds the story is still running and it ends within
    /// the next 2.
    /// </summary>
    [Fact]
    public void Left_alone_it_is_told_once_in_real_time_and_to_all_who_wait()
    {
        using ScreenGame game = FirstRun();
        Time.Scale = 3;
        int ready = 0;
        Task<bool[]> both = Task.WhenAll(PlayIfNeededAsync(() => ready++), PlayIfNeededAsync(() => ready++));
        game.Pass(38);
        // The story stays due while it runs and is ticked off only at its end.
        Assert.Equal((2, true, true), (ready, IsPlaying, ShouldPlay()));

        game.Until(() => both.IsCompleted, seconds: 2);
        // One more frame before checking that the timeline is gone and the config is no longer
        // held.
        game.Step();
        Assert.True(both is { Result: [true, true] });
        Assert.Equal((false, 0), (ShouldPlay(), ScreenGame.Held(ConfigAddress)));
        Assert.Empty(ScreenGame.All<Timeline>());
    }

    /// <summary>
    /// The tap and the space key follow each other without a wait and must act as one: the page is
    /// completed, not turned.
    /// </summary>
    [Fact]
    public void A_double_tap_shows_the_page_without_turning_it_and_Escape_leaves()
    {
        using ScreenGame game = FirstRun();
        Task<bool> told = PlayIfNeededAsync();
        game.Pass(1);
        game.Tap(OpeningStoryTimeline.GroundName);
        game.App.Keyboard.Press(Key.Space);
        game.Pass(1);
        Assert.Equal(6.1, Director.Position, 0.01);

        game.App.Keyboard.Press(Key.Enter);
        game.Pass(0.5f);
        // Enter turns the page, so the timeline runs on from 6.1 and stands near 6.6 half a second
        // later.
        Assert.InRange(Director.Position, 6.4, 6.8);

        game.App.Keyboard.Press(Key.Escape);
        game.Pass(0.1f);
        // Escape jumps close to the end, with the second page in view, and the rest runs out in at
        // most 1.6 seconds. Leaving early still counts as told, so the result is true.
        Assert.InRange(Director.Position, 25.7, 25.9);
        Assert.True(Director.Object.Find("Page_02")!.Active);
        game.Until(() => told is { IsCompleted: true, Result: true }, seconds: 1.6f);
    }

    /// <summary>
    /// The name of the fault is also the text that the logged error must contain. Whatever breaks,
    /// the ready call still comes, so the run is not held up, and the result is false, so the story
    /// remains due.
    /// </summary>
    [Theory]
    [InlineData("no pages")]
    [InlineData("track for page 02")]
    [InlineData("playback")]
    public void A_story_that_breaks_lets_the_run_go_on_and_stays_due(string fault)
    {
        using ScreenGame game = FirstRun();
        if (fault == "no pages")
            Config.pages.Clear();
        if (fault == "playback")
            Config.timelineTemplate = new Template("Broken", _ => throw new InvalidOperationException(fault));
        bool isReady = false;
        Task<bool> told = PlayIfNeededAsync(() => isReady = true);
        // Unlike the other two faults this one comes after the start, because the timeline exists
        // only then.
        if (fault.StartsWith("track"))
            Director.Remove(OpeningStoryTimeline.TrackOf(1));

        game.Until(() => told is { IsCompleted: true, Result: false });
        game.AssertLoggedError(fault);
        Assert.True(isReady && ShouldPlay());
    }

    /// <summary>
    /// The scene is changed near the beginning, in the middle and shortly before the end. Even at
    /// 38.5 seconds the story is not told yet and must be shown again.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(9.15f)]
    [InlineData(38.5f)]
    public void A_story_whose_scene_goes_ends_untold(float seconds)
    {
        using ScreenGame game = FirstRun();
        Task<bool> told = PlayIfNeededAsync();
        game.Pass(seconds);
        game.Load(ScreenScene.EmptyScreen);

        game.Until(() => told is { IsCompleted: true, Result: false }, seconds: 1);
        Assert.True(ShouldPlay());
    }

    [Fact]
    public void An_effect_takes_the_slot_that_it_names_and_holds_up_the_next_only_without_a_caption()
    {
        using var game = new TestGame();
        var config = new OpeningStoryIntroConfig();
        // Slot 1 has a text, so its 9 second effect does not hold up slot 2, which starts 0.85
        // later. The fourth strip's effect names slot 2, which has no text; slot 4 therefore waits
        // until its 2.85 seconds are over and starts at 5.65.
        var page = new OpeningStoryPage
        {
            text1 = new() { sprite = Sprite.White },
            text4 = new() { sprite = Sprite.White, revealLeadDelay = 0.5f },
            strip1Effect = new() { type = GateZoomOut, gateShowcaseDuration = 9 },
            strip3Effect = new() { type = RouteTrace, routeGlowSprite = Sprite.White, routeFlareSprite = Sprite.White },
            strip4Effect = new() { type = RoarShake, timingSlotNumber = 2 },
        };

        Assert.Equal(
            ["0: 1.80 9.00", "1: 2.65 2.85", "3: 5.65 1.20"],
            OpeningStoryPageTiming.BuildSlotSchedule(config, page)
                .Select(slot => $"{slot.stripIndex}: {slot.startTime:F2} {slot.duration:F2}"));
        // The main reveal ends with the last slot, 5.65 + 1.20 = 6.85. The natural one waits for
        // the longest effect, 1.80 + 9.00 = 10.80.
        Assert.Equal(6.85f, OpeningStoryPageTiming.GetMainRevealDuration(config, page), 0.001f);
        Assert.Equal(10.8f, OpeningStoryPageTiming.GetNaturalRevealDuration(config, page), 0.001f);
    }

    /// <summary>
    /// Whether a strip still moves long after its showcase must agree with HasIdle, in both
    /// directions.
    /// </summary>
    [Fact]
    public void Every_effect_goes_on_moving_after_its_showcase_and_leaves_its_strip_as_it_was()
    {
        using ScreenGame game = FirstRun();
        SceneObject root = Config.timelineTemplate!.Create(ScreenGame.Page);
        OpeningStoryImageEffectPlayer player = root.Add<OpeningStoryImageEffectPlayer>();
        player.Initialize(Config, root);

        foreach ((int index, OpeningStoryPage page) in Config.pages.Index())
        {
            SceneObject sheet = root.Find(OpeningStoryTimeline.NameOf(index))!;
            List<SceneObject> strips = [.. Enumerable.Range(0, 4).Select(at => sheet.Find(OpeningStoryTimeline.EffectTargetPath(at))!)];
            // Taken before the page is played, since this is the look that StopPage has to restore
            // exactly.
            List<string> atRest = strips.ConvertAll(LookOf);
            player.PlayPage(index);
            game.Until(() => player.IsShowcaseSequenceComplete);
            game.Pass(10);
            List<string> before = strips.ConvertAll(LookOf);
            // Two looks 0.4 seconds apart show whether anything still moves.
            game.Pass(0.4f);
            Assert.All(strips.Index(), one => Assert.Equal(page.GetStripEffect(one.Index)!.HasIdle, LookOf(one.Item) != before[one.Index]));

            player.StopPage();
            game.Pass(1);
            Assert.Equal(atRest, strips.ConvertAll(LookOf));
        }

        // Writes position, rotation, scale, colour and the animation strength of the material into
        // one text, children included, so that a change anywhere below the strip shows up.
        static string LookOf(SceneObject part) => $"{part.LocalPosition} {part.LocalRotation} {part.LocalScale} "
            + (part.Get<Image>() is { } image ? $"{image.Color} {image.Material?.GetFloat("_AnimIntensity")}" : "")
            + string.Concat(part.Children.Select(LookOf));
    }

    /// <summary>
    /// Valid strips are 0 to 3. With -1 or 4 nothing may be replaced and nothing may be thrown.
    /// </summary>
    [Theory]
    [InlineData(-1)]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void A_text_replaces_only_that_of_its_own_strip(int strip)
    {
        var page = new OpeningStoryPage();
        var piece = new OpeningStoryTextPiece();

        page.SetTextPiece(strip, piece);

        Assert.All(Enumerable.Range(0, 4), index => Assert.Equal(index == strip, page.GetTextPiece(index) == piece));
    }

    /// <summary>
    /// The flag is cleared last, after the sample run has started, so that the story is due when a
    /// test begins.
    /// </summary>
    private static ScreenGame FirstRun()
    {
        var game = new ScreenGame();
        SampleRun.Start();
        DataMgr.HasToldEverything = false;
        return game;
    }
}
