namespace Game.Tests.Ui;

public sealed class TransitionTests : ScreenTest
{
    private readonly List<string> done = [];

    private static UITransitionManager Transitions => UITransitionManager.Instance;

    [Fact]
    public void Requests_run_in_turn_with_input_blocked_even_while_the_game_is_paused()
    {
        Button button = Page.GlassButton("Button", (0, 0, 300, 108), "");
        Time.Scale = 0;
        Task first = Transitions.SwitchInSceneAsync(UITransitionType.Shader_DiagonalWipe, Note("first"));
        Task second = Transitions.SwitchInSceneAsync(UITransitionType.Fade, Note("second"));
        Game.Step();
        Assert.NotSame(button.Object, App.Current.Interface.TapTarget(button.Object.ToScreen()));

        Game.Await(first);
        Assert.Equal(["first"], done);
        Game.Await(second);

        Assert.Equal(["first", "second"], done);
        Assert.Same(button.Object, App.Current.Interface.TapTarget(button.Object.ToScreen()));
    }

    [Fact]
    public void A_request_from_inside_another_runs_at_once()
    {
        Game.Await(Transitions.SwitchInSceneAsync(UITransitionType.Fade, async () =>
        {
            await Time.After(50);
            await Transitions.SwitchInSceneAsync(UITransitionType.Fade, Note("inner"));
            done.Add("outer");
        }));

        Assert.Equal(["inner", "outer"], done);
    }

    [Fact]
    public void Work_that_outlives_its_transition_waits_for_a_later_one()
    {
        var signal = new TaskCompletionSource();
        Task straggler = Task.CompletedTask;
        Game.Await(Transitions.SwitchInSceneAsync(UITransitionType.Fade, () => Task.FromResult(straggler = Straggle())));

        Transitions.SwitchInSceneAsync(UITransitionType.Fade, Note("later"));
        signal.SetResult();
        Game.Await(straggler);

        Assert.Equal(["later", "straggler"], done);

        async Task Straggle()
        {
            await signal.Task;
            await Transitions.SwitchInSceneAsync(UITransitionType.Fade, Note("straggler"));
        }
    }

    [Fact]
    public void Failed_work_fails_its_own_request_only()
    {
        Task noScene = Transitions.SwitchSceneAsync(UITransitionType.Fade, "Nowhere");
        Task noEffect = Transitions.SwitchSceneAsync(UITransitionType.Particle, ScreenScene.EmptyScreen, Note("loaded"));
        Game.Await(noEffect);

        Assert.True(noScene.IsFaulted);
        Assert.Equal(["loaded"], done);
        Assert.False(Transitions.IsTransitioning || Transitions.blockCanvas!.IsRunning);
        AssertLoggedError("business logic failed. Request=SwitchSceneAsync(Fade, Nowhere)");
        AssertLoggedError("unregistered transition type Particle");
    }

    [Fact]
    public void A_cover_that_hangs_is_given_up_after_ten_seconds()
    {
        FadeTransitionEffect fade = Transitions.Object.GetInChildren<FadeTransitionEffect>(includeInactive: true)!;
        fade.fadeDuration = 1000;
        Task transition = Transitions.SwitchInSceneAsync(UITransitionType.Fade, Note("work"));
        Pass(9.9f);
        Assert.Empty(done);

        Game.Await(transition, seconds: 0.3f);

        Assert.Equal(["work"], done);
        Assert.False(fade.Object.Active);
        AssertLoggedError("Task 'PlayOut' timed out.");
    }

    private Func<Task> Note(string what) => () =>
    {
        done.Add(what);
        return Task.CompletedTask;
    };
}
