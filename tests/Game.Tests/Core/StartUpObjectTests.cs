/*
 * Checks what happens while the game comes up and what keeps running behind it: the start-up
 * object, the filter for story segments, the vibration setting, the memory probe, the loader that
 * waits for a login, and the service registry. A test opens a game harness first, then sets static
 * members or stored preferences, and moves time forward by stepping. Where the code under test
 * returns nothing to look at, the outcome is read from the lines that the game has logged.
 */
namespace Game.Tests.Core;

public sealed class StartUpObjectTests
{
    /// <summary>
    /// The template raises the counter for every copy made of it. Build puts a new
    /// GameStartupManager into the scene at both loads, so a manager that did not notice the
    /// existing system would leave the counter at 2.
    /// </summary>
    [Fact]
    public void The_lasting_systems_are_made_once_however_often_their_scene_loads()
    {
        using var game = new TestGame();
        int made = 0;
        var system = new Template("Story", _ => made++);

        for (int i = 0; i < 2; i++)
        {
            game.Await(game.App.Scenes.Load("Start", Build).Completion);
            game.Step();
        }

        Assert.Equal(1, made);
        Assert.True(game.App.Scenes.Find("Story") != null);

        void Build(Scene scene) => scene.Create("Manager").Add<GameStartupManager>(one => one.storySystemPrefab = system);
    }

    /// <summary>
    /// With the flag on, both segments stay. With it off, one of three is left, and a lone Dialogue
    /// leaves nothing to show, which comes back as null and not as a sequence of length 0.
    /// </summary>
    [Theory]
    [InlineData(true, "Dialogue Guide", 2)]
    [InlineData(false, "Dialogue Guide Narration", 1)]
    [InlineData(false, "Dialogue", null)]
    public void Without_the_story_only_lessons_are_shown(bool tellsStory, string segments, int? shown)
    {
        using var game = new TestGame();
        GameStartupManager.PureNarrativePlaybackEnabled = tellsStory;
        DialogueSegment[] sequence =
            [.. segments.Split(' ').Select(type => new DialogueSegment { type = Enum.Parse<DialogueSegmentType>(type) })];
        var storylet = new StoryletDef { dialogue = new DialogueRef { sequence = sequence } };

        Assert.Equal(shown, DataMgr.BuildStoryletForDisplay(storylet)?.dialogue?.sequence!.Length);
    }

    [Theory]
    [InlineData(null, true)]
    [InlineData(0, false)]
    public void Vibration_is_on_unless_the_player_has_switched_it_off(int? setting, bool isOn)
    {
        using var game = new TestGame();
        // A null setting writes nothing, so that case tests the default and not a stored value.
        if (setting is { } stored)
            Preferences.SetInt(VibrationController.VibrationPreferenceKey, stored);

        Assert.Equal(isOn, VibrationController.Instance.IsEnabled);
    }

    [Fact]
    public void The_probe_counts_seven_kinds_and_what_is_inactive_too()
    {
        using var game = new TestGame();
        // The baseline is taken before the inactive object exists, because the game may hold
        // objects of its own; the probe must then report exactly one more.
        int objects = RuntimeMemoryProbe.Count(RuntimeMemoryProbe.Kind.Objects);
        new SceneObject { Active = false }.Add<SpriteRenderer>().Sprite = Sprites.Get("210002");

        RuntimeMemoryProbe.Enabled = true;
        RuntimeMemoryProbe.Log("x");

        Assert.EndsWith(
            $"loaded(Textures=1 RenderTargets=0 Materials=0 Meshes=0 Sprites=1 Fonts=0 Objects={objects + 1})", game.Lines.Last().Text);
    }

    [Fact]
    public void The_scene_after_the_login_opens_a_second_after_somebody_has_signed_in()
    {
        using var service = new GameServer();
        service.Game.ExpectsErrors = true;
        ApiSocket.GetUserInfo().UserToken = null;
        new SceneObject().Add<InitSceneLoader>();

        // These three seconds pass without a token and must not count towards the wait. It runs
        // from the sign-in: 0.8 seconds after it nothing has been asked for, and within one more
        // second the request is there.
        service.Game.Step(seconds: 3);
        ApiSocket.GetUserInfo().UserToken = "T";
        service.Game.Step(seconds: 0.8f);
        Assert.False(HasAsked());
        service.Game.Until(HasAsked, seconds: 1);

        bool HasAsked() => service.Game.Lines.Any(line => line.Text.Contains(SceneName.DungeonEntranceScene.toSceneString()));
    }

    [Fact]
    public void The_probe_watches_as_many_frames_as_the_longest_request_asks_for()
    {
        using var game = new TestGame();

        RuntimeMemoryProbe.Enabled = true;
        RuntimeMemoryProbe.LogCanvasRenderPasses("x", 3);
        RuntimeMemoryProbe.LogCanvasRenderPasses("x", 2);
        // Six steps are more than 3 + 2, so requests that were added up would show five pairs of
        // lines here instead of three.
        game.Step(6);

        Assert.Equal(
            [.. Enumerable.Repeat<string[]>(["[MEMPROBE] x before drawing", "[MEMPROBE] x drawn"], 3).SelectMany(pair => pair)],
            game.Lines.Select(line => line.Text.Split(" | ")[0]).Where(text => text.StartsWith(RuntimeMemoryProbe.Prefix)));
    }

    [Fact]
    public void A_service_that_is_removed_makes_room_for_another_and_leaves_the_rest()
    {
        using var game = new TestGame();
        // Services are found by their type, so a string and a Version serve as two that cannot be
        // mixed up.
        ServiceLocator.RegisterService("first");
        ServiceLocator.RegisterService(new Version(1, 0));

        ServiceLocator.RemoveService<string>();
        Assert.True(ServiceLocator.RegisterService("second"));
        Assert.NotNull(ServiceLocator.GetService<Version>());

        ServiceLocator.ClearAllServices();
        Assert.Null(ServiceLocator.GetService<string>());
        Assert.Null(ServiceLocator.GetService<Version>());
    }
}
